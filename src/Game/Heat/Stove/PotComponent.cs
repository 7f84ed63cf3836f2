using Saucepan.Engine.Objects;

namespace Saucepan.Game.Heat.Stove;

public sealed class PotComponent : ComponentBehaviour
{
    [Persistent]
    public Transform? Water;
}

/// <summary>The pot needs no rules of its own: heater and temperature do all.</summary>
public sealed class PotSystem : SystemBehaviour;

public sealed class CookingPanelComponent : ComponentBehaviour
{
    /// <summary>Authored. No rule reads it.</summary>
    [Persistent]
    public Transform? TappableArea;
}

public sealed class WokPanComponent : ComponentBehaviour;
