using Saucepan.Engine.Objects;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Effects;
using Saucepan.Game.Presentation.Enablers;
using Saucepan.Game.Presentation.Particles;
using Saucepan.Game.Presentation.Sound;
using Saucepan.Game.Presentation.Ui.Buttons;
using Saucepan.Game.Presentation.Ui.Circles;
using Saucepan.Game.Presentation.Ui.Hints;
using Saucepan.Game.Presentation.Ui.Panels;
using Saucepan.Game.Presentation.Ui.Scrolling;
using Saucepan.Game.Presentation.Ui.Toggles;

namespace Saucepan.Game.Presentation;

/// <summary>This folder's systems that live for the whole run. <see cref="KernelSystems"/> says when each list starts.</summary>
internal static class PresentationSystems
{
    public static void AddEnablers(SceneObject kernel) => kernel.Add<EnableDisableSystem>();

    public static void AddSound(SceneObject kernel)
    {
        kernel.Add<AudioSystem>();
        kernel.Add<AudioListenerSystem>();
        kernel.Add<VolumeAudioSystem>();
        kernel.Add<IntroTransitionAudioSystem>();
        kernel.Add<CharacterAudioSystem>();
        kernel.Add<FoodMenuAudioSystem>();
        kernel.Add<SuccessEventAudioSystem>();
        kernel.Add<CoinAudioSystem>();
        kernel.Add<CleaningAudioSystem>();
        kernel.Add<PlayAudioWhenDisableSystem>();
    }

    public static void Add(SceneObject kernel)
    {
        kernel.Add<PlayAnimationSystem>();
        kernel.Add<AnimatorParameterRandomizationSystem>();
        kernel.Add<ColorSystem>();
        kernel.Add<DesaturatedShaderSystem>();
        kernel.Add<VertexColorSystem>();
        kernel.Add<ParticleColorSystem>();
    }

    public static void AddScreen(SceneObject kernel)
    {
        kernel.Add<UIScalingSystem>();
        kernel.Add<ButtonSystem>();
        kernel.Add<ButtonAudioSystem>();
        kernel.Add<HintableButtonSystem>();
        kernel.Add<ConfirmableButtonSystem>();
        kernel.Add<ToggleGroupSystem>();
        kernel.Add<ToggleActivationSystem>();
        kernel.Add<ToggleAnimationSystem>();
        kernel.Add<TransformToggleSystem>();
        kernel.Add<TapAnimationSystem>();
        kernel.Add<ShowUIPanelSystem>();
        kernel.Add<PopupUISystem>();
        kernel.Add<PanelAdaptionSystem>();
        kernel.Add<MoveUISystem>();
        kernel.Add<UIAudioSystem>();
        kernel.Add<RotatePanelSystem>();
        kernel.Add<ScrollViewSystem>();
        kernel.Add<CircularLayoutSystem>();
        kernel.Add<GenericStageHintSystem>();
    }
}
