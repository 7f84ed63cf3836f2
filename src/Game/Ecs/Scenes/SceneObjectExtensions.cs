using Saucepan.Engine.Objects;

namespace Orrin.Scene;

public static class SceneObjectExtensions
{
    /// <summary>
    /// Lets a sleeping object start up, so that its entity is known, and leaves it as it was: inactive, in its place.
    /// </summary>
    public static void ForceEnable(this SceneObject thing)
    {
        if (thing.ActiveInHierarchy)
            return;
        var (active, parent, scene) = (thing.ActiveSelf, thing.Parent, thing.Scene);
        var (index, transform) = (thing.SiblingIndex, thing.Transform);
        var pose = (transform.LocalPosition, transform.LocalRotation, transform.LocalScale);

        thing.SetParent(Container.Current.DefaultParent);
        thing.SetActive(true);
        thing.SetActive(active);
        thing.SetParent(parent);
        if (parent == null)
            thing.MoveToScene(scene);
        thing.SiblingIndex = index;
        // The way there and back must not wear the pose down.
        (transform.LocalPosition, transform.LocalRotation, transform.LocalScale) = pose;
    }

    public static EntityBehaviour BindToEntity(this SceneObject thing, IEntity entity, IPool pool)
    {
        if (thing.Get<EntityBehaviour>() != null)
            throw new InvalidOperationException(
                "SceneObject already has an EntityBehaviour behaviour applied"
            );
        return thing.Add(new EntityBehaviour { Entity = entity, Pool = pool });
    }

    /// <summary>Whether it is that object, or hangs anywhere below it.</summary>
    public static bool LiesUnder(this SceneObject thing, SceneObject ancestor) =>
        thing == ancestor || thing.Parent?.LiesUnder(ancestor) == true;
}
