using Saucepan.Game.Dish.Dishware;
using Saucepan.Game.Flow.Stages;

namespace Saucepan.Game.Presentation.Ui.Toggles;

/// <summary>What lies on a plate, in its "Container", shows while that has its toggle on.</summary>
public sealed class TransformToggleSystem : SystemBehaviour
{
    private Group containers = null!;

    protected override void OnInitialize() =>
        containers = CreateGroup(
            [typeof(StageToggle), typeof(ViewComponent)],
            static entity => Observable.Return(IsOnDishware(entity))
        );

    protected override void OnEnable() =>
        ForEach(
            containers,
            entity =>
            {
                var view = entity.Require<ViewComponent>();
                var toggle = entity.Require<StageToggle>();
                toggle
                    .isOn.DistinctUntilChanged()
                    .Subscribe(view.Transforms[0].SceneObject.SetActive)
                    .AddTo(Disposer, view, toggle);
            }
        );

    private static bool IsOnDishware(IEntity entity)
    {
        var thing = entity.Require<ViewComponent>().Transforms[0].SceneObject;
        return thing.Name == "Container" && thing.Parent?.Get<DishwareComponent>() != null;
    }
}
