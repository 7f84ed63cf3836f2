using Orrin;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Flow.Loading;
using Saucepan.Game.Flow.Saving;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Dining;

namespace Saucepan.Play.Flow;

public sealed class RecipeItemTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void A_new_level_opens_a_lock_before_the_child_s_eyes_and_never_again()
    {
        using (var play = OrderSandwich())
        {
            var (child, roll) = (play.Child, play.Child.Find("Board/LongRoll"));
            child.WaitUntil(() => Shows(roll, "Enabling"), "the lock", 20);
            Assert.False(CanBeTouched(roll));
            Assert.True(CanBeTouched(child.Find("Board/SesameBun")));

            Container.Current.Resolve<GameDataSystem>().Score.Value = 1;
            child.WaitUntil(() => Shows(roll, "Disabling"), "the lock to open", 20);
            for (var moment = 0; moment < 6; moment++)
            {
                play.Picture($"unlocking-{moment}");
                child.Wait(0.35);
            }
            child.WaitUntil(() => Shows(roll, "Disabled"), "the free roll", 3);
            Assert.True(CanBeTouched(roll));
            Assert.True(Shows(child.Find("Board/SeededRoll"), "Enabling"));
        }

        using (var play = OrderSandwich())
        {
            var roll = play.Child.Find("Board/LongRoll");
            play.Child.WaitUntil(() => !Shows(roll, "Waiting"), "the roll", 1);
            for (var tick = 0; tick < 300; tick++)
            {
                Assert.True(Shows(roll, "Disabled"));
                play.Child.Wait(0.03);
            }
        }
    }

    [Fact]
    public void A_camera_move_does_not_cut_an_opening_lock_short()
    {
        using var play = OrderSandwich();
        var roll = play.Child.Find("Board/LongRoll");
        play.WaitAt(CameraTargetTag.Recipe);
        play.Resolve<GameDataSystem>().Score.Value = 1;
        play.Child.WaitUntil(() => Shows(roll, "Disabling"), "the lock to open", 20);

        play.Child.Find("MainCamera").Get<CameraComponent>()!.CameraTarget.Value = play
            .Child.Find("Viewpoints/Overview")
            .Get<CameraTarget>();
        play.Child.Wait(1.5);

        Assert.True(Shows(roll, "Disabling"));
    }

    [Fact]
    public void A_newly_earned_item_slides_in_with_its_lock_and_opens_then()
    {
        using var play = new Playthrough();
        // Here the board takes longest to come into view.
        play.Resize(WindowSize.Narrow);
        play.OpenRestaurant(stars: 3);
        play.Order("Sandwich");
        play.Child.WaitFor("Board/LongRoll", 20);
        var roll = play.Child.Find("Board/LongRoll");
        var cover = play.Resolve<SceneLoadingSystem>().CanvasRoot;
        var wasSeenOpen = false;
        play.Ticked += () => wasSeenOpen |= cover.Alpha < 1 && Shows(roll, "Disabled");

        play.Child.WaitUntil(() => Shows(roll, "Disabling"), "the lock to open", 20);
        Assert.False(wasSeenOpen);
    }

    [Fact]
    public void What_is_cut_away_comes_back_as_another_food()
    {
        using var game = new SingleScene("Samples/Hands");
        var pieces = game.Container.Resolve<CachedIngredientsSystem>();
        var carrot = game.Find("Carrot");
        game.Container.Resolve<IEventSystem>().Publish(new DestroyIngredientEvent(carrot));
        game.Tick(5);
        Assert.Null(game.Child.TryFind("Carrot"));

        var tomato = pieces.Instantiate(game.Find("Tomato"), null);
        game.Tick(5);
        Assert.Same(carrot, tomato);
        Assert.Equal("Tomato", tomato!.Name);
        Assert.True(tomato.ActiveInHierarchy);
    }

    private Playthrough OrderSandwich()
    {
        var play = new Playthrough(new() { DataFolder = folder });
        play.ComeIn();
        play.Order("Sandwich");
        play.Child.WaitFor("Board/LongRoll", 20);
        return play;
    }

    private static bool CanBeTouched(SceneObject item) =>
        item.Get<InteractableComponent>()!.IsInteractable.Value;

    private static bool Shows(SceneObject item, string state) =>
        item.Get<Animator>()!.CurrentState(1).NameHash == Animator.Hash(state);
}
