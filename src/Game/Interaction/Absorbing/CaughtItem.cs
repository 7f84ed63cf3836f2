using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Ticks;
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

    /// <summary>Some food never lies steady, and on a sloping plate it would slide back over the new piece.</summary>
    private const double MaxTipSeconds = .5;

    /// <summary>Metres. A leaning slice may be so far from what it leans on, because it is turned in steps.</summary>
    private const float LeaningGap = .01f;

    /// <summary>The share of a dish in which the middles of laid pieces stay.</summary>
    private const float DishShare = .95f;

    /// <summary>Metres that a piece slides in a tick at most. What is farther off was taken away.</summary>
    private const float LongestSlide = .05f;

    private readonly Body? body = item.Get<Body>();
    private Vector3 sum;
    private Vector3 lastSample;
    private int samples;
    private int windowTicks;

    /// <summary>It was laid down on purpose. Other food is only stopped where the absorber wants it so.</summary>
    private bool isLaid;
    private double mayTipUntil;
    private bool fell;

    /// <summary>Its own drag, while it is being laid.</summary>
    private (float Drag, float AngularDrag)? own;

    /// <summary>A finger pulls that out from under it. They don't push each other before this one has come to rest.</summary>
    private Collider? pulled;

    /// <summary>Where it was stopped. It may have been taken from there since.</summary>
    private Rest? rest;

    public AbsorberComponent Absorber { get; } = absorber;

    public SceneObject Item { get; } = item;

    /// <summary>It was let go here on purpose, and nobody has taken it since.</summary>
    public bool IsStillLaid => isLaid && IsStopped || own != null && body is { IsKinematic: false };

    /// <summary>It was laid on something that went on moving, and has nothing below it now.</summary>
    public bool Hangs =>
        isLaid
        && IsStopped
        && Shape?.HasRoomBelow() == true
        && !Array.Exists(rest!.Supports, Item.World.Pointer.Carries);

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

    private Collider? Shape => Item.GetInChildren<Collider>();

    /// <summary>And no flight, finger or portion holds it since, though it may not have moved yet.</summary>
    private bool IsStopped =>
        rest is { } at
        && body.IsAlive()
        && body.KinematicWrites == at.KinematicWrites
        && Item.Parent == at.Parent;

    private bool MayTip => Item.World.Clock.Seconds < mayTipUntil;

    /// <summary>True, once: it lay still, and now it is elsewhere. A finger that only nudges it lifts it too.</summary>
    public bool HasLeftItsPlace()
    {
        if (
            rest is not { } at
            || Vector3.Distance(Item.Transform.LocalPosition, at.Place) < FoodShape.LeastFall
            || body is { IsKinematic: true } && IsNudged(at)
        )
            return false;
        rest = null;
        return true;
    }

    /// <summary>True, once: it has come to rest after what it lay on was taken away.</summary>
    public bool HasFallen()
    {
        if (!fell || !IsStopped)
            return false;
        fell = false;
        return true;
    }

    public bool CanFallFrom(CaughtItem other) => IsStopped && rest!.Supports.Contains(other.Item);

    /// <summary>Samples the movement once a tick, and judges it over one window after the other.</summary>
    public void Settle()
    {
        if (!body.IsAlive())
            return;
        if (!Absorber.SuppressIngredients && !isLaid)
        {
            // The absorber may have changed its mind. What was sampled until then is judged.
            StopIfResting();
            return;
        }
        if (isLaid && !body.IsKinematic)
            KeepOnDish();
        if (windowTicks++ < 0)
            return;
        if (!body.IsKinematic && (samples == 0 || body.Velocity != lastSample))
        {
            lastSample = body.Velocity;
            sum += lastSample;
            samples++;
        }
        if (windowTicks < Clock.FramesIn(Absorber.SuppressDelay))
            return;
        windowTicks = 0;
        StopIfResting();
    }

    /// <summary>It was laid down just here on purpose, so it is stopped before it has rolled far.</summary>
    public void Lay(Settling settling = Settling.Briefly)
    {
        if (!body.IsAlive())
            return;
        (isLaid, fell) = (true, false);
        if (settling == Settling.NotAtAll)
        {
            Stop(body);
            return;
        }
        var tipSeconds = settling == Settling.UntilSteady ? MaxTipSeconds : 0;
        mayTipUntil = Item.World.Clock.Seconds + tipSeconds;
        own ??= (body.Drag, body.AngularDrag);
        (body.Drag, body.AngularDrag) = (LaidDrag, LaidAngularDrag);
        // What may tip is judged from the next tick on: a fall that has only begun must not pass for rest.
        (sum, samples, windowTicks) = (Vector3.Zero, 0, MayTip ? -1 : 0);
    }

    /// <summary>From now on it rolls again like any other.</summary>
    public void EndLaying()
    {
        if (own is { } before && body.IsAlive())
        {
            (body.Drag, body.AngularDrag) = before;
            IgnorePulled(false);
        }
        own = null;
    }

    /// <summary>What it lay on is gone: it falls, and doesn't roll away.</summary>
    /// <param name="pulled">What a finger pulls out from under it.</param>
    public void LetFall(Collider? pulled = null)
    {
        body!.IsKinematic = false;
        Lay();
        fell = pulled == null;
        this.pulled = pulled;
        IgnorePulled(true);
    }

    public void Halt()
    {
        if (!Absorber.SuppressIngredients || !body.IsAlive())
            return;
        body.Velocity = Vector3.Zero;
        body.AngularVelocity = Vector3.Zero;
    }

    private void IgnorePulled(bool ignore)
    {
        if (pulled != null && Item.GetInChildren<Collider>(includeInactive: true) is { } shape)
            Item.World.Physics.IgnoreCollision(shape, pulled, ignore);
    }

    /// <summary>What was laid on a dish may slide, but not off it: from there it would go back into its tray.</summary>
    private void KeepOnDish()
    {
        if (Absorber.Get<ContainerComponent>() is not { } volume || Shape is not { } shape)
            return;
        var middle = shape.Bounds.Center;
        var back = volume.KeepInside(middle, DishShare) - middle;
        if (back.Length() is > FoodShape.LeastFall and < LongestSlide)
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
            || mean.Length() >= (isLaid && !MayTip ? LaidThreshold : Absorber.SuppressThreshold)
            || !Absorber.IsInside(Item)
            // What was laid down falls so gently that its speed alone may pass for rest.
            || isLaid && Shape?.HasRoomBelow() == true
            || MayTip && body.AngularVelocity.Length() > SlowestTip
        )
            return;
        Stop(body);
    }

    private void Stop(Body body)
    {
        body.Velocity = Vector3.Zero;
        body.AngularVelocity = Vector3.Zero;
        body.IsKinematic = true;
        EndLaying();
        if (isLaid)
            Shape?.FallFlat();
        rest = new(
            Item.Transform.LocalPosition,
            Item.Parent!,
            body.KinematicWrites,
            [.. Absorber.Items.Where(IsUnderneath)]
        );
    }

    private bool IsNudged(Rest at)
    {
        var eye = Item.World.Pointer.Eye!;
        var (from, to) = (at.Parent.Transform.TransformPoint(at.Place), Item.Transform.Position);
        var way = eye.WorldToScreen(to) - eye.WorldToScreen(from);
        return way.AsVector2().Length() < ThrowItemSystem.LongestNudge;
    }

    private bool IsUnderneath(SceneObject other) =>
        other.IsAlive()
        && other.GetInChildren<Collider>() is { IsActiveAndEnabled: true } below
        && Shape is { IsActiveAndEnabled: true } shape
        && shape.RestsOn(below, LeaningGap);

    /// <param name="Place">Within the parent.</param>
    private sealed record Rest(
        Vector3 Place,
        SceneObject Parent,
        int KinematicWrites,
        SceneObject[] Supports
    );
}
