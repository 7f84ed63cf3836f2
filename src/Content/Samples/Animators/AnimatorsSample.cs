/*
 * Sets up a pinwheel whose animator is driven through buttons, partly by direct calls and partly
 * by behaviours that set parameters. Build places the toy under a stand, creates two spots for the
 * stand to move between and fills a card with buttons. MakeToy joins the model from Pinwheel with
 * the controller from PinwheelAnimator, and the names of pieces, parameters and particles have to
 * match between the two. Both the animator and the Announcer report through the same status line,
 * so the latest message replaces the one before.
 */
using Orrin;
using Orrin.Scene;
using R3;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Kit;
using Saucepan.Content.Ui;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;
using Saucepan.Game.Interaction.Movables;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Particles;
using Saucepan.Game.Presentation.Ui.Toggles;
using static Saucepan.Content.Samples.PinwheelAnimator;

namespace Saucepan.Content.Samples;

/// <summary>The ways to steer an animator that the game has no use for, tried on a pinwheel.</summary>
public static class AnimatorsSample
{
    public static readonly SceneDefinition Definition = new("Samples/Animators", Build);

    private static void Build(Scene scene)
    {
        // The camera looks at x = -.35, so the toy at 0 appears right of the middle and leaves the
        // left side to the card.
        Studio.Open(scene, new(-.35f, .9f, 2.6f), new(-.35f, .45f, 0), 35);
        var screen = scene.Add(Controls.Screen("Screen"));
        var status = Controls.Write(screen, "", 28, new(new(0.5f, 0), new(0, 14), new(760, 44)));
        status.SceneObject.Name = "Status";
        Action<string> tell = text => status.Content = text;

        // The stand is what moves and turns between the two spots. The animator writes the toy's
        // own rotation while the wheel turns, and with a single object the two would overwrite
        // each other.
        var stand = scene.Add("Stand");
        var movable = stand.Add<MovableComponent>();
        stand.Add<EntityBehaviour>();
        var toy = MakeToy(tell);
        // The toy keeps its local pose and so ends up at the stand's origin.
        toy.SetParent(stand, keepWorldPose: false);
        stand.Add(new Announcer(tell));

        var (front, back) = (Place(scene, Vector3.Zero, 0), Place(scene, new(.45f, 0, -1), -40));
        var card = Controls.Plate(
            screen,
            "Card",
            new(new(0, .5f), new(24, 0), new(398, 366), new(0, .5f))
        );
        Controls.Write(card, "Pinwheel", 30, new(Anchors.Top, new(0, -26), new(320, 44)));
        // Move sends the stand to the front if it is bound for the back, and to the back in any
        // other case, including the first press.
        DialogsSample.AddButtons(
            card,
            ButtonColor.Teal,
            62,
            [
                .. Setters(toy.Get<Animator>()!, card),
                ("Hide", () => HideOrShow(toy)),
                (
                    "Move",
                    () =>
                        movable.MovableTarget.Value =
                            movable.MovableTarget.Value == back ? front : back
                ),
            ]
        );
    }

    /// <summary>
    /// Pairs each label with what a press does. The behaviours are added to the owner here, once,
    /// and a press merely runs their Execute.
    /// </summary>
    private static (string, Action)[] Setters(Animator animator, SceneObject owner)
    {
        // No value is given for Lean. The stem is upright at 0, since the clip turns it by -20
        // degrees times Lean.
        var upright = new SetAnimatorIntBehaviour
        {
            actions = { [new() { ParameterName = Lean }] = [animator.SetInt] },
        };
        // The two values lean the stem to either side: 1 gives -20 degrees and -1 gives 20.
        AnimatorIntToggle sides = new()
        {
            ParameterName = Lean,
            Values = [1, -1],
            TargetAnimator = animator,
        };
        var lean = new ToggleAnimatorIntBehaviour { actions = { [sides] = [animator.SetInt] } };
        return
        [
            ("Start", SetTurning(true)),
            ("Stop", SetTurning(false)),
            (Trick, () => animator.SetTrigger(Animator.Hash(Trick))),
            ("Slow", SetSpeed(1)),
            ("Fast", SetSpeed(3)),
            (Break, () => animator.SetTrigger(Animator.Hash(Break))),
            (Lean, owner.Add(lean).Execute),
            ("Upright", owner.Add(upright).Execute),
        ];

        // Called while the list is built, so Start and Stop get a behaviour each, with its value
        // fixed.
        Action SetTurning(bool isOn) =>
            owner
                .Add(
                    new SetAnimatorBoolBehaviour
                    {
                        parameters = [new() { ParameterName = Turning, Value = isOn }],
                        delegates = [animator.SetBool],
                    }
                )
                .Execute;

        // A trick sets Speed to 4 and, when it ends, to 1, so a speed chosen here lasts until the
        // next trick.
        Action SetSpeed(float speed) =>
            owner
                .Add(
                    new SetAnimatorFloatBehaviour
                    {
                        parameters = [new() { ParameterName = Speed, Value = speed }],
                        delegates = [animator.SetFloat],
                    }
                )
                .Execute;
    }

