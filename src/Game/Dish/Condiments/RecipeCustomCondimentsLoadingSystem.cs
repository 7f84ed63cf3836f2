using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;

namespace Saucepan.Game.Dish.Condiments;

/// <summary>Brings a recipe's boxes in when it starts, and takes them away when it is served or given up.</summary>
public sealed class RecipeCustomCondimentsLoadingSystem : SystemBehaviour
{
    /// <summary>Stage lists switch every box by this name.</summary>
    public const string BoxName = "CondimentsBox";

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    [Inject]
    public StageNavigationEntities StageNavigationEntities { get; set; } = null!;

    [Persistent]
    public List<SceneObject> NormalItems { get; set; } = [];

    [Persistent]
    public List<SceneObject> SmoothieItems { get; set; } = [];

    public Dictionary<RecipeType, List<SceneObject>> InstantiatedItems { get; } = [];

    protected override void OnEnable()
    {
        // The start that brought this scene in counts; the end of an earlier recipe doesn't.
        StreamSystem
            .RecipeStartedAndFaded.Where(static recipe => recipe != null)
            .Subscribe(_ =>
                Make(StageNavigationEntities.CurrentStageEvent?.RecipeName ?? RecipeType.None)
            )
            .AddTo(Disposer);
        Observable
            .Merge(
                StreamSystem.RecipeCompletedAndFaded.Skip(1),
                StreamSystem.RecipeRestartedAndFaded.Skip(1)
            )
            .Where(static recipe => recipe != null)
            .Subscribe(_ => Clear())
            .AddTo(Disposer);
    }

    private void Make(RecipeType recipe)
    {
        if (!InstantiatedItems.TryAdd(recipe, []) || recipe == RecipeType.None)
            return;
        foreach (var template in recipe == RecipeType.Smoothie ? SmoothieItems : NormalItems)
        {
            // Its toggle is looked up as it joins, inside Instantiate.
            var name = template.Name;
            template.Name = BoxName;
            InstantiatedItems[recipe].Add(TemplateFactory.Instantiate(template, SceneObject));
            template.Name = name;
        }
    }

    private void Clear()
    {
        foreach (var box in InstantiatedItems.Values.SelectMany(static boxes => boxes))
            box.OrNull()?.Destroy();
        InstantiatedItems.Clear();
    }
}
