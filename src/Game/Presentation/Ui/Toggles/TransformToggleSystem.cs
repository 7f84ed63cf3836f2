using Saucepan.Game.Dish.Dishware;
using Saucepan.Game.Flow.Stages;

namespace Saucepan.Game.Presentation.Ui.Toggles;

/// <summary>What lies on a plate, in its "Container", shows while that has its toggle on.</summary>
public sealed class TransformToggleSystem : SystemBehaviour
{
    private Group containers = null!;

    public override void Initialize(
        IEventSystem eventSystem,
        IPoolManager poolManager,
        GroupFactory groupFactory
    )
    {
        base.Initialize(eventSystem, poolManager, groupFactory);
        containers = CreateGroup(
            [typeof(StageToggle), typeof(ViewComponent)],
            static entity => Observable.Return(IsOnDishware(entity))
        );
    }

    protected override void OnEnable() =>
        containers
            .OnAdd()
            .Subscribe(entity =>
            {
                var view = entity.GetComponent<ViewComponent>()!;
                var toggle = entity.GetComponent<StageToggle>()!;
                toggle
                    .isOn.DistinctUntilChanged()
                    .Subscribe(view.Transforms[0].SceneObject.SetActive)
                    .AddTo(Disposer)
                    .AddTo(view)
                    .AddTo(toggle);
            })
            .AddTo(Disposer);

    private static bool IsOnDishware(IEntity entity)
    {
        var thing = entity.GetComponent<ViewComponent>()!.Transforms[0].SceneObject;
        return thing.Name == "Container" && thing.Parent?.Get<DishwareComponent>() != null;
    }
}
