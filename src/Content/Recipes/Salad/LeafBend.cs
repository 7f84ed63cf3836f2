using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Content.Recipes.Salad;

/// <summary>Bends a leaf away from its head while a finger holds it, lets it trail when it is carried, and springs it back.</summary>
internal sealed class LeafBend : Behaviour, IUpdated
{
    /// <summary>Metres by which the tip gives way to a finger, and at most.</summary>
    private const float Held = .03f,
        Most = .055f;

    private (MeshRenderer Renderer, Mesh Straight)[]? pieces;
    private PointerEvent? finger;
    private Vector3 lastPlace;
    private Vector3 bend;
    private Vector3 speed;

    /// <summary>The local y of the stalk's end, which stays where it is.</summary>
    [Persistent]
    public float Stalk { get; set; }

    [Persistent]
    public float Length { get; set; }

    public void OnUpdate()
    {
        if (pieces == null)
            return;
        var trail = Transform.InverseTransformDirection(lastPlace - Transform.Position) * 1.5f;
        lastPlace = Transform.Position;
        var wanted = finger is { IsDown: true } ? trail + Vector3.UnitZ * Held : Vector3.Zero;
        speed = speed * .55f + (Vector3.Clamp(wanted, new(-Most), new(Most)) - bend) * .35f;
        bend += speed;
        if (finger is { IsDown: false } && bend.Length() + speed.Length() < .0005f)
            Straighten();
        else
            foreach (var (renderer, straight) in pieces)
                Show(renderer, straight);
    }

    protected override void OnStartUp() => SceneObject.Pointer().Down.Subscribe(Grip);

    protected override void OnDestroy() => Straighten();

    private void Grip(PointerEvent pointer)
    {
        (finger, lastPlace) = (pointer, Transform.Position);
        pieces ??=
        [
            .. SceneObject
                .GetAllInChildren<MeshRenderer>()
                .Select(static piece => (piece, piece.SharedMesh!)),
        ];
    }

    private void Show(MeshRenderer piece, Mesh straight)
    {
        if (!piece.IsAlive())
            return;
        // A mesh of its own, from the first call on.
        var (mesh, toLeaf) = (piece.Mesh!, piece.Transform.LocalMatrix);
        var droop = bend with { Y = -bend.Length() * .4f };
        var tip = Vector3.Transform(droop, Quaternion.Inverse(piece.Transform.LocalRotation));
        for (var i = 0; i < straight.Vertices.Length; i++)
        {
            var share = (Vector3.Transform(straight.Vertices[i], toLeaf).Y - Stalk) / Length;
            mesh.Vertices[i] = straight.Vertices[i] + tip * share * share;
        }
        mesh.Changed();
    }

    private void Straighten()
    {
        foreach (var (renderer, straight) in pieces ?? [])
            renderer.SharedMesh = straight;
        pieces = null;
    }
}
