using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Cutting.Bread;

/// <summary>A bun. One that is only on display has no halves.</summary>
public sealed class BreadComponent : ComponentBehaviour
{
    [Persistent]
    public ReactiveValue<bool> IsSelected { get; } = new();

    /// <summary>Authored. No rule reads it.</summary>
    [Persistent]
    public Color HighlightColor = Color.White;

    /// <summary>The crumbs of the cut; its local y is their height above the bun's foot.</summary>
    [Persistent]
    public SceneObject? CutBreadParticleTemplate;

    /// <summary>Active until the cut; the halves are active from then on.</summary>
    [Persistent]
    public SceneObject? FullBread;

    [Persistent]
    public SceneObject? UpperHalfBread;

    [Persistent]
    public SceneObject? LowerHalfBread;

    /// <summary>Authored. No rule reads it.</summary>
    [Persistent]
    public RangedFloat ZOffset;

    public bool IsCut => FullBread is { IsGone: false, ActiveSelf: false };
}
