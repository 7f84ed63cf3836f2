using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;
using Saucepan.Game.Interaction.Absorbing;

namespace Saucepan.Game.Heat;

public sealed class HeaterComponentReactiveProperty(HeaterComponent? initial)
    : ReactiveValue<HeaterComponent?>(initial)
{
    public HeaterComponentReactiveProperty()
        : this(null) { }
}

/// <summary>Equipment that cooks what lies in its containers: a pan, pot, fryer, oven or barbecue.</summary>
public sealed class HeaterComponent : ComponentBehaviour
{
    /// <summary>What feeds this heater with heat.</summary>
    [Persistent]
    public readonly ReactiveValue<Transform?> HeatSource = new();

    [Persistent]
    public readonly HeatTypeReactiveProperty HeatType = new();

    [Persistent]
    public HeatType[] SupportedHeatTypes = [];

    /// <summary>Its place and its up direction define the plane in which food is cooked.</summary>
    [Persistent]
    public Transform? HeatOrigin;

    /// <summary>Seconds between two heat steps.</summary>
    [Persistent]
    public float HeatInterval;

    /// <summary>Authored. No rule reads it.</summary>
    [Persistent]
    public float HeatDistance;

    /// <summary>Authored. No rule reads it.</summary>
    [Persistent]
    public float HeatRadius;

    /// <summary>Half the thickness of the band round the heat plane that colours; 0 colours nothing.</summary>
    [Persistent]
    public float HeatDepth = 0.01f;

    /// <summary>It cooks while this is above 0.</summary>
    [Persistent]
    public readonly ReactiveValue<float> HeatIntensity = new();

    /// <summary>From a source's heat to the intensity.</summary>
    [Persistent]
    public float HeatConductivity;

    [Persistent]
    public Transform? FirePlane;

    /// <summary>The containers it heats.</summary>
    [Persistent]
    public AbsorberComponent[] Absorbs = [];
}
