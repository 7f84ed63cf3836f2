using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Anchors;
using Saucepan.Game.Interaction.Containers;
using Saucepan.Game.Interaction.Fingers;

namespace Saucepan.Game.Interaction.Absorbing;

/// <summary>
/// Something an absorber holds. Where the absorber wants it so, it is stopped for good once it has come to rest, and
/// let go again when what it lay on is taken away.
/// </summary>
internal sealed class CaughtItem(AbsorberComponent absorber, SceneObject item)
{
    /// <summary>Metres a second, in place of the absorber's <see cref="AbsorberComponent.SuppressThreshold"/>.</summary>
    private const float LaidThreshold = .2f;

    /// <summary>On other food a piece would slide away, and tomatoes and mushrooms roll off, before they are stopped.</summary>
    private const float LaidDrag = 60,
        LaidAngularDrag = 100;

    /// <summary>Radians a second. What turns faster still tips over.</summary>
    private const float SlowestTip = .15f;

    /// <summary>Metres. What lies no farther apart touches.</summary>
    private const float Touch = .003f;

    /// <summary>Metres. A leaning slice may be so far from what it leans on, because it is turned in steps.</summary>
    private const float LeaningGap = .01f;

    /// <summary>The share of a dish in which the middles of laid pieces stay.</summary>
    private const float DishShare = .95f;

    /// <summary>Metres that a piece slides in a tick at most. What is farther off was taken away.</summary>
    private const float LongestSlide = .05f;

    private readonly Body? body = item.Get<Body>();
    private readonly List<SceneObject> supports = [];
    private Vector3 sum;
    private Vector3 lastSample;
    private Vector3? restPlace;
    private SceneObject? restParent;
    private int restWrites;
    private int samples;
    private int windowTicks;
    private bool isLaid;
    private bool mayTip;

    // Not by somebody who holds it.
    private bool isStopped;
    private (float Drag, float AngularDrag)? own;
    private bool isWatched = absorber.SuppressIngredients;

    public AbsorberComponent Absorber { get; } = absorber;

    public SceneObject Item { get; } = item;

    /// <summary>It was let go on purpose, and hasn't come to rest yet.</summary>
    public bool IsBeingLaid => own != null && body is { IsKinematic: false };

    public bool IsInVessel
    {
        get
        {
            var holder = Absorber.Container.Value;
            for (var at = Item; at != null; at = at.Parent)
                if (at.Transform == holder)
                    return true;
            return false;
        }
    }

    /// <summary>True, once: it lay still, and now it is elsewhere. A finger that only nudges it lifts it too.</summary>
    public bool HasLeftItsPlace()
    {
        if (
            restPlace is not { } place
            || Vector3.Distance(Item.Transform.LocalPosition, place) < Touch
            || body is { IsKinematic: true } && IsNudged(place)
        )
            return false;
        restPlace = null;
        isStopped = false;
        return true;
    }

    public bool CanFallFrom(CaughtItem other) =>
        isStopped && supports.Contains(other.Item) && body.IsAlive() && !IsTakenOver(body);

    /// <summary>It was laid on something that went on moving, and has nothing below it now.</summary>
    public bool Hangs =>
        isLaid
        && isStopped
        && body.IsAlive()
        && !IsTakenOver(body)
        && IsFalling()
        && !supports.Exists(Item.World.Pointer.Carries);

    /// <summary>Samples the movement once a tick, and judges it over one window after the other.</summary>
    public void Settle()
    {
        if (!isWatched || !body.IsAlive())
            return;
        if (isLaid && !body.IsKinematic)
            KeepOnDish();
        if (!body.IsKinematic && (samples == 0 || body.Velocity != lastSample))
        {
            if (!Absorber.SuppressIngredients && !isLaid)
            {
                isWatched = false;
                StopIfResting();
                return;
            }
            lastSample = body.Velocity;
            sum += lastSample;
            samples++;
        }
        if (++windowTicks < Clock.FramesIn(Absorber.SuppressDelay))
            return;
        windowTicks = 0;
        StopIfResting();
    }

