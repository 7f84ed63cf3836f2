using Saucepan.Content.Cutting;
using Saucepan.Content.Ui;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;
using Saucepan.Game;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Enablers;
using Saucepan.Game.Presentation.Ui.Hints;

namespace Saucepan.Content.Recipes;

/// <summary>A hand that shows a level stroke from left to right, for as long as one stage waits for it.</summary>
/// <param name="Middle">Of the stroke, in pixels from the middle of the screen.</param>
internal sealed record StageHint(EnablableType Type, Vector2 Middle, float Length)
{
    /// <summary>Another gesture than the stroke.</summary>
    public AnimatorController Movements { get; init; } = KnifeHints.Swipe(new(Length, 0));

    public void Register(World world, RecipeType recipe, Step step, Stage stage)
    {
        EnablerPreference shown = new()
        {
            Enablables =
            [
                new(Type, AnimatorCommands.Hinting, new(2, 2)),
                new(EnablableType.OptionalHint, AnimatorCommands.Hinting, new(6, 8)),
            ],
        };
        KernelSystems
            .Authored<GenericStageHintSystem>(world)
            .Hints.Insert(
                0,
                new()
                {
                    Hint = new()
                    {
                        Recipe = recipe,
                        Step = step,
                        Stage = stage,
                        EnablerPreference = new(shown),
                    },
                }
            );
    }

    public SceneObject Build(Scene scene)
    {
        var canvas = Controls.Screen($"{Type}Canvas");
        var hand = KnifeHints
            .AddHand(canvas, Type, Movements, "hint-dashes", new(20, Length))
            .SceneObject;
        hand.At(new(.5f), Middle);
        hand.Find("Mark")!.Transform.LocalEulerAngles = new(0, 0, 90);
        // Whatever hides the hints that stand in the way of going on hides this one.
        hand.Get<EnablableComponent>()!.Preference!.Types.Add(new(0, EnablableType.RequiredHint));
        scene.Add(canvas);
        return hand;
    }
}
