using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Tweens;

namespace Saucepan.Game.Presentation.Viewpoints;

/// <summary>Shakes the camera, and covers and uncovers its picture. A new effect ends the one that plays.</summary>
public sealed class CameraVFXSystem : SystemBehaviour
{
    private Tween? running;

    public Group Cameras { get; private set; } = null!;

    public CameraVFXComponent? MainCameraSFX { get; private set; }

    protected override void OnInitialize() =>
        Cameras = CreateGroup(typeof(ViewComponent), typeof(Camera), typeof(CameraVFXComponent));

    protected override void OnEnable() => Cameras.OnAdd().Take(1).Subscribe(Drive).AddTo(Disposer);

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // Whoever comes next must not find an effect that nobody plays.
        if (!EcsApplication.IsQuitting && MainCameraSFX.IsAlive())
            MainCameraSFX.VFX.Value = CameraVFX.None;
    }

    private void Drive(IEntity rig)
    {
        var effects = MainCameraSFX = rig.Require<CameraVFXComponent>();
        var view = rig.Require<ViewComponent>().Transforms[0];
        OnEvent<CameraVFXEvent>(asked => effects.VFX.Value = asked.VFX).AddTo(effects);
        effects
            .VFX.Where(static effect => effect != CameraVFX.None)
            .Subscribe(effect =>
            {
                running?.Kill();
                running = Play(effects, view, effect)
                    .OnComplete(() => effects.VFX.Value = CameraVFX.None);
            })
            .AddTo(Disposer, effects);
    }

    private static ValueTween Play(CameraVFXComponent effects, Transform view, CameraVFX effect)
    {
        if (effect != CameraVFX.Shake)
            return effects.CameraMask!.FadeTo(
                effect == CameraVFX.FadeIn ? 1 : 0,
                effects.FadeDuration
            );
        var rest = view.LocalPosition;
        return view.Shake(new(effects.ShakeStrength), effects.ShakeDuration)
            // Cut short, it would leave the camera where it was thrown last.
            .OnKill(() => view.LocalPosition = rest);
    }
}
