using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Heat;

/// <summary>How far a piece of food is cooked, and how fast each way of cooking works on it.</summary>
public sealed class HeatableComponent : ComponentBehaviour
{
    public const float UsualFrySpeed = 1;
    public const float UsualBurnSpeed = 0.5f;

    /// <summary>The heater that cooked it last.</summary>
    [Persistent]
    public readonly HeaterComponentReactiveProperty Heater = new();

    /// <summary>Set to ask for one heat step, which takes it back.</summary>
    [Persistent]
    public readonly ReactiveValue<bool> Heating = new();

    [Persistent]
    public Plane HeatPlane;

    // Shares from 0 to 1.
    [Persistent]
    public readonly ReactiveValue<float> CookedPercent = new();

    [Persistent]
    public readonly ReactiveValue<float> BoiledPercent = new();

    [Persistent]
    public readonly ReactiveValue<float> SteamedPercent = new();

    [Persistent]
    public readonly ReactiveValue<float> FriedPercent = new();

    [Persistent]
    public readonly ReactiveValue<float> GrilledPercent = new();

    [Persistent]
    public readonly ReactiveValue<float> BurntPercent = new();

    // For each unit of intensity and second.
    [Persistent]
    public float BoilSpeed = 0.1f;

    [Persistent]
    public float SteamSpeed = 0.1f;

    [Persistent]
    public float FrySpeed = UsualFrySpeed;

    [Persistent]
    public float GrillSpeed = 1;

    [Persistent]
    public float BurnSpeed = UsualBurnSpeed;
}
