/*
 * Checks that visits, dinners and scene openings release what they made. AssertNothingStays plays
 * warm-up rounds, takes a Census of all it can reach from the world, plays at least ten more and
 * compares a second Census with the first. A round must therefore end in the state in which the
 * next can begin, and both counts must meet the game in a like state, which the waits, the stopped
 * passers-by and mayCount see to. Two tests go other ways: one looks at music and streams after an
 * early exit, the other tries how Census counts joints.
 */
using R3;
using Saucepan.Content;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Sounds;
using Saucepan.Game;
using Saucepan.Game.Dining.Walking;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Saving;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Dining;
using Saucepan.Play.Inventory;
using Saucepan.Play.Kitchen;
using Saucepan.Play.Parents;
using Saucepan.Play.Recipes;
using Saucepan.Play.Serving;

namespace Saucepan.Play.Leaving;

/// <summary>What is over is let go: after ten rounds the game holds on to no more than before them.</summary>
/// <remarks>They run alone: another game that finishes a shared mesh or sound meanwhile would look like growth.</remarks>
[Collection(nameof(LeavingTests))]
[CollectionDefinition(nameof(LeavingTests), DisableParallelization = true)]
public sealed class LeavingTests
{
    /// <summary>
    /// Both the number of rounds and the growth that is reported. One thing kept per round makes
    /// ten and shows, while a store that gains nine in all does not.
    /// </summary>
    private const int Rounds = 10;

    [Fact]
    public void Ten_visits_with_a_cooked_pizza_and_the_settings_leave_nothing_behind()
    {
        using var play = new Playthrough();
        var loudspeaker = new Mixer(waits: true);
        play.World.Sounds.Connect(loudspeaker);
        var seconds = new float[SoundClip.Rate * 2 * 5];
        play.OpenRestaurant(stars: 3);
        // From the second meal on every visit has its decorations ready.
        play.Resolve<GameDataSystem>().IsFirstMeal.Value = false;
        // Sounds are made when they are first heard, and kept.
        Task.WaitAll(
            play.World.Sounds.Entries.Where(sound =>
                    sound.Name.StartsWith("guests/", StringComparison.Ordinal)
                )
                .Select(sound => sound.Clip)
        );
        // Each round starts with an order and ends by letting guests in again, so the first one
        // needs them here.
        play.LetGuestsIn();
        AssertNothingStays(
            play.World,
            () =>
            {
                // Long enough for passers-by to set out.
                play.World.Scenes.All<PatrollingSystem>()[0].Enabled = true;
                play.Child.Wait(7);
                play.Order("Pizza");
                for (var stage = 0; stage < 7; stage++)
                    play.GoOn();
                // The last stage is done without GoOn, which would look for the next button or the
                // waiting dish; here the way on is the touch on Serving.
                play.WaitAtRest();
                play.DoStage();
                play.Child.TapOnceThere("Serving");
                play.WaitAt(CameraTargetTag.Feeding);
                play.FinishDish();
                play.WaitAt(CameraTargetTag.Table);
                play.Child.TapOnceThere("Exit");
                play.Child.Wait(0.5);
                play.Child.Tap("Exit");
                play.OpenSettings();
                play.Child.Tap("Settings/Close");
                play.Child.Tap("Center/Close");
                play.OpenRestaurant();
                // Passers-by would be caught at different points of their ways.
                play.World.Scenes.All<PatrollingSystem>()[0].Enabled = false;
                play.LetGuestsIn();
                // By then all guests sit, and what sounds once has died away.
                play.Child.Wait(12);
                loudspeaker.Render(seconds);
            },
            // A guest that sits keeps the steps that led it there.
            mayCount: () => play.Guests().Count == 2
        );
    }

    [Fact]
    public void Ten_dinners_in_one_visit_leave_nothing_behind()
    {
        using var play = new Playthrough();
        play.OpenRestaurant(stars: 3);
        play.LetGuestsIn();
        // Passers-by would be caught at different points of their ways.
        play.World.Scenes.All<PatrollingSystem>()[0].Enabled = false;
        // Remembers how many guests this round began with. The round ends at an empty table, so
        // mayCount could no longer learn it from Guests.
        var diners = 0;
        AssertNothingStays(
            play.World,
            () =>
            {
                play.LetGuestsIn();
                for (var guests = diners = play.Guests().Count; guests > 0; guests--)
                {
                    play.Order("Wok");
                    play.Child.Wait(3);
                    play.FindTheTable();
                }
                play.Child.WaitUntil(() => play.Guests().Count == 0, "the empty table");
            },
            // Two guests leave more coins than one.
            mayCount: () => diners == 1
        );
    }

