using Orrin.Scene;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Foundation.DeviceTiers;

namespace Saucepan.Content.Models;

/// <summary>
/// A thing and its named pieces, so that its doors open and its knobs turn: each piece has a mesh of its own round its
/// own pivot. Described once; the meshes are made when they are first needed, on any thread.
/// </summary>
/// <param name="neighbours">What darkens it without being part of it, like the furniture that stands on a floor.</param>
public sealed class Prop(string name, Func<Part>? shape = null, Func<Field[]>? neighbours = null)
    : IMakeable
{
    /// <summary>How far corners darken, at most.</summary>
    private const float Reach = .35f;

    /// <summary>Longer things, in metres, get a rougher twin; its steps don't show on them.</summary>
    private const float Furniture = .6f;

    private readonly Lock making = new();
    private Mesh? mesh;

    public string Name => name;

    /// <summary>The pivot, relative to the thing that the piece belongs to.</summary>
    public Vector3 At { get; init; }

    /// <summary>In degrees, round the pivot.</summary>
    public Vector3 Turned { get; init; }

    public Surface Surface { get; init; } = Surface.Clay;

    public bool CastsShadow { get; init; } = true;

    /// <summary>How much corners darken; 1 suits things, less whatever is large or deep.</summary>
    public float Shade { get; init; } = 1;

    /// <summary>Light of its own.</summary>
    public float Glow { get; init; }

    /// <summary>Weaker devices do without it.</summary>
    public DevicePerformance Needs { get; init; }

    public IReadOnlyList<Prop> Pieces { get; init; } = [];

    /// <summary>Its own mesh, without its pieces; made when it is first asked for, on any thread.</summary>
    public Mesh? Mesh => Shape();

    /// <summary>
    /// Makes all meshes now, side by side. Every kitchen asks again for those that are made already, and going through
    /// anything but an array would allocate large buffers each time.
    /// </summary>
    public void Prepare() => Parallel.ForEach(WithPieces().ToArray(), prop => prop.Shape());

    /// <summary>A new object with everything that belongs to it, dormant until it gets a parent or a scene.</summary>
    public SceneObject Make() => Make(null);

    /// <summary>A new object in a scene.</summary>
    public SceneObject Make(Scene scene, Vector3 place)
    {
        var made = Make();
        made.Transform.LocalPosition = place;
        made.Transform.LocalEulerAngles = Vector3.Zero;
        return scene.Add(made);
    }

    private SceneObject Make(SceneObject? parent)
    {
        var made = new SceneObject(name, parent);
        made.Transform.LocalPosition = At;
        made.Transform.LocalEulerAngles = Turned;
        if (Shape() is { } shown)
        {
            var renderer = made.Add(
                new MeshRenderer
                {
                    SharedMesh = shown,
                    SharedMaterial = Surfaces.Of(made.World, Surface),
                    CastsShadow = CastsShadow,
                }
            );
            if (Glow > 0)
                renderer.Values.Set(ShaderValue.Emission, Glow);
        }
        if (Needs != DevicePerformance.Unknown)
        {
            made.Add(new DevicePerformanceComponent { Performance = Needs });
            made.Add<EntityBehaviour>();
        }
        foreach (var piece in Pieces)
            piece.Make(made);
        return made;
    }

    private Mesh? Shape()
    {
        if (shape == null)
            return null;
        lock (making)
            return mesh ??= Build(shape());
    }

    private Mesh Build(Part part)
    {
        var size = part.Bounds.Size;
        var longest = MathF.Max(size.X, MathF.Max(size.Y, size.Z));
        var made = new MeshBuilder(name)
            .Add(part)
            .Beside(neighbours?.Invoke() ?? [])
            .Build(MathF.Min(Reach, longest * .3f), Shade);
        if (longest > Furniture)
            made.Coarse = made.Coarsened(.02f);
        // Shadows are drawn from the twin, and a small thing would be blotched by its own.
        else if (!CastsShadow)
            made.Coarse = made.Coarsened(longest / 20);
        return made;
    }

    private IEnumerable<Prop> WithPieces() => Pieces.SelectMany(p => p.WithPieces()).Prepend(this);
}
