using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ui;

namespace Saucepan.Game.Presentation.Ui.Buttons;

/// <summary>Turns taps on buttons into events.</summary>
public sealed class ButtonSystem : SystemBehaviour
{
    private Group buttons = null!;

    public override void Initialize(
        IEventSystem eventSystem,
        IPoolManager poolManager,
        GroupFactory groupFactory
    )
    {
        base.Initialize(eventSystem, poolManager, groupFactory);
        buttons = CreateGroup(typeof(ViewComponent), typeof(ButtonComponent), typeof(Button));
    }

    protected override void OnEnable() =>
        buttons
            .OnAdd()
            .Subscribe(entity =>
            {
                var view = entity.GetComponent<ViewComponent>()!;
                var id = entity.GetComponent<ButtonComponent>()!.ID;
                EventSystem.Publish(new PointerAddedEvent(id));
                entity
                    .GetComponent<Button>()!
                    .SceneObject.Pointer()
                    .Click.Where(_ => IsActiveAndEnabled)
                    .Subscribe(click =>
                        EventSystem.Publish(
                            new PointerClickEvent(id, click, view.Transforms[0].SceneObject)
                        )
                    )
                    .AddTo(Disposer)
                    .AddTo(view);
            })
            .AddTo(Disposer);
}
