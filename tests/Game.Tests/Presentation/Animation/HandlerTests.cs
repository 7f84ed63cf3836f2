using Saucepan.Engine.Animation;
using Saucepan.Engine.Hosting;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Animation.Actions;
using Saucepan.Game.Presentation.Animation.Handlers;
using Saucepan.Game.Presentation.Sound;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Tests.Presentation.Animation;

public sealed class HandlerTests : IDisposable
{
    private readonly GameHost host = new(start: world => GameStart.Install(world));
    private readonly AnimatorController controller = new("Guest");
    private readonly List<string> diary = [];

    public void Dispose() => host.Dispose();

    [Fact]
    public void Every_moment_of_a_state_is_handled_in_the_order_of_the_actions()
    {
        var go = controller.Trigger("Go");
        var layer = controller.Layer("Base Layer");
        var wait = layer.State("Wait");
        wait.To(Watch(layer.Nested("Party")).State("Dance"), go.IsOn);
        layer.FromAny(wait, controller.Trigger("Home").IsOn);
        Watch(wait);
        var guest = Add();
        host.Tick();
        Assert.Equal(["Enter", "Enter again", "Update", "Move", "IK"], Taken());

        guest.SetTrigger(go.Hash);
        host.Tick();
        Assert.Equal(["Update", "Move", "Exit", "Enter machine"], Taken());

        guest.SetTrigger(Animator.Hash("Home"));
        host.Tick();
        Assert.Equal(["Exit machine", "Enter", "Enter again", "Update", "Move", "IK"], Taken());
    }

    [Theory]
    [InlineData(false, 1, 1)]
    [InlineData(true, 1, 3)]
    [InlineData(false, 0, 0)]
    public void A_point_in_time_is_passed_once_a_visit_or_once_a_round(
        bool isLooped,
        float weight,
        int times
    )
    {
        controller.Layer("Base Layer");
        var chew = controller
            .Layer("Mouth", weight)
            .State("Chew", new Clip("Chew", 1, loops: true));
        chew.Watch(
            new OnStateNormalizedTimeHandler
            {
                NormalizedTime = 0.5f,
                IsLooped = isLooped,
                Actions = [Note("gulp")],
            }
        );
        chew.Watch(
            new OnStateNormalizedTimeHandler { NormalizedTime = 0, Actions = [Note("never")] }
        );
        Add();

        host.RunFor(3);

        Assert.Equal(Enumerable.Repeat("gulp", times), diary);
    }

    [Fact]
    public void A_layer_without_weight_does_nothing_unless_its_handler_ignores_that()
    {
        controller.Layer("Base Layer");
        var state = controller.Layer("Arms", weight: 0).State("Wave");
        state.Watch(new OnStateEnterHandler { Actions = [Note("heeds")] });
        state.Watch(new OnStateEnterHandler { Actions = [Note("ignores")], IgnoreWeight = true });
        Add();

        host.Tick();

        Assert.Equal(["ignores"], diary);
    }

    [Fact]
    public void States_events_and_sounds_are_published()
    {
        var state = controller.Layer("Base Layer").State("Ring");
        state.Watch(
            new OnStateEnterHandler
            {
                Actions =
                [
                    new PublishState(),
                    new PublishEvent { EventName = "NoSuchEvent" },
                    new PublishEvent { EventName = typeof(BellEvent).FullName! },
                    new PublishEvent { EventName = "CameraVFXEvent" },
                    new PlayAudio { EventName = "bell", Options = new(PlayType.Play, Delay: 2) },
                ],
            }
        );
        var events = Container.Current.Resolve<IEventSystem>();
        events.OnEvent<BellEvent>().Subscribe(_ => diary.Add("bell rings"));
        events.OnEvent<CameraVFXEvent>().Subscribe(_ => diary.Add("the game's own"));
        events
            .OnEvent<AnimatorStateEvent>()
            .Subscribe(e =>
                diary.Add($"{e.State} {e.PathHash == Animator.Hash("Base Layer.Ring")}")
            );
        events.OnEvent<AudioEvent>().Subscribe(e => diary.Add($"{e.EventName} {e.Options.Delay}"));
        Add();
        Container.Current.Inject(
            Add().SceneObject.Add(new AnimationEvents { AudioPrefix = "door/", AudioSuffix = "1" })
        );

        host.Tick();

        string[] common = ["Enter True", "bell rings", "the game's own"];
        Assert.Equal([.. common, "bell 2", .. common, "door/bell1 2"], diary);
    }

    private T Watch<T>(T node)
        where T : StateNode
    {
        node.Watch(new OnStateEnterHandler { Actions = [Note("Enter"), Note("Enter again")] });
        node.Watch(new OnStateExitHandler { Actions = [Note("Exit")] });
        node.Watch(new OnStateUpdateHandler { Actions = [Note("Update")] });
        node.Watch(new OnStateMoveHandler { Actions = [Note("Move")] });
        node.Watch(new OnStateIKHandler { Actions = [Note("IK")] });
        node.Watch(new OnStateMachineEnterHandler { Actions = [Note("Enter machine")] });
        node.Watch(new OnStateMachineExitHandler { Actions = [Note("Exit machine")] });
        return node;
    }

    private Animator Add() =>
        host.World.Scenes.Active.Add("Guest").Add(new Animator { Controller = controller });

    private NoteAction Note(string text) => new(diary, text);

    private string[] Taken()
    {
        var taken = diary.ToArray();
        diary.Clear();
        return taken;
    }

    private sealed class BellEvent;

    private sealed class NoteAction(List<string> diary, string text) : StateMachineAction
    {
        public override void Execute(StateMachineActionObject step) => diary.Add(text);
    }
}
