using Saucepan.Engine.Animation;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Cleaning;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Dining.Menu;

/// <summary>The book can't be touched while it opens, nor with nobody at the table or the table being cleaned.</summary>
public sealed class FoodMenuSystem : SystemBehaviour
{
    private Group buckets = null!;
    private Group books = null!;

    [Inject]
    public SeatedCustomers SeatedCustomers { get; set; } = null!;

    public override void Initialize(
        IEventSystem eventSystem,
        IPoolManager poolManager,
        GroupFactory groupFactory
    )
    {
        base.Initialize(eventSystem, poolManager, groupFactory);
        buckets = CreateGroup(typeof(BucketComponent));
        books = CreateGroup(
            typeof(FoodOrderComponent),
            typeof(InteractableComponent),
            typeof(StageToggle),
            typeof(Animator),
            typeof(ViewComponent)
        );
    }

    protected override void OnEnable() =>
        books
            .OnAdd()
            .Subscribe(book =>
            {
                var animator = book.GetComponent<Animator>()!;
                var touch = book.GetComponent<InteractableComponent>()!.IsInteractable;
                EventSystem
                    .OnEvent<AnimatorStateEvent>()
                    .Where(e => e.Animator == animator && e.State == AnimatorState.Enter)
                    .Subscribe(e =>
                    {
                        if (e.PathHash == FoodMenuHashes.Opening)
                            touch.Value = false;
                        else if (e.PathHash == FoodMenuHashes.IdleClosed)
                            touch.Value =
                                SeatedCustomers.Entities.Count > 0 && !IsAnythingCleaned();
                    })
                    .AddTo(Disposer)
                    .AddTo(book.GetComponent<ViewComponent>()!);
            })
            .AddTo(Disposer);

    private bool IsAnythingCleaned()
    {
        foreach (var bucket in buckets.Entities)
            if (bucket.GetComponent<BucketComponent>()!.IsActive.Value)
                return true;
        return false;
    }
}
