/*
 * Takes one request from its configuration to a single report. StartRequest hands the steps of Run
 * to the manager, which runs them at once or queues them. Run looks at the transfer once per tick
 * and ends in Deliver when it is done, or in HandleStall when it stops moving. HandleStall either
 * reports the stalled transfer or has Restart build the request again and swap in a new Run. The
 * configuration field doubles as the sign of life: delivering and stopping clear it, and the
 * restart path checks it.
 */
using System.Collections;
using System.Text;
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Web;
using Tav.Base;

namespace Tav.WebRequest.Core;

/// <summary>
/// None stands both for a request not yet started and for a stopped one; only the cleared
/// configuration tells them apart. Timeout lasts only if the final send stalls, since a restart
/// returns to Pending.
/// </summary>
public enum TavWebRequestState
{
    None,
    Pending,
    Timeout,
    Completed,
}

/// <summary>Sends a request and watches it. One that stalls is sent again twice, with more patience each time.</summary>
public abstract class TavWebRequestInternal
{
    /// <summary>Seconds without progress after which the first send counts as stalled.</summary>
    public const int RequestTimeOut = 8;
    public const int RequestAttemptsLimit = 3;
    public const string ForcedRegionParameter = "forcedregion";

    private const int ExtraSecondsPerSend = 4;
    private const string Tag = nameof(TavWebRequest);

    /// <summary>
    /// Null if no region is forced. It is read once in the constructor, so repeated sends keep the
    /// same region.
    /// </summary>
    private readonly Dictionary<string, string>? forcedRegion;

    /// <summary>Null once the request is delivered or stopped, so that it never starts again.</summary>
    private TavWebRequest.Configuration? configuration;
    private TransferRequest request;
    private Transfer? transfer;
    private int sends;

    private protected TavWebRequestInternal(TavWebRequest.Configuration configuration)
    {
        this.configuration = configuration;
        if (
            TavBaseTestMode.Instance.ForcedRegion
            is not TavBaseTestModeForcedRegion.None
                and var region
        )
            forcedRegion = new() { [ForcedRegionParameter] = region.ToString().ToLowerInvariant() };
        // The first send uses what is built here, so changes to the configuration between
        // construction and StartRequest don't reach it. An unknown request type throws here, in
        // the caller's own call.
        request = Build(configuration);
        // Callers can subscribe only once the constructor has returned, so the steps must not run
        // to their end within this call.
        if (configuration.AutoStart)
            StartRequest();
    }

    public event Action<TavWebRequestResponseData>? OnRequestDone;

    /// <summary>Raised with the number of sends so far, before a stalled transfer is sent again.</summary>
    public event Action<int>? OnRequestWillRestart;

    public TavWebRequestState State { get; private set; }

    /// <summary>
    /// Pending includes the time in the manager's queue, which lets StopRequest withdraw a request
    /// that was never sent.
    /// </summary>
    public void StartRequest()
    {
        if (State != TavWebRequestState.None || configuration == null)
            return;
        State = TavWebRequestState.Pending;
        TavWebRequestManager.Instance.StartRequest(this, Run());
    }

    /// <summary>A stopped request never reports.</summary>
    public void StopRequest()
    {
        if (State != TavWebRequestState.Pending)
            return;
        State = TavWebRequestState.None;
        // State is None again, so this is what keeps StartRequest from sending a stopped request,
        // and what Restart notices after its handlers have run.
        configuration = null;
        TavWebRequestManager.Instance.StopRequest(this);
        // There is no transfer yet if the request was still waiting for its turn.
        transfer?.Dispose();
    }

    private TransferRequest Build(TavWebRequest.Configuration from)
    {
        var url = from.Url;
        if (forcedRegion != null)
        {
            url = TavWebRequestUtils.AddParametersToUrl(url, forcedRegion);
            TavWebRequestLogger.Log(
                Tag,
                $"Added the forced region {forcedRegion[ForcedRegionParameter]}. Url: {url}"
            );
        }
        var plain = new TransferRequest(url, from.RequestType) { Headers = [.. from.Headers] };
        // A "POST" in a plain Configuration goes out without a body. A blank body gets the form
        // content type even if the caller named another.
        return (from.RequestType, from as TavWebRequest.PostRequestConfiguration) switch
        {
            ("GET", _) or ("POST", null) => plain,
            ("POST", { FormData.Count: > 0 } post) => plain with { Form = [.. post.FormData] },
            ("POST", { } post) => plain with
            {
                Body = Encoding.UTF8.GetBytes(post.RequestBody),
                ContentType = string.IsNullOrWhiteSpace(post.RequestBody)
                    ? "application/x-www-form-urlencoded"
                    : post.ContentType,
            },
            _ => throw new ArgumentException($"\"{from.RequestType}\" is neither GET nor POST"),
        };
    }

