/*
 * Follows one item from locked to unlocked by collecting the commands that
 * ShowRecipeProgressSystem sends out in EnablerPreferenceChangedEvent. The order of waking is part
 * of the test: first the system, then the item, and last the recipe whose level decides. Make and
 * Wake are kept apart so that an object has all its components before it is injected and enters
 * the scene.
 */
using Saucepan.Engine.Animation;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Saving;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Unlocks;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Enablers;

namespace Saucepan.Game.Tests.Flow.Unlocks;

public sealed class ShowRecipeProgressTests
{
    [Fact]
    public void An_item_looks_locked_until_its_recipe_has_the_level()
    {
        using var host = new GameHost();
        var container = GameStart.Run(host.World);
        var table = new SceneObject("Table");
        // FoodMenu stands first among the active looks although the item only knows Bookmark, so a
        // system that took the first entry without comparing types would fail the check in the
        // subscription.
        table.Add(
            new ShowRecipeProgressSystem
            {
                ActivePreferences =
                [
                    Look(EnablableType.FoodMenu, AnimatorCommands.Enabling),
                    Look(EnablableType.Bookmark, AnimatorCommands.Enabling),
                ],
                DeactivePreferences = [Look(EnablableType.Bookmark, AnimatorCommands.Disabling)],
            }
        );
        Wake(table);
        var looks = new List<AnimatorCommands>();
        container
            .Resolve<IEventSystem>()
            .OnEvent<EnablerPreferenceChangedEvent>()
            .Subscribe(changed =>
            {
                var command = changed.Preference.Value!.Enablables[0];
                Assert.Equal(EnablableType.Bookmark, command.Type);
                looks.Add(command.Command);
            });

        var item = Make("Item");
        item.Add(new RecipeTagComponent { RecipeName = RecipeType.Wok });
        item.Add(new LevelRequirementComponent { RequiredLevel = 3 });
        item.Add(
            new EnablableComponent
            {
                Preference = new() { Types = [new(0, EnablableType.Bookmark)] },
                Animators = [item.Add<Animator>()],
            }
        );
        Wake(item);
        // Without its recipe there is no level to compare with, so the item must not be told
        // anything yet.
        Assert.Empty(looks);

        var recipe = Make("Recipe");
        recipe.Add(new RecipeTagComponent { RecipeName = RecipeType.Wok });
        recipe.Add<PlayerDataComponent>();
        var level = recipe.Add<LevelUpComponent>().Level;
        Wake(recipe);
        // Assert.All passes on an empty list, so the check after it is needed. How many events
        // come is left open; each has to say locked.
        Assert.All(looks, look => Assert.Equal(AnimatorCommands.Disabling, look));
        Assert.NotEmpty(looks);

        looks.Clear();
        // The level reaches exactly the required 3. That and switching the item off and on again
        // may give two commands in all, both for the unlocked look.
        level.Value = 3;
        item.SetActive(false);
        item.SetActive(true);
        Assert.Equal([AnimatorCommands.Enabling, AnimatorCommands.Enabling], looks);

        SceneObject Make(string name)
        {
            var thing = new SceneObject(name);
            thing.Add<EntityBehaviour>();
            return thing;
        }

        void Wake(SceneObject thing)
        {
            container.Inject(thing);
            thing.MoveToScene(host.World.Scenes.Persistent);
        }
    }

    /// <summary>
    /// Each look holds a single pair of type and command, which is why the subscription can read
    /// just the first entry.
    /// </summary>
    private static EnablerPreferenceReactiveProperty Look(
        EnablableType type,
        AnimatorCommands command
    ) => new(new EnablerPreference { Enablables = [new(type, command)] });
}
