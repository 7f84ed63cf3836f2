using Saucepan.Engine.Drawing;
using Saucepan.Engine.Tweens;

namespace Saucepan.Game.Presentation.Viewpoints;

/// <summary>Lets the sun wander to another place.</summary>
public sealed class LightTweenSequence : SequenceDelegate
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
            Need<Light>(
                sequenceTarget,
                "No target found for sequence",
                $" on entity {sequenceTarget.Id}"
            )
                is not { } light
            || Need<LightTarget>(
                sequenceData,
                "No data found for sequence",
                $" on entity {sequenceData.Id}"
            )
                is not { } target
        )
            return null;
        var place = target.Transform;
        return new Sequence()
            .Append(light.Transform.MoveTo(place.Position, options.Duration))
            .Join(light.Transform.TurnTo(place.Rotation, options.Duration))
            .After(options.Delay);
    }
}
