/*
 * Checks regions of a scene that change how food moves: ice, honey, a salad bowl and a basket. One
 * test follows a pushed carrot until it sticks and then drags a tomato into the bowl, and the
 * other watches a mushroom in the basket tick by tick. Both read the bodies and transforms
 * directly and save pictures along the way.
 */
using Saucepan.Engine.Physics;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Absorbing;

namespace Saucepan.Play.Interaction;

public sealed class PhysicsAreasTests : IDisposable
{
    private readonly SingleScene game = new("Samples/PhysicsAreas");

    public void Dispose() => game.Dispose();

    [Fact]
    public void Food_slides_over_the_ice_and_sticks_in_the_honey_until_a_finger_takes_it()
    {
        game.Picture("start");
        var carrot = game.Find("Carrot");
        var body = carrot.Get<Body>()!;
        body.Velocity = new(.8f, 0, 0);
        // The honey takes the carrot out of the simulation by making its body kinematic, which
        // serves here as the sign that it is stuck.
        game.Child.WaitUntil(() => body.IsKinematic, "the honey", 4);
        Assert.InRange(carrot.Transform.Position.X, .1f, .4f);
        game.Tick();
        Assert.Equal(carrot.Transform.Position, game.Find("Flag").Transform.Position);
        game.Picture("stuck");

        game.Child.Drag("Tomato", "SaladBowl");
        var tomato = game.Find("Tomato");
        var bowl = game.Find("SaladBowl").Get<AbsorberComponent>()!;
        game.Child.WaitUntil(() => bowl.Items.Contains(tomato), "the tomato", 2);
        // Until it rests where it was laid, it is held back there.
        game.Child.Wait(1);
        Assert.Equal(0, tomato.Get<Body>()!.Drag);
        Assert.Equal(LayerUtilities.FoodLayer00, tomato.Layer);
    }

    [Fact]
    public void Food_that_fell_into_the_basket_hops_and_never_gets_out()
    {
        var mushroom = game.Find("Mushroom").Transform;
        var basket = game.Find("Basket").Transform.Position;
        var heights = new List<float>();
        for (var tick = 0; tick < 300; tick++)
        {
            game.Tick();
            var at = mushroom.Position - basket;
            // Only the horizontal distance counts here, and it is checked on each of the 300
            // ticks, so a brief escape fails too.
            Assert.InRange(new Vector2(at.X, at.Z).Length(), 0, .16f);
            heights.Add(at.Y);
        }
        Assert.InRange(heights.Max(), .1f, .2f);
        game.Picture("hopping");
    }
}
