/*
 * Runs the juicer in its sample scene by touches and checks the two ways a run can end. One test
 * sets Step2, Stage1 and expects only JuicerStoppedInOpenKitchenEvent and no drink; the other
 * leaves the scene's stage alone and expects a coloured glass, twice over. Both fill the jar from
 * the trays, start the motor, wait for it to stop, and then read events, processor or shader
 * values. The waits are part of the checks, since they choose the moment of the run that is looked
 * at.
 */
using Orrin;
using Orrin.Scene;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Fluids.Liquids;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Inventory;
using Saucepan.Game.Kitchen.Blender;
using Saucepan.Game.Kitchen.Blender.Juicer;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Effects;
using Saucepan.Play.Recipes;

namespace Saucepan.Play.Kitchen;

public sealed class JuicerTests
{
    private const string Juicer = SmoothieSteps.Juicer;

    [Fact]
    public void A_run_in_the_open_kitchen_fills_no_glass()
    {
        using var game = new SingleScene("Samples/Juicer");
        game.Child.Wait(1);
        var recipes = game.Resolve<StageNavigationEntities>();
        // Both kinds of end go into one list, so a single entry proves that one came and the other
        // did not.
        var ends = new List<object>();
        game.Resolve<IEventSystem>().OnEvent<FoodProcessingCompleted>().Subscribe(ends.Add);
        game.Resolve<IEventSystem>().OnEvent<JuicerStoppedInOpenKitchenEvent>().Subscribe(ends.Add);
        game.Child.Tap("Tray1");
        recipes.CurrentStepStage.Value = new(Step.Step2, Stage.Stage1);
        game.Child.Wait(1);

        // Right after an undo no press counts.
        var other = game.Make("Foods/Kiwi", Vector3.Zero).Get<EntityBehaviour>()!.Entity;
        // The undone entity is a fresh kiwi, not the fruit tapped out of Tray1.
        game.Resolve<IEventSystem>().Publish(new UndoIngredientEvent { Entity = other });
        game.Child.Tap($"{Juicer}/Power1");
        Assert.Equal(0, game.Processor(Juicer).CurrentAmount.Value);
        game.Child.Wait(.5);
        game.StartMotor(1, Juicer);
        game.WaitForMotor(Juicer);

        Assert.IsType<JuicerStoppedInOpenKitchenEvent>(Assert.Single(ends));
        Assert.Null(game.Child.TryFind("Juicer/Machine/Liquid"));
        Assert.Null(game.Child.TryFind("Glass/Drink"));
    }

    [Fact]
    public void Three_fruits_fill_a_glass_in_their_colours_and_so_do_the_next()
    {
        using var game = new SingleScene("Samples/Juicer");
        // The drink is inactive while its percentage is zero, so a search among active objects
        // alone would miss it.
        var drink = game.World.Scenes.All<LiquidComponent>(includeInactive: true).Single();
        var glass = game.Find("Glass").GetInChildren<AbsorberComponent>(includeInactive: true)!;
        var stream = game.Find("Machine/Stream").Get<MeshRenderer>()!;
        for (var round = 1; round <= 2; round++)
        {
            drink.Percent.Value = 0;
            Assert.False(drink.SceneObject.ActiveSelf);
            game.Child.WaitUntil(() => game.CanTouch("Tray1"), "the fruit");
            game.Child.Wait(.5);
            game.Child.Tap("Tray1");
            game.Child.Tap("Tray2");
            game.Child.Drag("Tray3", "Juicer/Machine/Jar");
            game.Child.Wait(1.2);
            game.Picture("juicer-0-filled");
            // Read before the motor starts, because the run empties the absorber. ToArray fixes
            // the colours now; a lazy query would find no fruits later.
            var fruits = game.Processor(Juicer)
                .Absorber.Items.Select(fruit => fruit.Get<ColorComponent>()!.BlenderColor.Value)
                .ToArray();

            game.StartMotor(1, Juicer);
            game.Child.Wait(1.6);
            game.Picture("juicer-1-pressing");
            Assert.False(stream.Enabled);
            game.WaitForMotor(Juicer);
            game.Child.Wait(.9);
            game.Picture("juicer-2-pouring");
            Assert.True(stream.Enabled);
            Assert.InRange(drink.Get<Animator>()!.GetFloat(AnimatorParameters.Percent), .4f, .6f);
            game.Child.Wait(2.6);
            game.Picture("juicer-3-full");

            Assert.False(stream.Enabled);
            Assert.Equal(
                (0, 0),
                (
                    game.Processor(Juicer).CurrentAmount.Value,
                    game.Processor(Juicer).Absorber.Items.Count
                )
            );
            // Three in the second round as well, so the first round's fruits must have left the
            // glass by then.
            Assert.Equal(3, glass.Items.Count(fruit => !fruit.ActiveSelf));
            Assert.Equal(
                fruits.Select(color => color.WithAlpha(.5f)),
                new[] { ShaderValue.Color1, ShaderValue.Color2, ShaderValue.Color3 }.Select(Shown)
            );
            // The main colour is the mean of the three, alpha included: reds of 1, .5 and 0 give
            // .5.
            Assert.InRange(
                Vector4.Distance(
                    Shown(ShaderValue.MainColor),
                    ((Vector4)fruits[0] + fruits[1] + fruits[2]) / 3
                ),
                0,
                .01f
            );
        }

        Color Shown(ShaderValue name) => Color.From(drink.Renderer!.ValueOf(name, default));
    }
}
