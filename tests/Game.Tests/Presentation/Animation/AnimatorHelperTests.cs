using Saucepan.Engine.Animation;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.Values;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Sound;

namespace Saucepan.Game.Tests.Presentation.Animation;

public sealed class AnimatorHelperTests : IDisposable
{
    private readonly GameHost host = new(start: world => GameStart.Run(world));
    private readonly AnimatorController controller = new("Panel");
    private readonly Parameter isOn;

    public AnimatorHelperTests()
    {
        controller.Layer("Base Layer").State("Idle");
        isOn = controller.Bool("IsOn");
        controller.Bool("IsNotified");
        controller.Int("RandomReaction", -1);
        controller.Float("Mouth");
        controller.Trigger("Hinting");
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void Every_parameter_has_a_number_of_its_own_that_stands_for_its_name()
    {
        var fields = typeof(AnimatorParameters)
            .GetFields()
            .Where(f => f.FieldType == typeof(int))
            .ToArray();

        Assert.Equal(fields.Length, fields.Select(f => f.GetValue(null)).Distinct().Count());
        Assert.Equal(Animator.Hash("Walking"), AnimatorParameters.Walking);
        Assert.Equal(Animator.Hash("ReactingToSelection"), AnimatorParameters.ReactionToSelection);
        Assert.Equal("NotInteractable", AnimatorCommands.NotInteractable.AsString());
    }

    [Fact]
    public void Parameters_are_saved_and_restored_but_triggers_are_left_alone()
    {
        var (one, other) = (Animated("One"), Animated("Other"));
        one.SetBool(isOn.Hash, true);
        one.SetInt(AnimatorParameters.RandomReaction, 7);
        one.SetFloat(AnimatorParameters.Mouth, 0.4f);
        one.SetTrigger(Animator.Hash("Hinting"));

        one.MapParameters(other);

        Assert.Equal(
            [true, false, 7, 0.4f, null],
            other.MapAnimatorToParameters([]).Select(p => p.data)
        );
        Assert.False(other.GetBool(Animator.Hash("Hinting")));
        Assert.Equal((true, false), (one.HasParameter("Mouth"), one.HasParameter("Nose")));
    }

    [Fact]
    public void An_animator_that_can_not_run_is_in_no_state()
    {
        var panel = Animated("Panel");
        host.Tick();
        Assert.Equal(Animator.Hash("Base Layer.Idle"), panel.State(0));

        panel.SceneObject.SetActive(false);

        Assert.Equal((-1, -1), (panel.State(0), ((Animator?)null).State(0)));
    }

    [Fact]
    public void Animators_follow_whichever_toggle_changed_last_one_tick_later()
    {
        var (first, second) = (Toggle("First"), Toggle("Second"));
        var panel = Animated("Panel");
        Live(
            panel.SceneObject,
            new AnimatorToggleComponent
            {
                Animators = [panel],
                Options = [new() { Toggle = first }, new() { Toggle = second, Opposite = true }],
            }
        );
        host.Tick(2);
        Assert.Equal(
            (true, true),
            (panel.GetBool(isOn.Hash), panel.GetBool(AnimatorParameters.IsNotified))
        );

        second.IsOn = true;
        Assert.True(panel.GetBool(isOn.Hash));
        host.Tick();
        Assert.False(panel.GetBool(isOn.Hash));

        first.IsOn = true;
        host.Tick();
        Assert.True(panel.GetBool(isOn.Hash));

        // At an activation all must be on, opposite or not.
        panel.SetBool(isOn.Hash, false);
        panel.SceneObject.SetActive(false);
        panel.SceneObject.SetActive(true);
        Assert.True(panel.GetBool(isOn.Hash));
    }

    [Fact]
    public void Dice_are_thrown_after_the_delay_and_then_at_every_interval()
    {
        var guest = Animated("Guest");
        Live(
            guest.SceneObject,
            new ParameterRandomizer
            {
                Delay = 0.5f,
                Interval = 0.2f,
                ParameterName = AnimatorParameters.RandomReactionString,
                Range = new RangedInt(5, 6),
            }
        );
        host.RunFor(0.5);
        Assert.Equal(-1, guest.GetInt(AnimatorParameters.RandomReaction));

        host.Tick();
        Assert.Equal(5, guest.GetInt(AnimatorParameters.RandomReaction));
        guest.SetInt(AnimatorParameters.RandomReaction, 0);
        host.RunFor(0.2);
        Assert.Equal(5, guest.GetInt(AnimatorParameters.RandomReaction));
    }

    [Fact]
    public void Clips_play_sounds_and_spread_news()
    {
        var heard = new List<string>();
        var events = Container.Current.Resolve<IEventSystem>();
        events
            .OnEvent<AudioEvent>()
            .Subscribe(e => heard.Add($"{e.EventName} {e.Options.PlayDuringFade}"));
        events
            .OnEvent<AnimationEventProxy>()
            .Subscribe(e => heard.Add($"{e.AnimationEvent.Text} {e.Animator!.Name}"));
        var loud = new AudioOptionsProxy { AudioOptions = new(PlayDuringFade: true) };
        controller
            .Layer("Face")
            .State(
                "Pay",
                new Clip("Pay", 1)
                    .Event(0, "PlayAudio", "coin", thing: loud)
                    .Event(0, "PublishEvent", "Pay")
                    .Event(0, "StopParticles", "None")
            );
        var guest = Animated("Guest");
        Live(guest.SceneObject, new AnimationEvents { AudioPrefix = "guest/" });

        host.Tick();

        Assert.Equal(["guest/coin True", "Pay Guest"], heard);
    }

    [Fact]
    public void Authored_setters_reach_the_animator_of_their_own_copy()
    {
        var template = Animated("Lamp");
        template.SceneObject.Add(
            new SetAnimatorBoolBehaviour
            {
                parameters = [new() { ParameterName = "IsOn", Value = true }],
                delegates = [template.SetBool],
            }
        );
        var copy = host.World.Scenes.Active.Add(template.SceneObject.Copy());

        copy.Get<SetAnimatorBoolBehaviour>()!.Execute();

        Assert.Equal(
            (true, false),
            (copy.Get<Animator>()!.GetBool(isOn.Hash), template.GetBool(isOn.Hash))
        );
    }

    [Fact]
    public void Values_saved_by_a_clip_return_with_the_object()
    {
        var panel = Animated("Panel");
        var keeper = panel.SceneObject.Add<PreserveAnimatorOnDisable>();
        host.Tick();
        panel.SetBool(isOn.Hash, true);
        keeper.OnAnimDisable();
        panel.SceneObject.SetActive(false);
        panel.SetBool(isOn.Hash, false);

        panel.SceneObject.SetActive(true);

        Assert.True(panel.GetBool(isOn.Hash));
    }

    private Animator Animated(string name) =>
        host.World.Scenes.Active.Add(name).Add(new Animator { Controller = controller });

    private StageToggle Toggle(string name) =>
        Live(host.World.Scenes.Active.Add(name), new StageToggle());

    private static T Live<T>(SceneObject thing, T component)
        where T : Component
    {
        thing.Add(component);
        Container.Current.Inject(component);
        Container.Current.Inject(thing.Add<EntityBehaviour>());
        return component;
    }
}
