using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ui;
using Saucepan.Game.Presentation.Sound;

namespace Saucepan.Game.Presentation.Ui.Buttons;

/// <summary>Every button clicks when it is pressed, not when it is released.</summary>
public sealed class ButtonAudioSystem : SystemBehaviour
{
    private Group buttons = null!;

    public override void Initialize(
        IEventSystem eventSystem,
        IPoolManager poolManager,
        GroupFactory groupFactory
    )
    {
        base.Initialize(eventSystem, poolManager, groupFactory);
        buttons = CreateGroup(typeof(Button), typeof(ViewComponent));
    }

    protected override void OnEnable() =>
        buttons
            .OnAdd()
            .Subscribe(entity =>
                entity
                    .GetComponent<Button>()!
                    .SceneObject.Pointer()
                    .Down.Subscribe(_ => EventSystem.Publish(new AudioEvent("uiClick")))
                    .AddTo(Disposer)
                    .AddTo(entity.GetComponent<ViewComponent>()!)
            )
            .AddTo(Disposer);
}
