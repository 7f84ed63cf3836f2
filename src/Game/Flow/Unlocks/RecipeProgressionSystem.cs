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

    public override void Initialize(
        IEventSystem eventSystem,
        IPoolManager poolManager,
        GroupFactory groupFactory
    )
    {
        base.Initialize(eventSystem, poolManager, groupFactory);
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
                    recipe.GetComponent<LevelUpComponent>()!.Level.Value = level;
            })
            .AddTo(Disposer);
        recipes
            .OnAdd()
            .Subscribe(recipe =>
                recipe.GetComponent<LevelUpComponent>()!.Level.Value = playerLevel.Value
            )
            .AddTo(Disposer);
        recipeItems
            .OnAdd()
            .DelayFrame(1)
            .Where(item => item.MatchesGroup(recipeItems))
            .Subscribe(Follow)
            .AddTo(Disposer);
    }

    private void Follow(IEntity item)
    {
        var view = item.GetComponent<ViewComponent>()!;
        var name = item.GetComponent<RecipeTagComponent>()!.RecipeName;
        var required = item.GetComponent<LevelRequirementComponent>()!.RequiredLevel;
        var isUnlocked = item.GetComponent<UnlockableComponent>()!.IsUnlocked;
        if (item.GetComponent<InteractableComponent>() is { } touch)
            isUnlocked
                .Subscribe(unlocked => touch.IsInteractable.Value = unlocked)
                .AddTo(Disposer)
                .AddTo(view);
        recipes
            .LevelOf(name)
            .Subscribe(recipe =>
                recipe
                    .Level.Subscribe(level => isUnlocked.Value = level >= required)
                    .AddTo(Disposer)
                    .AddTo(view)
                    .AddTo(recipe)
            )
            .AddTo(Disposer)
            .AddTo(view);
    }
}
