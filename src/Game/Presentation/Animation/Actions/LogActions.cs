/*
 * Two actions for debugging state machines: one logs a fixed message, the other halts in the
 * debugger.
 */
using System.Diagnostics;
using Saucepan.Engine.Diagnostics;

namespace Saucepan.Game.Presentation.Animation.Actions;

public sealed class LogMessage : StateMachineAction
{
    public string Message { get; init; } = "";

    public override void Execute(StateMachineActionObject step) => Log.Info(Message);
}

public sealed class DebugBreak : StateMachineAction
{
    public override void Execute(StateMachineActionObject step)
    {
        // Without a debugger the state machine simply runs on.
        if (Debugger.IsAttached)
            Debugger.Break();
    }
}
