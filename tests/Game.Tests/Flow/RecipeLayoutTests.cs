/*
 * Checks which recipe cards lie on the open menu's pages. The constructor puts a menu with its
 * animator, two anchors at x = 1 and 2, and seven cards into a Restaurant whose scene has the
 * layout system. OpenMenu publishes the animator event that opens the menu, and Cards reads back
 * the x position of the cards to tell where they lie.
 */
using Saucepan.Engine.Animation;
using Saucepan.Game.Dining.Menu;
using Saucepan.Game.Flow.Ordering;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Tests.Flow;

public sealed class RecipeLayoutTests : IDisposable
{
    private readonly Restaurant kitchen = new(
        _ => { },
        systems => systems.Add<RecipeLayoutSystem>()
    );
    private readonly FoodMenuComponent menu = new();
    private readonly Animator book = new();

    public RecipeLayoutTests()
    {
        kitchen.Add("Menu", menu, book);
        for (var i = 0; i < 2; i++)
        {
            var anchor = new RecipeAnchorComponent();
            anchor.Index.Value = i;
            kitchen.Add($"Anchor{i}", anchor).Transform.Position = new(i + 1, 0, 0);
        }
        for (var i = 0; i < 7; i++)
            kitchen.Add($"Card{i}", new RecipeContainerComponent { Index = i });
    }

    public void Dispose() => kitchen.Dispose();

    // Two anchors, seven cards: the last spread shows one card alone.
    [Theory]
    [InlineData(0, 0, "0 1")]
    [InlineData(3, 3, "3 4")]
    [InlineData(6, 6, "6")]
    [InlineData(9, 6, "6")]
    [InlineData(-2, 0, "0 1")]
    public void Only_the_open_spread_s_cards_lie_on_the_pages(int page, int start, string shown)
    {
        OpenMenu();
        var turned = 0;
        kitchen.Events.OnEvent<FoodMenuPageTurnedEvent>().Subscribe(_ => turned++);
        // Pages out of range are clamped, 9 to 6 and -2 to 0. The event is sent when the start
        // moves, so asking for page 0 again reports nothing.
        Layout.TryTurnPage(page);
        // Cards off the pages wait at x = 10, well beyond the anchors, so 5 separates the two.
        Assert.Equal(shown, string.Join(' ', Cards().Where(x => x.Place < 5).Select(x => x.Index)));
        Assert.Equal(start == 0 ? 0 : 1, turned);
    }

    [Fact]
    public void A_closed_menu_shows_no_card()
    {
        OpenMenu();
        menu.IsOrdering.Value = false;
        Assert.All(Cards(), card => Assert.Equal(10, card.Place));
    }

    private RecipeLayoutSystem Layout => kitchen.World.Scenes.All<RecipeLayoutSystem>()[0];

    private IEnumerable<(int Index, float Place)> Cards() =>
        kitchen
            .World.Scenes.All<RecipeContainerComponent>()
            .Select(card => (card.Index, card.Transform.Position.X));

    private void OpenMenu()
    {
        // The event names this menu's animator and its open state; that sets IsOrdering, and the
        // tick afterwards lets the cards be laid out.
        kitchen.Events.Publish(
            new AnimatorStateEvent
            {
                Animator = book,
                PathHash = FoodMenuHashes.IdleOpen,
                State = AnimatorState.Enter,
            }
        );
        Assert.True(menu.IsOrdering.Value);
        kitchen.Tick();
    }
}
