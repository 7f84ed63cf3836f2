using Orrin;
using Orrin.Scene;
using Saucepan.Engine.Diagnostics;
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
        if (sequenceTarget.GetComponent<Light>() is not { } light)
        {
            Log.Warning($"No target found for sequence {Name} on entity {sequenceTarget.Id}");
            return null;
        }
        if (sequenceData.GetComponent<LightTarget>() is not { } target)
        {
            Log.Warning($"No data found for sequence {Name} on entity {sequenceData.Id}");
            return null;
        }
        var place = target.Transform;
        return new Sequence()
            .Append(light.Transform.MoveTo(place.Position, options.Duration))
            .Join(light.Transform.TurnTo(place.Rotation, options.Duration))
            .After(options.Delay);
    }
}
