using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Saving;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Enablers;

namespace Saucepan.Game.Flow.Unlocks;

/// <summary>Has a recipe's items look locked or unlocked, as the recipe's level says.</summary>
public sealed class ShowRecipeProgressSystem : SystemBehaviour
{
    private Group recipes = null!;
    private Group recipeItems = null!;

    /// <summary>How unlocked items look.</summary>
    [Persistent]
    public List<EnablerPreferenceReactiveProperty> ActivePreferences { get; set; } = [];

    /// <summary>How locked items look.</summary>
    [Persistent]
    public List<EnablerPreferenceReactiveProperty> DeactivePreferences { get; set; } = [];

    protected override void OnInitialize()
    {
        recipes = CreateGroup(
            typeof(LevelUpComponent),
            typeof(RecipeTagComponent),
            typeof(PlayerDataComponent)
        );
        recipeItems = CreateGroup(
            typeof(RecipeTagComponent),
            typeof(LevelRequirementComponent),
            typeof(EnablableComponent)
        );
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        ForEach(recipeItems, ShowLevel);
    }

    private void ShowLevel(IEntity item)
    {
        var recipe = item.Require<RecipeTagComponent>().RecipeName;
        var required = item.Require<LevelRequirementComponent>().RequiredLevel;
        var enablable = item.Require<EnablableComponent>();
        recipes
            .LevelOf(recipe)
            .Select(static progress => progress.Level)
            .SelectMany(level =>
                // An animator forgets what it showed while its object slept.
                Observable.Merge(
                    level,
                    enablable.Animators[0].SceneObject.Activity().Activated.Select(_ => level.Value)
                )
            )
            .Subscribe(level => Show(enablable, isUnlocked: level >= required))
            .AddTo(Disposer, enablable);
    }

    private void Show(EnablableComponent item, bool isUnlocked)
    {
        var kind = item.Preference!.Types[0].EnablableType;
        var look = (isUnlocked ? ActivePreferences : DeactivePreferences).Find(preference =>
            preference.Value!.Enablables[0].Type == kind
        );
        if (look != null)
            EventSystem.Publish(new EnablerPreferenceChangedEvent(look));
    }
}
