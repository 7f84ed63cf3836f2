using System.Diagnostics;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Sounds;
using Saucepan.Engine.Storage;
using Saucepan.Engine.Tweens;
using Saucepan.Engine.Ui;
using Saucepan.Engine.Web;

namespace Saucepan.Engine.Ticks;

/// <summary>
/// One running game: its clock, scenes and services. Each thread has at most one current world; objects join it when
/// they are made. Everything in it happens on that thread.
/// </summary>
public sealed class World : IDisposable
{
    [ThreadStatic]
    private static World? current;

    private static readonly AsyncLocal<World?> sender = new();

    private readonly List<Step>[] steps = Enum.GetValues<Phase>()
        .Select(_ => new List<Step>())
        .ToArray();

    private readonly Dictionary<Type, object> services = [];

    /// <summary>Makes itself the current world of this thread.</summary>
    public World(WorldOptions? options = null)
    {
        MakeCurrent();
        Options = options ?? new();
        Chance = new Random(Options.Seed);
        Looks = new Random(Options.Seed + 1);
        Settings = new SettingsStore(Options.DataFolder);
        Frames = new FrameRunner(Clock);
        Physics = new PhysicsWorld(this);
        Particles = new ParticleWorld(Physics);
        Scenes = new SceneDirectory(this);
        Sounds = new SoundEvents(this);
        Pointer = new Pointer(this);
        Transfers = new Transfers(Options);
        Opener = new Opener(Options.Browser);
        Streams.Install();

        On(Phase.Clock, Clock.Advance, "Clock");
        On(Phase.Clock, Frames.Admit, "Streams");
        On(Phase.Clock, Routines.Admit, "Routines");
        On(Phase.Physics, Particles.Run, "Particles");
        On(Phase.Input, Pointer.Run, "Pointer");
        On(Phase.Input, Keyboard.Run, "Keyboard");
        On(Phase.Queue, Transfers.Run, "Transfers");
        On(Phase.Queue, Queue.Run, "Queue");
        On(Phase.Queue, Scenes.Run, "Scenes");
        On(Phase.Tweens, Tweens.Run, "Tweens");
        On(Phase.Frame, Frames.Run, "Streams");
        On(Phase.Frame, Updates.Run, "Updates");
        On(Phase.Routines, Routines.Run, "Routines");
        On(Phase.Animators, Animators.Run, "Animators");
        On(Phase.Late, Updates.RunStarts, "Starts");
        On(Phase.Late, Updates.RunLate, "Late updates");
        On(Phase.End, EndOfFrame.Run, "End of frame");
        On(Phase.End, Destruction.Run, "Destruction");
        On(Phase.End, Settings.Save, "Settings");
        On(Phase.Picture, Picture.Run, "Picture");
        On(Phase.Picture, new CanvasPainter(this).Run, "Screen elements");
    }

    /// <summary>The world that runs on this thread. Fails where there is none.</summary>
    public static World Current =>
        current
        ?? throw new InvalidOperationException(
            "No world runs on this thread: make a GameHost first"
        );

    public static bool HasCurrent => current != null;

    /// <summary>The current world; on a thread that was started from one, that one. For logs and hand-overs only.</summary>
    public static World? Served => current ?? sender.Value;

    public WorldOptions Options { get; }

    public Clock Clock { get; } = new();

    /// <summary>Chance for rules.</summary>
    public Random Chance { get; }

    /// <summary>Chance for looks only, so that a sparkle never changes a meal.</summary>
    public Random Looks { get; }

    public SettingsStore Settings { get; }

    /// <summary>Work for the main thread from anywhere; it never runs inside a publication.</summary>
    public WorkQueue Queue { get; } = new();

    /// <summary>Work for the end of this tick.</summary>
    public WorkQueue EndOfFrame { get; } = new();

    public TweenLine Tweens { get; } = new();

    public AnimatorLine Animators { get; } = new();

    public Updates Updates { get; } = new();

    public Routines Routines { get; } = new();

    public Destruction Destruction { get; } = new();

    /// <summary>Empty lists to borrow, so that showing and hiding an object allocates nothing.</summary>
    internal Stack<List<Component>> SpareComponentLists { get; } = new();

    public PhysicsWorld Physics { get; }

    public SceneDirectory Scenes { get; }

    public Resources Resources { get; } = new();

    public SoundEvents Sounds { get; }

    /// <summary>The logical screen that pointer and controls count in.</summary>
    public Screen Screen { get; } = new();

