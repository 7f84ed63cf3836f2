using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Presentation.Ui.Toggles;

namespace Saucepan.Game.Flow.Unlocks;

/// <summary>Things that come together.</summary>
public sealed record ItemSet(params SceneObject[] Items);

/// <summary>
/// Brings a recipe's own things into the kitchen while the screen is covered, and takes them away when the recipe is
/// given up or eaten.
/// </summary>
public sealed class RecipeItemLoadingSystem : SystemBehaviour
{
    [Persistent]
    public List<ItemSet> PastaItems { get; set; } = [];

    [Persistent]
    public List<ItemSet> PizzaItems { get; set; } = [];

    [Persistent]
    public List<ItemSet> SaladItems { get; set; } = [];

    [Persistent]
    public List<ItemSet> SandwichItems { get; set; } = [];

    [Persistent]
    public List<ItemSet> WokItems { get; set; } = [];

    [Persistent]
    public List<ItemSet> SmoothieItems { get; set; } = [];

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    public Dictionary<RecipeType, List<SceneObject>> InstantiatedItems { get; } = [];

    protected override void OnEnable()
    {
        // The start that brought this scene in counts; a restart before it doesn't.
        StreamSystem
            .RecipeStartedAndFaded.Select(static recipe =>
                recipe?.GetComponent<RecipeTagComponent>()?.RecipeName
            )
            .Subscribe(recipe =>
            {
                if (recipe is { } started)
                    Make(started);
            })
            .AddTo(Disposer);
        StreamSystem
            .RecipeRestartedAndFaded.Skip(1)
            .Where(static recipe => recipe != null)
            .Subscribe(_ => Clear())
            .AddTo(Disposer);
        StreamSystem.FeedingCompleted.Subscribe(_ => Clear()).AddTo(Disposer);
    }

    private void Make(RecipeType recipe)
    {
        if (!InstantiatedItems.TryAdd(recipe, []))
            return;
        foreach (var set in SetsOf(recipe))
        foreach (var template in set.Items)
        {
            var item = TemplateFactory.Instantiate(template, SceneObject);
            var home = template.Get<TransformDataComponent>();
            item.Transform.Position = home?.DefaultPosition ?? Vector3.Zero;
            item.Transform.Rotation = Turn.Euler(home?.DefaultRotation ?? Vector3.Zero);
            InstantiatedItems[recipe].Add(item);
        }
    }

    private List<ItemSet> SetsOf(RecipeType recipe) =>
        recipe switch
        {
            RecipeType.Pasta => PastaItems,
            RecipeType.Pizza => PizzaItems,
            RecipeType.Salad => SaladItems,
            RecipeType.Sandwich => SandwichItems,
            RecipeType.Wok => WokItems,
            RecipeType.Smoothie => SmoothieItems,
            _ => [],
        };

    private void Clear()
    {
        foreach (var items in InstantiatedItems.Values)
        foreach (var item in items)
            item.OrNull()?.Destroy();
        InstantiatedItems.Clear();
    }
}
