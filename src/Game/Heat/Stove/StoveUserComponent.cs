using Saucepan.Engine.Objects;

namespace Saucepan.Game.Heat.Stove;

/// <summary>The cookware that can stand on the stove, and which of it does.</summary>
public sealed class StoveUserComponent : ComponentBehaviour
{
    /// <summary>Carries the <see cref="StoveComponent"/>.</summary>
    [Persistent]
    public Transform? Stove;

    /// <summary>The first one that supports a heat type is taken for it.</summary>
    [Persistent]
    public List<HeaterComponent> Heaters = [];

    /// <summary>Setting it puts that cookware on the burner.</summary>
    [Persistent]
    public readonly HeaterComponentReactiveProperty CurrentHeater = new();
}

/// <summary>A button that asks for cookware.</summary>
public sealed class SwitchPanComponent : ComponentBehaviour
{
    [Persistent]
    public HeatType HeatType;
}

/// <summary>Marks the curry package that is poured into the wok.</summary>
public sealed class WokSauceComponent : ComponentBehaviour;
