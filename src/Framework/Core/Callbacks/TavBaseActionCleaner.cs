/*
 * Rebuilds the caller's delegate through the ref parameter, without the handlers whose target is a
 * SceneObject or Component that is gone; handlers on other targets stay.
 */
using Saucepan.Engine.Objects;

namespace Tav.Base;

/// <summary>Takes out of a callback what belongs to destroyed objects.</summary>
public static class TavBaseActionCleaner
{
    private const string LogTag = "<color=orange>TavBaseActionCleaner</color>";

    public static void CleanAction<TAction>(ref TAction? action)
        where TAction : Delegate
    {
        if (action == null)
            return;
        // The invocation list is a copy, so reassigning the action doesn't disturb the loop;
        // removing the last handler leaves null.
        foreach (var handler in action.GetInvocationList().Reverse())
        {
            if (handler.Target == null)
                TavLogger.LogWarning(
                    LogTag,
                    $"Static function ({handler.Method.Name} of Class {handler.Method.DeclaringType?.Name}) could not be unassigned!"
                );
            else if (handler.Target is SceneObject { IsGone: true } or Component { IsGone: true })
                action = (TAction?)Delegate.Remove(action, handler);
        }
    }
}
