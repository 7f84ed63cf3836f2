using Saucepan.Engine.Animation;
using Saucepan.Engine.Hosting;
using Saucepan.Game.Foundation.Values;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Animation.Actions;
using Saucepan.Game.Presentation.Animation.Handlers;

namespace Saucepan.Game.Tests.Presentation.Animation;

public sealed class ActionTests : IDisposable
{
    private readonly GameHost host = new();
    private readonly AnimatorController controller = new("Guest");
    private readonly AnimatorLayer layer;

    public ActionTests()
    {
        layer = controller.Layer("Base Layer");
        controller.Layer("Arms", 0);
        controller.Layer("Eyes");
        foreach (var name in "ABC")
            controller.Int(name.ToString());
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void Numbers_are_set_whatever_the_action_is_called()
    {
        var guest = Add();

        Run(guest, new SetFloatParameter { ParameterName = "A", Value = 2 });
        Run(guest, new SetBoolParameter { ParameterName = "B", Value = true });
        Run(guest, new SetIntParameter { ParameterName = "C", RangedValue = new RangedInt(4, 5) });

        Assert.Equal((2, 1, 4), Numbers(guest));
    }

    [Fact]
    public void Sub_states_take_turns()
    {
        var guest = Add();
        var select = new SelectSubState { ParameterName = "A", ChildStates = 3 };

        var turns = Enumerable
            .Range(0, 5)
            .Select(_ => Run(guest, select).GetInt(Animator.Hash("A")));

        Assert.Equal([1, 2, 3, 0, 1], turns);
    }

    [Fact]
    public void Layers_blend_in_and_out_and_negative_weights_leave_theirs_alone()
    {
        var guest = Add();

        Run(guest, new SetLayerWeights { LayerWeights = [-1, 1, 0], blendTime = 0.2f });
        host.RunFor(0.1);
        Assert.InRange(guest.GetLayerWeight(1), 0.5f, 0.9f);
        host.RunFor(0.1);

        Assert.Equal(
            (1, 1, 0),
            (guest.GetLayerWeight(0), guest.GetLayerWeight(1), guest.GetLayerWeight(2))
        );
    }

    [Fact]
    public void A_state_repeats_after_its_length_and_a_pause_until_it_is_left()
    {
        var starts = new List<long>();
        var yawn = layer.State("Yawn", new Clip("Yawn", 2).Event(0, "Yawn"));
        yawn.Watch(new OnStateEnterHandler { Actions = [new Repeat { Delay = 1 }] });
        var done = controller.Bool("Done");
        yawn.To(layer.State("Sleep"), done.IsOn);
        var guest = Add();
        guest.SceneObject.Add(new Listener(() => starts.Add(host.World.Clock.Frame)));

        host.RunFor(7);
        guest.SetBool(done.Hash, true);
        host.RunFor(4);

        Assert.Equal([1, 91, 181], starts);
    }

    [Fact]
    public void Tied_parameters_take_turns_at_being_the_highest()
    {
        var again = controller.Trigger("Again");
        var (rest, react) = (layer.State("Rest"), layer.State("React"));
        rest.To(react, again.IsOn);
        react.To(rest, again.IsOn);
        react.Watch(
            new OnStateEnterHandler
            {
                Actions = [new CoordinatedSelector { Parameters = ["A", "B", "C"] }],
            }
        );
        var guest = Add();
        guest.SetInt(Animator.Hash("A"), 2);
        guest.SetInt(Animator.Hash("B"), 2);
        guest.SetInt(Animator.Hash("C"), 1);
        host.Tick();
        var seen = new List<(int, int, int)>();
        for (var i = 0; i < 6; i++)
        {
            guest.SetTrigger(again.Hash);
            host.Tick(3);
            seen.Add(Numbers(guest));
        }

        Assert.Equal([(3, 2, 1), (2, 2, 1), (0, 3, 1), (2, 2, 1), (3, 0, 1), (2, 2, 1)], seen);
    }

    private Animator Add()
    {
        var guest = host
            .World.Scenes.Active.Add("Guest")
            .Add(new Animator { Controller = controller });
        return guest;
    }

    private static Animator Run(Animator animator, StateMachineAction action)
    {
        action.Execute(new(animator, default, 0, 0, AnimatorState.Enter));
        return animator;
    }

    private static (int, int, int) Numbers(Animator guest) =>
        (
            guest.GetInt(Animator.Hash("A")),
            guest.GetInt(Animator.Hash("B")),
            guest.GetInt(Animator.Hash("C"))
        );

    private sealed class Listener(Action heard) : Engine.Objects.Component, IClipListener
    {
        public void OnClipEvent(ClipEvent called) => heard();
    }
}
