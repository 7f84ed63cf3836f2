using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Game.Dining.Menu;

namespace Saucepan.Game.Flow.Ordering;

/// <summary>Tells each card's animator whether its recipe is the selected one, which a second tap would order.</summary>
public sealed class SelectedCardSystem : SystemBehaviour
{
    public const string IsSelected = "IsSelected";

    private Group cards = null!;
    private Group menus = null!;

    protected override void OnInitialize()
    {
        cards = CreateGroup(typeof(RecipeContainerComponent), typeof(Animator));
        menus = CreateGroup(typeof(FoodMenuComponent));
    }

    protected override void OnEnable()
    {
        OnEvent<RecipeSelectedEvent>(selected => Select(selected.SelectedRecipe.Parent));
        OnEvent<FoodMenuPageTurnedEvent>(_ => Select(null));
        ForEach(
            menus,
            entity =>
            {
                var menu = entity.Require<FoodMenuComponent>();
                menu.IsOrdering.Subscribe(_ => Select(null)).AddTo(Disposer, menu);
            }
        );
    }

    private void Select(Transform? selected)
    {
        foreach (var card in cards.Entities)
        {
            var animator = card.Require<Animator>();
            animator.SetBool(Animator.Hash(IsSelected), animator.Transform == selected);
        }
    }
}
