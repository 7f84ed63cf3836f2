namespace Orrin.Scene;

/// <summary>An authored asset that equips entities.</summary>
public abstract class BlueprintBase : IBlueprint
{
    public virtual void Apply(IEntity entity) { }
}
