using Saucepan.Content.Scenes;
using Saucepan.Play;
using Saucepan.Play.Serving;

namespace Saucepan.Bench;

/// <summary>
/// From the order of each recipe until all its pools are filled and its dish waits for food. As in the window, the
/// warm-up run has gone ahead, scenes are spread over ticks, and drawings are made on other threads.
/// Benchmarks run by their names: this one must follow <see cref="LoadingTicks"/>, which wants a cold start.
/// </summary>
internal sealed class RecipeLoading
{
    private const string Loading = "loading";

    [Figure("kitchen-loading-tick", Loading, Measure.LongestTick, atMost: 40)]
    public void OrderEachRecipe()
    {
        new WarmUpRun().Play();
        WarmUpRun.CompileTheRest();
        foreach (var recipe in (string[])["Pizza", "Pasta", "Wok", "Salad", "Sandwich", "Smoothie"])
        {
            using var play = new Playthrough(
                new() { SpreadsScenes = true, DrawsInBackground = true }
            );
            play.ComeIn();
            play.Stretch(Loading, () => play.OrderAndSkipToTrays(recipe));
        }
    }
}
