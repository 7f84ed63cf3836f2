using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ui;

namespace Saucepan.Game.Presentation.Ui.Buttons;

/// <summary>Turns taps on buttons into events.</summary>
public sealed class ButtonSystem : SystemBehaviour
{
    private Group buttons = null!;

    protected override void OnInitialize() =>
        buttons = CreateGroup(typeof(ViewComponent), typeof(ButtonComponent), typeof(Button));

    protected override void OnEnable() =>
        ForEach(
            buttons,
            entity =>
            {
                var view = entity.Require<ViewComponent>();
                var id = entity.Require<ButtonComponent>().ID;
                EventSystem.Publish(new PointerAddedEvent(id));
                entity
                    .Require<Button>()
                    .SceneObject.Pointer()
                    .Click.Where(_ => IsActiveAndEnabled)
                    .Subscribe(click =>
                        EventSystem.Publish(
                            new PointerClickEvent(id, click, view.Transforms[0].SceneObject)
                        )
                    )
                    .AddTo(Disposer, view);
            }
        );
}
