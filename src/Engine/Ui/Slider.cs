using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Values;

namespace Saucepan.Engine.Ui;

/// <summary>
/// Shows a value from left to right. With a handle a finger can drag it; without one it is a bar that rules fill.
/// </summary>
public sealed class Slider : Component, IPointerDown, IPointerDrag
{
    private float value;
    private PointerEvent? holder;

    // How far beside the handle's place the finger took hold, so that the handle doesn't jump.
    private float gripOffset;

    [Persistent]
    public float MinValue { get; set; }

    [Persistent]
    public float MaxValue { get; set; } = 1;

    [Persistent]
    public bool Interactable { get; set; } = true;

    /// <summary>Its right anchor follows the value.</summary>
    [Persistent]
    public RectTransform? Fill { get; set; }

    /// <summary>
    /// The share of the bar that stays empty until the value is at its end. Without it, a bar with round ends looks full
    /// before it is.
    /// </summary>
    [Persistent]
    public float LastGap { get; set; }

    /// <summary>Travels the whole width of its parent. A press beside it moves nothing.</summary>
    [Persistent]
    public RectTransform? Handle { get; set; }

    /// <summary>Kept within the range, so set that first.</summary>
    [Persistent]
    public float Value
    {
        get => value;
        set
        {
            var before = this.value;
            this.value = MathF.Max(MinValue, MathF.Min(value, MaxValue));
            // A copy's parts may not be filled in yet; it shows the value when it is enabled.
            if (IsActiveAndEnabled)
                ShowValue();
            if (this.value != before)
                ValueChanged.Publish(this.value);
        }
    }

    /// <summary>The value as a share of the range, from 0 to 1.</summary>
    public float NormalizedValue
    {
        get =>
            MaxValue > MinValue ? Math.Clamp((value - MinValue) / (MaxValue - MinValue), 0, 1) : 0;
        set => Value = float.Lerp(MinValue, MaxValue, value);
    }

    public Signal<float> ValueChanged { get; } = new();

    void IPointerDown.OnPointerDown(PointerEvent pointer)
    {
        if (holder is { IsDown: true } || !Interactable || !Handle.IsAlive())
            return;
        holder = Handle.Contains(pointer.PressHit.Point) ? pointer : null;
        gripOffset = ShareUnder(pointer) - NormalizedValue;
    }

    void IPointerDrag.OnPointerDrag(PointerEvent pointer)
    {
        if (pointer == holder && Interactable)
            NormalizedValue = ShareUnder(pointer) - gripOffset;
    }

    protected override void OnEnable() => ShowValue();

    private float ShareUnder(PointerEvent pointer)
    {
        var way = Handle!.SceneObject.Parent!.Get<RectTransform>()!;
        return (way.PointUnder(pointer).X - way.Rect.X) / MathF.Max(1, way.Rect.Width);
    }

    private void ShowValue()
    {
        if (Fill.IsAlive())
            Fill.AnchorMax = Fill.AnchorMax with
            {
                X = NormalizedValue < 1 ? NormalizedValue * (1 - LastGap) : 1,
            };
        if (!Handle.IsAlive())
            return;
        Handle.AnchorMin = Handle.AnchorMin with { X = NormalizedValue };
        Handle.AnchorMax = Handle.AnchorMax with { X = NormalizedValue };
    }
}
