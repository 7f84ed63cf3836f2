/*
 * Lets a state or state machine publish itself on entry and exit, and hands the node back so that
 * calls can be chained while a controller is built.
 */
using Saucepan.Engine.Animation;
using Saucepan.Game.Presentation.Animation.Actions;
using Saucepan.Game.Presentation.Animation.Handlers;

namespace Saucepan.Content.Animators;

internal static class StateNotices
{
    /// <summary>The game hears when it is entered and left.</summary>
    public static T Told<T>(this T node)
        where T : StateNode
    {
        StateMachineAction[] tell = [new PublishState()];
        // A state machine has its own pair of handlers, so the node's runtime type decides.
        if (node is StateMachine)
        {
            node.Watch(new OnStateMachineEnterHandler { Actions = [.. tell] });
            node.Watch(new OnStateMachineExitHandler { Actions = [.. tell] });
        }
        else
        {
            node.Watch(new OnStateEnterHandler { Actions = [.. tell] });
            node.Watch(new OnStateExitHandler { Actions = [.. tell] });
        }
        return node;
    }
}
