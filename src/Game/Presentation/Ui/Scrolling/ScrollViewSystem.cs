using Saucepan.Engine.Ui;

namespace Saucepan.Game.Presentation.Ui.Scrolling;

/// <summary>Runs the endless lists.</summary>
public sealed class ScrollViewSystem : SystemBehaviour
{
    private Group views = null!;

    public override void Initialize(
        IEventSystem eventSystem,
        IPoolManager poolManager,
        GroupFactory groupFactory
    )
    {
        base.Initialize(eventSystem, poolManager, groupFactory);
        views = CreateGroup(typeof(ScrollViewComponent), typeof(ScrollView));
    }

    protected override void OnEnable() =>
        views
            .OnAdd()
            .Subscribe(entity =>
            {
                var component = entity.GetComponent<ScrollViewComponent>()!;
                var list = new EndlessList(
                    entity.GetComponent<ScrollView>()!,
                    component.GridLayoutGroup!
                );
                list.AddTo(component).AddTo(Disposer);
            })
            .AddTo(this);
}
