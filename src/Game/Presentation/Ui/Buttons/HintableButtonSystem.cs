using Saucepan.Engine.Animation;
using Saucepan.Engine.Ui;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Presentation.Ui.Buttons;

/// <summary>Whenever the child taps somewhere, the hintable buttons it did not tap beckon.</summary>
public sealed class HintableButtonSystem : SystemBehaviour
{
    private Group buttons = null!;

    protected override void OnInitialize() =>
        buttons = CreateGroup(
            typeof(HintableComponent),
            typeof(Button),
            typeof(Animator),
            typeof(ViewComponent)
        );

    protected override void OnEnable() =>
        Observable
            .EveryUpdate()
            .Where(_ => World.Pointer.WentDown)
            .Subscribe(_ =>
            {
                foreach (var entity in buttons.Entities)
                {
                    var button = entity.Require<ViewComponent>().Transforms[0].SceneObject;
                    if (button.ActiveInHierarchy && World.Pointer.Selected != button)
                        entity.Require<Animator>().SetBool(AnimatorParameters.IsHinting, true);
                }
            })
            .AddTo(Disposer);
}
