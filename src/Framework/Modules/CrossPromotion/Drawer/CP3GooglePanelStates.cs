/*
 * Takes the drawer through its states: idle, handle up, open, shut and put away. ChangeState
 * leaves the old state, which as a rule stops the controller's animations, and enters the new one,
 * which gives the controller a target position and timing. The states keep no progress themselves;
 * the controller runs the moves and calls back when the slide ends.
 */
namespace Tav.CrossPromotion3;

public sealed class CP3GooglePanelStateManager
{
    private CP3GooglePanelStateBase? current;

    public Type? CurrentStateType => current?.GetType();

    public void ChangeState(CP3GooglePanelStateBase? state)
    {
        // Exit has to come before Enter: both act on the same controller, and a later Exit would
        // cut off the move that the new state has just started.
        current?.Exit();
        current = state;
        current?.Enter();
    }
}

/// <summary>A state of the drawer. Entering it starts a move, and leaving it stops that move.</summary>
public abstract class CP3GooglePanelStateBase
{
    public CP3GoolePanelAnimatorController Controller { get; init; } = null!;

    /// <summary>Every wait and duration is zero.</summary>
    public bool Instantly { get; init; }

    public abstract void Enter();

    public virtual void Exit() => Controller.StopAllAnimation();

    /// <summary>
    /// Instantly turns the 2 s pause of the handle into 0, for instance, and the controller then
    /// skips that wait.
    /// </summary>
    protected float Timed(float seconds) => Instantly ? 0 : seconds;
}

/// <summary>Out of sight, before the game has asked for anything.</summary>
public sealed class CP3GooglePanelIdleState : CP3GooglePanelStateBase
{
    public override void Enter() => Controller.Reset();

    /// <summary>
    /// Entering only resets and starts no move, so there is nothing to stop.
    /// </summary>
    public override void Exit() { }
}

/// <summary>After a pause the handle peeps up.</summary>
public sealed class CP3GooglePanelShowPanelState : CP3GooglePanelStateBase
{
    private const float WaitTime = 2;
    private const float Duration = 0.6f;

    public override void Enter()
    {
        Controller.ShowOrHidePanel(true);
        Controller.PanelAnimation(
            new(Controller.PanelShowPosition, Timed(Duration), Vector3.One)
            {
                WaitTime = Timed(WaitTime),
            }
        );
        // The button shrinks at once, while the handle waits 2 s and is up after 2.6 s.
        Controller.HideCloseButton(Timed(Duration));
    }
}

/// <summary>Open.</summary>
public sealed class CP3GooglePanelShowIconsState : CP3GooglePanelStateBase
{
    private const float ShowDuration = 1;
    private const float Interval = 0.08f;
    private const float EachDuration = 0.25f;

    public override void Enter()
    {
        // Icons start 0.08 s apart, so with ten of them the last starts at 0.72 s and has its size
        // at 0.97 s, just before the slide ends and input comes on.
        Controller.PanelAnimation(
            new(
                Controller.PanelShowIconPosition,
                Timed(ShowDuration),
                Vector3.One,
                Timed(Interval),
                Timed(EachDuration)
            ),
            () => Controller.ToggleIconInput(true)
        );
        Controller.ShowCloseButton(Timed(ShowDuration));
    }
}

/// <summary>Shut again, down to the handle.</summary>
public sealed class CP3GooglePanelCloseIconsState : CP3GooglePanelStateBase
{
    private const float Duration = 1.2f;
    private const float Interval = 0.1f;
    private const float EachDuration = 0.3f;

    public override void Enter()
    {
        Controller.ShowOrHidePanel(true);
        Controller.PanelAnimation(
            new(
                Controller.PanelShowPosition,
                Timed(Duration),
                Vector3.Zero,
                Timed(Interval),
                Timed(EachDuration)
            ),
            Controller.ResetIconsScale
        );
        Controller.HideCloseButton(Timed(Duration));
    }
}

/// <summary>Put away by the game.</summary>
public sealed class CP3GooglePanelClosePanelState : CP3GooglePanelStateBase
{
    private const float CloseDuration = 1.5f;
    private const float Interval = 0.3f;
    private const float EachDuration = 0.15f;

    public override void Enter()
    {
        // Icons begin to shrink at 0, 0.3, 0.6, 0.9 and 1.2 s. At 1.5 s the slide ends and Reset
        // stops the sequence, so icons past these five go to zero at once.
        Controller.PanelAnimation(
            new(
                Controller.PanelIdlePosition,
                Timed(CloseDuration),
                Vector3.Zero,
                Timed(Interval),
                Timed(EachDuration)
            ),
            Controller.Reset
        );
        Controller.HideCloseButton(Timed(CloseDuration));
    }
}
