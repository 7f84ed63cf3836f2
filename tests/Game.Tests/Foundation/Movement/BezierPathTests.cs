/*
 * Checks a path of two joined curves: where it leads, and how its control points move each other.
 * The constructor lays seven points in a straight line, at x = 1 to 7, with point 3 shared by both
 * curves. The expected numbers in the tests all rest on that layout.
 */
using Saucepan.Engine.Hosting;
using Saucepan.Game.Foundation.Movement;

namespace Saucepan.Game.Tests.Foundation.Movement;

public sealed class BezierPathTests : IDisposable
{
    private readonly GameHost host = new();
    private readonly BezierPath path;

    public BezierPathTests()
    {
        path = host.World.Scenes.Active.Add("Path").Add<BezierPath>();
        path.Reset();
        path.AddCurve();
    }

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Each curve gets half of t: 0.25 is the middle of the first, from 1 to 4, so 2.5. Outside 0
    /// to 1, t is clamped. Points are local, so the path's height of 2 is added.
    /// </summary>
    [Theory]
    [InlineData(-1, 1)]
    [InlineData(0, 1)]
    [InlineData(0.25, 2.5)]
    [InlineData(0.75, 5.5)]
    [InlineData(1, 7)]
    [InlineData(1.2, 7)]
    public void The_whole_way_is_shared_out_among_the_curves(float t, float x)
    {
        path.Transform.Position = new(0, 2, 0);

        Assert.Equal(2, path.CurveCount);
        Assert.Equal(0, Vector3.Distance(new(x, 2, 0), path.GetPoint(t)), 1e-4);
        Assert.Equal(0, Vector3.Distance(Vector3.UnitX, path.GetDirection(t)), 1e-4);
    }

    [Fact]
    public void A_path_has_no_direction_where_a_control_lies_on_its_end()
    {
        path.points[1] = path.points[0];

        Assert.Equal(Vector3.Zero, path.GetDirection(0));
    }

    [Fact]
    public void Moving_a_point_takes_its_controls_along()
    {
        path.SetControlPoint(3, new(4, 1, 0));

        Assert.Equal([new(3, 1, 0), new(4, 1, 0), new(5, 1, 0)], path.points[2..5]);
    }

    [Theory]
    [InlineData(BezierPointMode.Free, 5, 0)]
    [InlineData(BezierPointMode.Aligned, 4, -1)]
    [InlineData(BezierPointMode.Mirrored, 4, -2)]
    public void The_other_control_follows_as_the_mode_says(BezierPointMode mode, float x, float y)
    {
        // The mode belongs to point 3, at (4, 0, 0), and rules both its controls. Control 2 is
        // pulled 2 up: Aligned turns control 4 downwards but keeps its length of 1, Mirrored
        // copies the length too.
        path.SetControlPointMode(3, mode);

        path.SetControlPoint(2, new(4, 2, 0));

        Assert.Equal(new(x, y, 0), path.points[4]);
    }

    [Fact]
    public void A_loop_ends_where_it_begins_and_is_smooth_there()
    {
        path.SetControlPointMode(0, BezierPointMode.Mirrored);

        path.Loop = true;
        path.SetControlPoint(1, new(1, 1, 0));

        Assert.Equal(path.points[0], path.points[^1]);
        Assert.Equal(new(1, -1, 0), path.points[^2]);
    }
}
