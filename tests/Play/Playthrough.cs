using Orrin;
using Saucepan.Content;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Entrance;
using Saucepan.Game.Dining.Menu;
using Saucepan.Game.Flow.Loading;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Dining;
using Saucepan.Play.Kitchen;
using Saucepan.Play.Recipes;
using Saucepan.Play.Serving;

namespace Saucepan.Play;

/// <summary>The whole game as a child meets it, from the first picture on.</summary>
/// <param name="options">Seed, device, language, data folder.</param>
/// <param name="prepare">Runs before the game starts, also at a restart: for settings and stand-ins.</param>
public sealed class Playthrough(WorldOptions? options = null, Action<World>? prepare = null)
    : PlayedGame(options, prepare + AllContent.Begin)
{
    protected override bool IsLoading =>
        World.Scenes.Inject == null
        || Resolve<SceneLoadingSystem>().FadingState.Value != FadeState.FadedIn;

    /// <summary>Through the title to the table, until the first guests sit and want the menu.</summary>
    public void ComeIn()
    {
        OpenRestaurant();
        LetGuestsIn();
    }

    /// <summary>Through the title to the empty table.</summary>
    public void OpenRestaurant()
    {
        Child.TapOnceThere("TitleScreen/Start");
        WaitAt(CameraTargetTag.Table);
    }

    /// <summary>Until somebody wants to order; meanwhile a dirty table is cleaned, and whoever comes has the door opened.</summary>
    public void LetGuestsIn()
    {
        var book = Child.Find("FoodMenu");
        var door = Child.Find("Door").Get<DoorComponent>()!;
        while (!IsWanted())
        {
            this.WaitAndClean(
                () => IsWanted() || IsSomebodyShutOut(),
                "a hungry guest; there are "
                    + string.Join(
                        ", ",
                        this.Guests().Select(guest => $"{guest.Name} {guest.State}")
                    ),
                60
            );
            if (!IsWanted())
                Child.TapOnceThere("Door");
        }

        bool IsWanted() =>
            book.Get<FoodMenuComponent>()!.IsOrdering.Value
            || book.Get<InteractableComponent>()!.IsInteractable.Value;

        bool IsSomebodyShutOut() =>
            !door.IsOpen.Value
            && Resolve<SeatedCustomers>()
                .Entities.Any(guest =>
                    guest.Require<CharacterComponent>().State.Value == CharacterState.Entering
                );
    }

    /// <summary>Waits for a hungry guest, opens the menu if it's closed, leafs through it, and taps the recipe's picture twice.</summary>
    public void Order(string recipe)
    {
        LetGuestsIn();
        var isOpen = Child.Find("FoodMenu").Get<FoodMenuComponent>()!.IsOrdering;
        if (isOpen.Value)
            LeafThrough("PageBack", () => Child.Find("PizzaCard").Transform.Position.X < 5);
        else
        {
            // While the camera glides, the book glides away from below the finger.
            WaitAt(CameraTargetTag.Table);
            Child.TapOnceThere("Cover");
            Child.WaitUntil(() => isOpen.Value, "the open menu");
            Child.Wait(0.5);
        }
        LeafThrough("PageOn", () => Child.Find(recipe).Transform.Position.X < 5);
        Child.Tap(recipe);
        Child.Wait(0.5);
        // The first tap has ordered it already if it was selected.
        if (isOpen.Value)
            Child.Tap(recipe);
    }

    private void LeafThrough(string arrow, Func<bool> isThere)
    {
        while (!isThere())
        {
            Child.Tap(arrow);
            Child.Wait(0.5);
        }
    }

    /// <summary>From anywhere, by whatever button leads on; a served dish counts as eaten. There the menu may be open already, or the cleaning begun.</summary>
    public void FindTheTable()
    {
        for (var seconds = 0; !IsAtTable(); seconds++)
        {
            Assert.True(seconds < 100, "No button leads back to the table");
            this.DoStage();
            if (
                Resolve<CameraEntities>().Rig?.RestsAt(CameraTargetTag.Fridge) == true
                && !CanTouch("BackToOverview")
            )
                this.Fetch("Tomato");
            string[] ways =
            [
                "Card/Close",
                "Settings/Close",
                "About/Close",
                "Center/Close",
                "TitleScreen/Start",
                "NextButton",
                "BackToOverview",
                OpenKitchenSteps.AcceptButton,
                OpenKitchenSteps.WaitingDish,
                "Serving",
            ];
            if (Array.Find(ways, CanTouch) is { } way)
                Child.Tap(way);
            else if (Resolve<StreamSystem>().FoodReady)
                this.FinishDish();
            Child.Wait(1);
        }
    }

    /// <summary>And no meal is under way.</summary>
    public bool IsAtTable() =>
        Resolve<SceneLoadingSystem>().FadingState.Value == FadeState.FadedIn
        && (
            CanTouch("ExitPanel/Exit")
            || this.IsCleaningTime()
            || Child.TryFind("FoodMenu")?.Get<FoodMenuComponent>()!.IsOrdering.Value == true
        );

    /// <summary>Until the camera rests there and nothing covers the view. The way to the table may lead through its cleaning.</summary>
    public void WaitAt(CameraTargetTag place)
    {
        if (place == CameraTargetTag.Table)
            this.WaitAndClean(IsThere, "the camera at Table");
        else
            Child.WaitUntil(IsThere, $"the camera at {place}", 60);

        bool IsThere() =>
            Resolve<CameraEntities>().Entities.FirstOrDefault()?.GetComponent<CameraComponent>()
                is { State.Value: CameraState.Idle } rig
            && rig.CameraTarget.Value?.Type == place
            && Resolve<SceneLoadingSystem>().FadingState.Value == FadeState.FadedIn;
    }
}
