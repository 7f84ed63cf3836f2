/*
 * Checks the hop of the dish at the overview: whatever lies on it must move along as if fixed. The
 * places of all visible meshes near the dish are noted in the dish's own space before the hop, and
 * compared during it, after it, and when the child interrupts it.
 */
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Kitchen.OpenKitchen;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Recipes;
using Saucepan.Play.Serving;

namespace Saucepan.Play.Kitchen;

/// <summary>The island's hint at the overview: the dish hops. Those of the other recipes are still empty then.</summary>
public sealed class DishHopTests : IDisposable
{
    private readonly Playthrough play = new();

    public void Dispose() => play.Dispose();

    [Theory]
    [InlineData("Salad")]
    [InlineData("Sandwich")]
    [InlineData("Pizza")]
    public void What_lies_on_the_dish_hops_with_it_and_stays_in_its_place(string recipe)
    {
        play.ComeIn();
        play.OrderAndBegin(recipe);
        // Halves and leaves come to rest.
        play.Child.Wait(2);
        var dish = play.Dishware().Transform;
        var height = dish.Position.Y;
        // Chosen by distance and not by parent, so food that merely lies on the dish is included.
        var onDish = play
            .World.Picture.Renderers.OfType<MeshRenderer>()
            .Where(shown =>
                shown.IsVisible.Value
                && Vector3.Distance(shown.Transform.Position, dish.Position) < .2f
            )
            .ToDictionary(shown => shown.Transform, shown => PlaceOnDish(shown.Transform));

        Hop();
        // The waits add up: the dish is looked at after .2, .6 and 1.7 seconds, and is down again
        // at 2.7.
        foreach (var seconds in new[] { .2, .4, 1.1 })
        {
            play.Child.Wait(seconds);
            play.Picture($"{recipe}-{seconds}");
            Assert.InRange(dish.Position.Y, height + .03f, height + .3f);
            AssertAllInPlace();
        }
        play.Child.Wait(1);
        Assert.Equal(height, dish.Position.Y);
        AssertAllInPlace();

        // The child comes in the middle of it.
        Hop();
        play.Child.Wait(.2);
        // Coming must put the dish down at once, with no wait before the check.
        play.Press(OpenKitchenSteps.WaitingDish);
        play.Picture($"{recipe}-come");
        Assert.Equal(height, dish.Position.Y);
        AssertAllInPlace();

        // Uses a point beside the thing's origin, so that turning or scaling on the spot shows up
        // as well as sliding.
        Vector3 PlaceOnDish(Transform thing) =>
            dish.InverseTransformPoint(thing.TransformPoint(new(.1f)));

        void AssertAllInPlace() =>
            Assert.All(
                onDish,
                thing =>
                    Assert.Equal(0, Vector3.Distance(thing.Value, PlaceOnDish(thing.Key)), 1e-4f)
            );
    }

    private void Hop()
    {
        var hint = play.Find($"{CameraTargetTag.Recipe}Hint").Get<Animator>()!;
        hint.Enabled = true;
        hint.Play(OpenKitchenHintStates.Enabling);
    }
}
