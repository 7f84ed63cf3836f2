using Saucepan.Engine.Animation;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Cleaning;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Dining.Menu;

/// <summary>The book can't be touched while it opens, nor while nobody at the table can order or the table is being cleaned.</summary>
public sealed class FoodMenuSystem : SystemBehaviour
{
    private Group buckets = null!;
    private Group books = null!;

    [Inject]
    public SeatedCustomers SeatedCustomers { get; set; } = null!;

    protected override void OnInitialize()
    {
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
        ForEach(
            books,
            book =>
            {
                var animator = book.Require<Animator>();
                var touch = book.Require<InteractableComponent>().IsInteractable;
                EventSystem
                    .OnEvent<AnimatorStateEvent>()
                    .Where(e => e.Animator == animator && e.State == AnimatorState.Enter)
                    .OnQueue()
                    .Subscribe(e =>
                    {
                        if (e.PathHash == FoodMenuHashes.Opening)
                            touch.Value = false;
                        else if (e.PathHash == FoodMenuHashes.IdleClosed)
                            touch.Value = IsAnybodyHungry() && !IsAnythingCleaned();
                    })
                    .AddTo(Disposer, book.Require<ViewComponent>());
            }
        );

    /// <summary>
    /// Whoever waits for a dish already isn't. Otherwise the book could still be touched when all have left, and a meal
    /// ordered for somebody at the closed door.
    /// </summary>
    private bool IsAnybodyHungry()
    {
        foreach (var guest in SeatedCustomers.Entities)
            if (
                guest.Require<CharacterComponent>().State.Value
                is CharacterState.Sitting
                    or CharacterState.Ordering
            )
                return true;
        return false;
    }

    private bool IsAnythingCleaned()
    {
        foreach (var bucket in buckets.Entities)
            if (bucket.Require<BucketComponent>().IsActive.Value)
                return true;
        return false;
    }
}
