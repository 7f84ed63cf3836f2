using Orrin.Scene;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Game.Dish;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Enablers;

namespace Saucepan.Content.Serving;

/// <summary>Makes a decoration on a dish pop up once more at the table.</summary>
internal static class Garnish
{
    /// <summary>It shrinks away behind the cover, and comes back when that has lifted.</summary>
    private const float CoveredSeconds = .8f,
        Pops = 1.15f;

    private static readonly EnablerPreference Replay = new()
    {
        Enablables =
        [
            new(
                EnablableType.AnimatableGarnish,
                AnimatorCommands.Enabling,
                new(CoveredSeconds, CoveredSeconds)
            ),
        ],
    };

    private static readonly EnablablePreference Answers = new()
    {
        Types = [new(0, EnablableType.AnimatableGarnish)],
    };

    private static readonly AnimatorController Controller = MakeController();

    /// <param name="garnish">It grows from its origin, and must have no scale of its own.</param>
    public static void Animate(SceneObject garnish)
    {
        garnish.Add(new Animator { Controller = Controller });
        garnish.Add<AnimatableGarnish>();
        garnish.Add<EnablerComponent>().Preference.Value = Replay;
        garnish.Add(new EnablableComponent { Preference = Answers });
        garnish.Add<EntityBehaviour>();
    }

    private static AnimatorController MakeController()
    {
        var controller = new AnimatorController("Garnish");
        var layer = controller.Layer("Base Layer");
        layer.State("Enabled", new Clip("Rest", 1).Scale("", (0, 1, 1, 1)));
        layer.State(
            "Enabling",
            new Clip("Pop", Pops + .5f).Scale(
                "",
                (0, .001f, .001f, .001f),
                (Pops, .001f, .001f, .001f),
                (Pops + .16f, 1.3f, 1.7f, 1.3f),
                (Pops + .32f, 1.05f, .8f, 1.05f),
                (Pops + .5f, 1, 1, 1)
            )
        );
        return controller;
    }
}
