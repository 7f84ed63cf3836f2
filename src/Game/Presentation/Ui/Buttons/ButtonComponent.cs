using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Values;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Sound;

namespace Saucepan.Game.Presentation.Ui.Buttons;

public enum ButtonID
{
    None = 0,
    Reset = 1,
    Accept = 2,
}

/// <summary>Makes a button's taps known to the whole game.</summary>
public sealed class ButtonComponent : ComponentBehaviour
{
    [Persistent]
    public ButtonID ID;
}

/// <summary>The button draws attention to itself when the child taps elsewhere.</summary>
public sealed class HintableComponent : ComponentBehaviour;

/// <summary>Asks once more before it does something that can't be undone.</summary>
public sealed class ConfirmableButtonComponent : ComponentBehaviour
{
    /// <summary>Switched on, it acts as a tap: the back key does that.</summary>
    [Persistent]
    public StageToggle? ConfirmableToggle;

    /// <summary>The next tap is meant seriously. It falls back to false by itself.</summary>
    [Persistent]
    public ReactiveValue<bool> IsConfirming { get; } = new();

    [Persistent]
    public string AskSound = "";

    [Persistent]
    public string ActSound = "";

    /// <summary>The first press asks, the second one acts. Switching the toggle on counts as a press.</summary>
    public IDisposable OnConfirmed(Action act) =>
        Observable
            .Merge(
                SceneObject.Pointer().Click.AsUnitObservable(),
                ConfirmableToggle!
                    .isOn.DistinctUntilChanged()
                    .Where(static on => on)
                    .AsUnitObservable()
            )
            .Do(_ =>
            {
                EventSystem!.PlaySound(IsConfirming.Value ? ActSound : AskSound);
                if (IsConfirming.Value)
                    act();
                IsConfirming.Value = !IsConfirming.Value;
            })
            .DelayFrame(1)
            .Subscribe(_ => ConfirmableToggle.IsOn = false)
            .AddTo(this);
}

/// <summary>A button has come.</summary>
public sealed record PointerAddedEvent(ButtonID ID);

/// <param name="Sender">The button's own object; its name tells it from others.</param>
public sealed record PointerClickEvent(ButtonID ID, PointerEvent EventData, SceneObject Sender);
