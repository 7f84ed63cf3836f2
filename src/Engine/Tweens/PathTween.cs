using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Tweens;

/// <summary>
/// Carries a transform from where it stands through points in the world, along straight lines at an even pace. It
/// turns nothing.
/// </summary>
public sealed class PathTween : ValueTween
{
    private readonly Transform mover;
    private readonly Vector3[] points;
    private readonly float[] reachedAt;
    private int next;
    private Action<int>? reached;

    internal PathTween(Transform mover, IEnumerable<Vector3> through, double seconds)
        : base(seconds)
    {
        this.mover = mover;
        points = [default, .. through];
        reachedAt = new float[points.Length];
        Ease = Ease.Linear;
        Owner = mover;
    }

    /// <summary>
    /// Told once for each waypoint, in order, also when several are passed in one tick: 0 at the start, then the number
    /// of the point reached.
    /// </summary>
    public PathTween OnWaypoint(Action<int> call)
    {
        reached = call;
        return this;
    }

    private protected override void Begin()
    {
        points[0] = mover.Position;
        for (var i = 1; i < points.Length; i++)
            reachedAt[i] = reachedAt[i - 1] + Vector3.Distance(points[i - 1], points[i]);
    }

    private protected override void Show(float share)
    {
        var way = share * reachedAt[^1];
        while (next < points.Length && (share >= 1 || way >= reachedAt[next]))
        {
            // Whoever is told finds the mover right there, and may send it elsewhere or stop it.
            mover.Position = points[next];
            reached?.Invoke(next++);
            if (IsHeld)
                return;
        }
        if (next == 0 || next >= points.Length)
            return;
        var (from, to) = (reachedAt[next - 1], reachedAt[next]);
        mover.Position = Vector3.Lerp(
            points[next - 1],
            points[next],
            to > from ? (way - from) / (to - from) : 1
        );
    }
}
