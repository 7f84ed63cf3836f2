/*
 * Drives animators tick by tick and checks which states they enter and leave, in which order and
 * when. The constructor gives each test a controller with one layer. A test first adds states and
 * watchers to it, then calls Add to put a bear with an animator into the active scene. Watchers
 * and clip listeners write into the shared diary, mostly through Note, which puts the clock's
 * frame before each entry, so that comparing the diary checks order and timing at once.
 */
using Saucepan.Engine.Animation;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Tests.Animation;

public sealed class AnimatorTests : IDisposable
{
    private readonly GameHost host = new();
    private readonly List<string> diary = [];
    private readonly AnimatorController controller = new("Bear");
    private readonly AnimatorLayer layer;

    public AnimatorTests() => layer = controller.Layer("Base Layer");

    public void Dispose() => host.Dispose();

    [Fact]
    public void The_first_state_is_entered_in_the_tick_after_every_activation()
    {
        Watched(layer.State("Stand"))
            .To(Watched(layer.State("Wave")), controller.Bool("Waving").IsOn);
        var bear = Add();
        // Set before the first tick, yet Stand comes in tick 1 and Wave only in tick 2: entering
        // the first state and leaving it take a tick each.
        bear.SetBool(Animator.Hash("Waving"), true);
        Assert.Equal(0, bear.CurrentState(0).FullPathHash);
        host.Tick(2);

        bear.SceneObject.SetActive(false);
        // Frames 3 to 5 pass while the bear is off and leave nothing in the diary, not even an
        // exit from Wave. Switched on, it starts at Stand again in frame 6, and Waving, which has
        // kept its value, leads on to Wave in 7.
        host.Tick(3);
        bear.SceneObject.SetActive(true);
        host.Tick(2);

        Assert.Equal(
            [
                "1 enter Stand",
                "2 exit Stand",
                "2 enter Wave",
                "6 enter Stand",
                "7 exit Stand",
                "7 enter Wave",
            ],
            diary
        );
    }

    [Fact]
    public void Play_is_heard_when_animators_have_their_turn_and_never_inside_the_call()
    {
        Watched(layer.State("Stand"));
        var wave = Watched(layer.State("Wave", new Clip("Wave", 2)));
        var bear = Add();
        host.Tick();
        diary.Clear();

        // Play only leaves a wish. Stand stays the current state until the next tick takes the
        // wish up.
        bear.Play(Animator.Hash("Wave"), normalizedTime: 0.5f);
        Assert.Empty(diary);
        Assert.True(bear.CurrentState(0).Is("Stand"));
        host.Tick(4);

        Assert.Equal(["2 exit Stand", "2 enter Wave"], diary);
        // Wave is entered in tick 2 at half its length. Three more ticks of 1/30 second, on a clip
        // of 2 seconds, add 3 / 60.
        Assert.Equal(0.5f + 3 / 60f, bear.CurrentState(0).NormalizedTime, 1e-5);
        Assert.All(["Wave", "Base Layer.Wave"], name => Assert.True(bear.CurrentState(0).Is(name)));

        // Asked for again, it keeps its time, and begins anew only if told to.
        bear.Play(Animator.Hash("Base Layer.Wave"));
        host.Tick();
        Assert.Equal(0.5f + 4 / 60f, bear.CurrentState(0).NormalizedTime, 1e-5);
        bear.Play(Animator.Hash("Wave"), layer: 0, normalizedTime: 0);
        host.Tick();
        Assert.Equal(0, bear.CurrentState(0).NormalizedTime);
        // Starting the current state anew sets back its time without an exit or an enter, so the
        // diary still holds the two entries from before.
        Assert.Equal(2, diary.Count);
    }

