using Orrin.Scene;
using Saucepan.Content.Dining;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Characters;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Dining.Walking;
using Saucepan.Game.Dining.Walking.Steps;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Effects;
using Saucepan.Game.Presentation.Sound;

namespace Saucepan.Content.Samples;

/// <summary>
/// The waypoint steps that no visit needs. Pim goes to and fro between two paths: on the right he knocks at a balloon
/// until it is gone, on the left he fools about and pays for a new one in another colour.
/// </summary>
public static class WaypointSample
{
    public static readonly SceneDefinition Definition = new(
        "Samples/Waypoints",
        Build,
        Pim.Model.Prepare
    );

    private const string Answers = "Body.RandomReactions";

    private static readonly string[] Colors = [Palette.Coral, Palette.Mint, Palette.Yellow];

    private static readonly Prop Balloon = new("Balloon", () => Part.Egg(.2f, .24f, .2f, 32));

    private static void Build(Scene scene)
    {
        Studio.Open(scene, new(0, 1.6f, 4), new(0, .5f, 0), 35);
        scene.Add("Walking").Add<WalkingSystem>();
        var balloon = MakeBalloon(scene);
        var bought = 0;

        var paths = scene.Add("Paths");
        var toRight = new Route().At(0, 0).At(.6f, 0).Build(paths, "ToRight");
        var toLeft = new Route().At(0, 0).At(-.9f, 0).Build(paths, "ToLeft");
        toRight.Waypoints[^1].Sequences =
        [
            new SetPathSequence { Path = toLeft },
            new PauseMovementSequence(),
            new SetAnimatorBool { ParameterName = "Knocking", Value = true },
            new WaitForAnimatorStateEnterSequence { StatePath = "Body.Knock" },
            new Do(_ => balloon.SceneObject.SetActive(false)),
            new SetAnimatorBool { ParameterName = "Knocking" },
            new ResumeMovementSequence(),
        ];
        toLeft.Waypoints[^1].Sequences =
        [
            new SetPathSequence { Path = toRight },
            new PauseMovementSequence(),
            new RotationSequence { Duration = .35f },
            new Do(run => run.Animator.SetInt(AnimatorParameters.RandomReaction, 0)),
            new WaitForAnimatorStateMachineEnterSequence { StatePath = Answers },
            new WaitForAnimatorStateMachineExitSequence { StatePath = Answers },
            new PlayAnimationSequence { AnimationName = "Body.AfterMeal.Pay" },
            new Do(_ =>
            {
                balloon.color.Value = Color.Hex(Colors[++bought % Colors.Length]);
                balloon.SceneObject.SetActive(true);
            }),
            new ResumeMovementSequence(),
        ];

        var pim = World.Current.Resources.Load<SceneObject>("Characters/Pim")!.Copy();
        pim.Transform.Position = new(-.9f, 0, 0);
        pim.Get<WalkerComponent>()!.Path.Value = toRight;
        scene.Add(pim);
    }

    private static VertexColorComponent MakeBalloon(Scene scene)
    {
        var balloon = Balloon.Make();
        balloon.Transform.Position = new(1.15f, .55f, 0);
        var paint = balloon.Add(
            new VertexColorComponent { color = { Value = Color.Hex(Colors[0]) } }
        );
        balloon.Add(
            new PlayAudioWhenDisableComponent
            {
                AudioPrefix = "menu/",
                AudioSuffix = "pick",
                Options = new(PlayType.Play),
            }
        );
        balloon.Add<EntityBehaviour>();
        scene.Add(balloon);
        return paint;
    }

    private sealed class Do(Action<StepRun> act) : WalkerSequence
    {
        protected override Sequence Build(StepRun run) => Timer(0, () => act(run));
    }
}
