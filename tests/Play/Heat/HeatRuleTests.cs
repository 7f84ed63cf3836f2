/*
 * Checks the rules of heating on single pieces of food in a small scene, without the kitchen. The
 * first test builds a heater by hand and runs one heating step on a mesh of one vertex, so that
 * paint and cooked share can be worked out exactly. The second puts food into the table of dragged
 * items and watches its grilling speed.
 */
using Orrin;
using Orrin.Scene;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Heat;
using Saucepan.Game.Heat.Barbecue;
using Saucepan.Game.Interaction.Fingers;

namespace Saucepan.Play.Heat;

public sealed class HeatRuleTests : IDisposable
{
    private readonly SingleScene game = new("Samples/Hands");

    public void Dispose() => game.Dispose();

    [Fact]
    public void One_step_colours_by_the_distance_from_the_plane_and_burns_what_is_done()
    {
        // Heights above the plane and the paint before; then the paint after, and the cooked share.
        (HeatType Type, float Height, Color Before, Color After, float Cooked)[] cases =
        [
            (HeatType.Fry, 0, new(0, 0, 0), new(0, 1, .5f), .75f),
            (HeatType.Deepfry, -.25f, new(0, 0, 0), new(0, .5f, 0), .25f),
            (HeatType.Grill, .25f, new(0, 0, 0), new(.5f, 0, 0), .25f),
            (HeatType.Fry, .25f, new(1, 0, 0), new(1, .5f, .25f), .375f),
            (HeatType.Fry, .6f, new(1, 0, 0), new(1, 0, 0), 0),
            (HeatType.Boil, 0, new(0, 0, 0), new(0, 0, 0), 0),
        ];
        // The share is 1 minus distance over depth: at .25 with a depth of .5 it is a half, at .6
        // it is nothing. The fourth case gives .375, half the sum of the new green .5 and blue
        // .25; the red from before doesn't count.
        foreach (var (type, height, before, after, cooked) in cases)
        {
            var food = game.Make("Foods/Tofu", new(0, 2, 0));
            var look = food.Get<MeshRenderer>()!;
            look.Mesh = new() { Vertices = [new(0, height, 0)], Paint = [before] };
            food.Heat().Heater.Value = new SceneObject("Heater").Add(
                new HeaterComponent
                {
                    HeatType = { Value = type },
                    HeatOrigin = food.Transform,
                    HeatDepth = .5f,
                    HeatInterval = 1,
                    HeatIntensity = { Value = 1 },
                }
            );
            // Setting this runs the step at once, without a tick, so the heater has to be complete
            // beforehand.
            food.Heat().Heating.Value = true;
            Assert.Equal(
                (type, after, cooked),
                (type, look.Mesh.Paint[0], food.Heat().CookedPercent.Value)
            );
            // The shader value grows twice as fast as the cooked share and stops at 1: .25 gives
            // .5, and .75 gives 1.
            Assert.Equal(MathF.Min(1, 2 * cooked), look.ValueOf(ShaderValue.Curing, default).X);
            food.DestroyNow();
        }
    }

    [Fact]
    public void Grilling_slows_only_while_the_food_is_held()
    {
        var area = new SceneObject("Fingers");
        area.Add<BarbecueTapComponent>();
        area.Add<DragItemComponent>();
        area.Add<EntityBehaviour>();
        var fingers = game.Resolve<TemplateFactory>().Instantiate(area).Get<DragItemComponent>()!;
        var food = game.Make("Foods/Tofu", new(0, .1f, 0));
        fingers.DragItemTable[0] = new() { Rigidbody = food.Get<Body>()! };
        fingers.Dragging.Value = true;
        game.Child.Wait(2);
        Assert.Equal(.6f, food.Heat().GrillSpeed, .02f);
        // Dragging stays true, so it is the emptied table that brings the speed back to 1, within
        // one tick.
        fingers.DragItemTable.Clear();
        game.Tick();
        Assert.Equal(1, food.Heat().GrillSpeed);
    }
}
