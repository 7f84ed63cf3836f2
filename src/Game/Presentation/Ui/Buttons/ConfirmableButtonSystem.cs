using Saucepan.Engine.Animation;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Presentation.Ui.Buttons;

/// <summary>A button that waits for its second tap shows it, and gives up waiting after a while.</summary>
public sealed class ConfirmableButtonSystem : SystemBehaviour
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(5);

    private Group buttons = null!;

    public override void Initialize(
        IEventSystem eventSystem,
        IPoolManager poolManager,
        GroupFactory groupFactory
    )
    {
        base.Initialize(eventSystem, poolManager, groupFactory);
        buttons = CreateGroup(typeof(ConfirmableButtonComponent), typeof(Animator));
    }

    protected override void OnEnable() =>
        buttons
            .OnAdd()
            .Subscribe(entity =>
                Watch(
                    entity.GetComponent<ConfirmableButtonComponent>()!,
                    entity.GetComponent<Animator>()!
                )
            )
            .AddTo(Disposer);

    private void Watch(ConfirmableButtonComponent button, Animator animator)
    {
        var timeout = new SerialDisposable().AddTo(Disposer).AddTo(button);
        button
            .IsConfirming.DistinctUntilChanged()
            .Subscribe(confirming =>
            {
                animator.SetBool(AnimatorParameters.IsConfirming, confirming);
                timeout.Disposable = confirming
                    ? Observable.Timer(Patience).Subscribe(_ => button.IsConfirming.Value = false)
                    : null;
            })
            .AddTo(Disposer)
            .AddTo(button);
    }
}
