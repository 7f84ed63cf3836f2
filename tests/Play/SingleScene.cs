using Orrin;
using Saucepan.Content;
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Game;
using Saucepan.Game.Flow.Loading;

namespace Saucepan.Play;

/// <summary>The real game with all its content, opened at one scene, and a child's hand in it.</summary>
public sealed class SingleScene : IDisposable
{
    private readonly GameHost host = new();
    private readonly List<string> faults = [];

    public SingleScene(string scene)
    {
        Log.Written += Note;
        GameStart.Prepare(World, AllContent.Register);
        KernelSystems.Authored<SceneLoadingSystem>(World).DefaultSetup = new();
        Container = GameStart.Install(World);
        Player = new Player(World, () => host.Tick());
        Player.Open(scene);
        Player.Wait(1);
    }

    public World World => host.World;

    public Container Container { get; }

    public Player Player { get; }

    public void Tick(int times = 1) => host.Tick(times);

    public SceneObject Find(string name) => Player.Find(name);

    /// <summary>A copy of an authored thing, put into the scene.</summary>
    public SceneObject Make(string template, Vector3 place, SceneObject? parent = null)
    {
        var thing = Container
            .Resolve<TemplateFactory>()
            .Instantiate(World.Resources.Load<SceneObject>(template)!, parent);
        thing.Transform.Position = place;
        return thing;
    }

    /// <summary>Also fails if anything went wrong behind the child's back.</summary>
    public void Dispose()
    {
        Log.Written -= Note;
        host.Dispose();
        Assert.Empty(faults);
    }

    private void Note(LogLine line)
    {
        if (line.Type == LogType.Exception && World == World.Current)
            faults.Add(line.Text);
    }
}
