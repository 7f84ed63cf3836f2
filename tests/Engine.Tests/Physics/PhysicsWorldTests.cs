/*
 * Checks the physics by what happens on a Counter: pieces fall, rest, slide and sleep, and rays
 * find them. Most tests let things settle first, then change one thing and look at the result
 * after a known time. Fill drops a heap of pieces from a fixed seed, so the same pieces fall in
 * each run. Many tests write a Transform directly, and physics has to take that over as the new
 * place, even for something asleep.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;

namespace Saucepan.Engine.Tests.Physics;

public sealed class PhysicsWorldTests : IDisposable
{
    private readonly Counter counter = new();

    public void Dispose() => counter.Dispose();

    [Fact]
    public void Pieces_thrown_into_a_pot_stay_there_and_come_to_rest()
    {
        var pot = counter.Pot(new(0.5f, 0, 0.5f));
        var pieces = Fill(pot, 40, speed: 3);
        counter.RunFor(4);
        Assert.All(
            pieces,
            piece => Assert.True(Counter.IsInside(pot, piece), $"{piece.CenterOfMass}")
        );
        // Lying in the pot isn't enough; a heap that keeps trembling would never fall asleep.
        Assert.All(pieces, piece => Assert.True(piece.IsAsleep));
    }

    [Theory]
    [InlineData(0, 40)]
    [InlineData(135, 0)]
    public void A_moving_pot_carries_its_food_and_a_tilted_one_pours_it(float tilt, int left)
    {
        var pot = counter.Pot(new(0, 0, 0));
        var pieces = Fill(pot, 40, speed: 1);
        counter.RunFor(4);
        for (var tick = 1; tick <= 60; tick++)
        {
            // The pot moves 0.3 a second to the side and rises to 0.4 within 20 ticks. Only then
            // does it tilt, reaching the full angle at tick 60, so it pours from high enough.
            pot.Transform.Position = new(tick * 0.01f, MathF.Min(tick * 0.02f, 0.4f), 0);
            pot.Transform.Rotation = Turn.Euler(0, 0, -tilt * Math.Clamp((tick - 20) / 40f, 0, 1));
            counter.Tick();
            // The pot must be exactly where it was set, whatever the load of food does.
            Assert.Equal(tick * 0.01f, pot.Transform.Position.X, 1e-5f);
        }
        counter.RunFor(2);
        // Upright it keeps all 40; at 135 degrees its opening points down and none may stick.
        Assert.Equal(left, pieces.Count(piece => Counter.IsInside(pot, piece)));
        Assert.All(pieces, piece => Assert.True(piece.CenterOfMass.Y > 0, "fell through the top"));
    }

    [Fact]
    public void Food_under_a_moved_parent_rides_along_without_sliding()
    {
        var pot = counter.Pot(new(0, 0, 0));
        var pieces = Fill(pot, 10, speed: 1);
        counter.RunFor(3);
        // Setting the parent keeps the pieces where they are, so the local places taken next are
        // those at rest.
        foreach (var piece in pieces)
            piece.SceneObject.SetParent(pot);
        var before = pieces.Select(piece => piece.Transform.LocalPosition).ToArray();
        for (var tick = 1; tick <= 60; tick++)
        {
            pot.Transform.Position = new(0.02f * tick, 0.1f * MathF.Sin(tick * 0.05f), 0);
            counter.Tick();
        }
        for (var i = 0; i < pieces.Count; i++)
            Assert.True(
                Vector3.Distance(before[i], pieces[i].Transform.LocalPosition) < 0.005f,
                $"{before[i]} {pieces[i].Transform.LocalPosition}"
            );
    }

    [Fact]
    public void Queries_see_a_written_position_at_once()
    {
        var piece = counter.Piece(new(0, 0.5f, 0));
        piece.Transform.Position = new(1, 0.5f, 0);
        // No tick has passed since the move. The ray ends at 0.4, so it could only hit the piece's
        // old place and not the top.
        Assert.False(counter.Physics.Raycast(new(0, 0.6f, 0), -Vector3.UnitY, 0.2f, -1));
        Assert.True(counter.Physics.Raycast(new(1, 1, 0), -Vector3.UnitY, 10, -1, out var hit));
        Assert.Equal(piece, hit.Body);
        // The piece is 0.024 high, so its upper side is at 0.512, and 1 - 0.512 is 0.488.
        Assert.Equal(0.488f, hit.Distance, 1e-4f);
        Assert.Equal(1, hit.Normal.Y, 1e-4f);
    }

    [Fact]
    public void Rays_and_boxes_find_everything_in_order_and_by_layer()
    {
        // Built from the farthest to the nearest, so the order of the hits can't come from the
        // order of building.
        for (var i = 5; i > 0; i--)
        {
            var box = counter.Box($"{i}", new(i * 0.2f, 0.5f, 0), new(0.1f));
            box.SceneObject.Layer = i;
            box.IsTrigger = i == 2;
        }
        var hits = new List<RayHit>();
        // The mask leaves out layer 3. Box 2 is a trigger and is found nevertheless.
        counter.Physics.RaycastAll(new(0, 0.5f, 0), Vector3.UnitX, 10, ~(1 << 3), hits);
        Assert.Equal(["1", "2", "4", "5"], hits.Select(hit => hit.Collider.Name));
        // The size is half the edges, so the front starts at 0.05 and meets box 1 at 0.15 after
        // 0.1. Box 3 would be 0.5 away, beyond the 0.4. The list is filled anew, not added to.
        counter.Physics.BoxCastAll(new(0, 0.53f, 0), new(0.05f), Vector3.UnitX, 0.4f, -1, hits);
        Assert.Equal(["1", "2"], hits.Select(hit => hit.Collider.Name));
        Assert.Equal(0.1f, hits[0].Distance, 1e-3f);
    }

    [Fact]
    public void A_sleeping_piece_put_on_the_other_side_of_a_wall_stays_there()
    {
        counter.Box("Wall", new(0.2f, 0.2f, 0), new(0.01f, 0.4f, 1));
        var piece = counter.Piece(new(0, 0.02f, 0));
        counter.RunFor(2);
        Assert.True(piece.IsAsleep);
        // Writing a place is a jump and not a movement, so the wall in between must not stop it or
        // push it back.
        piece.Transform.Position = new(0.4f, 0.02f, 0);
        counter.RunFor(0.5);
        Assert.Equal(0.4f, piece.Transform.Position.X, 1e-3f);
    }

    [Fact]
    public void A_pot_put_down_and_moved_again_in_one_tick_is_where_it_was_put()
    {
        var pot = counter.Pot(default);
        var body = pot.Get<Body>()!;
        counter.Tick();
        pot.Transform.Position = new(0.05f, 0, 0);
        // Place stands between two written positions, and the last one written has to win.
        body.Place(new(0.1f, 0, 0));
        pot.Transform.Position = new(0.2f, 0, 0);
        counter.Tick();
        // The first collider is the wall straight along z, so its center has the same x as the
        // pot.
        Assert.Equal(0.2f, pot.Get<Collider>()!.Bounds.Center.X, 0.01f);
    }

    [Fact]
    public void Food_that_was_tried_elsewhere_and_put_back_pushes_nothing()
    {
        var (tried, neighbour) = (counter.Piece(default), counter.Piece(new(0.05f, 0, 0)));
        tried.IsKinematic = true;
        counter.RunFor(2);
        var (place, before) = (tried.Transform.Position, neighbour.Transform.Position);
        // Up, to the far side of the neighbour, and back again, all without a tick. What physics
        // makes of it afterwards is to be the sum, which is no movement at all.
        foreach (var way in (Vector3[])[new(0, 0.5f, 0), new(0.1f, 0, 0), default])
        {
            tried.Transform.Position = place + way;
            // The center of mass follows at once, before any tick.
            Assert.Equal((place + way).Y, tried.CenterOfMass.Y, 0.02f);
        }
        counter.RunFor(0.5);
        Assert.Equal(before.X, neighbour.Transform.Position.X, 1e-3f);
    }

    [Fact]
    public void Food_that_a_rule_has_put_somewhere_sleeps_as_soon_as_it_stays_there()
    {
        var piece = counter.Piece(new(0, 0.3f, 0));
        counter.Tick();
        piece.IsKinematic = true;
        // The second round starts after a shift, which must wake the piece for no longer than two
        // ticks. It hangs in the air, so being kinematic is what lets it rest.
        for (var move = 0; move < 2; move++)
        {
            counter.Tick();
            counter.Tick();
            Assert.True(piece.IsAsleep);
            piece.Transform.Position += new Vector3(0.05f, 0, 0);
        }
    }

    [Fact]
    public void A_pea_that_turns_a_little_on_the_spot_comes_to_rest()
    {
        var pea = new SceneObject("Pea");
        pea.Transform.Position = new(0, 0.004f, 0);
        pea.Add(new SphereCollider { Radius = 0.004f });
        // Without angular drag nothing there brakes the turn. At 2 radians a second the surface
        // moves only 0.008, which should count as rest.
        var body = pea.Add(new Body { Mass = 0.001f, AngularDrag = 0 });
        counter.Scene.Add(pea);
        counter.Tick();
        body.AngularVelocity = new(0, 2, 0);
        counter.RunFor(1.5);
        Assert.True(body.IsAsleep);
    }

    [Fact]
    public void The_same_tumble_ends_the_same_way_twice()
    {
        Assert.Equal(Tumble(), Tumble());

        // Each run has its own counter, so nothing is left from the first. Equal poses need the
        // same order of work in both.
        static string Tumble()
        {
            using var counter = new Counter();
            var pot = counter.Pot(default);
            var pieces = Fill(counter, pot, 30, speed: 2);
            counter.RunFor(2);
            return string.Join('\n', pieces.Select(piece => piece.Transform.WorldPose));
        }
    }

    [Fact]
    public void A_layer_that_no_longer_collides_lets_go_at_once()
    {
        var piece = counter.Piece(new(0, 0.02f, 0));
        counter.RunFor(2);
        Assert.True(piece.IsAsleep);
        counter.Physics.SetLayersCollide(0, 5, false);
        // The piece sleeps on the top, which is on layer 0. The change of layer has to wake it;
        // within 0.5 seconds it then falls about 1.2.
        piece.SceneObject.Layer = 5;
        counter.RunFor(0.5);
        Assert.True(piece.Transform.Position.Y < -0.1f);
    }

    [Fact]
    public void Taking_away_the_support_wakes_what_slept_on_it()
    {
        var shelf = counter.Box("Shelf", new(0, 0.2f, 0), new(0.2f, 0.02f, 0.2f));
        var piece = counter.Piece(new(0, 0.23f, 0));
        counter.RunFor(2);
        Assert.True(piece.IsAsleep);
        // The shelf gets thinner about its center, so its upper side sinks from 0.21 to 0.205.
        // With half the piece's height, 0.012, that makes 0.217.
        shelf.Size = new(0.2f, 0.01f, 0.2f);
        counter.RunFor(2);
        Assert.Equal(0.217f, piece.Transform.Position.Y, 1e-3f);
        // A support that is switched off must wake its load too, which then ends on the top at
        // 0.012.
        shelf.SceneObject.SetActive(false);
        counter.RunFor(2);
        Assert.Equal(0.012f, piece.Transform.Position.Y, 1e-3f);
    }

    [Fact]
    public void A_shrunk_thing_is_small_for_physics_too()
    {
        var piece = counter.Piece(new(0, 0.1f, 0), size: 0.1f);
        piece.Transform.LocalScale = new(0.5f);
        counter.RunFor(2);
        // Half of 0.1 is 0.05, the height is 0.8 of that, and the center lies at half the height:
        // 0.02.
        Assert.Equal(0.02f, piece.Transform.Position.Y, 2e-3f);
    }

    [Theory]
    [InlineData(0.1f)]
    [InlineData(0.8f)]
    public void Friction_stops_a_slide_where_it_should(float friction)
    {
        var ice = new SurfaceMaterial(friction);
        // Nothing but the top has been added yet, so the last root is the top. Both sides get the
        // same material.
        counter.Scene.Roots[^1].Get<Collider>()!.Material = ice;
        var piece = counter.Piece(new(0, 0.0125f, 0));
        piece.Get<Collider>()!.Material = ice;
        // Without this the piece could tip over, and its way would no longer depend on friction
        // alone.
        piece.FrozenAxes = FrozenAxes.Turn;
        counter.Tick(3);
        piece.Velocity = new(1, 0, 0);
        counter.RunFor(3);
        // A slide from speed v ends after v² / (2 * friction * g): 0.51 for 0.1 and 0.064 for 0.8.
        Assert.Equal(1 / (2 * friction * 9.81f), piece.Transform.Position.X, 0.05f);
    }

    [Fact]
    public void A_resting_kitchen_allocates_nothing()
    {
        var pot = counter.Pot(new(0, 0, 0));
        Fill(pot, 30, speed: 1);
        var area = counter.Box("Area", new(0, 0.1f, 0), new(0.3f));
        area.IsTrigger = true;
        var stays = 0;
        area.Visitors.Stayed.Subscribe(_ => stays++);
        // The heap has to be asleep before the measuring starts.
        counter.RunFor(5);
        var ticks = new long[60];
        for (var tick = 0; tick < ticks.Length; tick++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            counter.Tick();
            ticks[tick] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        // The platform itself may need something once, but not in every tick.
        Assert.Equal(0, ticks.Order().ElementAt(ticks.Length / 2));
        Assert.True(stays > 60);
    }

    private List<Body> Fill(SceneObject pot, int count, float speed) =>
        Fill(counter, pot, count, speed);

    private static List<Body> Fill(Counter counter, SceneObject pot, int count, float speed)
    {
        // A fixed seed, and for each piece the draws come in the order x, z, size. Another order
        // gives other heaps, which can change the outcome of these tests.
        var chance = new Random(3);
        var pieces = new List<Body>();
        for (var i = 0; i < count; i++)
        {
            var offset = new Vector3(
                (chance.NextSingle() - 0.5f) * 0.12f,
                0.16f + i * 0.035f,
                (chance.NextSingle() - 0.5f) * 0.12f
            );
            var piece = counter.Piece(
                pot.Transform.Position + offset,
                0.015f + 0.025f * chance.NextSingle()
            );
            piece.Velocity = new(0, -speed, 0);
            pieces.Add(piece);
        }
        return pieces;
    }
}
