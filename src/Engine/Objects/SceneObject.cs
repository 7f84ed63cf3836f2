using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;

namespace Saucepan.Engine.Objects;

/// <summary>
/// A named thing with a place in the world, children, and components that say what it is. Objects live in a scene;
/// those without one (templates, copies still being made) are dormant: nothing of them runs.
/// </summary>
public sealed partial class SceneObject
{
    private readonly List<SceneObject> children = [];
    private readonly List<Component> components = [];
    private SceneObject? parent;
    private Scene? scene;
    private bool activeSelf = true;
    private bool isEnding;

    /// <summary>A new object is dormant until it gets a parent or a scene that is live.</summary>
    public SceneObject(string name = "", SceneObject? parent = null)
    {
        World = World.Current;
        Name = name;
        Transform = new Transform();
        Attach(Transform);
        if (parent != null)
            SetParent(parent, keepWorldPose: false);
    }

    public World World { get; }

    public string Name { get; set; }

    public string Tag { get; set; } = "";

    /// <summary>0 to 31: what it collides with, which cameras see it, which rays hit it.</summary>
    public int Layer
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            foreach (var component in components)
                (component as ILayered)?.OnLayerChanged();
        }
    }

    public Transform Transform { get; }

    /// <summary>In the order in which they were added; the transform comes first.</summary>
    public IReadOnlyList<Component> Components => components;

    public IReadOnlyList<SceneObject> Children => children;

    public SceneObject? Parent
    {
        get => parent;
        set => SetParent(value);
    }

    /// <summary>None while it is dormant.</summary>
    public Scene? Scene => scene;

    /// <summary>The object's own flag, whatever its parents say.</summary>
    public bool ActiveSelf => activeSelf;

    /// <summary>It and all its parents are active, and its scene is live: only then do its components run.</summary>
    public bool ActiveInHierarchy { get; private set; }

    /// <summary>It was destroyed. Its fields can still be read.</summary>
    public bool IsGone { get; private set; }

    /// <summary>How often the object has fallen asleep; its routines end with that.</summary>
    internal int Rests { get; private set; }

    /// <summary>Later siblings cover earlier ones on a canvas.</summary>
    public int SiblingIndex
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            if (Siblings is not { } siblings)
                return;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
        }
    }

    /// <summary>Names from the root down, joined by slashes.</summary>
    public string Path => parent == null ? Name : $"{parent.Path}/{Name}";

    private List<SceneObject>? Siblings => parent?.children ?? scene?.RootList;

    /// <summary>Its components, and those of its children, are told before this returns.</summary>
    public void SetActive(bool active)
    {
        if (activeSelf == active)
            return;
        activeSelf = active;
        Refresh();
    }

    /// <summary>Moving to another parent keeps the pose in the world unless asked otherwise.</summary>
    public void SetParent(SceneObject? newParent, bool keepWorldPose = true)
    {
        newParent = newParent.OrNull();
        if (newParent == parent || isEnding)
            return;
        for (var above = newParent; above != null; above = above.parent)
            if (above == this)
                throw new InvalidOperationException($"{Path} can't move below itself");
        var pose = keepWorldPose ? Transform.WorldPose : default;
        var home = newParent == null ? scene : newParent.scene;
        Siblings?.Remove(this);
        parent = newParent;
        if (newParent != null)
            newParent.children.Add(this);
        else
            home?.RootList.Add(this);
        SetSceneBelow(home);
        Transform.Invalidate();
        if (keepWorldPose)
            Transform.WorldPose = pose;
        Refresh();
        TellParentsChanged();
    }

    /// <summary>Puts a root object into a scene; live scenes wake it up. None makes it dormant.</summary>
    public void MoveToScene(Scene? target)
    {
        if (parent != null)
            throw new InvalidOperationException($"{Path} is not a root object");
        scene?.RootList.Remove(this);
        target?.RootList.Add(this);
        SetSceneBelow(target);
        Refresh();
    }

    /// <summary>The object outlives the scene it was born in.</summary>
    public void KeepOnSceneChange() => MoveToScene(World.Scenes.Persistent);

    public T Add<T>()
        where T : Component, new() => Add(new T());

    /// <summary>Starts the component up at once if the object is active.</summary>
    public T Add<T>(T component)
        where T : Component
    {
        Attach(component);
        if (ActiveInHierarchy)
            Activation.Run([component]);
        return component;
    }

    public void SetLayer(int layer, bool includeChildren)
    {
        Layer = layer;
        if (!includeChildren)
            return;
        foreach (var child in children)
            child.SetLayer(layer, true);
    }

    /// <summary>The object goes at the end of this tick, or that many seconds later.</summary>
    public void Destroy(double delaySeconds = 0) => World.Destruction.Mark(this, delaySeconds);

    /// <summary>Gone at once, for teardown and tools; rules use <see cref="Destroy"/>.</summary>
    public void DestroyNow()
    {
        if (isEnding)
            return;
        isEnding = true;
        Wake(false);
        TellDestroyed();
        Vanish();
        Siblings?.Remove(this);
    }

    public override string ToString() => Path;

    internal void Remove(Component component)
    {
        component.Enabled = false;
        component.TellDestroyed();
        component.Vanish();
        components.Remove(component);
    }

    internal void MarkActive(bool live, List<Component> woken, List<Component> rested)
    {
        var active = live && activeSelf;
        if (active == ActiveInHierarchy)
            return;
        ActiveInHierarchy = active;
        if (!active)
            Rests++;
        (active ? woken : rested).AddRange(components);
        foreach (var child in children.ToArray())
            child.MarkActive(active, woken, rested);
    }

    private void Attach(Component component)
    {
        if (component.IsAttached)
            throw new InvalidOperationException($"{component} already belongs to an object");
        component.Join(this);
        components.Add(component);
    }

    private void Refresh()
    {
        var live = parent?.ActiveInHierarchy ?? scene?.IsLive ?? false;
        if (!isEnding && (live && activeSelf) != ActiveInHierarchy)
            Wake(live);
    }

    private void Wake(bool live)
    {
        var spare = World.SpareComponentLists;
        var woken = spare.TryPop(out var list) ? list : [];
        var rested = spare.TryPop(out list) ? list : [];
        MarkActive(live, woken, rested);
        foreach (var component in rested)
            component.SyncEnabled();
        Activation.Run(woken);
        woken.Clear();
        rested.Clear();
        spare.Push(rested);
        spare.Push(woken);
    }

    private void SetSceneBelow(Scene? target)
    {
        if (scene == target)
            return;
        scene = target;
        foreach (var child in children)
            child.SetSceneBelow(target);
    }

    private void TellParentsChanged()
    {
        foreach (var component in components)
            (component as IParented)?.OnParentChanged();
        foreach (var child in children)
            child.TellParentsChanged();
    }

    private void TellDestroyed()
    {
        isEnding = true;
        foreach (var component in components.ToArray())
            component.TellDestroyed();
        foreach (var child in children.ToArray())
            child.TellDestroyed();
    }

    private void Vanish()
    {
        IsGone = true;
        foreach (var component in components)
            component.Vanish();
        foreach (var child in children)
            child.Vanish();
    }
}
