using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Ticks;

namespace Saucepan.Engine.Objects;

/// <summary>
/// Something a scene object is or has. The engine's own components (cameras, renderers, animators …) derive from it
/// directly and are sealed; the game's derive from <see cref="Behaviour"/>.
/// </summary>
public abstract class Component
{
    private SceneObject? owner;
    private bool startedUp;
    private bool hasStarted;
    private bool enabledNow;
    private long enabledFrame;

    /// <summary>Whether the component takes part while its object is active. Copies get it, entity texts don't.</summary>
    public bool Enabled
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (startedUp)
                SyncEnabled();
        }
    } = true;

    public SceneObject SceneObject =>
        owner ?? throw new InvalidOperationException($"{GetType().Name} belongs to no object yet");

    public Transform Transform => SceneObject.Transform;

    public World World => SceneObject.World;

    public string Name => SceneObject.Name;

    /// <summary>Enabled on an object that is active.</summary>
    public bool IsActiveAndEnabled => enabledNow;

    /// <summary>It, or its object, was destroyed. Its fields can still be read.</summary>
    public bool IsGone { get; private set; }

    internal bool IsAttached => owner != null;

    /// <summary>Updates begin in the tick after the enabling, and never before the start.</summary>
    internal bool IsDueForUpdates => hasStarted && enabledFrame < World.Clock.Frame;

    public T? Get<T>()
        where T : class => SceneObject.Get<T>();

    /// <summary>Takes the component off its object at the end of this tick.</summary>
    public void Destroy() => World.Destruction.Mark(this);

    /// <summary>Takes the component off its object at once.</summary>
    public void DestroyNow() => SceneObject.Remove(this);

    public override string ToString() =>
        owner == null ? GetType().Name : $"{GetType().Name} on {owner.Path}";

    /// <summary>Once, when the object is active for the first time; every component is injected by then.</summary>
    protected virtual void OnStartUp() { }

    /// <summary>At every activation, after the whole object has started up.</summary>
    protected virtual void OnEnable() { }

    /// <summary>Once, late in the tick of the first enabling.</summary>
    protected virtual void OnStart() { }

    /// <summary>At every deactivation, and before the end.</summary>
    protected virtual void OnDisable() { }

    /// <summary>Only told to those that have started up. The whole object can still be used here.</summary>
    protected virtual void OnDestroy() { }

    internal virtual void Join(SceneObject target) => owner = target;

    internal void StartUp()
    {
        if (startedUp || IsGone || !SceneObject.ActiveInHierarchy)
            return;
        startedUp = true;
        Guard(static self => self.OnStartUp());
    }

    /// <summary>Brings the enabled state in line with the flags, telling the component about a change.</summary>
    internal void SyncEnabled()
    {
        var should = Enabled && startedUp && !IsGone && SceneObject.ActiveInHierarchy;
        if (should == enabledNow)
            return;
        enabledNow = should;
        if (should)
        {
            enabledFrame = World.Clock.Frame;
            World.Updates.Add(this, needsStart: !hasStarted);
            Guard(static self => self.OnEnable());
        }
        else
        {
            World.Updates.Remove(this);
            Guard(static self => self.OnDisable());
        }
    }

    internal void Start()
    {
        if (hasStarted || !enabledNow)
            return;
        hasStarted = true;
        Guard(static self => self.OnStart());
    }

    internal void TellDestroyed()
    {
        if (startedUp && !IsGone)
            Guard(static self => self.OnDestroy());
    }

    internal void Vanish() => IsGone = true;

    private void Guard(Action<Component> hook)
    {
        try
        {
            hook(this);
        }
        catch (Exception fault)
        {
            Log.Fault(this, fault);
        }
    }
}

/// <summary>Runs every tick while enabled, in the order of enabling.</summary>
public interface IUpdated
{
    void OnUpdate();
}

/// <summary>Runs every tick after routines and animators.</summary>
public interface ILateUpdated
{
    void OnLateUpdate();
}

/// <summary>Is told when the object's layer changes.</summary>
public interface ILayered
{
    void OnLayerChanged();
}

/// <summary>Is told when the object, or one above it, gets another parent.</summary>
public interface IParented
{
    void OnParentChanged();
}
