using Saucepan.Engine.Animation;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Values;
using Saucepan.Game.Dining.Menu;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Enablers;
using Saucepan.Game.Presentation.Sound;

namespace Saucepan.Game.Flow.Ordering;

/// <summary>Turns the pages of the menu book: puts the open spread's cards on the pages and the others out of sight.</summary>
public sealed class RecipeLayoutSystem : SystemBehaviour
{
    private static readonly Vector3 OffScreen = new(10, 0, 0);

    // The recipe at the first anchor. Nothing is laid out before the menu first opens.
    private readonly ReactiveValue<int> recipeIndex = new(-1);
    private readonly List<RecipeAnchorComponent> anchors = [];
    private Group recipes = null!;
    private Group turnPageButtons = null!;
    private Group recipeAnchors = null!;
    private Group foodMenus = null!;
    private Group bookmarks = null!;

    /// <summary>Places in the book, gaps included.</summary>
    public int recipeCount =>
        recipes
            .Entities.Select(static card => card.Require<RecipeContainerComponent>().Index)
            .DefaultIfEmpty(-1)
            .Max() + 1;

    public int recipeRemainder => recipeCount % 2;

    private int Capacity => recipeAnchors.Entities.Count;

    protected override void OnInitialize()
    {
        recipes = CreateGroup(typeof(RecipeContainerComponent));
        turnPageButtons = CreateGroup(typeof(FoodMenuTurnPageButton), typeof(Animator));
        recipeAnchors = CreateGroup(typeof(RecipeAnchorComponent));
        foodMenus = CreateGroup(typeof(FoodMenuComponent), typeof(Animator));
        bookmarks = CreateGroup(typeof(BookmarkComponent), typeof(ViewComponent));
    }

    /// <summary>Opens the spread that begins with this recipe, or the nearest one the book has.</summary>
    public void TryTurnPage(int targetPage) =>
        recipeIndex.Value = Math.Clamp(
            targetPage,
            0,
            Math.Max(0, recipeCount + recipeRemainder - 2)
        );

    protected override void OnEnable()
    {
        anchors.Clear();
        recipeIndex
            .DistinctUntilChanged()
            .Subscribe(_ => EventSystem.Publish(new FoodMenuPageTurnedEvent()))
            .AddTo(Disposer);
        ForEach(recipeAnchors, AddAnchor);
        ForEach(foodMenus, AddMenu);
        ForEach(turnPageButtons, AddPageButton);
        ForEach(bookmarks, AddBookmark);
    }

    private void AddAnchor(IEntity entity)
    {
        var anchor = entity.Require<RecipeAnchorComponent>();
        if (anchors.Contains(anchor))
            return;
        anchors.Add(anchor);
        var sorted = anchors.OrderBy(static known => known.Index.Value).ToArray();
        anchors.Clear();
        anchors.AddRange(sorted);
    }

    private void AddMenu(IEntity entity)
    {
        var menu = entity.Require<FoodMenuComponent>();
        var animator = entity.Require<Animator>();
        EventSystem
            .OnState(animator, AnimatorState.Enter, FoodMenuHashes.IdleOpen)
            .Subscribe(_ =>
            {
                menu.IsOrdering.Value = true;
                // Queued, so that everybody knows the menu is open before the first spread is laid out.
                World.Queue.Post(() => recipeIndex.SetAndNotify(0));
            })
            .AddTo(Disposer, menu);
        // Closed in the very tick in which it comes open, the book would leave its cards hanging in the air.
        EventSystem
            .OnState(animator, AnimatorState.Enter, FoodMenuHashes.Closing)
            .Subscribe(_ => menu.IsOrdering.Value = false)
            .AddTo(Disposer, menu);
        ForEach(
                recipes,
                cardEntity =>
                {
                    var card = cardEntity.Require<RecipeContainerComponent>();
                    menu.IsOrdering.Where(static ordering => !ordering)
                        .Subscribe(_ => card.Transform.Position = OffScreen)
                        .AddTo(Disposer, card, menu);
                    recipeIndex
                        .Where(_ => menu.IsOrdering.Value)
                        .Subscribe(start => Place(card, start))
                        .AddTo(Disposer, card, menu);
                }
            )
            .AddTo(menu);
    }

    private void Place(RecipeContainerComponent card, int start)
    {
        var place = card.Index - start;
        if (place < 0 || place >= anchors.Count)
        {
            card.Transform.Position = OffScreen;
            return;
        }
        card.Transform.Position = anchors[place].Transform.Position;
        card.CharacterPortraitOffset = anchors[place].CharacterPortraitOffset;
    }

    private void AddPageButton(IEntity entity)
    {
        var button = entity.Require<FoodMenuTurnPageButton>();
        var animator = entity.Require<Animator>();
        var enabled = HasPage(recipeIndex.Value);
        recipeIndex
            .DistinctUntilChanged()
            .Skip(1)
            .Subscribe(start =>
            {
                if (HasPage(start) == enabled)
                    return;
                enabled = !enabled;
                var state = enabled
                    ? EnablableStateHashes.Enabling
                    : EnablableStateHashes.Disabling;
                animator.Play(state, layer: 0, normalizedTime: 0);
            })
            .AddTo(Disposer, button);
        // Disabled buttons answer too: the book just stays where it is.
        OnClick(button, () => recipeIndex.Value + button.PagesToTurn * Capacity);

        bool HasPage(int start) =>
            start + button.PagesToTurn * Capacity is >= 0 and var target && target < recipeCount;
    }

    private void AddBookmark(IEntity entity)
    {
        var bookmark = entity.Require<BookmarkComponent>();
        var tab = entity.Require<ViewComponent>().Transforms[0];
        var home = tab.LocalPosition;
        OnClick(bookmark, () => bookmark.TargetRecipe!.Index - 1);
        recipeIndex
            .DistinctUntilChanged()
            .Subscribe(start =>
            {
                var side = MathF.Abs(home.X);
                tab.LocalPosition = home with
                {
                    X = bookmark.TargetRecipe!.Index < start ? -side : side,
                };
            })
            .AddTo(Disposer, bookmark);
    }

    private void OnClick(ComponentBehaviour button, Func<int> page) =>
        button
            .SceneObject.Pointer()
            .Click.Subscribe(_ =>
            {
                TryTurnPage(page());
                EventSystem.PlaySound("uiClick", duringFade: true);
            })
            .AddTo(Disposer, button);
}
