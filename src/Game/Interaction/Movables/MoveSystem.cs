using Saucepan.Engine.Objects;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Foundation.Movement;

namespace Saucepan.Game.Interaction.Movables;

/// <summary>Moves things along smooth paths.</summary>
public sealed class MoveSystem : SystemBehaviour
{
    /// <param name="orienttopath">The thing faces where it goes.</param>
    /// <param name="start">Where on the path, from 0 to 1.</param>
    /// <param name="end">May lie before the start.</param>
    public void DoPath(
        Transform target,
        BezierPath path,
        bool orienttopath,
        float duration,
        Ease easetype,
        float start,
        float end
    ) =>
        ValueTween
            .Of(
                Math.Clamp(start, 0, 1),
                Math.Clamp(end, 0, 1),
                duration,
                progress =>
                {
                    target.Position = path.GetPoint(progress);
                    if (orienttopath && path.GetDirection(progress) is var way && way != default)
                        target.LookAt(target.Position + way);
                }
            )
            .Eased(easetype)
            .EndingWith(target);
}
