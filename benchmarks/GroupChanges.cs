/*
 * Times a pool that gains and loses 1,000 entities while 100 groups from the same container exist.
 * The groups are made once, before the timing; ComeAndGo is the timed work.
 */
using Orrin;
using Saucepan.Engine.Hosting;
using Saucepan.Game;

namespace Saucepan.Bench;

/// <summary>1,000 entities come and go while 100 groups watch, half of which take them in.</summary>
internal sealed class GroupChanges
{
    [Figure("groups", "ms", 30)]
    public void Measure()
    {
        using var host = new GameHost();
        var container = GameStart.Install(host.World);
        var factory = container.Resolve<GroupFactory>();
        for (var i = 0; i < 50; i++)
        {
            factory.Create([typeof(Food)]);
            // No entity gets a Plate, so these fifty groups stay empty.
            factory.Create([typeof(Food), typeof(Plate)]);
        }
        var pool = container.Resolve<IPoolManager>().GetPool();
        Figures.Report("groups", Median.Milliseconds(20, () => ComeAndGo(pool)));
    }

    private static void ComeAndGo(IPool pool)
    {
        for (var i = 0; i < 1000; i++)
            pool.CreateEntity(null, null).AddComponents([new Food(), new Spoon()]);
        // Leaves the pool empty for the next of the 40 runs.
        pool.RemoveAllEntities();
    }

    private sealed class Food;

    private sealed class Plate;

    private sealed class Spoon;
}
