/*
 * Owns the routines that step the requests: running holds those with a slot, waiting the steps
 * that haven't begun. StopRequest is the one way to free a slot, both for a caller's stop and for
 * a finished request, and it then moves the first waiting entry up. The queue therefore depends on
 * each running request either raising OnRequestDone or being stopped.
 */
using System.Collections;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Tav.Base;

namespace Tav.WebRequest.Core;

/// <summary>Lets six requests run at once; the others wait in the order in which they were started.</summary>
public sealed class TavWebRequestManager : Behaviour
{
    public const int ConcurrentRequestsCount = 6;

    private const string Tag = nameof(TavWebRequestManager);

    private static readonly PerWorld<TavWebRequestManager> instance = new(
        PersistentObject.With<TavWebRequestManager>
    );

    private readonly Dictionary<TavWebRequestInternal, Routine> running = [];
    private readonly List<(TavWebRequestInternal Request, IEnumerator Steps)> waiting = [];

    public static TavWebRequestManager Instance => instance.Value;

    internal void StartRequest(TavWebRequestInternal request, IEnumerator steps)
    {
        if (running.Count >= ConcurrentRequestsCount)
            waiting.Add((request, steps));
        else if (running.ContainsKey(request))
            TavWebRequestLogger.LogError(
                Tag,
                $"Already has the same request: {request.GetHashCode()} in pending requests list."
            );
        else
        {
            running[request] = StartRoutine(steps);
            // Gives the slot back when the request reports. RestartRequest doesn't come through
            // here, so a restart adds no second handler.
            request.OnRequestDone += _ => StopRequest(request);
        }
    }

    internal void StopRequest(TavWebRequestInternal request)
    {
        // A request without a slot is at most waiting. Withdrawing it frees nothing, so no other
        // request moves up.
        if (!running.Remove(request, out var routine))
        {
            waiting.RemoveAll(entry => entry.Request == request);
            return;
        }
        routine.Stop();
        if (waiting is not [var next, ..])
            return;
        // One slot is free by now, so with five left running the next request becomes the sixth
        // instead of joining the queue again.
        waiting.RemoveAt(0);
        StartRequest(next.Request, next.Steps);
    }

    /// <summary>The request keeps its running slot.</summary>
    internal void RestartRequest(TavWebRequestInternal request, IEnumerator steps)
    {
        if (!running.TryGetValue(request, out var old))
        {
            TavWebRequestLogger.LogError(
                Tag,
                $"Not has the request: {request.GetHashCode()} in pending list."
            );
            return;
        }
        old.Stop();
        running[request] = StartRoutine(steps);
    }
}
