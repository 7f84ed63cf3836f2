using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;

namespace Saucepan.Game.Fluids.Dots;

/// <summary>Covers food and has no collider, like melted cheese. Dots lie on it, but belong to the food.</summary>
public sealed class DropCover : Behaviour
{
    private static readonly PerWorld<List<DropCover>> Covers = new(static () => []);

    /// <summary>All that can be hit at the moment.</summary>
    public static IReadOnlyList<DropCover> All => Covers.Value;

    [Persistent]
    public Mesh Shape { get; set; } = null!;

    protected override void OnEnable() => Covers.Value.Add(this);

    protected override void OnDisable() => Covers.Value.Remove(this);
}