    /// <summary>What the fingers do, and whom it concerns.</summary>
    public Pointer Pointer { get; }

    public Keyboard Keyboard { get; } = new();

    public Canvases Canvases { get; } = new();

    public Fonts Fonts { get; } = new();

    /// <summary>Everything visible, for the window.</summary>
    public Picture Picture { get; } = new();

    public ParticleWorld Particles { get; }

    public Transfers Transfers { get; }

    public Opener Opener { get; }

    internal FrameRunner Frames { get; }

    /// <summary>The program is about to end: teardown does nothing from now on.</summary>
    public bool IsQuitting { get; private set; }

    /// <summary>Raised at minimising (true), at the return (false), and at quitting (true).</summary>
    public event Action<bool>? Paused;

    /// <summary>The window has lost the keyboard's focus (false) or got it back. Not raised at the start.</summary>
    public event Action<bool>? FocusChanged;

    /// <summary>The lines of this world alone. May come from any thread.</summary>
    public event Action<LogLine>? Logged;

    /// <summary>Asked to end by the player: the window, or the host, closes after this tick.</summary>
    public bool IsQuitRequested { get; private set; }

    /// <summary>Adds a step to a phase, behind those that are there. Its faults are logged under the owner's name.</summary>
    public void On(Phase phase, Action run, string owner) => steps[(int)phase].Add(new(run, owner));

    /// <summary>Keeps a service that the engine knows nothing of; one of each type.</summary>
    public void AddService<T>(T service)
        where T : class => services.Add(typeof(T), service);

    /// <summary>A service that was added. Fails if nobody did.</summary>
    public T GetService<T>()
        where T : class =>
        (T?)services.GetValueOrDefault(typeof(T))
        ?? throw new InvalidOperationException($"This world has no {typeof(T).Name}");

    /// <summary>Runs all phases once. A step that fails is logged, and the others go on.</summary>
    public void Tick()
    {
        MakeCurrent();
        var began = Stopwatch.GetTimestamp();
        var calls = new SlowTick.Calls();
        foreach (var phase in steps)
            for (var i = 0; i < phase.Count; i++)
            {
                Run(phase[i]);
                calls.Done(phase[i].Owner);
            }
        // Under a clock moved by hand no tick is late, however busy the computer is.
        if (!Options.LoadsInStep)
            SlowTick.Report(began);
        SlowTick.Forget();
    }

    /// <summary>Tells everybody that no ticks will follow for a while, or that they do again.</summary>
    public void Pause(bool paused)
    {
        MakeCurrent();
        // One by one: whoever fails, the others hear of it.
        foreach (var told in Delegate.EnumerateInvocationList(Paused))
            Run(new(() => told(paused), told.Target?.ToString() ?? "Pause"));
        Run(new(Settings.Save, "Settings"));
    }

    public void ChangeFocus(bool hasFocus)
    {
        MakeCurrent();
        foreach (var told in Delegate.EnumerateInvocationList(FocusChanged))
            Run(new(() => told(hasFocus), told.Target?.ToString() ?? "Focus"));
    }

    /// <summary>Does nothing in a world that was given no clipboard.</summary>
    public void CopyToClipboard(string text) => Options.Clipboard?.Invoke(text);

    /// <summary>For buttons and keys: the tick still runs to its end.</summary>
    public void RequestQuit() => IsQuitRequested = true;

    /// <summary>A pause, saving, then the one flag that ends all teardown.</summary>
    public void Quit()
    {
        if (IsQuitting)
            return;
        // Whatever fails on the way, the settings are saved.
        Pause(true);
        foreach (var behaviour in Scenes.All<Behaviour>(includeInactive: true))
            Run(new(behaviour.OnQuit, behaviour.ToString()));
        Run(new(Settings.SaveFinally, "Settings"));
        IsQuitting = true;
    }

    /// <summary>Quits first, if nobody has.</summary>
    public void Dispose()
    {
        Quit();
        Transfers.Dispose();
        Physics.Dispose();
        SlowTick.Forget();
        if (current == this)
            current = null;
    }

    internal void TellLogged(LogLine line) => Logged?.Invoke(line);

    private void MakeCurrent()
    {
        current = this;
        sender.Value = this;
    }

    private void Run(Step step)
    {
        try
        {
            step.Run();
        }
        catch (Exception fault)
        {
            Log.Fault(step.Owner, fault);
        }
    }

    private readonly record struct Step(Action Run, string Owner);
}
