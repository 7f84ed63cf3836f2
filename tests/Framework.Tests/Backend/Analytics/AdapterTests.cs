/*
 * Checks what the analytics adapters make of events: how parameters become JSON, which events and
 * values they turn away, and what ends up in the files. Most tests start a CountingGame, log
 * through one adapter and compare Recorded, which pauses the game so that the lines reach the
 * disk. The last two turn to the files themselves, their change at a full file and a disk that
 * can't be written.
 */
using System.Collections.Concurrent;
using System.Globalization;
using Saucepan.Engine.Diagnostics;
using Tav.Analytics;
using Tav.Analytics.Core.Recording;

namespace Saucepan.Framework.Tests.Backend.Analytics;

public sealed class AdapterTests
{
    [Fact]
    public void Parameter_text_is_escaped_and_the_same_in_every_language()
    {
        var before = CultureInfo.CurrentCulture;
        // The invariant culture is read-only, so a clone has to carry the comma.
        var comma = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        comma.NumberFormat.NumberDecimalSeparator = ",";
        CultureInfo.CurrentCulture = comma;
        // A double stays a number with a point in spite of the comma culture, while entries of a
        // list become strings, NaN becomes a string and a date keeps its day alone. The JSON
        // string object goes in as it is, without quotes.
        var text = TavAnalyticsRuntimeUtils.DictionaryToJSONString(
            new()
            {
                ["a\""] = "x\\\n锅",
                ["n"] = 1.5e30,
                ["b"] = true,
                ["l"] = new object[] { 1.5f, "\"" },
                ["d"] = new DateTime(2026, 3, 4, 5, 6, 7),
                ["none"] = null!,
                ["nan"] = float.NaN,
                ["j"] = new TavAnalyticsJsonStringObject("[1]"),
            }
        );
        // Put back before the comparison, so that a mismatch can't leave the comma behind for
        // other code.
        CultureInfo.CurrentCulture = before;
        Assert.Equal(
            """{"a\"":"x\\\n锅","n":1.5e+30,"b":true,"l":["1.5","\""],"d":"2026-03-04","none":null,"nan":"NaN","j":[1]}""",
            text
        );
    }

    [Fact]
    public void The_engines_service_takes_ten_parameters_and_no_collections()
    {
        using var run = new CountingGame();
        var engine = run.Analytics.EngineAnalytics;
        var parameters = Enumerable.Range(0, 10).ToDictionary(i => $"p{i}", i => (object)i);
        parameters["list"] = new[] { 1 };
        engine.LogEvent("Ten", parameters);
        // The list was the eleventh entry. LogEvent takes it out of the caller's own dictionary
        // and then accepts the remaining ten.
        Assert.Equal(10, parameters.Count);
        parameters["more"] = 1;
        // Now there are eleven plain values, so the whole event is dropped and TooManyItems is
        // logged.
        engine.LogEvent("Eleven", parameters);
        engine.LogEvent(
            "Odd",
            new()
            {
                ["none"] = null!,
                ["far"] = double.PositiveInfinity,
                ["f"] = 0.1f,
            }
        );

        var recorded = run.Recorded("EngineAnalytics");
        Assert.Equal(["Ten", "Odd"], recorded.Select(line => line.Split(' ')[0]));
        Assert.Equal("""Odd {"none":null,"far":"Infinity","f":0.1}""", recorded[1]);
        Assert.Single(
            run.Game.Lines,
            line => line.EndsWith("- TooManyItems", StringComparison.Ordinal)
        );
    }

    [Fact]
    public void The_product_service_converts_values_and_keeps_timers_and_super_properties()
    {
        using var run = new CountingGame();
        var mixpanel = run.Analytics.Mixpanel;
        mixpanel.LogEvent(
            "Types",
            new()
            {
                ["long"] = 1L,
                ["none"] = null!,
                ["list"] = new object[] { 1, "a" },
            }
        );
        // Super properties go into events logged from now on, so "Types" above has none. The later
        // RegisterSuperPropertyOnce doesn't replace the 1.
        mixpanel.RegisterSuperProperty("kept", 1);
        mixpanel.RegisterSuperPropertyOnce("kept", 2);
        mixpanel.RegisterSuperPropertyOnce("gone", 3);
        mixpanel.UnregisterSuperProperty("gone");
        mixpanel.StartTimedEvent("Timed");
        mixpanel.StartTimedEvent("Cleared");
        run.Game.RunFor(2);
        mixpanel.ClearTimedEvent("Cleared");
        mixpanel.StopTimedEvent("Timed");
        // Stopping logs the event even though its timer was cleared; what is missing then is the
        // duration.
        mixpanel.StopTimedEvent("Cleared");
        Assert.Equal(
            [
                """Types {"long":"1","none":"","list":[1,"a"]}""",
                """Timed {"kept":1,"$duration":2}""",
                """Cleared {"kept":1}""",
            ],
            run.Recorded("Mixpanel")
        );
    }

