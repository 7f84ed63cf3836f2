using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ui;
using Tav.Base.Tweening;

namespace Tav.Base;

public readonly record struct TavBaseTestModeButtonConfig(string ButtonText, Color ButtonColor);

/// <summary>How the toggle looks while test mode is on, and while it is off.</summary>
public sealed record TavBaseTestModeButtonSettings(
    TavBaseTestModeButtonConfig EnabledButtonConfig,
    TavBaseTestModeButtonConfig DisabledButtonConfig
);

/// <summary>
/// A button of the control bar, by which the bar can also be dragged. It needs an image and a canvas group, and is deaf
/// while the console is maximised.
/// </summary>
public sealed class TavBaseTestModeButton
    : Behaviour,
        IPointerClick,
        IPointerBeginDrag,
        IPointerDrag,
        IPointerEndDrag
{
    // Depth stays 1 throughout, because the pointer can't find a transform without it.
    private static readonly Vector3 Hidden = Vector3.UnitZ;

    public event Action? OnClick;

    public event Action<PointerEvent>? OnButtonBeginDrag;

    public event Action<PointerEvent>? OnButtonDrag;

    public event Action<PointerEvent>? OnButtonEndDrag;

    public bool IsDragged { get; private set; }

    private Text Label => SceneObject.GetInChildren<Text>(includeInactive: true)!;

    public void ApplyConfig(TavBaseTestModeButtonConfig config) =>
        (Label.Content, Get<Image>()!.Color) = config;

    public TavBaseTestModeButtonConfig GetConfig() => new(Label.Content, Get<Image>()!.Color);

    public void ToggleButtonInstantly(bool animatedIn)
    {
        TryStopButtonTweens();
        Get<CanvasGroup>()!.BlocksRaycasts = animatedIn;
        Transform.LocalScale = animatedIn ? Vector3.One : Hidden;
    }

    public void AnimateButton(bool animateIn, float duration, Action? onComplete = null)
    {
        TryStopButtonTweens();
        Get<CanvasGroup>()!.BlocksRaycasts = animateIn;
        Transform.TavScale(
            animateIn ? Vector3.One : Hidden,
            duration,
            animateIn ? TavTweenEaseType.BackOut : TavTweenEaseType.SineIn,
            onComplete
        );
    }

    public void TryStopButtonTweens() => TavTweenTransform.StopAll(Transform);

    public void ToggleAlpha(bool isTransparent) =>
        Get<CanvasGroup>()!.Alpha = isTransparent ? 0.5f : 1;

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        // The click of a drag comes before its end.
        if (!IsDragged && !TavConsole.IsVisibleAndMaximized)
            OnClick?.Invoke();
    }

    void IPointerBeginDrag.OnPointerBeginDrag(PointerEvent pointer) =>
        PassOn(OnButtonBeginDrag, pointer, isDragged: true);

    void IPointerDrag.OnPointerDrag(PointerEvent pointer) =>
        PassOn(OnButtonDrag, pointer, IsDragged);

    void IPointerEndDrag.OnPointerEndDrag(PointerEvent pointer) =>
        PassOn(OnButtonEndDrag, pointer, isDragged: false);

    private void PassOn(Action<PointerEvent>? listeners, PointerEvent pointer, bool isDragged)
    {
        if (TavConsole.IsVisibleAndMaximized)
            return;
        IsDragged = isDragged;
        listeners?.Invoke(pointer);
    }
}
