using Saucepan.Engine.Objects;

namespace Orrin;

public static class IEntityExtensions
{
    /// <summary>A component that must be there, such as one that the entity's group asks for.</summary>
    public static T Require<T>(this IEntity entity)
        where T : class =>
        entity.GetComponent<T>()
        ?? throw new InvalidOperationException($"{Describe(entity)} has no {typeof(T).Name}");

    /// <summary>The transform of the entity's own object.</summary>
    public static Transform ViewTransform(this IEntity entity) =>
        entity.Require<ViewComponent>().Transforms[0];

    /// <summary>Looks every tick: tells the entity at the first look, then whenever the value has changed.</summary>
    public static Observable<IEntity> ObserveProperty<T>(
        this IEntity entity,
        Func<IEntity, T> value
    ) =>
        Observable
            .EveryUpdate()
            .Select(_ => value(entity))
            .DistinctUntilChanged()
            .Select(_ => entity);

    /// <summary>Looks every tick, and tells the entity once, when the predicate holds.</summary>
    public static Observable<IEntity> WaitForPredicateMet(
        this IEntity entity,
        Func<IEntity, bool> predicate
    ) => Observable.EveryUpdate().Where(_ => predicate(entity)).Take(1).Select(_ => entity);

    public static bool MatchesGroup(this IEntity entity, IGroup group) =>
        entity.HasComponents(group.Components);

    public static IEntity ApplyBlueprint(this IEntity entity, IBlueprint blueprint)
    {
        blueprint.Apply(entity);
        return entity;
    }

    public static IEntity ApplyBlueprints(this IEntity entity, IEnumerable<IBlueprint> blueprints)
    {
        foreach (var blueprint in blueprints)
            blueprint.Apply(entity);
        return entity;
    }

    public static void RemoveComponents(this IEntity entity, Func<object, bool> predicate) =>
        entity.RemoveComponents(entity.Components.Where(predicate).ToArray());

    public static void RemoveComponents(this IEntity entity, IEnumerable<object> components)
    {
        foreach (var component in components)
            entity.RemoveComponent(component);
    }

    private static string Describe(IEntity entity) =>
        entity.Components.OfType<Component>().FirstOrDefault() is { } component
            ? $"Entity {entity.Id} ({component.SceneObject.Path})"
            : $"Entity {entity.Id}";
}
