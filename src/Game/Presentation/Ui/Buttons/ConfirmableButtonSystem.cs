using Saucepan.Engine.Animation;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Presentation.Ui.Buttons;

/// <summary>A button that waits for its second tap shows it, and gives up waiting after a while.</summary>
public sealed class ConfirmableButtonSystem : SystemBehaviour
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(5);

    private Group buttons = null!;

    protected override void OnInitialize() =>
        buttons = CreateGroup(typeof(ConfirmableButtonComponent), typeof(Animator));

    protected override void OnEnable() =>
        ForEach(
            buttons,
            entity =>
                Watch(entity.Require<ConfirmableButtonComponent>(), entity.Require<Animator>())
        );

    private void Watch(ConfirmableButtonComponent button, Animator animator)
    {
        var timeout = new SerialDisposable().AddTo(Disposer, button);
        button
            .IsConfirming.DistinctUntilChanged()
            .Subscribe(confirming =>
            {
                animator.SetBool(AnimatorParameters.IsConfirming, confirming);
                timeout.Disposable = confirming
                    ? Observable.Timer(Patience).Subscribe(_ => button.IsConfirming.Value = false)
                    : null;
            })
            .AddTo(Disposer, button);
    }
}