    [Fact]
    public void Transitions_follow_every_kind_of_parameter_one_a_tick()
    {
        var (hungry, seat) = (controller.Trigger("Hungry"), controller.Int("Seat", 1));
        var mood = controller.Float("Mood");
        var (stand, eat) = (layer.State("Stand"), layer.State("Eat"));
        var (sit, dance) = (layer.State("Sit"), layer.State("Dance"));
        stand.To(eat, hungry.IsOn);
        eat.To(sit, seat.Is(2));
        sit.To(dance, mood.Above(0.5f));
        dance.To(stand, mood.Below(0.1f), seat.IsNot(2));
        var bear = Add();
        var visited = "";

        void Go(Action? change = null)
        {
            change?.Invoke();
            host.Tick();
            var state = bear.CurrentState(0);
            // Single also checks that the state answers to exactly one of the names; it throws
            // otherwise.
            visited += new[] { "Stand", "Eat", "Sit", "Dance" }.Single(state.Is) + " ";
        }

        Go();
        Go(() => bear.SetTrigger(hungry.Hash));
        // The transition uses up the trigger it follows. That is also why the bear stays in Stand
        // at the end of the walk.
        Assert.False(bear.GetBool(hungry.Hash));
        Go(() => bear.SetInt(seat.Hash, 2));
        Go(() => bear.SetFloat(mood.Hash, 0.7f));
        // A mood of 0 meets the first condition for leaving Dance, but the seat is still 2. Both
        // have to hold, so Dance shows up twice in the list.
        Go(() => bear.SetFloat(mood.Hash, 0));
        Go(() => bear.SetInt(seat.Hash, 7));
        Go();

        Assert.Equal("Stand Eat Sit Dance Dance Stand Stand ", visited);
        Assert.Equal(7, bear.GetInt(seat.Hash));
    }

    [Fact]
    public void Machines_are_left_from_inside_out_and_entered_from_outside_in()
    {
        var laughs = controller.Trigger("Laugh");
        var loud = controller.Bool("Loud", true);
        var stand = Watched(layer.State("Stand"));
        var moods = Watched(layer.Nested("Moods"));
        var happy = Watched(moods.Nested("Happy"));
        Watched(happy.State("Smile"));
        var laugh = Watched(happy.State("Laugh", new Clip("Laugh", 0.1f)));
        // Loud is true from the start, so Happy begins with Laugh and not with Smile, though Smile
        // was added first.
        happy.Begin(laugh, loud.IsOn);
        layer.FromAny(moods, laughs.IsOn);
        // Laugh has no condition for leaving, so it goes when its clip is over: entered in tick 2,
        // and 0.1 second is three ticks, which makes 5. The ways out of Happy and Moods are then
        // followed in that same tick, down to Stand.
        laugh.Leave();
        happy.Leave();
        moods.To(stand);
        var bear = Add();
        host.Tick();
        diary.Clear();

        bear.SetTrigger(laughs.Hash);
        host.Tick(6);

        Assert.Equal(
            [
                "2 exit Stand",
                "2 enter machine Base Layer.Moods",
                "2 enter machine Base Layer.Moods.Happy",
                "2 enter Laugh",
                "5 exit Laugh",
                "5 exit machine Base Layer.Moods.Happy",
                "5 exit machine Base Layer.Moods",
                "5 enter Stand",
            ],
            diary
        );
    }

    [Fact]
    public void Clip_events_come_once_a_round_and_the_last_before_the_state_is_left()
    {
        var chew = new Clip("Chew", 0.1f, loops: true)
            .Event(0, "Say", "chomp")
            .Event(0.05f, "Say", "mjam");
        var gulp = new Clip("Gulp", 0.1f).Event(0.1f, "Say", "gulp");
        var (chewing, gulping) = (
            Watched(layer.State("Chew", chew)),
            Watched(layer.State("Gulp", gulp))
        );
        // A round of Chew takes three ticks, so two rounds last from tick 1 to 7. The event at 0
        // is told once more in 7, as the third round begins before the state is left. The one at
        // 0.05 lies between two ticks and is told in the later one, 3 and 6.
        chewing.To(gulping).After(2);
        // With neither a condition nor a count of rounds, this waits for the end of Gulp in tick
        // 10. The event at the very end of the clip still comes before the exit.
        gulping.To(Watched(layer.State("Rest")));
        Add().SceneObject.Add(new Listener(Note));

        host.Tick(12);

        Assert.Equal(
            [
                "1 enter Chew",
                "1 chomp",
                "3 mjam",
                "4 chomp",
                "6 mjam",
                "7 chomp",
                "7 exit Chew",
                "7 enter Gulp",
                "10 gulp",
                "10 exit Gulp",
                "10 enter Rest",
            ],
            diary
        );
    }

