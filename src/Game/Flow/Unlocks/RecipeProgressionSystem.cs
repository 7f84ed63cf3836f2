using Saucepan.Game.Flow.Saving;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Interaction.Touch;

namespace Saucepan.Game.Flow.Unlocks;

/// <summary>Recipes rise with the player's level and unlock their items, which can then be touched.</summary>
public sealed class RecipeProgressionSystem : SystemBehaviour
{
    private Group recipes = null!;
    private Group recipeItems = null!;

    [Inject]
    public GameDataSystem GameDataSystem { get; set; } = null!;

    protected override void OnInitialize()
    {
        recipes = CreateGroup(
            typeof(LevelUpComponent),
            typeof(RecipeTagComponent),
            typeof(PlayerDataComponent)
        );
        recipeItems = CreateGroup(
            typeof(ViewComponent),
            typeof(RecipeTagComponent),
            typeof(LevelRequirementComponent),
            typeof(UnlockableComponent)
        );
    }

    protected override void OnEnable()
    {
        var playerLevel = GameDataSystem.PlayerLevel;
        playerLevel
            .Subscribe(level =>
            {
                foreach (var recipe in recipes.Entities)
                    recipe.Require<LevelUpComponent>().Level.Value = level;
            })
            .AddTo(Disposer);
        ForEach(
            recipes,
            recipe => recipe.Require<LevelUpComponent>().Level.Value = playerLevel.Value
        );
        recipeItems
            .OnAdd()
            .DelayFrame(1)
            .Where(item => item.MatchesGroup(recipeItems))
            .Subscribe(UnlockByLevel)
            .AddTo(Disposer);
    }

    private void UnlockByLevel(IEntity item)
    {
        var view = item.Require<ViewComponent>();
        var name = item.Require<RecipeTagComponent>().RecipeName;
        var required = item.Require<LevelRequirementComponent>().RequiredLevel;
        var isUnlocked = item.Require<UnlockableComponent>().IsUnlocked;
        if (item.GetComponent<InteractableComponent>() is { } touch)
            isUnlocked
                .Subscribe(unlocked => touch.IsInteractable.Value = unlocked)
                .AddTo(Disposer, view);
        recipes
            .LevelOf(name)
            .Subscribe(recipe =>
                recipe
                    .Level.Subscribe(level => isUnlocked.Value = level >= required)
                    .AddTo(Disposer, view, recipe)
            )
            .AddTo(Disposer, view);
    }
}
