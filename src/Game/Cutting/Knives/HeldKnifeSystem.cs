using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Presentation.Sound;

namespace Saucepan.Game.Cutting.Knives;

/// <summary>
/// Shows the knife in the child's hand: it hovers beside the board, rides under the finger along its way, and the cleaver
/// swings down at a chop; slicer and grater push forward for each slice. It floats before the camera and touches nothing.
/// </summary>
public sealed class HeldKnifeSystem : KnifeSystem, IUpdated
{
    /// <summary>Metres before the camera.</summary>
    private const float RaisedDepth = 0.44f,
        ChopDepth = 0.6f;

    /// <summary>Where the tip points, in degrees on the screen: as a right hand holds it, and along a chop.</summary>
    private const float RestAngle = 112,
        ChopAngle = 79;

    private const int ChopTicks = 6;

    /// <summary>How long slicer and grater stay at the food after a tap.</summary>
    private const int PushTicks = 12;

    /// <summary>Pixels, along the tool.</summary>
    private static readonly Vector2 PushWay = new(-20, 50);

    /// <summary>From the middle of the screen.</summary>
    private static readonly Vector2 RestPlace = new(345, 90);

    private Group holders = null!;
    private SceneObject? shown;
    private PointerEvent? finger;
    private Vector2 place;
    private Vector2 heading;
    private float angle;
    private float depth;
    private float lift;
    private int chopTicksLeft;
    private int pushTicksLeft;
    private float push;

    /// <summary>Each has its tip towards +x and its edge towards −y, and its origin where the finger holds it.</summary>
    [Persistent]
    public Dictionary<KnifeType, SceneObject> Models { get; set; } = [];

    /// <summary>The bread is seen from close by, and the knife must stay before it.</summary>
    private float HoverDepth => Knife == KnifeType.BreadKnife ? 0.32f : 0.49f;

    private bool IsPushed => Knife is KnifeType.Slicer or KnifeType.Grater;

    public void OnUpdate()
    {
        if (shown == null)
            return;
        if (finger is { IsDown: false })
            finger = null;
        if (chopTicksLeft > 0)
            SwingDown();
        else if (finger != null)
            FollowFinger(finger);
        else if (pushTicksLeft == 0)
            Hover();
        PlaceModel(shown.Transform);
        (push, pushTicksLeft) = (push * 0.3f, Math.Max(0, pushTicksLeft - 1));
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        holders = CreateGroup(typeof(CuttingBoardComponent), typeof(DragComponent));
    }

    protected override void Begin()
    {
        KnifeComponent.Type.Subscribe(Show).AddTo(Disposer);
        ForEachSurface(surface => OnPointer(surface, static pointer => pointer.Down, Grip));
        ForEach(holders, LetPullOut);
        OnEvent<SlicedDataEvent>(_ =>
        {
            if (IsPushed)
                (place, push, pushTicksLeft) = (finger?.Position ?? place, 1, PushTicks);
        });
        OnEvent<SliceData>(stroke =>
        {
            if (stroke.KnifeType == KnifeType.Cleaver)
                Chop((stroke.Start + stroke.End).AsVector2() / 2);
        });
    }

    private void LetPullOut(IEntity entity)
    {
        var holder = entity.Require<CuttingBoardComponent>();
        entity
            .Require<DragComponent>()
            .OnBeginDrag.Subscribe(pointer =>
            {
                Show(holder.Type);
                Grip(pointer);
            })
            .AddTo(Disposer, holder);
    }

    private void Show(KnifeType knife)
    {
        var model = Models.GetValueOrDefault(knife);
        if (model == shown)
            return;
        shown?.SetActive(false);
        (shown, finger, chopTicksLeft) = (model, null, 0);
        if (shown == null)
            return;
        // It comes out of the rack, at the right edge.
        place = World.Screen.Size.Value * new Vector2(1, 0.5f);
        (angle, depth, lift) = (RestAngle - 70, HoverDepth, 0);
        PlaceModel(shown.Transform);
        shown.SetActive(true);
    }

    private void Grip(PointerEvent pointer)
    {
        (finger, heading, chopTicksLeft) = (pointer, Vector2.Zero, 0);
        pointer.Carried = shown;
    }

    private void Chop(Vector2 at)
    {
        (place, chopTicksLeft) = (at, ChopTicks);
        After(0.05, () => EventSystem.PlaySound("cuttingBoard/thud"));
    }

    private void SwingDown()
    {
        chopTicksLeft--;
        (angle, depth, lift) = (ChopAngle, float.Lerp(depth, ChopDepth, 0.75f), lift * 0.25f);
    }

    private void FollowFinger(PointerEvent pointer)
    {
        place = pointer.Position;
        if (Knife == KnifeType.Cleaver)
        {
            Approach(ChopAngle, RaisedDepth, 1, 0.6f);
            return;
        }
        if (IsPushed)
        {
            Approach(RestAngle, HoverDepth, 0, 0.6f);
            return;
        }
        heading = heading * 0.7f + pointer.Delta;
        var wanted = angle;
        if (heading.Length() > 5)
        {
            // A blade cuts both ways, so of the two directions it takes the one that leaves its handle with the hand.
            var way = float.RadiansToDegrees(MathF.Atan2(heading.Y, heading.X));
            var usual = (angle + RestAngle) / 2;
            wanted = usual + MathF.IEEERemainder(way - usual, 180);
        }
        Approach(wanted, HoverDepth, 0, 0.6f);
    }

    private void Hover()
    {
        var bob = MathF.Sin((float)World.Clock.Seconds * 2.2f);
        var rest = World.Screen.Size.Value / 2 + RestPlace + new Vector2(0, 5 * bob);
        place = Vector2.Lerp(place, rest, 0.16f);
        Approach(RestAngle - 14 + 1.5f * bob, HoverDepth, 0, 0.2f);
    }

    private void Approach(float toAngle, float toDepth, float toLift, float share)
    {
        angle = float.Lerp(angle, toAngle, share);
        depth = float.Lerp(depth, toDepth, share);
        lift = float.Lerp(lift, toLift, share);
    }

    /// <summary>A blade that lay in the cutting plane would be seen edge-on, so it leans and shows its side.</summary>
    private void PlaceModel(Transform model)
    {
        const float leanDegrees = 42,
            liftDegrees = 32;
        model.Position = Camera.ScreenToWorld(
            new(place + lift * new Vector2(34, 26) + push * PushWay, depth)
        );
        model.Rotation =
            Camera.Transform.Rotation
            * Turn.About(Vector3.UnitZ, angle - lift * liftDegrees)
            * Turn.About(Vector3.UnitX, 180 - leanDegrees);
    }
}
