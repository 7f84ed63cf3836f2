/*
 * Checks, in a running Restaurant, which sauce surfaces move to a target when a navigation event
 * comes, and how much each setting of the stove cooks a sauce. Both tests add the system first,
 * then the objects it works on, and tick before they act. AddSurface builds the surfaces and Tell
 * publishes the events; the results are read back from the components. The test runner makes a new
 * Restaurant for each test, so nothing carries over.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Dish.Condiments;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Fluids.Sauces;
using Saucepan.Game.Heat;
using Saucepan.Game.Heat.Stove;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Game.Tests.Flow;

namespace Saucepan.Game.Tests.Fluids;

public sealed class SauceTargetTests : IDisposable
{
    private readonly Restaurant restaurant = new(static kernel => kernel.Add<StreamSystem>());

    public void Dispose() => restaurant.Dispose();

    [Fact]
    public void A_target_takes_sauce_at_its_own_stage_and_its_ball_follows()
    {
        restaurant.Add("Systems", new DeformableSauceTransitionSystem());
        var (sauce, condiment) = (AddSurface(), AddSurface(new CondimentComponent()));
        var plate = restaurant.Add("Plate");
        // The tag holds its step as a shifted bit, 1 << Step3, whereas the events from Tell carry
        // Step3 itself.
        restaurant.Add(
            "Target",
            new DeformableSauceTarget
            {
                Target = plate.Transform,
                State = SauceState.Previous,
                LocalPosition = Vector3.UnitZ,
                LocalScale = Vector3.One,
                Clip = true,
                Radius = .5f,
                Offset = Vector3.UnitX,
            },
            new StageTagComponent { State = new((Step)(1 << (int)Step.Step3), (Stage)2) },
            new RecipeTagComponent { RecipeName = RecipeType.Wok }
        );
        restaurant.Tick(2);

        // These three each miss in one thing only: the stage, the recipe, or the camera still on
        // its way. The fourth fits in all.
        Tell(Stage.Stage1, RecipeType.Wok, CameraState.Idle);
        Tell(Stage.Stage2, RecipeType.Pizza, CameraState.Idle);
        Tell(Stage.Stage2, RecipeType.Wok, CameraState.Transitioning);
        Assert.Null(sauce.Parent);
        Tell(Stage.Stage2, RecipeType.Wok, CameraState.Idle);
        // The surface with a CondimentComponent must stay where it is.
        Assert.Equal((plate, null), (sauce.Parent, condiment.Parent));
        Assert.Equal(SauceState.Previous, sauce.Get<DeformableSauceComponent>()!.State.Value);

        plate.Transform.Position = new(0, 2, 0);
        restaurant.Tick(2);
        var values = sauce.Get<MeshRenderer>()!.Values;
        Assert.Equal(1, values.Get(ShaderValue.Clip2).X);
        // Plate (0, 2, 0), LocalPosition (0, 0, 1) and Offset (1, 0, 0) add up to (1, 2, 1), and
        // the ball lies its Radius of 0.5 higher.
        Assert.Equal(new(1, 2.5f, 1, 0), values.Get(ShaderValue.Position2));
    }

    [Fact]
    public void Every_turn_of_the_knob_cooks_a_sauce_once()
    {
        restaurant.Add("Systems", new HeatSauceSystem());
        var (sauce, stove) = (new HeatableComponent(), new StoveComponent { maxHeat = 3 });
        AddSurface(sauce);
        restaurant.Add("Stove", stove);
        restaurant.Tick(2);

        // A new setting adds a hundredth of its heat once, not once in each of the five ticks:
        // 0.01, then 0.03 more. The 99 is not cut to maxHeat, which would give 0.07; 0.04 + 0.99
        // is held at 1.
        foreach (var (heat, cooked) in ((float, float)[])[(1, .01f), (3, .04f), (0, .04f), (99, 1)])
        {
            stove.stoveHeat.Value = heat;
            restaurant.Tick(5);
            Assert.Equal(cooked, sauce.CookedPercent.Value, 1e-6f);
        }
    }

    private SceneObject AddSurface(params Component[] more) =>
        restaurant.Add("Sauce", [new MeshRenderer(), new DeformableSauceComponent(), .. more]);

    private void Tell(Stage stage, RecipeType recipe, CameraState camera) =>
        restaurant.Events.Publish(
            new StageNavigationEvent(
                new(Step.Step3, stage),
                recipe,
                camera,
                restaurant.AddTarget(CameraTargetTag.Recipe),
                CameraTargetTag.Recipe
            )
        );
}