    [Fact]
    public void Leaving_on_the_way_from_the_kitchen_takes_its_music_and_its_step_along()
    {
        using var play = new Playthrough();
        var playing = new HashSet<string>();
        // Attached before coming in, so that no start is missed. Any action but Play takes the
        // name out of the set.
        play.World.Sounds.Posted += (name, action, _) =>
        {
            if (name.StartsWith("music/", StringComparison.Ordinal))
                _ = action == SoundAction.Play ? playing.Add(name) : playing.Remove(name);
        };
        play.ComeIn();
        play.Order("Salad");
        play.WaitAt(CameraTargetTag.Recipe);
        // Without this wait the child might leave before the cooking music began, and its absence
        // later would prove nothing.
        play.Child.WaitUntil(() => playing.Contains("music/cooking"), "the kitchen's music");
        play.Child.TapOnceThere("Back");
        // Before the camera is half-way there.
        play.Child.TapOnceThere("Exit");
        play.Child.Tap("Exit");

        play.Child.WaitFor("TitleScreen/Start");
        play.Child.Wait(2);
        Assert.Equal(["music/idle"], playing);
        play.ComeIn();
        Assert.Equal(["music/idle"], playing);
        var hub = play.Resolve<StreamSystem>();
        var greetings = new List<StageNavigationEvent>();
        // Subscribing and disposing at once collects only what the stream hands to a newcomer
        // straight away. An empty list means that the abandoned step is not announced again.
        hub.ProgressionStream.Subscribe(greetings.Add).Dispose();
        Assert.Empty(greetings);
        Assert.Null(hub.RecipeRestartedAndFaded.Value);
        Assert.Null(play.Resolve<StageNavigationEntities>().CurrentStageEvent);
    }

    /// <summary>
    /// Starts a host just to read the registered paths, so a newly registered scene gets its test
    /// without a change here. The paths are copied before the host is disposed.
    /// </summary>
    public static TheoryData<string> Scenes()
    {
        using var host = new GameHost(start: world =>
            GameStart.Prepare(world, AllContent.Register)
        );
        return [.. host.World.Scenes.Paths];
    }

    [Theory]
    [MemberData(nameof(Scenes))]
    public void Ten_openings_of_a_scene_leave_nothing_behind(string path)
    {
        using var game = new SingleScene("Samples/Light");
        var scenes = game.World.Scenes;
        AssertNothingStays(
            game.World,
            () =>
            {
                scenes.Load(path);
                game.Child.Wait(0.5);
                // This unloads the Light sample as well, in the first warm-up round, so it is in
                // neither census.
                foreach (var scene in scenes.Loaded)
                    scenes.Unload(scene.Path);
                // A large scene has thousands of subscriptions, of which a tick looks through a few.
                game.Child.Wait(1);
            }
        );
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Joints_that_an_animator_meets_late_are_a_leak_only_if_they_have_no_end(
        bool areInModel
    )
    {
        using var game = new SingleScene("Samples/Light");
        var model = game.World.Scenes.Loaded.First().Add("Model");
        // Makes eleven parts, Part0 to Part10, one for each name the clip will use. Without them
        // each name points at nothing.
        for (var i = 0; areInModel && i <= Rounds; i++)
            _ = new SceneObject($"Part{i}", model);
        // The pose reads this variable whenever it runs, so raising it between ticks makes the
        // clip name another joint: Part0 before the first census, Part1 to Part10 after it.
        var part = 0;
        var controller = new AnimatorController("Model");
        controller
            .Layer("Base Layer")
            .State(
                "Moving",
                new Clip("Moving", 1, loops: true).Pose(p => p.Move($"Part{part}", 0, 1, 0))
            );
        model.Add(new Animator { Controller = controller });
        game.Tick();
        var before = new Census(game.World);
        for (part = 1; part <= Rounds; part++)
            game.Tick();
        // With parts, each joint is the first for its living transform and counts as 0, so nothing
        // grows. Without them each missing name counts once: 1 before and 11 after, which reaches
        // the threshold of ten.
        Assert.Equal(
            !areInModel,
            new Census(game.World)
                .GrownSince(before, Rounds)
                .Any(line => line.Contains("like Joint:"))
        );
    }

    /// <summary>
    /// Fails with up to twenty lines, largest groups first, on what has grown. Both loops run past
    /// their number for as long as mayCount says false, so it has to come true after some round.
    /// The threshold stays at ten even when more rounds are played.
    /// </summary>
    private static void AssertNothingStays(
        Engine.Ticks.World world,
        Action round,
        Func<bool>? mayCount = null
    )
    {
        // The first ones fill what is kept on purpose.
        for (var i = 0; i < 2 || mayCount?.Invoke() == false; i++)
            round();
        // The census follows references from the world, so garbage that nothing there holds does
        // not count and needs no collection first.
        var before = new Census(world);
        for (var i = 0; i < Rounds || mayCount?.Invoke() == false; i++)
            round();
        var stayed = string.Join('\n', new Census(world).GrownSince(before, Rounds).Take(20));
        Assert.True(stayed == "", stayed);
    }
}
