/*
 * Loads a page in small steps, so that the caller's thread never waits for the network or the
 * layout within these methods' own loops. Each Continue resumes Run up to its next yield, while
 * transfers and background work go on and are merely polled. Open picks a shipped page or a
 * Download, and both lead to Read, which parses, has Attach fetch what is missing, and sets the
 * page. Failure shows as Strips staying null, with the reason in fault; Run then opens a shipped
 * page instead.
 */
using System.Collections;
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Pages.Layout;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Web;

namespace Saucepan.Engine.Pages.Loading;

/// <summary>
/// One page on its way: fetched, read, given its pictures and style sheets, and set. Whatever fails, the friendly page
/// comes in its place. Disposing drops it.
/// </summary>
internal sealed class PageLoad(World world, string url, string userAgent, TimeSpan readingLimit)
    : IDisposable
{
    /// <summary>
    /// Bounds the page itself; exactly this size is still accepted.
    /// </summary>
    private const int MostBytes = 1 << 20;
    private const double PageSeconds = 20;
    private const double AttachmentSeconds = 8;

    private readonly ShippedSite? site = world.Resources.Load<ShippedSite>(
        ShippedSite.ResourcePath
    );
    private readonly PageSession session = PageSession.Current;
    /// <summary>
    /// Holds all that Keep was given, finished or not. Transfers are also disposed as soon as they
    /// are done with, so whatever goes in must bear being disposed twice.
    /// </summary>
    private readonly List<IDisposable> running = [];
    private IEnumerator? steps;
    /// <summary>
    /// The latest window size. Read hands it to the setter when it begins, so a later change
    /// doesn't reach a page already being set.
    /// </summary>
    private PageFrame frame;
    private string? fault;

    /// <summary>
    /// Concerns style sheets and pictures only; Download doesn't ask the cache for the page.
    /// </summary>
    public bool UsesCache { get; init; }

    /// <summary>Where the page will stand, so that those strips are painted first.</summary>
    public float Scroll { get; init; }

    /// <summary>Null for any. A redirect to another ends the load.</summary>
    public string? OnlyHost { get; init; }

    /// <summary>The other host's address, if it has ended so.</summary>
    public Uri? LeadsTo { get; private set; }

    public bool HasStarted => steps != null;

    /// <summary>
    /// Set before the friendly page is loaded, so it can be true while the load still goes on.
    /// </summary>
    public bool HasFailed { get; private set; }

    public int Status { get; private set; }

    public PageDocument? Document { get; private set; }

    /// <summary>Null in the end only where there is no friendly page either.</summary>
    public PageStrips? Strips { get; private set; }

    /// <summary>Once a tick. True when it is over.</summary>
    public bool Continue(PageFrame window)
    {
        frame = window;
        // The first call creates the iterator, which runs nothing until MoveNext. Calling again
        // after the end does no harm and gives true again.
        return !(steps ??= Run().GetEnumerator()).MoveNext();
    }

    public void Dispose() => running.ForEach(static work => work.Dispose());

    private IEnumerable Run()
    {
        // Inner iterators don't run by themselves: each wait has to be passed up like this to
        // reach Continue.
        foreach (var tick in Open(url))
            yield return tick;
        // A redirect to another host is no failure, so no friendly page is set for it.
        if (Strips != null || LeadsTo != null)
            yield break;
        Log.Info($"Page viewer: can't show \"{url}\". {fault}");
        HasFailed = true;
        // Opening the friendly page sets Status to its own 200, so the real one, say 404, is put
        // back at the end. Until the load is over, Status may be that of the friendly page.
        var status = Status;
        var path = string.IsNullOrWhiteSpace(url)
            ? ShippedSite.NoAddressPath
            : ShippedSite.ErrorPath;
        foreach (var tick in Open($"https://{WebAddress.ShippedHost}{path}"))
            yield return tick;
        Status = status;
    }

    /// <summary>
    /// This is no iterator: it runs at once when called and returns the steps still to be taken,
    /// which are none after a failure.
    /// </summary>
    private IEnumerable Open(string text)
    {
        if (!Uri.TryCreate(text, UriKind.Absolute, out var address) || !WebAddress.IsWeb(address))
            return Fail("It is no http or https address");
        if (!WebAddress.IsShipped(address))
            return Download(address);
        var html = site?.Text(address.AbsolutePath);
        Status = html == null ? 404 : 200;
        // Our own pages are given any time: the first also has to load the libraries.
        return html == null
            ? Fail("There is no such page")
            : Read(html, address, Timeout.InfiniteTimeSpan);
    }

    private IEnumerable Download(Uri address)
    {
        var transfer = Keep(session.Fetch(address, userAgent));
        var end = world.Clock.Seconds + PageSeconds;
        // Ends when the transfer is done, grows too large or takes too long, whichever comes
        // first.
        while (
            !transfer.State.IsDone
            && transfer.State.Body.Length <= MostBytes
            && world.Clock.Seconds < end
        )
            yield return null;
        transfer.Dispose();
        var answer = transfer.State;
        Status = answer.Status;
        // Kept before the checks below, so cookies count even if the answer is then refused or
        // leads to another host.
        session.KeepCookies(answer);
        // Authority includes a port that isn't the scheme's usual one, so OnlyHost must be written
        // the same way: "host:8080" and "host" differ.
        if (OnlyHost != null && answer.Address is { } final && final.Authority != OnlyHost)
        {
            LeadsTo = final;
            yield break;
        }
        // The size is checked first, and the text is read only once the other checks have passed,
        // or to find out whether it is HTML. The final address goes along, because relative links
        // are resolved against it.
        var rest =
            answer.Body.Length > MostBytes ? Fail("It is over 1 MB")
            : answer.Error is { } error ? Fail(error)
            : !IsHtml(answer) ? Fail("It is no HTML")
            : Read(answer.ReadText(), answer.Address ?? address, readingLimit);
        foreach (var tick in rest)
            yield return tick;
    }

    private IEnumerable Read(string html, Uri address, TimeSpan limit)
    {
        // Made in the caller's thread, outside the work, and shared by both rounds below.
        var setter = new PageSetter(world.Fonts, frame, Scroll);
        // A page that needs nothing more is set in this first round. Otherwise the strips stay
        // null, which tells the code below to fetch the rest and set the page in a second round.
        var work = Begin(
            stop =>
            {
                var document = new PageDocument(html, address, site, stop);
                return new(
                    document,
                    document.Missing.Count > 0 ? null : setter.Set(document, stop)
                );
            },
            limit
        );
        while (!work.IsOver)
            yield return null;
        if (work.Result is { Strips: null, Document: var waiting })
        {
            foreach (var tick in Attach(waiting))
                yield return tick;
            // Begins only after Attach has ended, so no files are added while the page is being
            // set. The time limit starts anew.
            work = Begin(stop => new(waiting, setter.Set(waiting, stop)), limit);
            while (!work.IsOver)
                yield return null;
        }
        if (work.Result is { } result)
            (Document, Strips) = result;
        else
            fault = work.Fault;
    }

    /// <summary>What fails or is late stays missing.</summary>
    private IEnumerable Attach(PageDocument document)
    {
        var transfers = new Dictionary<Uri, Transfer>();
        // All transfers are started before any is waited for, so they share the same 8 seconds.
        foreach (var address in document.Missing)
            if (UsesCache && session.TryGetCached(address, out var file))
                document.Attach(address, file);
            else
                transfers[address] = Keep(session.Fetch(address, userAgent));
        var end = world.Clock.Seconds + AttachmentSeconds;
        while (transfers.Values.Any(static each => !each.State.IsDone) && world.Clock.Seconds < end)
            yield return null;
        foreach (var (address, transfer) in transfers)
        {
            transfer.Dispose();
            if (transfer.State.Error != null)
                continue;
            // UsesCache governs only reading, so the file is offered to the cache in any case.
            session.Cache(address, transfer.State);
            document.Attach(address, transfer.State.Body);
        }
    }

    /// <summary>
    /// A declared type decides alone, and "application/xhtml+xml" passes as well. Only without one
    /// does the text count, and its first character after blanks must be "&lt;".
    /// </summary>
    private static bool IsHtml(TransferState answer) =>
        answer.Headers.TryGetValue("Content-Type", out var type)
            ? type.Contains("html", StringComparison.OrdinalIgnoreCase)
            : answer.ReadText().AsSpan().TrimStart().StartsWith('<');

    private PageWork<Progress> Begin(Func<CancellationToken, Progress> work, TimeSpan limit) =>
        Keep(new PageWork<Progress>(work, limit, world.Options.LoadsInStep));

    /// <summary>
    /// Returns what it was given, so that work can be started and registered in one expression and
    /// Dispose is sure to reach it.
    /// </summary>
    private T Keep<T>(T work)
        where T : IDisposable
    {
        running.Add(work);
        return work;
    }

    /// <summary>
    /// The empty array stands for no steps: the loop over it ends at once, and Run finds Strips
    /// still null.
    /// </summary>
    private object[] Fail(string why)
    {
        fault = why;
        return [];
    }

    /// <summary>
    /// Null strips mean that the document was read but still waits for its attachments.
    /// </summary>
    private sealed record Progress(PageDocument Document, PageStrips? Strips);
}
