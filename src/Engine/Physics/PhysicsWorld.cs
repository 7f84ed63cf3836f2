using Jitter2;
using Jitter2.Dynamics;
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Values;

namespace Saucepan.Engine.Physics;

/// <summary>
/// Everything that falls, slides, bumps and can be touched. Transforms and bodies are one thing: queries see a written
/// position at once, and bodies write theirs back after each update.
/// </summary>
public sealed partial class PhysicsWorld : IDisposable
{
    /// <summary>
    /// Units of the simulation in a metre. Its tolerances are fixed lengths, made for things far larger than a carrot:
    /// at true size, piles never come to rest.
    /// </summary>
    internal const float Scale = 10;

    private const int StepsPerTick = 8;

    public const float StepSeconds = Clock.Delta / StepsPerTick;

    public static readonly Vector3 Gravity = new(0, -9.81f, 0);

    private readonly ContactFinder finder;
    private readonly CentreGuard guard;
    private readonly List<BodyFrame> changed = [];
    private readonly List<BodyFrame> travelling = [];
    private readonly List<BodyFrame> pushed = [];
    private readonly List<BodyFrame> moved = [];
    private bool writingBack;

    internal PhysicsWorld(Engine.Ticks.World world)
    {
        Clock = world.Clock;
        Simulation = new Jitter2.World
        {
            Gravity = Gravity * Scale,
            SubstepCount = 4,
            SolverIterations = (2, 1),
            SolveMode = SolveMode.Deterministic,
        };
        Simulation.BroadPhaseFilter = finder = new(this);
        isRayTarget = IsTarget;
        isSolidTarget = proxy => IsTarget(proxy) && !((IColliderPart)proxy).Collider.IsTrigger;
        isRayHit = static hit => hit.Normal != default;
        collectRayHit = hit =>
        {
            if (hit.Normal != default)
                hits.Add(Hit(hit.Entity!, hit.Normal, hit.Lambda));
            return false;
        };
        isBoxTarget = IsTarget;
        isInTheWay = proxy =>
            isSolidTarget(proxy) && ((IColliderPart)proxy).Collider.Frame != mover;
        collectBoxHit = hit =>
        {
            // Its normal points into what was hit.
            var collider = ((IColliderPart)hit.Entity!).Collider;
            var point = (Vector3)hit.PointB / Scale;
            hits.Add(new(collider, point, -(Vector3)hit.Normal, path.Length() * hit.Lambda));
            return false;
        };
        guard = new(this);
        Triggers = new(this);
        Contacts = new(this);
        world.On(Phase.Physics, Run, "Physics");
    }

    /// <summary>Told once a tick, before anything moves: the moment for forces that last.</summary>
    public event Action? Stepping;

    internal Clock Clock { get; }

    internal Jitter2.World Simulation { get; }

    internal CollisionRules Rules { get; } = new();

    internal TriggerPass Triggers { get; }

    internal ContactPass Contacts { get; }

    /// <summary>By the number of their simulated parts.</summary>
    internal Dictionary<ulong, Collider> Colliders { get; } = [];

    /// <summary>Whether things on the two layers stop each other, and whether areas notice them.</summary>
    public void SetLayersCollide(int a, int b, bool collide)
    {
        if (!Rules.SetLayers(a, b, collide))
            return;
        Triggers.IsStale = true;
        foreach (var body in Simulation.RigidBodies)
            if (body.Tag is BodyFrame frame && frame.IsOnLayer(a, b))
                frame.DropContacts();
    }

    /// <summary>Lets two solid colliders pass through each other, or no longer.</summary>
    public void IgnoreCollision(Collider a, Collider b, bool ignore = true)
    {
        if (Rules.SetIgnored(a, b, ignore))
            a.Frame?.DropContacts();
    }

    public void Dispose() => Simulation.Dispose();

    internal void Run()
    {
        try
        {
            Stepping?.Invoke();
        }
        catch (Exception fault)
        {
            Log.Fault("Physics", fault);
        }
        Sync();
        Note();
        // A body may be moved and then switched off in the same tick.
        travelling.RemoveAll(static frame => frame.IsRemoved);
        foreach (var frame in travelling)
            frame.StartTravel();
        for (var step = 0; step < StepsPerTick; step++)
        {
            Step(step);
            // The first step wakes whoever was disturbed. If that is nobody, the others would only look in vain.
            if (Simulation.RigidBodies.ActiveCount == 0)
            {
                Triggers.Run();
                break;
            }
        }
        foreach (var frame in travelling)
            frame.EndTravel();
        travelling.Clear();
        pushed.RemoveAll(static frame => frame.EndForces());
        Note();
        WriteBack();
        Contacts.Tell();
        Triggers.Tell();
    }

    /// <summary>Takes in everything that was written since. Queries and steps begin with it.</summary>
    internal void Sync()
    {
        for (var i = 0; i < changed.Count; i++)
            changed[i].TakeIn();
        changed.Clear();
    }

    internal void Changed(BodyFrame frame) => changed.Add(frame);

    internal void Travelling(BodyFrame frame) => travelling.Add(frame);

    internal void Pushed(BodyFrame frame) => pushed.Add(frame);

    internal void Forget(Collider collider)
    {
        Triggers.Forget(collider);
        Contacts.Forget(collider);
    }

    /// <summary>
    /// While bodies are written back, one that lies below another is moved along by that; it stays where the simulation
    /// has it. False: nothing is written back, so a rule moved it.
    /// </summary>
    internal bool KeepsPlace(BodyFrame frame)
    {
        if (writingBack && !frame.IsNoted)
            Note(frame);
        return writingBack;
    }

    /// <summary>Delivers one report. A failing listener must not stop the others'.</summary>
    internal void Tell<T>(Signal<T> signal, T message)
    {
        try
        {
            signal.Publish(message);
        }
        catch (Exception fault)
        {
            Log.Fault("Physics", fault);
        }
    }

    private void Step(int step)
    {
        foreach (var frame in pushed)
            frame.ApplyForces(first: step == 0);
        guard.BeforeStep(travelling);
        finder.Run();
        Simulation.Step(StepSeconds, multiThread: false);
        guard.AfterStep(travelling);
        Contacts.Run();
        if (step % 2 == 1)
            Triggers.Run();
    }

    // Asked before and after the steps, since a body may have fallen asleep or woken up meanwhile.
    private void Note()
    {
        foreach (var body in Simulation.RigidBodies.Active)
            if (
                body.MotionType == MotionType.Dynamic
                && body.Tag is BodyFrame { IsNoted: false } frame
            )
                Note(frame);
    }

    private void Note(BodyFrame frame)
    {
        frame.IsNoted = true;
        moved.Add(frame);
    }

    private void WriteBack()
    {
        writingBack = true;
        // Bodies below others are moved along by the writing, and put right at the end of the list.
        for (var i = 0; i < moved.Count; i++)
        {
            moved[i].IsNoted = false;
            moved[i].WriteBack();
        }
        moved.Clear();
        writingBack = false;
    }
}
