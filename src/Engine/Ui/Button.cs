using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Tweens;
using Saucepan.Engine.Values;

namespace Saucepan.Engine.Ui;

/// <summary>Something on the screen that can be tapped. Its face goes down under the finger.</summary>
public sealed class Button
    : Component,
        IPointerDown,
        IPointerEnter,
        IPointerExit,
        IPointerUp,
        IPointerClick,
        IUpdated
{
    private Tween? rising;
    private PointerEvent? press;

    [Persistent]
    public bool Interactable { get; set; } = true;

    /// <summary>Whether it is drawn grey while it isn't interactable.</summary>
    [Persistent]
    public bool GreysOut { get; set; } = true;

    /// <summary>The part that is pushed down.</summary>
    [Persistent]
    public RectTransform? Face { get; set; }

    /// <summary>How far the face goes down.</summary>
    [Persistent]
    public float Travel { get; set; } = 4;

    /// <summary>Told only while the button is interactable; the object's pointer streams tell every tap.</summary>
    public Signal<PointerEvent> Clicked { get; } = new();

    /// <summary>Interactable itself, and in groups that are.</summary>
    public bool IsInteractable
    {
        get
        {
            for (var at = SceneObject; at != null; at = at.Parent)
                if (at.Get<CanvasGroup>() is { Enabled: true, Interactable: false })
                    return false;
            return Interactable;
        }
    }

    void IPointerDown.OnPointerDown(PointerEvent pointer) => Sink(pointer);

    void IPointerEnter.OnPointerEnter(PointerEvent pointer)
    {
        if (pointer.MayClick(SceneObject))
            Sink(pointer);
    }

    /// <summary>A list that takes the drag lets go of the button on it.</summary>
    void IUpdated.OnUpdate()
    {
        if (press != null && !press.MayClick(SceneObject))
            Rise();
    }

    void IPointerExit.OnPointerExit(PointerEvent pointer) => Rise();

    void IPointerUp.OnPointerUp(PointerEvent pointer) => Rise();

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        if (IsInteractable)
            Clicked.Publish(pointer);
    }

    protected override void OnDisable()
    {
        press = null;
        rising?.Kill();
        if (Face.IsAlive())
            Face.AnchoredPosition = Vector2.Zero;
    }

    private void Sink(PointerEvent pointer)
    {
        press = pointer;
        if (!Face.IsAlive() || !IsInteractable)
            return;
        rising?.Kill();
        Face.AnchoredPosition = new(0, -Travel);
    }

    private void Rise()
    {
        press = null;
        if (Face is not { IsGone: false, AnchoredPosition.Y: < 0 } face)
            return;
        rising?.Kill();
        rising = ValueTween
            .Of(face.AnchoredPosition.Y, 0, 0.2, y => face.AnchoredPosition = new(0, y))
            .Eased(Ease.OutBack)
            .EndingWith(face);
    }
}
