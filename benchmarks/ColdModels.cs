using System.Diagnostics;
using Saucepan.Content.Models.Characters;
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Models.Foods;

namespace Saucepan.Bench;

/// <summary>
/// All foods, characters and cookware, made at once by a program that has just started. It has to come
/// first, or the models aren't cold any more.
/// </summary>
internal sealed class ColdModels
{
    [Figure("models-cold", "s", 3.5)]
    public void Measure()
    {
        var began = Stopwatch.GetTimestamp();
        Parallel.Invoke(
            () => FoodCatalog.Prepare(FoodCatalog.Foods),
            Cast.Prepare,
            () => Parallel.ForEach(CookwareCatalog.Everything, prop => prop.Prepare())
        );
        Figures.Report("models-cold", Stopwatch.GetElapsedTime(began).TotalSeconds);
    }
}
