using System.Collections;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;

namespace Tav.Base;

/// <summary>Calls a method some seconds later. The clock has no time scale, so game time and real time both count ticks.</summary>
public sealed class TavBaseInvokeHelper : Behaviour
{
    private static readonly PerWorld<TavBaseInvokeHelper> instance = new(
        PersistentObject.With<TavBaseInvokeHelper>
    );

    private readonly List<Routine> invokes = [];

    public static TavBaseInvokeHelper Instance => instance.Value;

    /// <returns>The handle for <see cref="CancelInvoke"/>.</returns>
    public static Routine Invoke(Action method, float waitingTime) =>
        Instance.LocalInvoke(method, waitingTime);

    public static Routine Invoke<T>(Action<T> method, T parameter, float waitingTime) =>
        Invoke(() => method(parameter), waitingTime);

    public static Routine InvokeRealTime(Action method, float waitingTime) =>
        Invoke(method, waitingTime);

    public static Routine InvokeRealTime<T>(Action<T> method, T parameter, float waitingTime) =>
        Invoke(method, parameter, waitingTime);

    public static void CancelInvoke(Routine? invoke) => Instance.LocalCancelInvoke(invoke);

    /// <summary>Cancels every call that is still to come.</summary>
    public static void CleanInvokes()
    {
        Instance.invokes.ForEach(invoke => invoke.Stop());
        Instance.invokes.Clear();
    }

    /// <summary>Steps that the caller starts on a behaviour of its own.</summary>
    public static IEnumerator DelayRun(Action action, float delayTime)
    {
        yield return Wait.ForSeconds(delayTime);
        action();
    }

    private Routine LocalInvoke(Action method, float waitingTime)
    {
        invokes.RemoveAll(static invoke => !invoke.IsRunning);
        invokes.Add(StartRoutine(DelayRun(method, waitingTime)));
        return invokes[^1];
    }

    private void LocalCancelInvoke(Routine? invoke)
    {
        if (invoke == null)
            return;
        invoke.Stop();
        invokes.Remove(invoke);
    }
}
