using Saucepan.Engine.Ui;

namespace Saucepan.Game.Presentation.Ui.Scrolling;

/// <summary>Runs the endless lists.</summary>
public sealed class ScrollViewSystem : SystemBehaviour
{
    private Group views = null!;

    protected override void OnInitialize() =>
        views = CreateGroup(typeof(ScrollViewComponent), typeof(ScrollView));

    protected override void OnEnable() =>
        views
            .OnAdd()
            .Subscribe(entity =>
            {
                var component = entity.Require<ScrollViewComponent>();
                var list = new EndlessList(
                    entity.Require<ScrollView>(),
                    component.GridLayoutGroup!
                );
                list.AddTo(Disposer, component);
            })
            .AddTo(this);
}
