using Saucepan.Engine.Pointing;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Interaction.InputMasks;

/// <summary>
/// Lets each station receive touches only on what belongs there. A recipe's own masks come before the general ones, and
/// before those the mask that the camera began with.
/// </summary>
public sealed class EventMaskSystem : SystemBehaviour
{
    public Group Cameras { get; private set; } = null!;

    public Group EventMaskEntities { get; private set; } = null!;

    protected override void OnInitialize()
    {
        Cameras = CreateGroup(typeof(PointerRaycaster), typeof(CameraComponent));
        EventMaskEntities = CreateGroup(typeof(EventMaskComponent));
    }

    protected override void OnEnable() => BeginWithFirst(Cameras, ChangeMasks);

    private void ChangeMasks(IEntity camera)
    {
        var raycaster = camera.Require<PointerRaycaster>();
        var usual = raycaster.EventMask;
        EventSystem
            .OnEvent<StageNavigationEvent>()
            .DelayFrame(1)
            .Subscribe(moved =>
            {
                if (IsMasked(moved))
                    raycaster.EventMask =
                        Find(moved, ofRecipe: true) ?? Find(moved, false) ?? usual;
            })
            .AddTo(Disposer, camera.Require<CameraComponent>());
    }

    /// <summary>Where no mask could apply at all, the camera keeps the last one.</summary>
    private bool IsMasked(StageNavigationEvent moved)
    {
        foreach (var entity in EventMaskEntities.Entities)
            if (!entity.HasComponent<RecipeTagComponent>() || Applies(entity, moved))
                return true;
        return false;
    }

    private int? Find(StageNavigationEvent moved, bool ofRecipe)
    {
        foreach (var entity in EventMaskEntities.Entities)
        {
            if (entity.HasComponent<RecipeTagComponent>() != ofRecipe)
                continue;
            if (ofRecipe && !Applies(entity, moved))
                continue;
            foreach (var mask in entity.Require<EventMaskComponent>().Masks)
                if (mask.TargetName == moved.CameraTargetTag)
                    return mask.LayerMask;
        }
        return null;
    }

    private static bool Applies(IEntity entity, StageNavigationEvent moved) =>
        entity.GetComponent<RecipeTagComponent>()?.RecipeName == moved.RecipeName
        && entity.GetComponent<StageTagComponent>()?.State.Contains(moved.State) != false;
}
