using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;

namespace Orrin;

/// <summary>Makes copies of templates and live objects whose components are injected before they first run.</summary>
public sealed class TemplateFactory(Container container, IEventSystem eventSystem)
{
    public Container Container { get; } = container;

    public IEventSystem EventSystem { get; } = eventSystem;

    public SceneObject DefaultParent => Container.DefaultParent;

    /// <summary>
    /// The copy has started up when this returns, even if it stays inactive: its entity is in its groups. The fast way
    /// injects components only; otherwise the container injects the whole object, systems included.
    /// </summary>
    public SceneObject Instantiate(
        SceneObject template,
        SceneObject? parent = null,
        bool fast = true
    )
    {
        var copy = CopyAsleep(template, parent);
        Inject(copy, fast);
        copy.SetActive(template.ActiveSelf);
        copy.ForceEnable();
        return copy;
    }

    /// <summary>The copy shows an entity that is there already, and leaves it when it goes.</summary>
    public SceneObject Instantiate(
        IEntity entity,
        SceneObject template,
        SceneObject? parent = null,
        bool fast = true
    )
    {
        if (template.Get<EntityBehaviour>() == null)
            throw new InvalidOperationException(
                "SceneObject has no EntityBehaviour behaviour to link to!"
            );
        var copy = CopyAsleep(template, parent);
        var behaviour = copy.Get<EntityBehaviour>()!;
        behaviour.Entity = entity;
        behaviour.RemoveEntityOnDestroy = false;
        Inject(copy, fast);
        copy.SetActive(template.ActiveSelf);
        copy.ForceEnable();
        return copy;
    }

    /// <summary>Gives every component on the object and below it the event system; systems are not injected.</summary>
    public void Inject(SceneObject thing)
    {
        foreach (var component in thing.GetAllInChildren<ComponentBehaviour>(includeInactive: true))
            component.Initialize(EventSystem);
    }

    private void Inject(SceneObject copy, bool fast)
    {
        if (fast)
            Inject(copy);
        else
            Container.Inject(copy);
    }

    private static SceneObject CopyAsleep(SceneObject template, SceneObject? parent)
    {
        var copy = template.Copy();
        copy.SetActive(false);
        if (parent != null)
            copy.SetParent(parent, keepWorldPose: false);
        else
            copy.MoveToScene(copy.World.Scenes.Active);
        return copy;
    }
}
