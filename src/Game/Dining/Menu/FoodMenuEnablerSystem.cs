using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Ordering;
using Saucepan.Game.Foundation.Enablers;
using Saucepan.Game.Interaction.Touch;

namespace Saucepan.Game.Dining.Menu;

/// <summary>The menu can be touched from the moment everybody is ready to order until a recipe is ordered.</summary>
public sealed class FoodMenuEnablerSystem : SystemBehaviour
{
    private Group foodMenus = null!;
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

    public override void Initialize(
        IEventSystem eventSystem,
        IPoolManager poolManager,
        GroupFactory groupFactory
    )
    {
        base.Initialize(eventSystem, poolManager, groupFactory);
        foodMenus = CreateGroup(typeof(FoodMenuComponent));
    }

    protected override void OnEnable()
    {
        var touch = Interactable!.IsInteractable;
        closed = true;
        touch.Value = false;
        Observable.NextFrame().Subscribe(_ => Tell(NotInteractablePreference)).AddTo(Disposer);
        foodMenus
            .OnAdd()
            .Subscribe(entity =>
            {
                var menu = entity.GetComponent<FoodMenuComponent>()!;
                menu.IsClosed.Subscribe(now =>
                    {
                        closed = now;
                        if (now && touch.Value)
                            Tell(HintPreference);
                    })
                    .AddTo(Disposer)
                    .AddTo(menu);
            })
            .AddTo(Disposer);
        EventSystem
            .OnEvent<ReadyToOrderEvent>()
            .Subscribe(_ =>
            {
                if (!closed)
                    return;
                touch.Value = true;
                Tell(InteractablePreference);
            })
            .AddTo(Disposer);
        EventSystem
            .OnEvent<RecipeOrderedEvent>()
            .Subscribe(_ =>
            {
                touch.Value = false;
                Tell(NotInteractablePreference);
            })
            .AddTo(Disposer);
    }

    private void Tell(EnablerPreferenceReactiveProperty preference) =>
        EventSystem.Publish(new EnablerPreferenceChangedEvent(preference));
}
