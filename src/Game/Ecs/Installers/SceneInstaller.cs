using Saucepan.Engine.Objects;

namespace Orrin.Scene;

/// <summary>
/// Makes the entities of a scene's sleeping objects known when the scene starts. Every scene of the game gets one by
/// itself.
/// </summary>
public sealed class SceneInstaller : Behaviour
{
    /// <summary>Empty: all below this object.</summary>
    [Persistent]
    public List<EntityBehaviour> Entities { get; set; } = [];

    /// <summary>For the scene's author to see; systems find their way by themselves.</summary>
    [Persistent]
    public List<SystemBehaviour> Systems { get; set; } = [];

    protected override void OnStart()
    {
        if (Entities.Count == 0)
            SceneObject.GetAllInChildren(Entities, includeInactive: true);
        foreach (var entity in Entities)
        {
            if (!entity.IsAlive())
                continue;
            // Twice, as the enabling handlers of sleeping objects expect it.
            entity.SceneObject.ForceEnable();
            entity.SceneObject.ForceEnable();
        }
    }
}
