namespace Saucepan.Engine.Ticks;

/// <summary>
/// What happens in one tick, in this order. Rules lean on it. What enters <see cref="Tweens"/>, <see cref="Frame"/> or
/// <see cref="Routines"/> first runs in the next tick, whichever phase put it there.
/// </summary>
public enum Phase
{
    /// <summary>The clock moves on; new work is admitted; input since the last tick is summed up.</summary>
    Clock,

    /// <summary>Physics in sub-steps, then trigger and collision reports.</summary>
    Physics,

    /// <summary>Pointer and key events.</summary>
    Input,

    /// <summary>Transfers are polled; the main-thread queue; scenes appear and go.</summary>
    Queue,

    Tweens,

    /// <summary>Per-frame streams, frame delays and due timers, in the order they were made; then components.</summary>
    Frame,

    Routines,

    /// <summary>Animators change state, then tell it.</summary>
    Animators,

    /// <summary>Starts of newly enabled components; late updates.</summary>
    Late,

    /// <summary>End-of-frame work, then destruction of what was marked.</summary>
    End,

    /// <summary>Visibility notices and the picture for the window.</summary>
    Picture,
}
