/*
 * Carries out the moves that the drawer's states ask for. PanelAnimation starts a routine that
 * waits if told to, then slides the panel and scales the icons side by side; the close button is
 * scaled on its own. The icons come from SetAnimationComponent after a refresh, and
 * StopAllAnimation ends all these motions together.
 */
using System.Collections;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;
using Tav.Base.Tweening;
using static Tav.Base.Tweening.TavTweenEaseType;

namespace Tav.CrossPromotion3;

/// <summary>One move of the drawer, in seconds. Meanwhile the icons take their scale, an interval apart.</summary>
public sealed record CP3GoolePanelAnimationData(
    Vector2 TargetPosition,
    float Duration,
    Vector3 TargetScale,
    float Interval = 0,
    float EachIconDuration = 0,
    float WaitTime = 0
);

/// <summary>Moves the drawer, its icons and its close button.</summary>
public sealed class CP3GoolePanelAnimatorController : Behaviour
{
    private CP3PanelIcon[] panelIcons = [];
    private Routine? move;
    private Routine? iconSequence;

    [Persistent]
    public Button CloseButton { get; set; } = null!;

    /// <summary>There only while the drawer stands open.</summary>
    [Persistent]
    public SceneObject Mask { get; set; } = null!;

    [Persistent]
    public RectTransform PanelRectTransform { get; set; } = null!;

    [Persistent]
    public Vector2 PanelIdlePosition { get; set; } = new(0, -25);

    [Persistent]
    public Vector2 PanelShowPosition { get; set; } = new(0, 199);

    [Persistent]
    public Vector2 PanelShowIconPosition { get; set; } = new(0, 1030);

    public void SetAnimationComponent(CP3PanelIcon[] icons) => panelIcons = icons;

    /// <summary>
    /// Starting a move doesn't stop an earlier one; the states see to that in Exit.
    /// </summary>
    public void PanelAnimation(CP3GoolePanelAnimationData data, Action? onComplete = null) =>
        move = StartRoutine(Move(data, onComplete));

    public void ShowOrHidePanel(bool isShow) => PanelRectTransform.SceneObject.SetActive(isShow);

    /// <summary>
    /// The button takes clicks only once it has its full size, whereas HideCloseButton blocks it
    /// before it shrinks.
    /// </summary>
    public void ShowCloseButton(float duration) =>
        CloseButton.Transform.TavScale(Vector3.One, duration, ElasticOut, () => SetClosable(true));

    public void HideCloseButton(float duration)
    {
        SetClosable(false);
        CloseButton.Transform.TavScale(Vector3.Zero, duration, ElasticOut, null);
    }

    public void Reset()
    {
        // This comes first, as a running slide or scaling would overwrite the values set below.
        StopAllAnimation();
        PanelRectTransform.AnchoredPosition = PanelIdlePosition;
        CloseButton.Transform.LocalScale = Vector3.Zero;
        SetClosable(false);
        ResetIconsScale();
    }

    public void ResetIconsScale()
    {
        foreach (var icon in panelIcons)
            icon.Transform.LocalScale = Vector3.Zero;
    }

    public void StopAllAnimation()
    {
        // A move still in its wait has started neither the slide nor the icons; stopped here, it
        // can't start them later.
        move?.Stop();
        iconSequence?.Stop();
        foreach (var icon in panelIcons)
            TavTweenTransform.StopAll(icon);
        TavTweenTransform.StopAll(PanelRectTransform);
        TavTweenTransform.StopAll(CloseButton);
    }

    public void ToggleIconInput(bool enable)
    {
        foreach (var icon in panelIcons)
            icon.ToggleInput(enable);
    }

    private void SetClosable(bool closable)
    {
        CloseButton.Interactable = closable;
        Mask.SetActive(closable);
    }

    private IEnumerator Move(CP3GoolePanelAnimationData data, Action? onComplete)
    {
        if (data.WaitTime > 0)
            yield return Wait.ForSeconds(data.WaitTime);
        // The routine reads panelIcons when it runs, after the wait. That matters in a refresh,
        // which sends the drawer up before it hands over the new icons.
        iconSequence = StartRoutine(ScaleIcons(data));
        // onComplete follows the slide alone; icons may still be scaling then.
        PanelRectTransform.TavMoveLocal(data.TargetPosition, data.Duration, BackOut, onComplete);
    }

    private IEnumerator ScaleIcons(CP3GoolePanelAnimationData data)
    {
        // A shuffled copy of the full length: all icons take part in a random order, and
        // panelIcons keeps its own.
        foreach (var icon in CP3DataUtils.GetRandomElements(panelIcons, panelIcons.Length))
        {
            icon.Transform.TavScale(data.TargetScale, data.EachIconDuration, BackOut, null);
            if (data.Interval > 0)
                yield return Wait.ForSeconds(data.Interval);
        }
    }
}
