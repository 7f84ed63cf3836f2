/*
 * Follows the things that belong to a recipe: how they come and go with the signals of
 * StreamSystem, from which level they can be touched, and when their lock is seen to open. The
 * systems this needs run in one Restaurant, built anew for each case. AddRecipe supplies a recipe
 * with a level, AddItem a locked item with everything needed to be seen and animated. AssertShows
 * reads the lock from the second layer of the item's Animator, while HasSeen reads the stored mark
 * that its opening has been watched.
 */
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Loading;
using Saucepan.Game.Flow.Saving;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Flow.Unlocks;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Ui.Toggles;

namespace Saucepan.Game.Tests.Flow.Unlocks;

public sealed class RecipeItemTests : IDisposable
{
    /// <summary>
    /// The state names describe the lock and not the item, so "Enabling" means closed and
    /// "Disabled" means open. MakeMovements builds its states from these constants, and AssertShows
    /// looks them up by their hash.
    /// </summary>
    private const string Locked = "Enabling";
    private const string Opening = "Disabling";
    private const string Unlocked = "Disabled";

    private readonly Restaurant kitchen = new(
        kernel =>
        {
            kernel.Add<GameDataSystem>();
            kernel.Add<StreamSystem>();
            kernel.Add<SceneLoadingSystem>();
            kernel.Add<RecipeProgressionSystem>();
            kernel.Add<UnlockableFXSystem>();
        },
        scene => scene.Add(new RecipeItemLoadingSystem { WokItems = [new(Wok), new(Spoon, Spoon)] })
    );

    private static readonly AnimatorController Movements = MakeMovements();

    private GameDataSystem Data => kitchen.Resolve<GameDataSystem>();

    public void Dispose() => kitchen.Dispose();

    [Fact]
    public void A_recipe_brings_its_things_once_and_takes_them_away()
    {
        var items = kitchen.World.Scenes.All<RecipeItemLoadingSystem>()[0].InstantiatedItems;
        var recipe = AddRecipe(RecipeType.Wok);
        var signals = kitchen.Resolve<StreamSystem>();

        signals.RecipeStartedAndFaded.SetAndNotify(recipe);
        // The same recipe is signalled twice, but its things may come only once: the list below
        // holds one wok and the two spoons of the second entry, not six things.
        signals.RecipeStartedAndFaded.SetAndNotify(recipe);
        Assert.Equal(["Wok", "Spoon", "Spoon"], items[RecipeType.Wok].Select(item => item.Name));
        // The wok's template carries a default position and the copy takes it; the spoon's has
        // none, so its copies stay at zero.
        Assert.Equal(new(1, 2, 3), items[RecipeType.Wok][0].Transform.Position);
        Assert.Equal(Vector3.Zero, items[RecipeType.Wok][1].Transform.Position);

        // The reference is taken now, because the list that holds it is gone after the restart.
        var wok = items[RecipeType.Wok][0];
        signals.RecipeRestartedAndFaded.SetAndNotify(recipe);
        kitchen.Tick();
        Assert.Empty(items);
        Assert.False(wok.IsAlive());
    }

    /// <summary>
    /// The item asks for level 2, so the rows stand for just below, exactly at and above the limit.
    /// </summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    [InlineData(3, true)]
    public void An_item_can_be_touched_from_its_level_on(int level, bool unlocked)
    {
        AddRecipe(RecipeType.Pasta);
        AddRecipe(RecipeType.Wok);
        var item = AddItem(required: 2);
        kitchen.Tick(2);
        // A new player is at level 0, so the item must be closed before the level is set.
        Assert.False(item.Get<InteractableComponent>()!.IsInteractable.Value);

        Data.PlayerLevel.Value = level;
        Assert.Equal(unlocked, item.Get<UnlockableComponent>()!.IsUnlocked.Value);
        Assert.Equal(unlocked, item.Get<InteractableComponent>()!.IsInteractable.Value);
    }

