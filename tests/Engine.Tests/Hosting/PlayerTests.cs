/*
 * Drives a Player through whole gestures and checks what the game's pointer reports in each tick.
 * The Player gets this class's Tick as its way to let time pass, so a gesture runs the host itself
 * and every tick adds the current fingers to the list. The tests then read that list, whose first
 * entry is the tick in which the finger goes down.
 */
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;

namespace Saucepan.Engine.Tests.Hosting;

/// <summary>Gestures as the game gets them, tick by tick.</summary>
public sealed class PlayerTests : IDisposable
{
    private static readonly Vector2 Middle = new(640, 400);

    private readonly GameHost host = new();
    private readonly List<(
        long Frame,
        int Finger,
        Vector2 Place,
        Vector2 Delta,
        bool IsDown
    )> seen = [];
    private readonly Player child;

    public PlayerTests() => child = new(host.World, Tick);

    public void Dispose() => host.Dispose();

    /// <summary>
    /// The way is 300 pixels at 30 ticks a second: 100 pixels per second makes 3.33 a tick and 90
    /// ticks, 9000 makes 300 and a single one.
    /// </summary>
    [Theory]
    [InlineData(100, 90)]
    [InlineData(1800, 5)]
    [InlineData(9000, 1)]
    public void A_swipe_keeps_its_speed_until_the_finger_is_up(float pixelsPerSecond, int ticks)
    {
        child.Swipe(new(100, 400), new(400, 400), pixelsPerSecond);

        Assert.Equal(ticks, seen.Count - 1);
        Assert.All(seen[1..], at => Assert.Equal(pixelsPerSecond / 30, at.Delta.X, 0.02));
        // The finger goes up in the same tick as its last move, so letting go adds no tick without
        // movement.
        Assert.Equal((new Vector2(400, 400), false), (seen[^1].Place, seen[^1].IsDown));
    }

    [Fact]
    public void A_path_is_followed_round_its_corners_at_one_speed()
    {
        child.Hold(new(0, 0));
        // At 10 pixels a tick, the second step uses 5 up to the corner and 5 after it. The doubled
        // point has a length of zero and must not cost a tick.
        child.CarryAlong([new(15, 0), new(15, 0), new(15, 15)], pixelsPerSecond: 300);

        Assert.Equal(
            [new(0, 0), new(10, 0), new(15, 5), new Vector2(15, 15)],
            seen.Select(at => at.Place)
        );
    }

    [Fact]
    public void A_shake_goes_to_both_sides_and_ends_where_it_began()
    {
        child.Hold(Middle);
        child.Shake(new(0, 50), times: 3);

        // Near the turning points a move can round to zero; such ticks have no direction and would
        // count as false changes.
        var moves = seen[1..]
            .Select(at => Math.Sign(MathF.Round(at.Delta.Y)))
            .Where(way => way != 0)
            .ToList();
        // Three times to both sides and back to the middle makes seven stretches, so six changes
        // of direction.
        Assert.Equal(6, moves.Zip(moves.Skip(1)).Count(pair => pair.First != pair.Second));
        // The outermost place may fall between two ticks, hence the 3 pixels of tolerance.
        Assert.Equal(350, seen.Min(at => at.Place.Y), 3.0);
        Assert.Equal(450, seen.Max(at => at.Place.Y), 3.0);
        Assert.Equal(400, seen[^1].Place.Y, 0.01);
    }

    [Fact]
    public void Two_fingers_move_in_the_same_ticks_and_let_go_apart()
    {
        child.Hold(new(100, 100));
        child.SecondFinger.Hold(new(900, 100));
        child.CarryBoth(new(100, 700), new(900, 700));
        child.LetGo();

        Assert.Equal(FramesMoved(0), FramesMoved(1));
        // Only the first finger was lifted, so the one that remains must be at the second one's
        // goal.
        Assert.Equal(new(900, 700), Assert.Single(host.World.Pointer.Fingers).Position);

        IEnumerable<long> FramesMoved(int finger) =>
            seen.Where(at => at.Finger == finger && at.Delta != default).Select(at => at.Frame);
    }

    [Fact]
    public void Misses_stay_within_their_reach_and_come_again_with_their_seed()
    {
        var canvas = new SceneObject("Canvas");
        canvas.Add(new RectTransform());
        canvas.Add(new Canvas());
        host.World.Scenes.Persistent.Add(canvas);
        host.Tick();
        // Asked before MissBy is called, so this is the place without any miss.
        var exact = child.PlaceOf(canvas, mustBeOnTop: false);

        // The upper limit holds for all 50 aims; the lower one asks that at least one goes 15
        // pixels astray.
        Assert.InRange(Aims(seed: 1).Max(aim => Vector2.Distance(aim, exact)), 15, 20);
        Assert.Equal(Aims(seed: 1), Aims(seed: 1));
        Assert.NotEqual(Aims(seed: 1), Aims(seed: 2));

        List<Vector2> Aims(int seed)
        {
            // Setting the seed again restarts the row of misses, which makes two lists comparable.
            child.MissBy(20, seed);
            return
            [
                .. Enumerable.Range(0, 50).Select(_ => child.PlaceOf(canvas, mustBeOnTop: false)),
            ];
        }
    }

    private void Tick()
    {
        host.Tick();
        // Two fingers give two entries with the same frame, which is how their ticks are compared.
        foreach (var finger in host.World.Pointer.Fingers)
            seen.Add(
                (
                    host.World.Clock.Frame,
                    finger.Finger,
                    finger.Position,
                    finger.Delta,
                    finger.IsDown
                )
            );
    }
}
