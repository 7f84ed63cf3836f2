using Saucepan.Engine.Objects;

namespace Saucepan.Game.Foundation.Movement;

/// <summary>How the two control points beside a point of the path depend on each other.</summary>
public enum BezierPointMode
{
    Free,

    /// <summary>In line with the point, each at its own distance.</summary>
    Aligned,

    /// <summary>In line and equally far.</summary>
    Mirrored,
}

/// <summary>
/// A smooth path that things follow, in its object's own space. Points 0, 3, 6 … lie on it; the two between each pair
/// are control points.
/// </summary>
public sealed class BezierPath : Behaviour
{
    [Persistent]
    public Vector3[] points = [];

    /// <summary>One for each point on the path.</summary>
    [Persistent]
    public BezierPointMode[] modes = [];

    [Persistent]
    public bool loop;

    [Persistent]
    public bool arrow;

    [Persistent]
    public bool global;

    public int CurveCount => (points.Length - 1) / 3;

    public int ControlPointCount => points.Length;

    /// <summary>Switching it on closes the path.</summary>
    public bool Loop
    {
        get => loop;
        set
        {
            loop = value;
            if (!value)
                return;
            modes[^1] = modes[0];
            SetControlPoint(0, points[0]);
        }
    }

    public bool Arrow
    {
        get => arrow;
        set => arrow = value;
    }

    public bool Global
    {
        get => global;
        set => global = value;
    }

    /// <summary>In the world; 0 is the beginning of the path and 1 its end.</summary>
    public Vector3 GetPoint(float t)
    {
        var (i, local) = Locate(t);
        return Transform.TransformPoint(
            Bezier.GetPoint(points[i], points[i + 1], points[i + 2], points[i + 3], local)
        );
    }

    public Vector3 GetVelocity(float t)
    {
        var (i, local) = Locate(t);
        var velocity = Bezier.GetFirstDerivative(
            points[i],
            points[i + 1],
            points[i + 2],
            points[i + 3],
            local
        );
        return Transform.TransformPoint(velocity) - Transform.Position;
    }

    /// <summary>Zero where the path stands still, as at an end whose control point lies on it.</summary>
    public Vector3 GetDirection(float t) => Unit(GetVelocity(t));

    public Vector3 GetControlPoint(int index)
    {
        if (points.Length <= 3)
            Reset();
        return points[index];
    }

    /// <summary>Takes the neighbouring control points along, and keeps to the point's mode.</summary>
    public void SetControlPoint(int index, Vector3 point)
    {
        if (index % 3 == 0)
            MoveNeighbours(index, point);
        points[index] = point;
        EnforceMode(index);
    }

    public BezierPointMode GetControlPointMode(int index) => modes[(index + 1) / 3];

    public void SetControlPointMode(int index, BezierPointMode mode)
    {
        var place = (index + 1) / 3;
        modes[place] = mode;
        if (loop && place == 0)
            modes[^1] = mode;
        else if (loop && place == modes.Length - 1)
            modes[0] = mode;
        EnforceMode(index);
    }

    public void AddCurve()
    {
        var last = points[^1];
        points =
        [
            .. points,
            last + Vector3.UnitX,
            last + 2 * Vector3.UnitX,
            last + 3 * Vector3.UnitX,
        ];
        modes = [.. modes, modes[^1]];
        EnforceMode(points.Length - 4);
        if (!loop)
            return;
        points[^1] = points[0];
        modes[^1] = modes[0];
        EnforceMode(0);
    }

    public void RemovePoint(int index) { }

    public void Reset()
    {
        points = [new(1, 0, 0), new(2, 0, 0), new(3, 0, 0), new(4, 0, 0)];
        modes = [BezierPointMode.Free, BezierPointMode.Free];
    }

    private (int First, float Local) Locate(float t)
    {
        if (t >= 1)
            return (points.Length - 4, 1);
        var along = Math.Max(t, 0) * CurveCount;
        return ((int)along * 3, along - (int)along);
    }

    private void MoveNeighbours(int index, Vector3 point)
    {
        var way = point - points[index];
        if (loop && index == 0)
        {
            points[1] += way;
            points[^2] += way;
            points[^1] = point;
        }
        else if (loop && index == points.Length - 1)
        {
            points[0] = point;
            points[1] += way;
            points[index - 1] += way;
        }
        else
        {
            if (index > 0)
                points[index - 1] += way;
            if (index + 1 < points.Length)
                points[index + 1] += way;
        }
    }

    private static Vector3 Unit(Vector3 way) => way == Vector3.Zero ? way : Vector3.Normalize(way);

    private void EnforceMode(int index)
    {
        var place = (index + 1) / 3;
        var mode = modes[place];
        if (mode == BezierPointMode.Free || (!loop && (place == 0 || place == modes.Length - 1)))
            return;
        var middle = place * 3;
        var before = middle > 0 ? middle - 1 : points.Length - 2;
        var after = middle + 1 < points.Length ? middle + 1 : 1;
        var (kept, enforced) = index <= middle ? (before, after) : (after, before);
        var tangent = points[middle] - points[kept];
        if (mode == BezierPointMode.Aligned)
            tangent = Unit(tangent) * Vector3.Distance(points[middle], points[enforced]);
        points[enforced] = points[middle] + tangent;
    }
}
