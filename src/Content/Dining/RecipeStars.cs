/*
 * Puts a star on a recipe's card and builds the system that switches it. Add makes the star with
 * its tag, level requirement and animator; System makes an enabling and a disabling message for
 * each recipe. Both sides get their tag from KindOf, which is how a message finds its star. The
 * controller's two state names match the commands Enabling and Disabling.
 */
using Orrin.Scene;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Furniture;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Unlocks;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Enablers;

namespace Saucepan.Content.Dining;

/// <summary>A star on each recipe's card: an empty place until the first level, golden from then on.</summary>
internal static class RecipeStars
{
    /// <summary>
    /// Gold lies 3 mm in front of Place and covers it when shown. The clips scale Gold by its name
    /// and leave Place alone, so the empty place remains when the gold is gone.
    /// </summary>
    private static readonly Prop Star = new("Star")
    {
        Pieces =
        [
            new("Place", () => Stars.Place(.012f)) { CastsShadow = false, Glow = .1f },
            new("Gold", () => Stars.Star(.017f, .007f, new(Palette.Yellow, .55f)))
            {
                At = new(0, 0, .003f),
                CastsShadow = false,
            },
        ],
    };

    private static readonly AnimatorController Shining = MakeController();

    public static void Add(SceneObject card, RecipeType recipe)
    {
        var star = Star.Make();
        star.SetParent(card, keepWorldPose: false);
        // Counted from the middle of the page, this is 21 mm above its lower edge.
        star.Transform.LocalPosition = new(0, -Menu.PageHeight / 2 + .021f, .002f);
        var animator = star.Add(new Animator { Controller = Shining });
        star.Add(new RecipeTagComponent { RecipeName = recipe });
        star.Add(new LevelRequirementComponent { RequiredLevel = 1 });
        // The 0 is the animator's layer, and the controller below has just that one. The animator
        // is handed over explicitly.
        star.Add(
            new EnablableComponent
            {
                Preference = new() { Types = [new(0, KindOf(recipe))] },
                Animators = [animator],
            }
        );
        star.Add<EntityBehaviour>();
    }

    /// <summary>
    /// Both lists follow the order of the given recipes, so the same position in each stands for
    /// the same recipe. An empty collection gives two empty lists.
    /// </summary>
    public static ShowRecipeProgressSystem System(IReadOnlyCollection<RecipeType> recipes) =>
        new()
        {
            ActivePreferences =
            [
                .. recipes.Select(recipe => Tell(recipe, AnimatorCommands.Enabling)),
            ],
            DeactivePreferences =
            [
                .. recipes.Select(recipe => Tell(recipe, AnimatorCommands.Disabling)),
            ],
        };

    private static EnablerPreferenceReactiveProperty Tell(
        RecipeType recipe,
        AnimatorCommands command
    ) => new(new() { Enablables = [new(KindOf(recipe), command)] });

    /// <summary>
    /// A recipe whose name reads Sandwich needs a member called SandwichRecipeProgress. Enum.Parse
    /// throws if it is missing, so a new recipe must be added to that enum as well.
    /// </summary>
    private static EnablableType KindOf(RecipeType recipe) =>
        Enum.Parse<EnablableType>(recipe.AsString() + "RecipeProgress");

    private static AnimatorController MakeController()
    {
        var controller = new AnimatorController("Recipe star");
        var layer = controller.Layer("Base Layer");
        layer.State("Disabling", new Clip("Empty", 0).Scale("Gold", (0, 0, 0, 0)));
        // Grows from nothing to 1.3 in .35 seconds and settles at its true size by .5, so the star
        // seems to pop.
        layer.State(
            "Enabling",
            new Clip("Shine", .5f).Scale(
                "Gold",
                (0, 0, 0, 0),
                (.35f, 1.3f, 1.3f, 1.3f),
                (.5f, 1, 1, 1)
            )
        );
        return controller;
    }
}
