using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;

namespace Saucepan.Engine.Tweens;

/// <summary>
/// Everything a transform can be told to do over some time. Each movement begins where the transform stands when it
/// starts, and ends with the transform.
/// </summary>
public static class Movements
{
    public static ValueTween MoveTo(this Transform mover, Vector3 position, double seconds) =>
        mover.Change(() => mover.Position, position, seconds, p => mover.Position = p);

    public static ValueTween MoveLocalTo(this Transform mover, Vector3 position, double seconds) =>
        mover.Change(() => mover.LocalPosition, position, seconds, p => mover.LocalPosition = p);

    public static ValueTween ScaleTo(this Transform mover, Vector3 scale, double seconds) =>
        mover.Change(() => mover.LocalScale, scale, seconds, s => mover.LocalScale = s);

    /// <summary>Turns to this rotation in the world, the short way.</summary>
    public static ValueTween TurnTo(this Transform mover, Quaternion rotation, double seconds) =>
        new Change<Quaternion>(
            () => mover.Rotation,
            rotation,
            seconds,
            r => mover.Rotation = r,
            Quaternion.Slerp
        ).EndingWith(mover);

    /// <summary>Turns to this rotation within the parent, the short way.</summary>
    public static ValueTween TurnLocalTo(
        this Transform mover,
        Quaternion rotation,
        double seconds
    ) =>
        new Change<Quaternion>(
            () => mover.LocalRotation,
            rotation,
            seconds,
            r => mover.LocalRotation = r,
            Quaternion.Slerp
        ).EndingWith(mover);

    /// <summary>Adds these degrees about the mover's own axes; more than a full turn is a full turn and more.</summary>
    public static ValueTween TurnBy(this Transform mover, Vector3 degrees, double seconds) =>
        new Offset<Quaternion>(
            () => mover.LocalRotation,
            seconds,
            (start, share) => mover.LocalRotation = start * Turn.Euler(degrees * share)
        )
            .EndingWith(mover)
            .Eased(Ease.OutQuad);

    /// <summary>Hops to a place in the world, each hop as high as the others.</summary>
    public static ValueTween JumpTo(
        this Transform mover,
        Vector3 position,
        float height,
        int jumps,
        double seconds
    ) =>
        new Offset<Vector3>(
            () => mover.Position,
            seconds,
            (start, share) =>
            {
                var hop = share * jumps % 1;
                var lift = new Vector3(0, 4 * height * hop * (1 - hop), 0);
                mover.Position = Vector3.Lerp(start, position, share) + lift;
            }
        ).EndingWith(mover);

    /// <summary>
    /// Strikes the scale, which swings back to where it was. Vibrations are swings a second; elasticity says how far
    /// it swings beyond its rest, from 0 to 1.
    /// </summary>
    /// <param name="restScale">For punches that overlap: each would take the other's swing for the rest.</param>
    public static ValueTween PunchScale(
        this Transform mover,
        Vector3 blow,
        double seconds,
        int vibrations = 10,
        float elasticity = 1,
        Vector3? restScale = null
    ) =>
        new Offset<Vector3>(
            () => restScale ?? mover.LocalScale,
            seconds,
            (rest, share) =>
                mover.LocalScale =
                    rest + blow * Punch(share, (float)seconds, vibrations, elasticity)
        ).EndingWith(mover);

    /// <summary>Trembles within the parent, at most this far along each axis, less and less.</summary>
    public static ValueTween Shake(this Transform mover, Vector3 strength, double seconds) =>
        new Offset<Vector3>(
            () => mover.LocalPosition,
            seconds,
            (rest, share) => mover.LocalPosition = rest + strength * Tremble() * (1 - share)
        ).EndingWith(mover);

    /// <summary>Walks through these points of the world.</summary>
    public static PathTween Follow(
        this Transform mover,
        IEnumerable<Vector3> points,
        double seconds
    ) => new(mover, points, seconds);

    private static ValueTween Change(
        this Transform mover,
        Func<Vector3> from,
        Vector3 to,
        double seconds,
        Action<Vector3> set
    ) => new Change<Vector3>(from, to, seconds, set, Vector3.Lerp).EndingWith(mover);

    private static float Punch(float share, float seconds, int vibrations, float elasticity)
    {
        var swings = Math.Max(2, MathF.Round(vibrations * seconds));
        var swing = MathF.Sin(share * swings * MathF.PI) * (1 - share);
        return swing < 0 ? swing * elasticity : swing;
    }

    private static Vector3 Tremble()
    {
        var chance = World.Current.Looks;
        return new(Side(chance), Side(chance), Side(chance));
    }

    private static float Side(Random chance) => chance.NextSingle() * 2 - 1;

    /// <summary>Something added to where the mover was at the start; it keeps an even pace.</summary>
    private sealed class Offset<T> : ValueTween
    {
        private readonly Func<T> from;
        private readonly Action<T, float> show;
        private T start = default!;

        public Offset(Func<T> from, double seconds, Action<T, float> show)
            : base(seconds)
        {
            (this.from, this.show) = (from, show);
            Ease = Ease.Linear;
        }

        private protected override void Begin() => start = from();

        private protected override void Show(float share) => show(start, share);
    }
}
