using Orrin;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;

namespace Saucepan.Play.Harness;

/// <summary>
/// A running game and the child who plays it. It ticks the same way as a test, under ./show and under ./bench; only
/// pictures and figures are added there. It fails at its end if the game logged an exception, asked for an unknown sound, or
/// let something blink.
/// </summary>
public abstract class PlayedGame : IDisposable
{
    private readonly PlayWindow? window = PlayWindow.Current;
    private readonly Action<World> start;
    private readonly List<Stretch> stretches = [];
    private readonly BlinkWatch blinks;
    private GameHost host;
    private WindowSize size;

    protected PlayedGame(WorldOptions? options, Action<World> start)
    {
        size = window?.Size ?? WindowSize.Usual;
        this.start = start;
        (host, Child) = Start(options);
        blinks = new(this);
    }

    /// <summary>After each tick, when a picture can be taken.</summary>
    public event Action? Ticked;

    public World World => host.World;

    public Player Child { get; private set; }

    /// <summary>What the system browser would have shown, over all restarts.</summary>
    public List<Uri> OpenedAddresses { get; } = [];

    /// <summary>What was put on the clipboard, over all restarts.</summary>
    public List<string> CopiedTexts { get; } = [];

    public ulong StateNumber => host.StateNumber;

    /// <summary>The cover hides the game.</summary>
    protected virtual bool IsLoading => false;

    public T Resolve<T>()
        where T : notnull => Container.Current.Resolve<T>();

    public SceneObject Find(string name) => Child.Find(name);

    public bool CanTouch(string name) =>
        Child.TryFind(name) is { } thing && Child.TryPlaceOf(thing) != null;

    /// <summary>A copy of an authored thing, put into the scene.</summary>
    public SceneObject Make(string template, Vector3 place, SceneObject? parent = null)
    {
        var thing = Resolve<TemplateFactory>()
            .Instantiate(World.Resources.Load<SceneObject>(template)!, parent);
        thing.Transform.Position = place;
        return thing;
    }

    public void Tick(int times = 1)
    {
        for (var i = 0; i < times; i++)
        {
            var cost = TickCost.Of(World);
            foreach (var stretch in stretches)
                stretch.Add(cost, IsLoading);
            window?.AfterTick(World, size, stretches);
            // It would empty the processor's caches between the ticks that are measured.
            if (!Figures.AreMeasured)
                blinks.Look(IsLoading);
            Ticked?.Invoke();
        }
    }

    /// <summary>Under ./show, saves what is seen now. No time passes.</summary>
    public void Picture(string name) => window?.Save(World, size, name);

    /// <summary>A picture in each of these sizes. Each takes a few ticks, in which the layout follows.</summary>
    public void Picture(string name, params WindowSize[] sizes)
    {
        var before = size;
        foreach (var other in sizes)
        {
            Resize(other);
            Picture(name);
        }
        Resize(before);
    }

    /// <summary>Gives the window another size, whatever ./show was asked for, and lets the layout follow.</summary>
    public void Resize(WindowSize to)
    {
        size = to;
        World.Screen.Resize(to.Width, to.Height);
        Tick(3);
    }

    /// <summary>Measures the ticks that pass in <paramref name="act"/>. A <see cref="FigureAttribute"/> refers to the name.</summary>
    /// <param name="ticksPerPicture">How seldom a picture is drawn and counted, if a figure asks for that.</param>
    public Stretch Stretch(string name, Action act, int ticksPerPicture = 5)
    {
        var stretch = new Stretch(name, ticksPerPicture);
        stretches.Add(stretch);
        act();
        stretches.Remove(stretch);
        window?.Count(World, size, stretch);
        Figures.Report(stretch);
        return stretch;
    }

    /// <summary>
    /// Ends the program and starts it again, with a new <see cref="World"/> and <see cref="Child"/>. Only what lies in
    /// the options' data folder survives: see <see cref="TemporaryFolder"/>.
    /// </summary>
    public void Restart(WorldOptions? options = null)
    {
        Dispose();
        (host, Child) = Start(options ?? World.Options);
    }

    /// <inheritdoc cref="GameHost.TakeFaults"/>
    public List<string> TakeFaults() => host.TakeFaults();

    public void Dispose()
    {
        window?.Close();
        host.Dispose();
        var unknown = World.Sounds.UnknownNames;
        Assert.True(unknown.Count == 0, $"There is no sound called {string.Join(", ", unknown)}");
        Assert.True(
            blinks.Found.Count == 0,
            $"Something blinked:\n{string.Join('\n', blinks.Found)}"
        );
    }

    private (GameHost, Player) Start(WorldOptions? options)
    {
        var started = new GameHost(
            (options ?? new()) with
            {
                Browser = OpenedAddresses.Add,
                Clipboard = CopiedTexts.Add,
            }
        );
        started.World.Screen.Resize(size.Width, size.Height);
        start(started.World);
        return (started, new(started.World, () => Tick()));
    }
}
