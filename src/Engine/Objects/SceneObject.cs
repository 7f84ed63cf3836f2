using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;

namespace Saucepan.Engine.Objects;

/// <summary>
/// A named thing with a place in the world, children, and components that say what it is. Objects live in a scene;
/// those without one (templates, copies still being made) are dormant: nothing of them runs.
/// </summary>
public sealed class SceneObject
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

    public Scene? Scene => scene;

    /// <summary>The object's own flag, whatever its parents say.</summary>
    public bool ActiveSelf => activeSelf;

    public bool ActiveInHierarchy { get; private set; }

    /// <summary>It was destroyed. Its fields can still be read.</summary>
    public bool IsGone { get; private set; }

    /// <summary>How often the object has fallen asleep; its routines end with that.</summary>
    internal int Rests { get; private set; }

    public SceneObject Root => parent?.Root ?? this;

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
        var home = newParent?.scene ?? scene;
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

    public T Add<T>(T component)
        where T : Component
    {
        Attach(component);
        if (ActiveInHierarchy)
            Births.Run([component]);
        return component;
    }

    /// <summary>The first component that is a <typeparamref name="T"/>, or one of its heirs.</summary>
    public T? Get<T>()
        where T : class
    {
        foreach (var component in components)
            if (component is T found)
                return found;
        return null;
    }

    public Component? Get(Type type)
    {
        foreach (var component in components)
            if (type.IsInstanceOfType(component))
                return component;
        return null;
    }

    /// <summary>Takes the object itself, then goes depth first.</summary>
    public T? GetInChildren<T>(bool includeInactive = false)
        where T : class
    {
        if (!includeInactive && !ActiveInHierarchy)
            return null;
        if (Get<T>() is { } own)
            return own;
        foreach (var child in children)
            if (child.GetInChildren<T>(includeInactive) is { } found)
                return found;
        return null;
    }

    /// <summary>All of them, the object's own first, then depth first.</summary>
    public List<T> GetAllInChildren<T>(bool includeInactive = false)
        where T : class
    {
        var found = new List<T>();
        GetAllInChildren(found, includeInactive);
        return found;
    }

    public void GetAllInChildren<T>(List<T> into, bool includeInactive = false)
        where T : class
    {
        if (!includeInactive && !ActiveInHierarchy)
            return;
        foreach (var component in components)
            if (component is T found)
                into.Add(found);
        foreach (var child in children)
            child.GetAllInChildren(into, includeInactive);
    }

    /// <summary>The object itself first, then upwards.</summary>
    public T? GetInParents<T>(bool includeInactive = false)
        where T : class
    {
        for (var at = this; at != null; at = at.parent)
            if ((includeInactive || at.ActiveInHierarchy) && at.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>Goes down by names: "Body/Head". Inactive objects count.</summary>
    public SceneObject? Find(string path)
    {
        var at = this;
        foreach (var name in path.Split('/'))
        {
            at = at.children.Find(child => child.Name == name);
            if (at == null)
                return null;
        }
        return at;
    }

    /// <summary>The first object of that name below this one, at any depth. Inactive objects count.</summary>
    public SceneObject? FindDeep(string name)
    {
        foreach (var child in children)
            if ((child.Name == name ? child : child.FindDeep(name)) is { } found)
                return found;
        return null;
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

    internal void EnterScene(Scene target)
    {
        target.RootList.Add(this);
        SetSceneBelow(target);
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
        var woken = new List<Component>();
        var rested = new List<Component>();
        MarkActive(live, woken, rested);
        foreach (var component in rested)
            component.SyncEnabled();
        Births.Run(woken);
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
