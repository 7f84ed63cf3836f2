using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Values;
using Saucepan.Game.Interaction.Movables;

namespace Saucepan.Game.Heat.Stove;

/// <summary>One burner with its knob and lamp.</summary>
public sealed class StoveComponent : ComponentBehaviour
{
    /// <summary>Where the chosen cookware goes.</summary>
    [Persistent]
    public MovableTargetComponent? CookerAnchor;

    [Persistent]
    public ParticleSystem? Fire;

    /// <summary>The knob. Its own rotation shows the level.</summary>
    [Persistent]
    public Transform? Button;

    [Persistent]
    public Transform? Light;

    /// <summary>The lamp lit, then dark.</summary>
    [Persistent]
    public Material[] LightMaterials = [];

    /// <summary>Degrees from level to level; a drag must turn farther than this.</summary>
    [Persistent]
    public float TuningAngle;

    [Persistent]
    public float maxHeat;

    /// <summary>Cookware higher than this above the stove's origin goes cold.</summary>
    [Persistent]
    public float stoveHeatDistance = 0.5f;

    /// <summary>0, or one to three thirds of <see cref="maxHeat"/>.</summary>
    [Persistent]
    public readonly ReactiveValue<float> stoveHeat = new();

    /// <summary>From 0 to 3.</summary>
    public int Level => (int)MathF.Floor(stoveHeat.Value / (maxHeat / 3));
}

/// <summary>The stove has another heat.</summary>
public sealed record StoveButtonClickedEvent(float Heat);

/// <summary>Follows <see cref="StoveButtonClickedEvent"/>, with the level as sounds count it: 0, 0.5, 1.5 or 2.5.</summary>
public sealed record StoveHeatChangedEvent(float HeatStrength);
