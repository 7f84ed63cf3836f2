using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Tools;

namespace Saucepan.Play;

public sealed class HandsTests : IDisposable
{
    private readonly Game game = new("Samples/Hands");

    private Camera Eye => game.Find("Camera").Get<Camera>()!;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("LargeDish", true)]
    [InlineData("Onion", true)]
    [InlineData("DropPoint", false)]
    public void A_shaker_counts_as_released_over_food_and_dishes_and_then_flies_back(
        string target,
        bool counts
    )
    {
        var tool = game.Find("Salt").Get<DragComponent>()!;
        bool? released = null;
        tool.Dragging.Subscribe(dragging =>
        {
            if (!dragging && tool.Target.Value != null)
                released ??= tool.Release;
        });
        game.Player.Drag("Salt", target);
        Assert.Equal(counts, released);
        game.Player.WaitUntil(() => tool.Target.Value == null, "the shaker's way back", 1);
        Assert.True(tool.Get<MeshRenderer>()!.Enabled);
    }

    [Fact]
    public void A_carrot_dragged_to_the_pot_lies_in_it()
    {
        game.Player.Drag("Carrot", "Pot");
        var pot = game.Find("Pot").Get<AbsorberComponent>()!;
        game.Player.WaitUntil(() => pot.Items.Contains(game.Find("Carrot")), "the carrot", 2);
        game.Player.Wait(2);
        Assert.Equal(1, pot.Count);
    }

    [Fact]
    public void A_held_tomato_stays_under_the_finger_and_never_trembles()
    {
        var tomato = game.Find("Tomato");
        var start = game.Player.PlaceOf(tomato);
        game.World.Pointer.Press(0, start);
        game.Tick();
        var grip = OnScreen(tomato) - start;
        for (var tick = 1; tick <= 60; tick++)
        {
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
        game.Player.Wait(0.5);
        var before = tomato.Transform.WorldPose;
        game.Tick(10);
        Assert.Equal(before, tomato.Transform.WorldPose);
    }

    [Fact]
    public void A_tap_turns_a_mushroom_over()
    {
        var mushroom = game.Find("Mushroom");
        var up = mushroom.Transform.Up;
        var rest = mushroom.Transform.Position.Y;
        game.Player.Tap("Mushroom");
        game.Player.WaitUntil(() => mushroom.Transform.Position.Y > rest + 0.1f, "the hop", 0.5);
        game.Player.WaitUntil(
            () => mushroom.Get<Body>() is { IsKinematic: false, IsAsleep: true },
            "the landing",
            5
        );
        Assert.True(Vector3.Dot(up, mushroom.Transform.Up) < 0.9f);
    }

    [Fact]
    public void A_carrot_swept_off_the_counter_comes_back()
    {
        var carrot = game.Find("Carrot");
        game.Player.Drag(game.Player.PlaceOf(carrot), new(60, 60), seconds: 0.2);
        game.Player.WaitUntil(() => carrot.Transform.Position.Y < -0.3f, "the fall", 3);
        game.Player.WaitUntil(
            () => carrot.Get<Body>()!.IsAsleep && carrot.Transform.Position.Y > 0,
            "the way back",
            6
        );
        Assert.Equal(1, carrot.Transform.LocalScale.X, 1e-4f);
    }

    private Vector2 OnScreen(SceneObject thing)
    {
        var at = Eye.WorldToScreen(thing.Transform.Position);
        return new(at.X, at.Y);
    }
}
