using Saucepan.Engine.Animation;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Dish.Condiments;

/// <summary>Opens and closes the condiments' boxes.</summary>
public sealed class CondimentsSystem : SystemBehaviour
{
    private Group condimentBoxEntities = null!;

    protected override void OnInitialize() =>
        condimentBoxEntities = CreateGroup(
            typeof(CondimentBoxComponent),
            typeof(StageToggle),
            typeof(Animator)
        );

    protected override void OnEnable() => ForEach(condimentBoxEntities, FollowToggle);

    private void FollowToggle(IEntity entity)
    {
        var toggle = entity.Require<StageToggle>();
        var animator = entity.Require<Animator>();
        toggle.isOn.Subscribe(isOn => Switch(animator, isOn)).AddTo(Disposer, toggle);
        // The stage's own operations come after the event, and may open it again.
        OnEvent<StageNavigationEvent>(e =>
            {
                if (e.CameraState == CameraState.Idle)
                    toggle.IsOn = false;
            })
            .AddTo(toggle);
    }

    private static void Switch(Animator box, bool isOpen)
    {
        box.SetBool(AnimatorParameters.IsOpen, isOpen);
        if (isOpen)
            return;
        // Or a bottle would go on pouring while the camera leaves.
        foreach (var drag in box.SceneObject.GetAllInChildren<DragComponent>())
        {
            drag.Release = false;
            drag.Dragging.Value = false;
        }
    }
}