    /// <summary>It was laid down just here on purpose, so it is stopped before it has rolled far.</summary>
    /// <param name="mayTip">The child didn't choose its place: it isn't stopped while it still tips over or slides.</param>
    public void Lay(bool mayTip = false)
    {
        this.mayTip = mayTip;
        if (!body.IsAlive())
            return;
        (isLaid, isWatched) = (true, true);
        own ??= (body.Drag, body.AngularDrag);
        (body.Drag, body.AngularDrag) = (LaidDrag, LaidAngularDrag);
        BeginWindow();
    }

    /// <summary>From now on it rolls again like any other.</summary>
    public void EndLaying()
    {
        if (own is { } before && body.IsAlive())
            (body.Drag, body.AngularDrag) = before;
        own = null;
    }

    /// <summary>What it lay on is gone: it comes down, and doesn't roll away.</summary>
    public void ComeDown()
    {
        isStopped = false;
        body!.IsKinematic = false;
        Lay();
    }

    public void Halt()
    {
        if (!Absorber.SuppressIngredients || !body.IsAlive())
            return;
        body.Velocity = Vector3.Zero;
        body.AngularVelocity = Vector3.Zero;
    }

    /// <summary>A fall that has only begun must not pass for rest.</summary>
    private void BeginWindow() => (sum, samples, windowTicks) = (Vector3.Zero, 0, 0);

    /// <summary>A flight, a finger or a portion holds it now, though it may not have moved yet.</summary>
    private bool IsTakenOver(Body stopped) =>
        stopped.KinematicWrites != restWrites || Item.Parent != restParent;

    /// <summary>What was laid on a dish may slide, but not off it: from there it would go back into its tray.</summary>
    private void KeepOnDish()
    {
        if (
            Absorber.Get<ContainerComponent>() is not { } volume
            || Item.GetInChildren<Collider>() is not { } shape
        )
            return;
        var middle = shape.Bounds.Center;
        var back = volume.KeepInside(middle, DishShare) - middle;
        if (back.Length() is > Touch and < LongestSlide)
            Item.Transform.Position += back;
    }

    private void StopIfResting()
    {
        if (samples == 0)
            return;
        var mean = sum / samples;
        (sum, samples) = (Vector3.Zero, 0);
        // Kinematic already: somebody took it while it was being sampled.
        if (
            body!.IsKinematic
            || mean.Length() >= (isLaid && !mayTip ? LaidThreshold : Absorber.SuppressThreshold)
            || !Absorber.IsInside(Item)
            || isLaid && (IsFalling() || mayTip && body.AngularVelocity.Length() > SlowestTip)
        )
            return;
        body.Velocity = Vector3.Zero;
        body.AngularVelocity = Vector3.Zero;
        body.IsKinematic = true;
        EndLaying();
        if (isLaid)
            Item.GetInChildren<Collider>()?.FallFlat();
        isStopped = true;
        restPlace = Item.Transform.LocalPosition;
        restParent = Item.Parent;
        restWrites = body.KinematicWrites;
        supports.Clear();
        supports.AddRange(Absorber.Items.Where(IsUnderneath));
    }

    private bool IsNudged(Vector3 place)
    {
        var eye = Item.World.Pointer.Eye!;
        var (from, to) = (restParent!.Transform.TransformPoint(place), Item.Transform.Position);
        var way = eye.WorldToScreen(to) - eye.WorldToScreen(from);
        return way.AsVector2().Length() < ThrowItemSystem.LongestNudge;
    }

    /// <summary>What was laid down falls so gently that its speed alone may pass for rest.</summary>
    private bool IsFalling() =>
        Item.GetInChildren<Collider>() is { } shape
        && Item.World.Physics.FreeWay(
            shape,
            -Vector3.UnitY,
            Touch,
            LayerMaskUtilities.FoodGroundMask | 1 << Item.Layer
        ) >= Touch;

    private bool IsUnderneath(SceneObject other) =>
        other != Item
        && other.IsAlive()
        && other.GetInChildren<Collider>() is { IsActiveAndEnabled: true } below
        && Item.GetInChildren<Collider>() is { IsActiveAndEnabled: true } shape
        && Item.World.Physics.RestsOn(shape, below, LeaningGap);
}
