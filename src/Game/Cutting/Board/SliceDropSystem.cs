using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Cutting.Pieces;

namespace Saucepan.Game.Cutting.Board;

/// <summary>Lets new slices tip over, and new shreds tumble into a heap.</summary>
public sealed class SliceDropSystem : SystemBehaviour, IUpdated
{
    /// <summary>A cut whose direction rises more than this takes off the food's top or bottom.</summary>
    private const float Steep = .7f;

    /// <summary>Metres between the shreds of one grating, which are made inside each other.</summary>
    private const float ShredGap = .011f;

    /// <summary>Metres. Large slices would hang over the edge of the board.</summary>
    private const float FarthestSlide = .14f;

    private readonly List<SliceTipping> tippings = [];

    /// <summary>The tick of the latest cut: slices that only come back from a tray are not dropped.</summary>
    private long cutAt = -1;
    private int shreds;
    private float foodRadius;

    /// <summary>In the world: the middle of the board.</summary>
    [Persistent]
    public Vector3 Middle { get; set; }

    public void OnUpdate() => tippings.RemoveAll(static tipping => !tipping.Steer());

    protected override void OnEnable()
    {
        OnEvent<SlicedDataEvent>(e => NoteCut(e.Entity));
        OnEvent<FixedSliceCompleted>(e => Drop(e.Entity));
    }

    private void NoteCut(IEntity food)
    {
        (cutAt, shreds) = (World.Clock.Frame, 0);
        foodRadius = food.GetComponent<MeshRenderer>()?.Bounds.Extents.X ?? 0;
    }

    private void Drop(IEntity piece)
    {
        if (World.Clock.Frame > cutAt + 1 || piece.GetComponent<Body>() is not { } body)
            return;
        var cut = piece.Require<FixedSliceableComponent>();
        var isLevel = MathF.Abs(cut.CurrentCutDirection.Y) > Steep;
        // What is cut off the top goes to the left, unless the food lies there.
        var away = isLevel
            ? Vector3.UnitX * (body.Transform.Position.X < Middle.X - .07f ? 1 : -1)
            : Vector3.Normalize(cut.CurrentCutDirection with { Y = 0 });
        if (cut.CutKnife == KnifeType.Grater)
            Scatter(body, away, isLevel);
        else
            Tip(body, cut, away, isLevel);
    }

    private void Tip(Body slice, FixedSliceableComponent cut, Vector3 away, bool isLevel)
    {
        var size = cut.SliceMesh!.Bounds.Extents * cut.Transform.LocalScale;
        var radius = MathF.Max(size.X, size.Z);
        // Level slices all begin at one place, so the earlier ones go farther.
        var distance = isLevel ? radius * (1.2f + .55f * cut.RemainingCut) : radius * .8f;
        if (isLevel && cut.RemainingCut > 0)
            distance = MathF.Min(MathF.Max(distance, radius + foodRadius), FarthestSlide);
        tippings.Add(new(slice, away * distance, hop: isLevel ? .75f : .35f));
    }

    private void Scatter(Body shred, Vector3 away, bool isLevel)
    {
        shred.Transform.Position += away * .008f + Vector3.UnitY * (ShredGap * shreds++);
        shred.Transform.Rotation = Turn.Euler(0, 180 * Spread(), 0);
        shred.Velocity = away * (isLevel ? .45f : .08f) + new Vector3(Spread(), 3, Spread()) * .11f;
        shred.AngularVelocity = new Vector3(Spread(), Spread(), Spread()) * 7;
    }

    private float Spread() => World.Chance.NextSingle() * 2 - 1;
}