    [Fact]
    public void A_new_controller_begins_afresh_with_its_own_parameters()
    {
        var strength = controller.Int("Strength", 3);
        layer.State("Stand");
        var bear = Add();
        bear.SetInt(strength.Hash, 9);
        host.Tick();

        // Without a controller there are no parameters and no states: what is set reads as 0, and
        // Play leads nowhere.
        bear.Controller = null;
        bear.SetInt(strength.Hash, 5);
        bear.Play(Animator.Hash("Stand"));
        host.Tick();
        Assert.Equal(0, bear.GetInt(strength.Hash));
        Assert.Equal(default, bear.CurrentState(0));

        bear.Controller = controller;
        host.Tick();
        // The value is back at the 3 the controller was given, neither the 9 from its first time
        // nor the 5 set in between.
        Assert.Equal(3, bear.GetInt(strength.Hash));
        Assert.True(bear.CurrentState(0).Is("Stand"));
    }

    [Fact]
    public void A_watcher_may_switch_the_animator_off_and_nothing_more_is_told()
    {
        // The watcher below needs the bear before there is one. It captures the variable, which is
        // filled before the first tick calls the watcher.
        Animator bear = null!;
        var stand = layer.State("Stand");
        // This one has to be added before the watcher that writes. It switches the bear off in the
        // middle of the enter, and the second must not hear even of that.
        stand.Watch(new Watcher(_ => bear.SceneObject.SetActive(false), "Stand"));
        Watched(stand);
        bear = Add();

        host.Tick(3);

        Assert.Empty(diary);
    }

    [Fact]
    public void A_faulty_watcher_stops_neither_the_others_nor_the_state()
    {
        var stand = layer.State("Stand");
        // Throws at the enter and at the exit alike, and both times the next watcher is still
        // told.
        stand.Watch(new Watcher(_ => throw new InvalidOperationException("spilt milk"), "Stand"));
        Watched(stand).To(Watched(layer.State("Wave")), controller.Bool("Waving", true).IsOn);
        Add();

        host.Tick(2);

        Assert.Equal(["1 enter Stand", "2 exit Stand", "2 enter Wave"], diary);
        // Taking the faults also lets Dispose end quietly, since a host that still holds an
        // exception throws there.
        Assert.NotEmpty(host.TakeFaults());
    }

    [Fact]
    public void Each_animator_has_watchers_of_its_own()
    {
        // Both bears use the one controller, yet each counts from 1. With a single counter between
        // them the diary would read 1, 2. The list itself is shared, or the entries would not
        // arrive here.
        layer.State("Stand").Watch(new Counter(diary));
        Add();
        Add();

        host.Tick();

        Assert.Equal(["1", "1"], diary);
    }

    /// <summary>
    /// Hands the node back, so that it can be wrapped around a state right where a transition is
    /// written.
    /// </summary>
    private T Watched<T>(T node)
        where T : StateNode
    {
        node.Watch(new Watcher(Note, node.Name));
        return node;
    }

    /// <summary>
    /// Every bear gets the same controller, so states and parameters set up once count for all of
    /// them.
    /// </summary>
    private Animator Add()
    {
        var bear = host.World.Scenes.Active.Add("Bear");
        return bear.Add(new Animator { Controller = controller });
    }

    private void Note(string what) => diary.Add($"{host.World.Clock.Frame} {what}");

    private sealed class Watcher(Action<string> note, string name) : StateWatcher
    {
        public override void OnEnter(Animator animator, in StateInfo state, int layer) =>
            note($"enter {name}");

        public override void OnExit(Animator animator, in StateInfo state, int layer) =>
            note($"exit {name}");

        public override void OnMachineEnter(Animator animator, int pathHash) =>
            note($"enter machine {Path(animator, pathHash)}");

        public override void OnMachineExit(Animator animator, int pathHash) =>
            note($"exit machine {Path(animator, pathHash)}");

        /// <summary>
        /// A hash can't be turned back into its path, so the known paths are tried. Single throws
        /// for any other, so a further watched machine has to be listed here.
        /// </summary>
        private static string Path(Animator animator, int hash) =>
            new[] { "Base Layer.Moods", "Base Layer.Moods.Happy" }.Single(p =>
                Animator.Hash(p) == hash
            );
    }

    private sealed class Counter(List<string> diary) : StateWatcher
    {
        private int visits;

        public override void OnEnter(Animator animator, in StateInfo state, int layer) =>
            diary.Add($"{++visits}");
    }

    private sealed class Listener(Action<string> note) : Component, IClipListener
    {
        public void OnClipEvent(ClipEvent called) => note(called.Text);
    }
}
