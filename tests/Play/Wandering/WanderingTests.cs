using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Flow.Loading;

namespace Saucepan.Play.Wandering;

public sealed class WanderingTests
{
    private const int TouchesAtATime = 1000;

    // After every thousand touches somebody wants one of these; that only works if nothing is stuck.
    private static readonly string[] Orders =
    [
        "Pizza",
        "Pasta",
        "Wok",
        "Salad",
        "Sandwich",
        "Smoothie",
        "Pizza",
        "Pasta",
        "Wok",
        "Salad",
    ];

    [Fact]
    public async Task Ten_thousand_random_touches_break_nothing_and_end_the_same_way_twice()
    {
        var walks = await Task.WhenAll(Task.Run(Walk), Task.Run(Walk));
        Assert.Equal(walks[0], walks[1]);
    }

    /// <returns>The state after every thousand touches, so that a difference shows where it began.</returns>
    private static List<ulong> Walk()
    {
        var states = new List<ulong>();
        var faults = new List<string>();
        using var evening = new Evening();
        var wanderer = new Wanderer(evening.World, evening.Child, seed: 1);
        Log.Written += Note;
        try
        {
            foreach (var recipe in Orders)
            {
                for (var touch = 0; touch < TouchesAtATime; touch++)
                    wanderer.Touch();
                wanderer.RestOtherFinger(false);
                states.Add(evening.StateNumber);
                ComeToTable(evening);
                evening.Order(recipe);
                Assert.Empty(faults);
            }
        }
        finally
        {
            Log.Written -= Note;
        }
        return states;

        void Note(LogLine line)
        {
            if (line.Type == LogType.Exception && World.Served == evening.World)
                faults.Add(line.Text);
        }
    }

    /// <summary>From anywhere, by whatever button leads on.</summary>
    private static void ComeToTable(Evening evening)
    {
        var child = evening.Child;
        for (var seconds = 0; !IsAtTable(); seconds++)
        {
            Assert.True(seconds < 100, "No button leads back to the table");
            string[] ways = ["TitleScreen/Start", "Next", "Serving"];
            if (Array.Find(ways, CanTouch) is { } way)
                child.Tap(way);
            child.Wait(1);
        }

        bool IsAtTable() =>
            evening.Resolve<SceneLoadingSystem>().FadingState.Value == FadeState.FadedIn
            && (CanTouch("ExitPanel/Exit") || CanTouch("PageOn"));

        bool CanTouch(string name) =>
            child.TryFind(name) is { } thing && child.TryPlaceOf(thing) != null;
    }
}
