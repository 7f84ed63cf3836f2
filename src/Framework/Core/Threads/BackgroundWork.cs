using System.Collections;
using Saucepan.Engine.Ticks;

namespace Tav.Base;

internal static class BackgroundWork
{
    /// <summary>Works on another thread, and hands the result over in a later tick unless the routine is stopped first.</summary>
    public static Routine Start<T>(Func<T> work, Action<T> onDone) =>
        World.Current.Routines.Start(Await(Task.Run(work), onDone));

    private static IEnumerator Await<T>(Task<T> task, Action<T> onDone)
    {
        // A game driven by hand waits for the result, so that it arrives in a fixed tick.
        do yield return null;
        while (!task.IsCompleted && !World.Current.Options.LoadsInStep);
        onDone(task.GetAwaiter().GetResult());
    }
}
