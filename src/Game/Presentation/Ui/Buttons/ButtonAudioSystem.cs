using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ui;
using Saucepan.Game.Presentation.Sound;

namespace Saucepan.Game.Presentation.Ui.Buttons;

/// <summary>Every button clicks when it is pressed, not when it is released.</summary>
public sealed class ButtonAudioSystem : SystemBehaviour
{
    private Group buttons = null!;

    protected override void OnInitialize() =>
        buttons = CreateGroup(typeof(Button), typeof(ViewComponent));

    protected override void OnEnable() =>
        ForEach(
            buttons,
            entity =>
                entity
                    .Require<Button>()
                    .SceneObject.Pointer()
                    .Down.Subscribe(_ => EventSystem.PlaySound("uiClick"))
                    .AddTo(Disposer, entity.Require<ViewComponent>())
        );
}
