using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;

namespace Saucepan.Content.Models;

/// <summary>
/// A thing and its named pieces, so that its doors open and its knobs turn: each piece has a mesh of its own round its
/// own pivot. Described once; the meshes are made when they are first needed, on any thread.
/// </summary>
/// <param name="neighbours">What darkens it without being part of it, like the furniture that stands on a floor.</param>
public sealed class Prop(string name, Func<Part>? shape = null, Func<Field[]>? neighbours = null)
{
    /// <summary>How far corners darken.</summary>
    private const float Reach = .35f;

    private readonly Lazy<Mesh?> mesh = new(() =>
    {
        if (shape == null)
            return null;
        var part = shape();
        var size = part.Bounds.Size;
        return new MeshBuilder(name)
            .Add(part)
            .Beside(neighbours?.Invoke() ?? [])
            .Build(MathF.Min(Reach, MathF.Max(size.X, MathF.Max(size.Y, size.Z)) * .3f));
    });

    public string Name => name;

    /// <summary>The pivot, relative to the thing that the piece belongs to.</summary>
    public Vector3 At { get; init; }

    /// <summary>In degrees, round the pivot.</summary>
    public Vector3 Turned { get; init; }

    public Surface Surface { get; init; } = Surface.Clay;

    public bool CastsShadow { get; init; } = true;

    public IReadOnlyList<Prop> Pieces { get; init; } = [];

    /// <summary>Makes all meshes now, side by side.</summary>
    public void Prepare() => Parallel.ForEach(WithPieces(), prop => _ = prop.mesh.Value);

    /// <summary>A new object with everything that belongs to it, dormant until it gets a parent or a scene.</summary>
    public SceneObject Make() => Make(null);

    /// <summary>A new object in a scene.</summary>
    public SceneObject Make(Scene scene, Vector3 place, float turnedY = 0)
    {
        var made = Make();
        made.Transform.LocalPosition = place;
        made.Transform.LocalEulerAngles = new(0, turnedY, 0);
        return scene.Add(made);
    }

    private SceneObject Make(SceneObject? parent)
    {
        var made = new SceneObject(name, parent);
        made.Transform.LocalPosition = At;
        made.Transform.LocalEulerAngles = Turned;
        if (mesh.Value is { } shape)
            made.Add(
                new MeshRenderer
                {
                    SharedMesh = shape,
                    SharedMaterial = Surfaces.Of(made.World, Surface),
                    CastsShadow = CastsShadow,
                }
            );
        foreach (var piece in Pieces)
            piece.Make(made);
        return made;
    }

    private IEnumerable<Prop> WithPieces() => Pieces.SelectMany(p => p.WithPieces()).Prepend(this);
}
