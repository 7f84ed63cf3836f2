using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Interaction.Movables;

/// <summary>Slides a movable to where its target is now.</summary>
public class MovableTweenSequence : SequenceDelegate
{
    public override Sequence? GetSequence(
        SystemBehaviour system,
        Sequence? parentSequence,
        IEntity sequenceTarget,
        IEntity sequenceData,
        SequenceOptions options
    )
    {
        if (
            Need<MovableComponent>(sequenceTarget, "No target found for sequence")
                is not { } movable
            || Need<MovableTargetComponent>(sequenceData, "No data found for sequence")
                is not { } target
        )
            return null;
        if (sequenceTarget.GetComponent<Body>() is { } body)
            body.IsKinematic = true;
        var thing = movable.SceneObject;
        thing.SetActive(target.ActiveOnStart);
        return Move(movable.Transform, target.TargetTransform!, options.Duration)
            .After(options.Delay)
            .OnStart(() => thing.SetActive(target.ActiveOnStart))
            .OnComplete(() =>
            {
                if (thing.IsAlive())
                    thing.SetActive(target.ActiveOnComplete);
            });
    }

    private protected virtual Sequence Move(Transform movable, Transform place, float seconds) =>
        new Sequence().Append(movable.MoveTo(place.Position, seconds));
}

/// <summary>Turns the movable on its way, too.</summary>
public sealed class MoveAndRotateTweenSequence : MovableTweenSequence
{
    private protected override Sequence Move(Transform movable, Transform place, float seconds) =>
        base.Move(movable, place, seconds).Join(movable.TurnTo(place.Rotation, seconds));
}

/// <summary>Gets there in one hop. What stands there already stays still: a pile of pots would keep the physics busy.</summary>
public sealed class JumpTweenSequence(float height) : MovableTweenSequence
{
    private protected override Sequence Move(Transform movable, Transform place, float seconds) =>
        movable.Position == place.Position
            ? base.Move(movable, place, seconds)
            : new Sequence().Append(movable.JumpTo(place.Position, height, 1, seconds));
}

/// <summary>Goes by way of a point in the world, such as the one before the oven's mouth.</summary>
public sealed class DetourTweenSequence(Vector3 via) : MovableTweenSequence
{
    private protected override Sequence Move(Transform movable, Transform place, float seconds) =>
        new Sequence()
            .Append(movable.MoveTo(via, seconds / 2).Eased(Ease.InOutQuad))
            .Append(movable.MoveTo(place.Position, seconds / 2).Eased(Ease.InOutQuad));
}
