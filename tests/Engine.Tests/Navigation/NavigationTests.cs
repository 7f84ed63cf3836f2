/*
 * Checks lines, ways and walking agents on one shared floor of convex areas. The first two tests
 * ask the floor directly, while the last lets two agents walk on it in a GameHost and checks them
 * after every tick. The floor is static and serves all cases, so a test must not change it.
 */
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Navigation;
using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Tests.Navigation;

public sealed class NavigationTests
{
    /// <summary>A U of areas that overlap, and an island.</summary>
    private static readonly NavigationFloor Floor = new(
        NavigationFloor.Rectangle(0, 0, 1, 4),
        NavigationFloor.Rectangle(0, 3, 5, 5),
        NavigationFloor.Rectangle(4, 0, 5, 4),
        [new(8, 0), new(8, 1), new(9, 0)]
    );

    /// <summary>
    /// The second case runs along the edge of an area, which still counts as floor. The fourth
    /// leaves the left arm at x = 1 and z = 2.4, below the crossbar that starts at z = 3. On the
    /// island x - 8 + z may be at most 1: the fifth case ends at 0.8, the sixth at 1.6.
    /// </summary>
    [Theory]
    [InlineData(.5f, .5f, .5f, 4.5f, false)]
    [InlineData(0, 3, 5, 3, false)]
    [InlineData(.5f, .5f, 4.5f, .5f, true)]
    [InlineData(.5f, 2, 3, 4, true)]
    [InlineData(8.2f, .2f, 8.4f, .4f, false)]
    [InlineData(8.2f, .2f, 8.8f, .8f, true)]
    public void A_line_is_blocked_where_it_leaves_the_floor(
        float x,
        float z,
        float toX,
        float toZ,
        bool blocked
    ) => Assert.Equal(blocked, Floor.IsLineBlocked(new(x, 0, z), new(toX, 0, toZ)));

    [Fact]
    public void The_way_bends_round_inner_corners_and_none_leads_to_an_island()
    {
        var way = new List<Vector3>();
        Floor.FindWay(new(.5f, 0, .5f), new(4.5f, 0, .5f), way);
        // The way lists the inner corners and the goal, but not the start.
        Assert.Equal(
            [(1, 3), (4, 3), (4.5, .5)],
            way.Select(corner => (Math.Round(corner.X, 1), Math.Round(corner.Z, 1)))
        );
        // The list still holds the first way, so an empty one shows that FindWay clears it even if
        // it finds nothing.
        Floor.FindWay(new(.5f, 0, .5f), new(8.2f, 0, .2f), way);
        Assert.Empty(way);
    }

    /// <summary>
    /// The agents change places along the crossbar, then one passes another that stands in its way,
    /// then both change places from the ends of the U and meet on the way round.
    /// </summary>
    [Theory]
    [InlineData(4, 4, false)]
    [InlineData(4, 4, true)]
    [InlineData(.5f, .5f, false)]
    public void Agents_that_meet_keep_two_radii_apart_turn_smoothly_and_arrive(
        float z,
        float otherZ,
        bool otherStands
    )
    {
        using var host = new GameHost();
        var (here, there) = (new Vector3(.5f, 0, z), new Vector3(4.5f, 0, otherZ));
        var one = Walk(here, there);
        // An agent that stands has its own place as its destination, so it must be back there at
        // the end if it made room.
        var other = otherStands ? Walk(new(2.5f, 0, 4), new(2.5f, 0, 4)) : Walk(there, here);
        for (var tick = 0; tick < 15 * 30; tick++)
        {
            var facing = one.Transform.Rotation;
            host.Tick();
            // Two radii make 0.5, less a little for rounding. The 9 is only an upper end that the
            // range needs.
            Assert.InRange(
                Vector3.Distance(one.Transform.Position, other.Transform.Position),
                .4999f,
                9
            );
            // 8.1 degrees a tick are 243 degrees a second.
            Assert.InRange(Turn.AngleBetween(facing, one.Transform.Rotation), 0, 8.1f);
            Assert.True(Floor.Contains(one.Transform.Position));
        }
        Assert.All(
            [one, other],
            agent =>
                Assert.InRange(
                    Vector3.Distance(agent.Transform.Position, agent.Destination),
                    0,
                    .06f
                )
        );

        NavigationAgent Walk(Vector3 from, Vector3 to)
        {
            var agent = host
                .World.Scenes.Active.Add("Agent")
                .Add(new NavigationAgent { Floor = Floor });
            agent.Transform.Position = from;
            agent.Destination = to;
            return agent;
        }
    }
}
