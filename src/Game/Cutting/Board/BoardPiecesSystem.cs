using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Cutting.Knives;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Cutting.Slicing;
using Saucepan.Game.Inventory;

namespace Saucepan.Game.Cutting.Board;

/// <summary>Lets the parts of a cut fall open, and keeps food on the board while a knife pushes it about.</summary>
public sealed class BoardPiecesSystem : KnifeSystem, IUpdated
{
    /// <summary>Food that lies farther beyond the area belongs to another station.</summary>
    private const float Margin = 0.2f;

    /// <summary>Metres of board around the area.</summary>
    private const float Rim = 0.045f;

    /// <summary>Metres a second at which a slice that hangs over the edge slides back.</summary>
    private const float ReturnSpeed = 0.25f;

    /// <summary>Pixels. On the board the new faces are what the child looks at, and there are only a few.</summary>
    private const float CoarseBelow = 50;

    private readonly List<PieceOpening> openings = [];
    private Group pieces = null!;

    /// <summary>In the world: where the middles of the pieces stay.</summary>
    [Persistent]
    public Bounds Area { get; set; }

    public void OnUpdate()
    {
        openings.RemoveAll(static opening => !opening.Steer());
        if (Knife == KnifeType.None)
            return;
        for (var i = 0; i < pieces.Entities.Count; i++)
            if (
                pieces.Entities[i].Require<Body>() is
                { IsActiveAndEnabled: true, IsKinematic: false, IsAsleep: false } body
            )
                KeepOnBoard(body);
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        pieces = CreateGroup(typeof(SliceComponent), typeof(Body));
    }

    protected override void Begin()
    {
        OnEvent<IngredientSliced>(e => Open(e.Entity));
        OnEvent<AddToInventoryEvent>(e =>
        {
            foreach (var piece in e.Entities ?? [])
                if (piece.OwnObject()?.ShapeOrNull() is { CoarseBelow: CoarseBelow } mesh)
                    mesh.CoarseBelow = Mesh.UsuallyCoarseBelow;
        });
    }

    private void Open(IEntity piece)
    {
        if (piece.GetComponent<Sliceable>() is not { NewFace: { } face } handle)
            return;
        handle.NewFace = null;
        if (
            Knife is not (KnifeType.None or KnifeType.PizzaKnife)
            && handle.SceneObject.ShapeOrNull() is { CoarseBelow: > CoarseBelow } mesh
        )
            mesh.CoarseBelow = CoarseBelow;
        if (
            Knife is KnifeType.ChefsKnife or KnifeType.Cleaver
            && piece.GetComponent<Body>() is { } body
            && piece.GetComponent<HullCollider>() is { } hull
        )
            openings.Add(new(body, hull, face, Camera.Transform.Position));
    }

    /// <summary>Takes away as much speed as would carry it over the edge in the next tick.</summary>
    private void KeepOnBoard(Body body)
    {
        var (middle, velocity) = (body.CenterOfMass, body.Velocity);
        if (Vector3.Distance(middle, Area.ClosestPoint(middle)) > Margin)
            return;
        var (room, back) = (Area.Extents, Vector3.Zero);
        // A wide slice would hang over the edge long before its middle got there.
        if (body.Get<FixedSliceableComponent>() is { IsSlice: true, CutKnife: KnifeType.Slicer })
        {
            var reach = body.Get<MeshRenderer>()!.Bounds.Extents;
            room = Vector3.Clamp(room + new Vector3(Rim) - reach, Vector3.Zero, room);
            back = new(ReturnSpeed);
        }
        var allowed = Vector3.Clamp(
            velocity,
            Vector3.Min((Area.Center - room - middle) / Clock.Delta, back),
            Vector3.Max((Area.Center + room - middle) / Clock.Delta, -back)
        ) with
        {
            Y = velocity.Y,
        };
        if (allowed == velocity)
            return;
        body.Velocity = allowed;
        // Or it would roll on.
        body.AngularVelocity /= 2;
    }
}
