using System.Collections.Concurrent;

namespace Saucepan.Play.Wandering;

/// <summary>The program behind ./wander: many walks without a window, and a line for each.</summary>
internal static class LongRun
{
    private const string Help = """
        ./wander [FIRST [LAST]]   lets the random child play these seeds; usually 1 to 200
          --touches N             in each seed; usually 5000
          --jobs N                seeds at a time; usually 3
          --twice-every N         plays every Nth seed in a second process too, and compares the states; usually each
          --kill                  kills a playing game for each seed instead, and starts it again; usually 1 to 50
        """;

    public static int Run(List<string> words)
    {
        if (words.Contains("--help"))
        {
            Console.WriteLine(Help);
            return 0;
        }
        var (touches, jobs, twiceEvery) = (
            Number(Show.TakeOption(words, "--touches") ?? "5000"),
            Number(Show.TakeOption(words, "--jobs") ?? "3"),
            Number(Show.TakeOption(words, "--twice-every") ?? "1")
        );
        var kills = words.Remove("--kill");
        var range = words.Count == 0 ? [1, kills ? 50 : 200] : words.ConvertAll(Number);
        var count = range[^1] - range[0] + 1;
        if (range.Count > 2 || range.Concat([count, touches, jobs, twiceEvery]).Min() < 1)
        {
            Console.Error.WriteLine(Help);
            return 2;
        }
        Console.SetError(TextWriter.Null);
        var clean = 0;
        Parallel.ForEach(
            Partitioner.Create(
                Enumerable.Range(range[0], count),
                EnumerablePartitionerOptions.NoBuffering
            ),
            new() { MaxDegreeOfParallelism = jobs },
            seed =>
                Interlocked.Add(ref clean, IsClean(seed, kills ? ProcessKill.Run : Wander) ? 1 : 0)
        );
        Console.WriteLine($"{clean} clean, {count - clean} failed");
        return clean == count ? 0 : 1;

        string Wander(int seed)
        {
            var (states, copies) = Walk.Run(seed, touches);
            var all = states.Aggregate(static (sum, state) => sum * 31 + state);
            var result = $"{states.Count} meals, {copies} kills, state {all:x16}";
            if (seed % twiceEvery != 0)
                return result;
            using var other = new OtherProcess(
                "--wander",
                $"{seed}",
                "--touches",
                $"{touches}",
                "--twice-every",
                $"{int.MaxValue}"
            );
            Assert.EndsWith(result, other.Output.ReadLine());
            return $"{result} twice";
        }
    }

    private static bool IsClean(int seed, Func<int, string> play)
    {
        try
        {
            Console.WriteLine($"Seed {seed} is clean: {play(seed)}");
            return true;
        }
        catch (Exception fault)
        {
            Console.WriteLine($"Seed {seed} FAILED: {fault}");
            return false;
        }
    }

    private static int Number(string word) => int.TryParse(word, out var number) ? number : 0;
}
