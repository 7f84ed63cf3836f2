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

    protected override void OnInitialize() =>
        interactables = CreateGroup(typeof(InteractableComponent));

    protected abstract void Switch(T area, bool isInteractable);

    protected override void OnEnable() => ForEach(interactables, Gather);

    private void Gather(IEntity entity)
    {
        var interactable = entity.Require<InteractableComponent>();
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
            .AddTo(Disposer, interactable);
    }
}
