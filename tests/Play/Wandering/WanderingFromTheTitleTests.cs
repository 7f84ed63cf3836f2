namespace Saucepan.Play.Wandering;

public sealed class WanderingFromTheTitleTests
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
        using var play = new Playthrough();
        var wanderer = new Wanderer(play.World, play.Child, new Random(1));
        foreach (var recipe in Orders)
        {
            for (var touch = 0; touch < TouchesAtATime; touch++)
                wanderer.Touch();
            wanderer.LetGo();
            states.Add(play.StateNumber);
            play.FindTheTable();
            play.Order(recipe);
        }
        return states;
    }
}
