using Saucepan.Engine.Animation;

namespace Saucepan.Game.Presentation.Animation;

/// <summary>The moments in a state's life.</summary>
public enum AnimatorState
{
    Enter,
    Exit,
    IK,
    Move,
    NormalizedTime,
    Update,
}

/// <summary>
/// An animator got to a point at which its controller says so. Whoever waits for it compares animator, state and path.
/// </summary>
public sealed class AnimatorStateEvent
{
    public required Animator Animator { get; init; }

    /// <summary>The full path of the state, or of the machine for its enter and exit.</summary>
    public int PathHash { get; init; }

    /// <summary>All zero for a machine's enter and exit.</summary>
    public StateInfo StateInfo { get; init; }

    public int LayerIndex { get; init; }

    public AnimatorState State { get; init; }
}

public static class AnimatorStateEvents
{
    /// <summary>Whenever this animator reports that moment of the state or machine with this full path.</summary>
    public static Observable<AnimatorStateEvent> OnState(
        this IEventSystem events,
        Animator animator,
        AnimatorState moment,
        int pathHash
    ) =>
        events
            .OnEvent<AnimatorStateEvent>()
            .Where(e => e.Animator == animator && e.State == moment && e.PathHash == pathHash);

    /// <summary>Whenever any animator's clip calls out this text.</summary>
    public static Observable<AnimationEventProxy> OnClipEvent(
        this IEventSystem events,
        string text
    ) => events.OnEvent<AnimationEventProxy>().Where(e => e.AnimationEvent.Text == text);
}

/// <summary>A clip called out; its text says what: "Pay", "StarHit".</summary>
public sealed class AnimationEventProxy
{
    public Animator? Animator { get; init; }

    public required ClipEvent AnimationEvent { get; init; }
}
