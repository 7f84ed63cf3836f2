using Saucepan.Engine.Tweens;

namespace Saucepan.Game.Presentation.Viewpoints;

/// <summary>Glides from viewpoint to viewpoint.</summary>
public sealed class TweenCameraSequence : CameraSequence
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
            Need<NestedCamera>(sequenceTarget, "No nested camera found for sequence") is not { } rig
            || Need<CameraTarget>(sequenceData, "No camera target found for sequence")
                is not { } target
        )
            return null;
        var place = target.TargetTransform!;
        var seconds = options.Duration;
        var glide = new Sequence()
            .Append(Even(rig.TranslationTransform!.MoveTo(place.Position, seconds)))
            .Join(Even(rig.RotationTransform!.TurnLocalTo(place.Rotation, seconds)))
            .Join(Even(rig.ZoomTransform!.MoveLocalTo(new(0, 0, target.Zoom), seconds)))
            .After(options.Delay);
        if (parentSequence is { IsOver: false })
            parentSequence.OnKill(() =>
            {
                if (!parentSequence.IsComplete)
                    glide.Kill();
            });
        return glide;
    }

    private static ValueTween Even(ValueTween part) => part.Eased(Ease.InOutCubic);
}
