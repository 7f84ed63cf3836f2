using Saucepan.Engine.Tweens;

namespace Saucepan.Game.Presentation.Viewpoints;

/// <summary>Covers the screen, jumps to the viewpoint behind the cover, and uncovers it.</summary>
public class FadeCameraSequence : CameraSequence
{
    /// <summary>How much of the time each of the two fades takes; the screen stays covered for the rest.</summary>
    private protected virtual float FadeShare => 0.25f;

    public override Sequence? GetSequence(
        SystemBehaviour system,
        Sequence? parentSequence,
        IEntity sequenceTarget,
        IEntity sequenceData,
        SequenceOptions options
    )
    {
        if (
            Need<CameraVFXComponent>(sequenceTarget, "No fade component found for transition")
                is not { CameraMask: { } mask } cover
            || Need<NestedCamera>(sequenceTarget, "No nested camera found for transition")
                is not { } rig
            || Need<CameraTarget>(sequenceData, "No camera target found for sequence")
                is not { } target
        )
            return null;
        var fade = options.Duration * FadeShare;
        cover.Uncovering?.Kill();
        mask.RaycastTarget = true;
        var sequence = new Sequence()
            .Append(mask.FadeTo(1, fade).OnComplete(() => rig.JumpTo(target)))
            .Wait(options.Duration - 2 * fade)
            .Append(mask.FadeTo(0, fade))
            .After(options.Delay);
        return sequence.OnKill(() =>
        {
            mask.RaycastTarget = false;
            // Cut short by another move, it must not leave the screen covered.
            if (!sequence.IsComplete)
                cover.Uncovering = mask.FadeTo(0, fade);
        });
    }
}

/// <summary>Stays covered for longer, while the room behind the cover is changed.</summary>
public sealed class FadeWithPauseCameraSequence : FadeCameraSequence
{
    private protected override float FadeShare => 0.1f;
}
