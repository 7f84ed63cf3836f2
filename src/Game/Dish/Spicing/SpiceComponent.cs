using Saucepan.Engine.Objects;

namespace Saucepan.Game.Dish.Spicing;

/// <summary>How much of one taste a condiment adds to the dish.</summary>
public abstract class SpiceComponent : ComponentBehaviour
{
    [Persistent]
    public int Level;
}

public sealed class SpicyComponent : SpiceComponent;

public sealed class PepperComponent : SpiceComponent;

public sealed class SourComponent : SpiceComponent;

public sealed class SaltyComponent : SpiceComponent;