    [Fact]
    public void The_service_in_China_keeps_login_and_profile_and_hears_of_sessions_that_count()
    {
        using var run = new CountingGame("CN");
        var sensors = run.Analytics.SensorsData;
        sensors.Login("cook");
        sensors.SetUserProperties(new() { ["a"] = 1 });
        sensors.SetUserProperties(new() { ["b"] = 2 });
        // The enum is written without quotes, which is no valid JSON, so the text of the
        // parameters is kept as a string under "$unparsed".
        sensors.LogEvent("Bare", new() { ["day"] = DayOfWeek.Monday });
        // Three sessions end here, and Recorded pauses once more with no time played, yet two
        // SessionEnd lines are expected: a pause alone doesn't make a session count.
        foreach (var seconds in (double[])[1, 29.9, 30])
        {
            run.Game.RunFor(seconds);
            run.World.Pause(true);
            run.World.Pause(false);
        }
        Assert.Equal(
            [
                "cook {}",
                """cook {"a":1}""",
                """cook {"a":1,"b":2}""",
                """Bare {"$unparsed":"{\"day\":monday}"}""",
                """SessionEnd {"Duration":2}""",
                """SessionEnd {"Duration":30}""",
            ],
            run.Recorded("SensorsData")
        );
    }

    [Fact]
    public void The_two_small_adapters_only_log()
    {
        using var run = new CountingGame();
        // The comparison below is with the whole log, so what the launch has written must go
        // first.
        run.Game.Lines.Clear();
        // The array is left out with a message of its own, and the date is given as its ticks,
        // here 7.
        run.Analytics.Firebase.LogEvent(
            "E",
            new() { ["list"] = new[] { 1 }, ["at"] = new DateTime(7) }
        );
        run.Analytics.Flurry.LogEvent("E", new() { ["a"] = "b" });
        Assert.Equal(
            [
                "FirebaseAnalyticsManager: Parameter list with type Int32[] is not supported",
                """FirebaseAnalyticsManager: Logging Event E with parameters: {"at":7}""",
                "FlurryManager: FLURRY IS OBSOLETE, Won't Log Event: E  - a = b ",
            ],
            run.Game.Lines
        );
        run.World.Pause(true);
        // Neither adapter has a file, and the Chinese service has none either because this game
        // runs with the country US.
        Assert.Equal(
            ["AppsFlyer.jsonl", "EngineAnalytics.jsonl", "Mixpanel.jsonl"],
            Directory
                .GetFiles(Path.Combine(run.Folder, "analytics"))
                .Select(Path.GetFileName)
                .Order()
        );
    }

    [Fact]
    public void A_full_file_begins_anew_and_keeps_one_predecessor()
    {
        using var run = new CountingGame();
        var file = new JsonLinesFile(Path.Combine(run.Folder, "own", "a.jsonl"));
        for (var i = 0; i < 2500; i++)
        {
            // With its line end a line takes 1024 characters, so 1024 lines make 1024 * 1024.
            file.Add($"{i}".PadRight(1023));
            file.WriteSoon();
        }
        file.WriteNow();
        // 2500 lines are 1024 + 1024 + 452. The third file is the current one and starts with
        // 2048, the second is its predecessor, and the first is gone.
        Assert.Equal(
            [("a.jsonl", "2048", 452), ("a.previous.jsonl", "1024", 1024)],
            from path in Directory.GetFiles(Path.Combine(run.Folder, "own")).Order()
            let lines = File.ReadAllLines(path)
            select (Path.GetFileName(path), lines[0].Trim(), lines.Length)
        );
    }

    [Fact]
    public void A_disk_that_refuses_is_logged_once()
    {
        // Told apart by the path: the pool thread that writes may still count as another test's world.
        var log = new ConcurrentQueue<string>();
        Log.Written += Note;
        using var run = new CountingGame(prepare: world =>
            File.WriteAllText(Path.Combine(world.Options.DataFolder!, "analytics"), "in the way")
        );
        for (var i = 0; i < 3; i++)
        {
            run.Analytics.EngineAnalytics.LogEvent("Lost");
            run.World.Pause(true);
        }
        Log.Written -= Note;
        var path = Path.Combine(run.Folder, "analytics", "EngineAnalytics.jsonl");
        Assert.Single(log, line => line.Contains($"{path} can't be written"));

        void Note(LogLine line) => log.Enqueue(line.Text);
    }
}
