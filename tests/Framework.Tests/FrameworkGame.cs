using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Ticks;
using Tav.Base;
using Tav.Base.Data;

namespace Saucepan.Framework.Tests;

/// <summary>A game with nothing in it but the framework: its configuration, and scenes without objects.</summary>
internal sealed class FrameworkGame : IDisposable
{
    /// <summary>For a game that runs on after its fetch has failed: there is no template for the must-close popup.</summary>
    public static readonly WorldOptions PlayableOffline = new()
    {
        Configuration = """{ "baseInformationData": { "canPlayOffline": true } }""",
    };

    private readonly GameHost host;

    public FrameworkGame(string configuration = "{}", WorldOptions? options = null)
    {
        host = new(options);
        World.Resources.Register(TavBaseData.BaseRuntimeDataResource, () => configuration);
        World.Scenes.Register(new("TavStarter", _ => { }));
        World.Scenes.Register(new("Kitchen", _ => { }));
        Log.Written += Note;
        // What the framework says counts here, also with test mode off.
        TavLogger.Enable(typeof(FrameworkGame));
        Lines.Clear();
    }

    public World World => host.World;

    /// <summary>What this game has logged, colours left out.</summary>
    public List<string> Lines { get; } = [];

    public void Tick(int times = 1) => host.Tick(times);

    public void RunFor(double seconds) => host.RunFor(seconds);

    public void RunUntil(Func<bool> condition, string waitedFor, double limitSeconds = 30) =>
        host.RunUntil(condition, waitedFor, limitSeconds);

    public List<string> TakeFaults() => host.TakeFaults();

    public void Open(string scene)
    {
        World.Scenes.Load(scene);
        Tick();
    }

    public void Dispose()
    {
        Log.Written -= Note;
        host.Dispose();
    }

    private void Note(LogLine line)
    {
        if (World.Served != World)
            return;
        lock (Lines)
            Lines.Add(
                System.Text.RegularExpressions.Regex.Replace(line.Text, "</?color[^>]*>", "")
            );
    }
}
