/*
 * Plays a small kitchen scene with simulated fingers and checks how tools and food react when they
 * are held, dragged, tapped or dropped. Each test case gets a fresh scene, because xUnit builds a
 * new instance per case and disposes it afterwards. Tests steer either through the child helper,
 * which performs whole gestures, or through the raw pointer, where each press or move is followed
 * by a tick that lets the game take it in. Results are then read from world positions or, through
 * the camera, from pixels.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Tools;

namespace Saucepan.Play.Interaction;

public sealed class HandsTests : IDisposable
{
    private readonly SingleScene game = new("Samples/Hands");

    private Camera Eye => game.Find("Camera").Get<Camera>()!;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("DottedPlate", true)]
    [InlineData("Onion", true)]
    [InlineData("DropPoint", false)]
    public void A_shaker_counts_as_released_over_food_and_dishes_and_then_flies_back(
        string target,
        bool counts
    )
    {
        var tool = game.Find("Salt").Get<DragComponent>()!;
        // Null means that no release has been seen yet. Since null equals neither true nor false,
        // the case that expects false also fails if the tool never reports the end of a drag.
        bool? released = null;
        tool.Dragging.Subscribe(dragging =>
        {
            // The answer is taken at the moment dragging ends while the tool still holds
            // something. Only the first such answer is kept, so later reports on the way back
            // cannot overwrite it.
            if (!dragging && tool.Target.Value != null)
                released ??= tool.Release;
        });
        game.Child.Drag("Salt", target);
        Assert.Equal(counts, released);
        game.Child.WaitUntil(() => tool.Target.Value == null, "the shaker's way back", 1);
        Assert.True(tool.Get<MeshRenderer>()!.Enabled);
    }

    [Theory]
    [InlineData(450)]
    [InlineData(530)]
    [InlineData(700)]
    public void A_carried_bottle_is_neither_in_the_worktop_nor_in_the_wall(float y)
    {
        game.Child.Hold(game.Child.PlaceOf(game.Find("Ketchup")));
        game.Child.Carry(new(900, y));
        var bottle = game.Find("Ketchup").Get<DragComponent>()!.Target.Value!;
        var box = bottle.Get<MeshRenderer>()!.Bounds;
        // The lowest point of the bounding box may not sink below height 0, and its rearmost point
        // may not lie behind -0.4. Checking the box instead of the position catches a bottle whose
        // origin is fine but whose body sticks into something.
        Assert.InRange(box.Min.Y, 0, 1);
        Assert.InRange(box.Min.Z, -0.4f, 1);
    }

    [Theory]
    [InlineData(-0.54f)]
    [InlineData(0.54f)]
    public void A_shaker_is_held_by_its_foot_wherever_it_stood(float x)
    {
        var salt = game.Find("Salt");
        salt.Transform.Position = new(x, 0, -0.12f);
        var finger = OnScreen(game.Find("DropPoint"));
        game.World.Pointer.Press(0, game.Child.PlaceOf(salt));
        game.Tick();
        // The finger jumps to its goal and stays there, so the shaker has just three ticks to
        // catch up from either side.
        for (var tick = 0; tick < 3; tick++)
        {
            game.World.Pointer.Move(0, finger);
            game.Tick();
        }
        var shaker = salt.Get<DragComponent>()!.Target.Value!.Get<MeshRenderer>()!.Bounds;
        // The foot is the middle of the box's underside. It has to appear at the finger or up to
        // 25 pixels above it.
        var foot = Eye.WorldToScreen(shaker.Center with { Y = shaker.Min.Y });
        Assert.InRange(foot.Y - finger.Y, 0, 25);
    }

    [Fact]
    public void Of_a_group_of_tools_only_the_last_one_counts_as_released()
    {
        var salt = game.Find("Salt").Get<DragComponent>()!;
        game.Child.Drag("Salt", "DottedPlate");
        game.Child.Wait(1);
        // The flag is still set a second after the gesture, so it has to be the next tool's drag
        // that clears it.
        Assert.True(salt.Release);
        game.Child.Drag("Ketchup", "DottedPlate");
        Assert.False(salt.Release);
    }

    [Fact]
    public void A_carrot_dragged_to_the_pot_lies_in_it()
    {
        game.Child.Drag("Carrot", "Pot");
        var pot = game.Find("Pot").Get<AbsorberComponent>()!;
        game.Child.WaitUntil(() => pot.Items.Contains(game.Find("Carrot")), "the carrot", 2);
        game.Child.Wait(2);
        Assert.Equal(1, pot.Count);
    }

    [Fact]
    public void Two_fingers_move_two_carrots_at_once()
    {
        var left = game.Find("Carrot");
        var right = game.Make("Foods/Carrot", new(.2f, .15f, .3f));
        game.Child.Wait(2);
        // Both starting places are read before the first press, so that gripping one carrot cannot
        // shift the place measured for the other.
        Vector2[] starts = [game.Child.PlaceOf(left), game.Child.PlaceOf(right)];
        for (var finger = 0; finger < 2; finger++)
            game.World.Pointer.Press(finger, starts[finger]);
        game.Tick();
        for (var tick = 1; tick <= 30; tick++)
        {
            game.World.Pointer.Move(0, starts[0] + new Vector2(2 * tick, 0));
            game.World.Pointer.Move(1, starts[1] + new Vector2(4 * tick, 0));
            game.Tick();
        }
        // After 30 ticks the fingers have gone 2 * 30 = 60 and 4 * 30 = 120 pixels. The two ranges
        // don't overlap, so carrots that follow the wrong finger, or both the same one, fail.
        Assert.InRange(OnScreen(left).X - starts[0].X, 40, 80);
        Assert.InRange(OnScreen(right).X - starts[1].X, 100, 140);
    }

    [Fact]
    public void A_held_tomato_stays_under_the_finger_and_never_trembles()
    {
        var tomato = game.Find("Tomato");
        var start = game.Child.PlaceOf(tomato);
        game.World.Pointer.Press(0, start);
        game.Tick();
        // The tomato's origin need not lie exactly under the finger. This first offset is
        // subtracted later, so that only drift during the drag is measured.
        var grip = OnScreen(tomato) - start;
        for (var tick = 1; tick <= 60; tick++)
        {
            // The finger runs 6 pixels to the right per tick, 360 in all, while it swings up and
            // down by as much as 30.
            var finger = start + new Vector2(tick * 6, 30 * MathF.Sin(tick * 0.2f));
            game.World.Pointer.Move(0, finger);
            game.Tick();
            // It drags from the second tick on.
            if (tick > 2)
            {
                var away = OnScreen(tomato) - finger - grip;
                Assert.InRange(away.X, -15, 15);
                // Over other food it is lifted, so that it never pushes them.
                Assert.InRange(away.Y, -2, 60);
            }
        }
        game.Child.Wait(0.5);
        // With the finger still down and motionless, ten ticks must leave the pose exactly equal;
        // there is no tolerance for trembling.
        var before = tomato.Transform.WorldPose;
        game.Tick(10);
        Assert.Equal(before, tomato.Transform.WorldPose);
    }

    [Theory]
    [InlineData(540)]
    [InlineData(590)]
    [InlineData(780)]
    public void Food_held_against_the_wall_stays_in_sight_and_falls_onto_the_worktop(float y)
    {
        var onion = game.Find("Onion");
        game.Child.Hold(game.Child.PlaceOf(onion));
        game.Child.Carry(new(700, y));
        Assert.InRange(Vector2.Distance(OnScreen(onion), new(700, y)), 0, 30);
        Assert.InRange(onion.Transform.Position.Z, -0.38f, 0.4f);
        game.Child.Wait(0.3);
        game.Child.LetGo();
        game.Child.Wait(2);
        Assert.InRange(onion.Transform.Position.Y, 0, 0.1f);
    }

    [Fact]
    public void A_tap_turns_a_mushroom_over()
    {
        var mushroom = game.Find("Mushroom");
        var up = mushroom.Transform.Up;
        var rest = mushroom.Transform.Position.Y;
        game.Child.Tap("Mushroom");
        // The hop has to be seen first. A mushroom that still lies asleep would meet the landing
        // condition at once.
        game.Child.WaitUntil(() => mushroom.Transform.Position.Y > rest + 0.1f, "the hop", 0.5);
        game.Child.WaitUntil(
            () => mushroom.Get<Body>() is { IsKinematic: false, IsAsleep: true },
            "the landing",
            5
        );
        // A dot product below 0.9 means that the up axis has tilted by more than about 26 degrees.
        Assert.True(Vector3.Dot(up, mushroom.Transform.Up) < 0.9f);
    }

    [Fact]
    public void A_carrot_swept_off_the_counter_comes_back()
    {
        var carrot = game.Find("Carrot");
        game.Child.Drag(game.Child.PlaceOf(carrot), new(60, 60), seconds: 0.2);
        // Waiting for the fall first keeps the next wait from being met by a carrot that never
        // left the counter.
        game.Child.WaitUntil(() => carrot.Transform.Position.Y < -0.3f, "the fall", 3);
        game.Child.WaitUntil(
            () => carrot.Get<Body>()!.IsAsleep && carrot.Transform.Position.Y > 0,
            "the way back",
            6
        );
        // Coming back must also leave the carrot at its full size.
        Assert.Equal(1, carrot.Transform.LocalScale.X, 1e-4f);
    }

    private Vector2 OnScreen(SceneObject thing)
    {
        var at = Eye.WorldToScreen(thing.Transform.Position);
        return new(at.X, at.Y);
    }
}
