using Saucepan.Engine.Objects;

namespace Saucepan.Game.Interaction.Touch;

/// <summary>
/// Switches one kind of component under the touch areas of everything interactable. They are gathered once: what is
/// made under an area later is left alone.
/// </summary>
public abstract class TouchAreaSystem<T> : SystemBehaviour
    where T : Component
{
    private Group interactables = null!;

    public override void Initialize(
        IEventSystem eventSystem,
        IPoolManager poolManager,
        GroupFactory groupFactory
    )
    {
        base.Initialize(eventSystem, poolManager, groupFactory);
        interactables = CreateGroup(typeof(InteractableComponent));
    }

    protected abstract void Switch(T area, bool isInteractable);

    protected override void OnEnable() => interactables.OnAdd().Subscribe(Gather).AddTo(Disposer);

    private void Gather(IEntity entity)
    {
        var interactable = entity.GetComponent<InteractableComponent>()!;
        var found = new List<T>();
        foreach (var area in interactable.TouchAreas)
            area.OrNull()?.SceneObject.GetAllInChildren(found, includeInactive: true);
        interactable
            .IsInteractable.Subscribe(value =>
            {
                foreach (var area in found)
                    if (area.IsAlive())
                        Switch(area, value);
            })
            .AddTo(Disposer)
            .AddTo(interactable);
    }
}
