/*
 * Switches the menu's touch on and off and publishes the preference that goes with it.
 * ReadyToOrderEvent switches it on if the book is closed, and RecipeOrderedEvent switches it off.
 * In between, the subscription to IsClosed keeps the closed field up to date and gives the hint
 * when the book closes while touch is still on.
 */
using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Ordering;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Enablers;

namespace Saucepan.Game.Dining.Menu;

/// <summary>The menu can be touched from the moment everybody is ready to order until a recipe is ordered.</summary>
public sealed class FoodMenuEnablerSystem : SystemBehaviour
{
    private Group foodMenus = null!;
    /// <summary>
    /// One flag for the whole group of menus: the last to report decides.
    /// </summary>
    private bool closed;

    [Persistent]
    public EnablerPreferenceReactiveProperty InteractablePreference { get; set; } = new();

    [Persistent]
    public EnablerPreferenceReactiveProperty NotInteractablePreference { get; set; } = new();

    /// <summary>Draws the eye to the closed book.</summary>
    [Persistent]
    public EnablerPreferenceReactiveProperty HintPreference { get; set; } = new();

    [Persistent]
    public InteractableComponent? Interactable { get; set; }

    protected override void OnInitialize() => foodMenus = CreateGroup(typeof(FoodMenuComponent));

    protected override void OnEnable()
    {
        var touch = Interactable!.IsInteractable;
        closed = true;
        touch.Value = false;
        // The touch flag is off at once, but the event goes out on the next tick.
        NextTick(() => Tell(NotInteractablePreference));
        ForEach(
            foodMenus,
            entity =>
            {
                var menu = entity.Require<FoodMenuComponent>();
                menu.IsClosed.Subscribe(now =>
                    {
                        closed = now;
                        // Touch is still on only if the book was closed without an order; once a
                        // recipe is ordered it is off, and no hint follows.
                        if (now && touch.Value)
                            Tell(HintPreference);
                    })
                    .AddTo(Disposer, menu);
            }
        );
        OnEvent<ReadyToOrderEvent>(_ =>
        {
            // A book that is still open makes the event pass without effect; it is not made up for
            // when the book closes.
            if (!closed)
                return;
            touch.Value = true;
            Tell(InteractablePreference);
        });
        OnEvent<RecipeOrderedEvent>(_ =>
        {
            // The flag changes before the event, so listeners already find the new state.
            touch.Value = false;
            Tell(NotInteractablePreference);
        });
    }

    private void Tell(EnablerPreferenceReactiveProperty preference) =>
        EventSystem.Publish(new EnablerPreferenceChangedEvent(preference));
}