    private IEnumerator Run()
    {
        // The old value of sends counts, so the three sends wait 8, 12 and 16 seconds without
        // progress.
        var stallLimit = Clock.FramesIn(RequestTimeOut + ExtraSecondsPerSend * sends++);
        var transfers = World.Current.Transfers;
        // A refusal is a transfer too, so it takes the same way to the report. The local variable
        // holds on to this run's transfer, as a restart puts another into the field.
        var sent = transfer = TavBase.IsTrafficAllowed
            ? transfers.Start(request)
            : transfers.Refuse("Outgoing traffic is not allowed");
        var (lastProgress, stalledTicks) = (-1L, 0);
        while (!sent.State.IsDone)
        {
            // Any change resets the count, so a slow transfer that keeps moving is never cut off.
            // Readings of 0, 0 and 500 give counts of 0, 1 and 0, because the start value of -1
            // makes the first reading count as progress.
            stalledTicks = sent.State.Progress == lastProgress ? stalledTicks + 1 : 0;
            lastProgress = sent.State.Progress;
            if (stalledTicks >= stallLimit)
            {
                HandleStall(sent);
                yield break;
            }
            yield return null;
        }
        State = TavWebRequestState.Completed;
        LogOutcome(sent.State);
        Deliver(sent);
    }

    /// <summary>
    /// After the last permitted send, Deliver reports a transfer that isn't done, which the
    /// response shows as an error. It also clears the configuration, so the check below then skips
    /// the restart. The transfer is disposed only after the handlers have seen it.
    /// </summary>
    private void HandleStall(Transfer stalled)
    {
        State = TavWebRequestState.Timeout;
        if (sends >= RequestAttemptsLimit)
            Deliver(stalled);
        stalled.Dispose();
        if (configuration != null)
            Restart();
    }

    private void Restart()
    {
        State = TavWebRequestState.Pending;
        TavWebRequestLogger.Log(
            Tag,
            $"Request timed out and will restart. Restart count: {sends}. Url: {request.Url}"
        );
        Raise(OnRequestWillRestart, sends);
        // A handler may have stopped the request.
        if (configuration == null)
            return;
        // Built anew, so changes that a restart handler made to the configuration, such as another
        // header, go out with this send.
        request = Build(configuration);
        TavWebRequestManager.Instance.RestartRequest(this, Run());
    }

    private void Deliver(Transfer ended)
    {
        // The response copies the address and the tag from the configuration, so it must be made
        // before that is cleared.
        var response = new TavWebRequestResponseData(configuration!, ended);
        configuration = null;
        Raise(OnRequestDone, response);
    }

    private void LogOutcome(TransferState outcome)
    {
        // Turning a large body into text is only worth it if somebody reads the line.
        if (!TavLogger.IsEnabled)
            return;
        if (outcome.Error is { } error)
            TavWebRequestLogger.LogError(
                Tag,
                $"IsNetworkError: {outcome.IsNetworkError} | IsHttpError: {outcome.IsHttpError} | ErrorInfo: {error} | Url: {request.Url}"
            );
        else
            TavWebRequestLogger.Log(
                Tag,
                $"Url: {request.Url} | Response Code:{outcome.Status} | Response Data: {Describe(outcome)}"
            );
    }

    /// <summary>The body, unless it is a picture or the like: only those have zero bytes.</summary>
    private static string Describe(TransferState answer) =>
        answer.Body.Span.Contains((byte)0) ? $"{answer.Body.Length} bytes" : answer.ReadText();

    /// <summary>One by one: a caller's handler that throws must not cost the manager a running slot.</summary>
    private static void Raise<T>(Action<T>? handlers, T payload)
    {
        // A null delegate yields no handlers, so an event without subscribers needs no check.
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
        {
            try
            {
                handler(payload);
            }
            catch (Exception fault)
            {
                Log.Fault(Tag, fault);
            }
        }
    }
}
