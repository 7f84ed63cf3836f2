/*
 * Checks how a seat sorts condiments and which sounds the board, bread, dough, plate and stirrer
 * cause. The constructor subscribes to AudioEvent before a test acts and notes each sound as a
 * short line in heard, so tests compare order and silence too. Some rules answer at once to a
 * changed value, while others need game time, which Tick and RunFor supply.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Physics;
using Saucepan.Game.Cutting.Bread;
using Saucepan.Game.Dish;
using Saucepan.Game.Dish.Condiments;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Fluids.Stirring;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Movables;
using Saucepan.Game.Presentation.Sound;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Game.Recipes.Pizza;
using Saucepan.Game.Tests.Flow;

namespace Saucepan.Game.Tests.Dish;

public sealed class CondimentRuleTests : IDisposable
{
    private readonly List<string> heard = [];
    private readonly Restaurant restaurant = new(static kernel =>
    {
        kernel.Add<StreamSystem>();
        kernel.Add<CondimentTransitionSystem>();
        kernel.Add<CondimentAudioSystem>();
        kernel.Add<DishAbsorbAudioSystem>();
    });

    /// <summary>
    /// A sound named preparationBoard/x with play type Play is noted as "x Play"; names without
    /// that prefix stay whole.
    /// </summary>
    public CondimentRuleTests() =>
        restaurant
            .Events.OnEvent<AudioEvent>()
            .Subscribe(sound =>
                heard.Add(
                    $"{sound.EventName.Replace("preparationBoard/", "")} {sound.Options.PlayType}"
                )
            );

    public void Dispose() => restaurant.Dispose();

    [Fact]
    public void A_seat_takes_its_own_kind_out_of_the_absorber_and_leaves_others()
    {
        var place = restaurant.Add("Place").Transform;
        place.Position = new(1, 2, 3);
        var (seat, absorber) = (
            new CondimentTarget { Type = ContainerType.Rice, Target = place },
            new AbsorberComponent()
        );
        restaurant.Add("Seat", seat, absorber);
        var rice = restaurant.Add(
            "Rice",
            new CondimentComponent { ContainerType = ContainerType.Rice },
            new Body()
        );
        var olive = restaurant.Add(
            "Olive",
            new CondimentComponent { ContainerType = ContainerType.Organic }
        );
        // No tick follows, so the seat reacts while the item is being added. Rice matches its Type
        // and goes from Items to Condiment, is put at Target and has its body made kinematic; the
        // olive is Organic and stays.
        absorber.Items.Add(rice);
        absorber.Items.Add(olive);
        Assert.Equal([olive], absorber.Items);
        Assert.Equal(
            (rice, place.Position, true),
            (seat.Condiment.Value, rice.Transform.Position, rice.Get<Body>()!.IsKinematic)
        );
    }

    [Fact]
    public void A_board_is_heard_as_it_comes_into_view_and_as_it_leaves_it()
    {
        var (board, look) = (new MovableComponent(), new MeshRenderer());
        restaurant.Add("Board", new CondimentBoardComponent(), board, look);
        // Silence is expected for this whole stretch: moving in without being shown says nothing,
        // nor does being shown while the target is MoveToOrigin.
        GoTo("MoveIn");
        GoTo("MoveToOrigin");
        look.IsVisible.Value = true;
        look.IsVisible.Value = false;
        GoTo("MoveIn");
        Assert.Empty(heard);
        // The latest target is MoveIn, so showing the board now completes the slide in. The move
        // back is heard because the board is still in view.
        look.IsVisible.Value = true;
        GoTo("MoveToOrigin");
        Assert.Equal(["slideIn/PizzaSauce Play", "slideOut/PizzaSauce Play"], heard);

        // The targets differ only in the name of their scene object, so the name is what tells a
        // move in from a move back.
        void GoTo(string name) =>
            board.MovableTarget.Value = restaurant
                .Add(name, new MovableTargetComponent())
                .Get<MovableTargetComponent>();
    }

    [Fact]
    public void Bread_is_heard_when_it_is_picked_and_dough_until_it_rests()
    {
        restaurant.Add("Bun", new BreadComponent()).Get<BreadComponent>()!.IsSelected.Value = true;
        // Five events on successive ticks give only two roll sounds, so repeats are thinned out.
        for (var tick = 0; tick < 5; tick++)
        {
            restaurant.Events.Publish(new RollPizzaDoughInProgressEvent());
            restaurant.Tick();
        }
        // No more events come, and within 0.2 s the quiet counts as rest: grab and roll are both
        // stopped, in this order.
        restaurant.RunFor(0.2);
        Assert.Equal(
            [
                "pick/Bread Play",
                "dough/roll Play",
                "dough/roll Play",
                "dough/grab Stop",
                "dough/roll Stop",
            ],
            heard
        );
    }

    /// <summary>
    /// The rows vary recipe, view, stage and time since arrival together, and an empty string means
    /// silence. Pasta is heard in the Recipe view but not at the Stove; pizza is heard at the Oven
    /// without any wait, but not in the Recipe view of Stage4.
    /// </summary>
    [Theory]
    [InlineData(
        RecipeType.Pasta,
        CameraTargetTag.Recipe,
        Stage.Stage1,
        1.1,
        "apply/Inventory Play,move/pasta Play"
    )]
    [InlineData(RecipeType.Pasta, CameraTargetTag.Stove, Stage.Stage1, 1.1, "")]
    [InlineData(RecipeType.Salad, CameraTargetTag.Recipe, Stage.Stage1, 0.8, "")]
    [InlineData(RecipeType.Pizza, CameraTargetTag.Oven, Stage.Stage2, 0, "apply/Inventory Play")]
    [InlineData(RecipeType.Pizza, CameraTargetTag.Recipe, Stage.Stage4, 1.1, "")]
    public void Landing_and_stirring_are_heard_only_where_the_child_does_them(
        RecipeType recipe,
        CameraTargetTag view,
        Stage stage,
        double secondsThere,
        string expected
    )
    {
        var plate = new AbsorberComponent { Type = AbsorbType.Plate };
        restaurant.Add("Plate", plate);
        // The navigation has to come before the items land, because secondsThere counts from it.
        restaurant.Events.Publish(
            new StageNavigationEvent(
                new(Step.Step3, stage),
                recipe,
                CameraState.Idle,
                restaurant.AddTarget(view),
                view
            )
        );
        restaurant.RunFor(secondsThere);
        // Two items land at the same moment, yet the rows with sound expect a single
        // "apply/Inventory". The drag comes last, so its "move/pasta" follows in the list.
        plate.Items.Add(restaurant.Add("Pea"));
        plate.Items.Add(restaurant.Add("Bean"));
        restaurant.Events.Publish(new StirrerDraggedEvent());
        Assert.Equal(expected, string.Join(',', heard));
    }
}