    [Fact]
    public void The_lock_opens_before_the_child_s_eyes_once_and_for_all_runs()
    {
        AddRecipe(RecipeType.Wok);
        var item = AddItem(required: 1);
        AssertShows(item, Locked);

        // Nobody looks: it is simply open.
        item.Transform.Position = new(0, 0, 50);
        kitchen.Tick(2);
        Data.PlayerLevel.Value = 1;
        AssertShows(item, Unlocked);
        // The lock opened out of sight, so the mark must stay unset; otherwise the child would
        // never get to see it open.
        Assert.False(HasSeen);

        item.Transform.Position = InView;
        // Coming into view plays the opening that was missed and stores the mark in the same
        // stretch of ticks.
        AssertShows(item, Opening);
        Assert.True(HasSeen);

        item.Transform.Position = new(0, 0, 50);
        kitchen.Tick(10);
        item.Transform.Position = InView;
        AssertShows(item, Unlocked);

        item.DestroyNow();
        // The new item has the same id as the destroyed one, so it finds the stored mark and is
        // open from the start.
        AssertShows(AddItem(required: 1), Unlocked);
    }

    [Fact]
    public void What_was_always_free_never_had_a_lock()
    {
        var item = AddItem(required: 0);
        AssertShows(item, Unlocked);
        // Level 0 already meets the requirement, so the mark is set without any opening being
        // played.
        Assert.True(HasSeen);
    }

    private static Vector3 InView => new(0, 0, -3);

    private static SceneObject Wok => Template("Wok", new() { DefaultPosition = new(1, 2, 3) });

    private static SceneObject Spoon => Template("Spoon", null);

    /// <summary>
    /// The key is the item's id, "WokItem", followed by "HasSeen"; changing the id in AddItem means
    /// changing it here too.
    /// </summary>
    private bool HasSeen => kitchen.World.Settings.GetInt("WokItemHasSeen") == 1;

    private IEntity AddRecipe(RecipeType recipe) =>
        kitchen
            .Add(
                recipe.ToString(),
                new RecipeTagComponent { RecipeName = recipe },
                new LevelUpComponent(),
                new PlayerDataComponent()
            )
            .Get<EntityBehaviour>()!
            .Entity;

    private SceneObject AddItem(int required)
    {
        var item = new SceneObject("Item");
        item.Transform.Position = InView;
        item.Add(new EntityBehaviour { Id = "WokItem" });
        item.Add(new RecipeTagComponent { RecipeName = RecipeType.Wok });
        item.Add(new LevelRequirementComponent { RequiredLevel = required });
        item.Add(new UnlockableComponent());
        item.Add(new UnlockableFXComponent { UnlockableFX = new UnlockableRecipeItemFX() });
        item.Add(new InteractableComponent());
        item.Add(new Animator { Controller = Movements });
        // Two opposite corners span a box half a unit wide, which gives the item an extent by
        // which it can be in view or out of it.
        item.Add(
            new MeshRenderer
            {
                SharedMesh = new() { Vertices = [-Vector3.One / 4, Vector3.One / 4] },
            }
        );
        Container.Current.Inject(item);
        return kitchen.World.Scenes.Active.Add(item);
    }

    private void AssertShows(SceneObject item, string state)
    {
        // Twelve ticks leave the lock time to react. Layer 1 is the lock, as MakeMovements puts
        // the base layer before it.
        kitchen.Tick(12);
        Assert.Equal(Animator.Hash(state), item.Get<Animator>()!.CurrentState(1).NameHash);
    }

    private static SceneObject Template(string name, TransformDataComponent? home)
    {
        var template = new SceneObject(name);
        template.Add<EntityBehaviour>();
        if (home != null)
            template.Add(home);
        return template;
    }

    private static AnimatorController MakeMovements()
    {
        var controller = new AnimatorController("Item");
        controller.Layer("Base Layer").State("Idle");
        var layer = controller.Layer("Lock");
        // The states have no transitions between them, so the one last played stays current until
        // AssertShows reads it.
        foreach (var state in new[] { "Waiting", Locked, Opening, Unlocked })
            layer.State(state);
        return controller;
    }
}