    /// <summary>It comes back as it went, whatever was pressed meanwhile.</summary>
    private static void HideOrShow(SceneObject toy)
    {
        // Has to come before SetActive, while the toy is still active. Nothing is called on the
        // way back.
        if (toy.ActiveSelf)
            toy.Get<PreserveAnimatorOnDisable>()!.OnAnimDisable();
        toy.SetActive(!toy.ActiveSelf);
    }

    /// <summary>
    /// Creates an empty object that marks a position and a heading; the stand takes one second to
    /// reach it.
    /// </summary>
    private static MovableTargetComponent Place(Scene scene, Vector3 position, float turnedY)
    {
        var place = scene.Add("Place");
        place.Transform.Position = position;
        place.Transform.LocalEulerAngles = new(0, turnedY, 0);
        place.Add<EntityBehaviour>();
        return place.Add(
            new MovableTargetComponent
            {
                TargetTransform = place.Transform,
                SequenceDelegate = new MoveAndRotateTweenSequence(),
                SequenceOptions = { Duration = 1 },
            }
        );
    }

    private static SceneObject MakeToy(Action<string> tell)
    {
        var toy = Pinwheel().Make();
        // The object hangs on the toy and moves along with it, level with the wheel's hub at .7
        // and slightly in front.
        var burst = new SceneObject(Confetti, toy);
        burst.Transform.LocalPosition = new(0, .7f, .1f);
        // It stays silent until a clip's event starts it. One burst is .2 seconds at 150 per
        // second, about 30 pieces.
        var confetti = burst.Add(
            new ParticleSystem
            {
                PlaysOnEnable = false,
                Loops = false,
                Duration = .2f,
                EmissionRate = 150,
                EmissionShape = { Kind = EmissionKind.Cone, Angle = 80 },
                StartLifetime = .7f,
                StartSpeed = .8f,
                StartSize = (.03f, .05f),
                StartColor = Color.Hex(Palette.Coral),
            }
        );
        toy.Add(new Animator { Controller = Make(tell) });
        // Links the name that the trick's clip sends to PlayParticles with the system above. With
        // another name here the confetti would not be found.
        toy.Add(
            new ParticlesBehaviour
            {
                ParticleEvents = [new() { ParticleName = Confetti, ParticleSystems = [confetti] }],
            }
        );
        toy.Add<AnimationEventBehaviour>();
        toy.Add<PreserveAnimatorOnDisable>();
        toy.Add<EntityBehaviour>();
        return toy;
    }

    private static Prop Pinwheel()
    {
        string[] colors = [Palette.Coral, Palette.Yellow, Palette.Mint, Palette.Teal];
        // A quarter turn per blade closes the circle with four colours. Each blade sits .045
        // beside its spoke, which gives the pinwheel its slant.
        var blades = colors.Select(
            static (color, i) =>
                new Prop("Blade", () => Box(.13f, .22f, .02f, color).At(.045f, .13f, 0))
                {
                    Turned = new(0, 0, 90 * i),
                }
        );
        // The animator finds "Stem", "Wheel" and "Stem/Tag" by these names and this nesting, so
        // renaming or moving a piece breaks its clips.
        return new("Pinwheel", () => Box(.3f, .08f, .3f, Palette.Teal).At(0, .04f, 0))
        {
            Pieces =
            [
                new("Stem", () => Box(.03f, .72f, .03f, Palette.Worktop).At(0, .36f, 0))
                {
                    // Being pieces of the stem, the wheel and the tag follow when it hops, leans
                    // or stretches.
                    Pieces =
                    [
                        new("Wheel", () => Box(.07f, .07f, .06f, Palette.Wall))
                        {
                            // A piece turns around its At. The wheel therefore spins about its
                            // hub, and the tag, whose box hangs below its own origin, swings from
                            // its upper end.
                            At = new(0, .7f, .04f),
                            Pieces = [.. blades],
                        },
                        new("Tag", () => Box(.07f, .13f, .012f, Palette.Coral).At(0, -.06f, 0))
                        {
                            At = new(0, .36f, .025f),
                        },
                    ],
                },
            ],
        };

        // The rounding may not exceed half the depth: the tag, .012 deep, gets .006, while the
        // foot gets the full .025.
        static Part Box(float width, float height, float depth, string color) =>
            Part.Box(width, height, depth, MathF.Min(depth / 2, .025f))
                .Painted(new Paint(color, .3f));
    }

    /// <summary>Hears what the animator publishes.</summary>
    private sealed class Announcer(Action<string> tell) : SystemBehaviour
    {
        /// <summary>
        /// It sits on the stand, which stays active when the toy is hidden, so hiding does not
        /// restart the count.
        /// </summary>
        protected override void OnEnable()
        {
            // Both handlers share this variable. The clip's event comes during a trick and the
            // trick's own event at its end, so the number told includes the trick just finished.
            var bursts = 0;
            OnEvent<AnimationEventProxy>(_ => bursts++);
            OnEvent<PinwheelTrickEvent>(_ => tell($"Tricks with confetti: {bursts}"));
        }
    }
}
