using Saucepan.Game.Flow.Stages;

namespace Saucepan.Game.Presentation.Ui.Toggles;

/// <summary>Objects come and go with their toggles.</summary>
public sealed class ToggleActivationSystem : SystemBehaviour
{
    private Group activatables = null!;

    protected override void OnInitialize() =>
        activatables = CreateGroup(
            typeof(ActivatableComponent),
            typeof(ViewComponent),
            typeof(StageToggle)
        );

    protected override void OnEnable() =>
        ForEach(
            activatables,
            entity =>
                Watch(
                    entity.Require<ActivatableComponent>(),
                    entity.Require<ViewComponent>(),
                    entity.Require<StageToggle>()
                )
        );

    private void Watch(ActivatableComponent activatable, ViewComponent view, StageToggle toggle)
    {
        var target = view.Transforms[0].SceneObject;
        // Each new value forgets the last one's delay, which would hide what is on again.
        var delay = new SerialDisposable().AddTo(Disposer, view, toggle);
        toggle
            .isOn.DistinctUntilChanged()
            .Subscribe(isOn =>
            {
                delay.Disposable = null;
                var seconds = isOn ? activatable.EnableDelay : activatable.DisableDelay;
                if (seconds > 0)
                    delay.Disposable = Observable
                        .Timer(TimeSpan.FromSeconds(seconds))
                        .Subscribe(_ => target.SetActive(isOn));
                else
                    target.SetActive(isOn);
            })
            .AddTo(Disposer, view, toggle);

        // What sleeps from the start is woken for one frame, so that it is ready when it is wanted.
        Observable
            .TimerFrame(1)
            .Where(_ => !toggle.SceneObject.ActiveSelf)
            .Do(_ => toggle.SceneObject.SetActive(true))
            .DelayFrame(1)
            .Where(_ => !toggle.IsOn)
            .Subscribe(_ => toggle.SceneObject.SetActive(false))
            .AddTo(Disposer, view, toggle);
    }
}
