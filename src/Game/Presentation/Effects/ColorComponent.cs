using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Presentation.Effects;

/// <summary>A food's colours: what it is tinted with now, what it gives off, and where each way of cooking leads.</summary>
public sealed class ColorComponent : ComponentBehaviour
{
    /// <summary>The tint laid over the food.</summary>
    [Persistent]
    public readonly ReactiveValue<Color> BaseColor = new(Color.Clear);

    /// <summary>Crumbs and drops made from this food.</summary>
    [Persistent]
    public Color ParticleColor;

    /// <summary>What it gives to a blended liquid.</summary>
    [Persistent]
    public readonly ReactiveValue<Color> BlenderColor = new();

    [Persistent]
    public Color BoiledOverlayColor = new(0.7f, 0.7f, 0.7f);

    [Persistent]
    public Color SteamedOverlayColor = new(0.7f, 0.7f, 0.7f);

    [Persistent]
    public Color GrilledOverlayColor = new(0.4f, 0.4f, 0.4f);

    [Persistent]
    public Color FriedOverlayColor = new(0.4f, 0.4f, 0.4f);

    [Persistent]
    public Color BurntOverlayColor = new(0.3f, 0.3f, 0.3f);
}

/// <summary>The colour that marks an object.</summary>
public sealed class HighlighterComponent : ComponentBehaviour
{
    [Persistent]
    public Color Color;
}
