using System.Diagnostics;
using System.Text.Json;
using System.Text.Json.Nodes;
using Saucepan.Engine.Ticks;
using Saucepan.Play.Backend;
using Saucepan.SampleServer;
using Tav.Base;
using Tav.Base.Data;
using Tav.Base.EventAggregator;

namespace Saucepan.Bench;

/// <summary>
/// The longest tick while an answer of 1 MB arrives and is handed out, the first time. It is no play, because a play's
/// ticks wait for the network and parse in step.
/// </summary>
internal sealed class AnswerTick
{
    [Figure("answer-tick", "ms", 33)]
    public void Measure()
    {
        var items = Enumerable.Range(0, 30_000).Select(id => new { id, name = $"Recipe {id}" });
        var answer = JsonSerializer.SerializeToUtf8Bytes(new { code = 0, customGameData = items });
        using var server = new SampleBackend();
        server.Route("/", context => context.Response.Body.WriteAsync(answer).AsTask());
        // This world has no content, so it has no connection screen to show.
        var configuration = JsonNode.Parse(server.Configuration)!;
        configuration["baseInformationData"]!["showConnectionScreen"] = false;
        using var world = new World(
            server.GameOptions() with
            {
                Configuration = configuration.ToJsonString(),
            }
        );
        world.Resources.Register(TavBaseData.BaseRuntimeDataResource, () => "{}");
        _ = TavBase.Instance;
        // An empty world's first ticks are slow for reasons of their own.
        for (var i = 0; i < 5; i++)
            world.Tick();

        var isHandedOut = false;
        TavBaseEventAggregator
            .GetEvent<OnAllDataReceivedEvent>()
            .Subscribe(() => isHandedOut = true);
        TavBase.Instance.LaunchUtilitiesAndModules();
        var longest = 0.0;
        while (!isHandedOut)
        {
            if (world.Clock.Seconds > 30)
                throw new TimeoutException("The answer never came");
            var began = Stopwatch.GetTimestamp();
            world.Tick();
            longest = Math.Max(longest, Stopwatch.GetElapsedTime(began).TotalMilliseconds);
            Thread.Sleep(TimeSpan.FromSeconds(Clock.Delta));
        }
        Figures.Report("answer-tick", longest);
    }
}
