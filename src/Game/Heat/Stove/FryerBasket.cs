using Saucepan.Engine.Objects;
using Saucepan.Engine.Tweens;

namespace Saucepan.Game.Heat.Stove;

/// <summary>Where one fryer's basket is, and what the finger does with it.</summary>
internal sealed class FryerBasket(
    DeepFryerSystem system,
    DeepFryerComponent fryer,
    HeaterComponent heater
) : IDisposable
{
    private readonly Transform basket = fryer.Basket!;
    private readonly Vector3 bottom = fryer.Pot!.LocalPosition;
    private readonly float heatDepth = heater.HeatDepth;
    private Tween? tween;
    private bool isDragged;

    /// <summary>0 at the top and 1 at the bottom; the finger may take it beyond both.</summary>
    private float lowered;

    public Vector3 Top { get; } = fryer.Basket!.LocalPosition;

    public bool IsHeld { get; private set; }

    private bool IsNearerToBottom =>
        Vector3.Distance(basket.LocalPosition, bottom)
        <= Vector3.Distance(basket.LocalPosition, Top);

    public void Grab()
    {
        tween?.Kill();
        lowered = IsNearerToBottom ? 1 : 0;
        (IsHeld, isDragged) = (true, false);
    }

    public void Drag(float pixelsUp)
    {
        isDragged = true;
        lowered -= pixelsUp * system.BasketDragSpeed;
        basket.LocalPosition = Vector3.Lerp(Top, bottom, Math.Clamp(lowered, 0, 1));
    }

    /// <summary>After a drag to the nearer end, otherwise to the other one.</summary>
    public void Snap()
    {
        IsHeld = false;
        var down = isDragged == IsNearerToBottom;
        Move(down);
        fryer.BasketBottom!.Material = down ? system.LowFrictionMaterial : null;
    }

    public void Move(bool down)
    {
        tween?.Kill();
        tween = basket.MoveLocalTo(
            basket.LocalPosition with
            {
                Y = (down ? bottom : Top).Y,
            },
            system.TweenDuration
        );
        heater.HeatDepth = down ? heatDepth : 0;
    }

    public void Dispose() => tween?.Kill();
}
