/*
 * Builds the pinwheel's animator controller from three layers that run side by side. The base
 * layer waits, does tricks or halts; the second turns the wheel; the third adds a lean on top of
 * the others. They affect each other through parameters and weights: a trick speeds up the wheel
 * and fades out the lean when it starts, then restores both when it ends. Handlers watch the
 * states to do this, and Do lets a handler run a plain function.
 */
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Animation.Actions;
using Saucepan.Game.Presentation.Animation.Handlers;
using Saucepan.Game.Presentation.Particles;

namespace Saucepan.Content.Samples;

/// <summary>The pinwheel's animator publishes it by name.</summary>
public sealed class PinwheelTrickEvent;

/// <summary>The pinwheel turns, leans, hops while it waits, and does two tricks by turns.</summary>
internal static class PinwheelAnimator
{
    /// <summary>
    /// These double as names of parameters, states and particles and as button labels in the
    /// sample, so one change reaches all of those uses.
    /// </summary>
    public const string Turning = "Turning",
        Speed = "Speed",
        Lean = "Lean",
        Trick = "Trick",
        Break = "Break",
        Confetti = "Confetti";

    /// <summary>
    /// The selector in the trick's enter handler sets these two, and the clip compares them to
    /// choose its shape.
    /// </summary>
    private const string Stretch = "Stretch",
        Squash = "Squash";

    public static AnimatorController Make(Action<string> tell)
    {
        // The order of the next three calls sets the order of the layers, on which the list in
        // WeighLeaning depends.
        var controller = new AnimatorController("Pinwheel");
        AddTricks(controller, tell);
        AddWheel(controller);
        AddLeaning(controller);
        return controller;
    }

    private static void AddTricks(AnimatorController controller, Action<string> tell)
    {
        controller.Int(Stretch, 1);
        controller.Int(Squash, 1);
        var layer = controller.Layer("Base Layer");
        var waiting = layer.State("Waiting", Hop());
        var trick = layer.State(Trick, StretchOrSquash());
        var halt = layer.State(Break);
        // Tricks and the halt can be reached from waiting alone, and both lead back there without
        // a condition.
        waiting.To(trick, controller.Trigger(Trick).IsOn);
        waiting.To(halt, controller.Trigger(Break).IsOn);
        trick.To(waiting);
        halt.To(waiting);

        // The hop is a short clip that is not set to loop; this repeats it with a delay of 2 in
        // between.
        waiting.Watch(new OnStateEnterHandler { Actions = [new Repeat { Delay = 2 }] });
        halt.Watch(
            new OnStateEnterHandler
            {
                Actions =
                [
                    new LogMessage { Message = "An attached debugger stops here." },
                    new DebugBreak(),
                ],
            }
        );
        // The lean's weight goes to 0 so that the stem stretches upright, and the wheel runs at
        // four times its speed meanwhile.
        trick.Watch(
            new OnStateEnterHandler
            {
                Actions =
                [
                    new CoordinatedSelector { Parameters = [Stretch, Squash] },
                    new SetFloatParameter { ParameterName = Speed, Value = 4 },
                    WeighLeaning(0),
                ],
            }
        );
        trick.Watch(
            new OnStateUpdateHandler
            {
                Actions = [new Do(step => tell($"Trick: {step.StateInfo.NormalizedTime:P0}"))],
            }
        );
        // Undoes what the enter handler did, picks a new lean and publishes the event by its
        // type's full name, which is how the Announcer comes to hear it.
        trick.Watch(
            new OnStateExitHandler
            {
                Actions =
                [
                    new SetFloatParameter { ParameterName = Speed, Value = 1 },
                    new SetIntParameter { ParameterName = Lean, RangedValue = new(-1, 2) },
                    WeighLeaning(1),
                    new PublishEvent { EventName = typeof(PinwheelTrickEvent).FullName! },
                ],
            }
        );
    }

    private static void AddWheel(AnimatorController controller)
    {
        // Starts as true, so the wheel leaves its still state without a press.
        var isTurning = controller.Bool(Turning, initial: true);
        var layer = controller.Layer("Wheel");
        var still = layer.State("Still");
        var turning = layer.State(
            Turning,
            new Clip("Turn", 2, loops: true).Pose(static pose =>
                pose.Turn("Wheel", 0, 0, -360 * pose.Share)
            )
        );
        // One turn takes 2 seconds at speed 1 and half a second at the trick's 4. The toy's sway
        // depends on this state's time as well, so it quickens along with the wheel.
        turning.SpeedFrom = controller.Float(Speed, 1);
        still.To(turning, isTurning.IsOn);
        turning.To(still, isTurning.IsOff);
        // The wind that turns the wheel also swings the whole toy a little.
        turning.Watch(
            new OnStateMoveHandler
            {
                Actions =
                [
                    new Do(static step =>
                        step.Animator.Transform.LocalEulerAngles = new(
                            0,
                            15 * MathF.Sin(step.StateInfo.NormalizedTime),
                            0
                        )
                    ),
                ],
            }
        );
    }

    private static void AddLeaning(AnimatorController controller)
    {
        controller.Int(Lean);
        // The layer adds to the pose because the hop and the tricks move the same stem. Copying
        // the toy's rotation to the tag cancels the lean, and ignoring the weight keeps that going
        // during a trick, when the layer is faded out.
        controller
            .Layer("Leaning", adds: true)
            .State(
                Lean,
                new Clip(Lean, 1, loops: true).Pose(static pose =>
                    pose.Turn("Stem", 0, 0, -20 * pose[Lean])
                )
            )
            // However the stem leans, the tag hangs straight down.
            .Watch(
                new OnStateIKHandler
                {
                    IgnoreWeight = true,
                    Actions =
                    [
                        new Do(static step =>
                            step.Animator.SceneObject.Find("Stem/Tag")!.Transform.Rotation =
                                step.Animator.Transform.Rotation
                        ),
                    ],
                }
            );
    }

    /// <summary>
    /// One entry per layer in the order they were added: base, wheel, leaning. The first two carry
    /// -1 in place of a weight; the change is spread over .25 seconds.
    /// </summary>
    private static SetLayerWeights WeighLeaning(float weight) =>
        new() { LayerWeights = [-1, -1, weight], blendTime = .25f };

    /// <summary>
    /// Each key is a time followed by x, y and z: up by .04 at .2 seconds and back at .4, so a
    /// repeat starts where the last one ended.
    /// </summary>
    private static Clip Hop() =>
        new Clip("Hop", .4f).Move("Stem", (0, 0, 0, 0), (.2f, 0, .04f, 0), (.4f, 0, 0, 0));

    private static Clip StretchOrSquash() =>
        new Clip(Trick, 1.2f)
            .Pose(static pose =>
            {
                // The sine is 0 at both ends and 1 in the middle, so the clip starts and ends in
                // the normal shape. At its peak a stretch is .75 wide and 1.25 high, a squash 1.35
                // wide and .65 high; equal parameters give the squash.
                var change =
                    MathF.Sin(pose.Share * MathF.PI)
                    * (pose[Stretch] > pose[Squash] ? .25f : -.35f);
                pose.Scale("Stem", 1 - change, 1 + change, 1);
            })
            .Event(.5f, nameof(ParticlesBehaviour.PlayParticles), Confetti)
            .Event(.5f, nameof(AnimationEventBehaviour.PublishEvent), Confetti);

    private sealed class Do(Action<StateMachineActionObject> act) : StateMachineAction
    {
        public override void Execute(StateMachineActionObject step) => act(step);
    }
}
