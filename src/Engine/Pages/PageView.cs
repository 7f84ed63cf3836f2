using Saucepan.Engine.Objects;
using Saucepan.Engine.Pages.Layout;
using Saucepan.Engine.Pages.Loading;
using Saucepan.Engine.Ui;

namespace Saucepan.Engine.Pages;

/// <summary>
/// Shows web pages in its rectangle, with a history. It needs a <see cref="ScrollView"/> whose content has a
/// <see cref="PageGraphic"/>. A page's own scripts never run, and no link leaves the viewer. No event is raised inside
/// the call that causes it.
/// </summary>
public sealed class PageView : Component, ILateUpdated
{
    private readonly List<Visit> history = [];
    private readonly Queue<Script> scripts = [];
    private PageGraphic graphic = null!;
    private IDisposable? followingScreen;
    private int position = -1;
    private Visit? shown;
    private PageDocument? document;
    private PageFrame frame;
    private PageFrame failedFrame;
    private string? firstHost;
    private bool isFrameStale = true;

    // At most one of the two at a time.
    private PageLoad? load;
    private Revision? revision;

    public event Action<string>? PageStarted;

    /// <summary>With the HTTP status and the address.</summary>
    public event Action<int, string>? PageFinished;

    /// <summary>The friendly page shows in its place. The status is 0 where no answer came.</summary>
    public event Action<int, string>? PageFailed;

    public event Action<PageMessage>? MessageReceived;

    /// <summary>
    /// Decides about the first link that leaves the first page's host, also by a redirect: who calls the action that it
    /// gets lets this link and all later ones be followed. Null: they are anyway.
    /// </summary>
    public Action<Action>? LeaveGuard { get; set; }

    public string DefaultUserAgent => $"SaucepanViewer/1.0 ({Environment.OSVersion.Platform})";

    public string UserAgent { get; set; } = "";

    /// <summary>Real time for reading a page, and again for setting it. Under a clock moved by hand it is generous.</summary>
    public TimeSpan ReadingLimit { get; set; }

    /// <summary>Null until the first one is there.</summary>
    public Page? Page => graphic.Strips?.Page;

    /// <summary>The address asked for last.</summary>
    public string Url => position < 0 ? "" : history[position].Url;

    public bool IsLoading => load != null;

    public bool CanGoBack => position > 0;

    public bool CanGoForward => position < history.Count - 1;

    public void Load(string url)
    {
        // A page that never arrived is no place to go back to.
        var kept =
            position >= 0 && history[position].HasShown ? position + 1 : Math.Max(0, position);
        history.RemoveRange(kept, history.Count - kept);
        history.Add(new(url));
        GoTo(kept);
    }

    public void Reload() => GoTo(position, usesCache: false);

    public void GoBack() => GoTo(position - 1);

    public void GoForward() => GoTo(position + 1);

    /// <summary>Sets the page anew if the rectangle has another size.</summary>
    public void UpdateFrame() => isFrameStale = true;

    /// <summary>Runs a script of the game's own on the page, once that is loaded. What it changes is shown.</summary>
    public void RunScript(string source, Action<ScriptResult>? onDone) =>
        scripts.Enqueue(new(source, onDone));

    void ILateUpdated.OnLateUpdate()
    {
        if (isFrameStale)
            MeasureFrame();
        if (load != null)
            ContinueLoad(load);
        else if (document != null)
            ContinueRevision(document);
    }

    protected override void OnStartUp()
    {
        ReadingLimit = TimeSpan.FromSeconds(World.Options.LoadsInStep ? 60 : 3);
        graphic = Get<ScrollView>()!.Content!.Get<PageGraphic>()!;
        graphic.LinkTapped += Follow;
    }

    protected override void OnEnable() =>
        followingScreen = World.Screen.Pixels.Subscribe(_ => UpdateFrame());

    protected override void OnDisable()
    {
        followingScreen?.Dispose();
        DropWork();
    }

    private void MeasureFrame()
    {
        isFrameStale = false;
        var size = Vector2.Max(Vector2.One, Get<RectTransform>()!.Size / PageGraphic.Zoom);
        var pixelsPerUnit = SceneObject.GetInParents<Canvas>()!.ScaleFactor * World.Screen.Scale;
        frame = new(size.X, size.Y, pixelsPerUnit * PageGraphic.Zoom);
    }

    private void Follow(string href)
    {
        if (PageMessage.Parse(href) is { } message)
            MessageReceived?.Invoke(message);
        else if (!href.StartsWith('#') && document?.Resolve(href) is { } address)
        {
            if (LeaveGuard == null || address.Authority == firstHost)
                Load(address.AbsoluteUri);
            else
                AskToLeave(address);
        }
    }

    private void AskToLeave(Uri target) =>
        LeaveGuard!(() =>
        {
            LeaveGuard = null;
            Load(target.AbsoluteUri);
        });

    private void GoTo(int index, bool usesCache = true)
    {
        if (index < 0 || index >= history.Count)
            return;
        DropWork();
        shown?.Scroll = graphic.Scroll;
        position = index;
        load = new(World, Url, UserAgent.Length > 0 ? UserAgent : DefaultUserAgent, ReadingLimit)
        {
            UsesCache = usesCache,
            Scroll = history[index].Scroll,
            OnlyHost = LeaveGuard == null ? null : firstHost,
        };
    }

    private void DropWork()
    {
        load?.Dispose();
        revision?.Work.Dispose();
        (load, revision) = (null, null);
    }

    private void ContinueLoad(PageLoad running)
    {
        if (!running.HasStarted)
            PageStarted?.Invoke(Url);
        // A listener may have closed the view, or asked for another page.
        if (running != load || !running.Continue(frame))
            return;
        DropWork();
        if (running.LeadsTo is { } elsewhere)
        {
            // The page before still shows.
            position = Math.Max(0, history.IndexOf(shown!));
            PageFinished?.Invoke(running.Status, Url);
            AskToLeave(elsewhere);
            return;
        }
        shown = history[position];
        shown.HasShown = true;
        if (running.Strips is { } strips)
        {
            document = running.Document!;
            if (!running.HasFailed)
                firstHost ??= document.Address.Authority;
            Get<ScrollView>()!.Velocity = Vector2.Zero;
            graphic.Show(strips, running.Scroll);
        }
        (running.HasFailed ? PageFailed : PageFinished)?.Invoke(running.Status, Url);
    }

    private void ContinueRevision(PageDocument current)
    {
        if (
            revision == null
            && (scripts.Count > 0 || graphic.Strips!.Frame != frame && frame != failedFrame)
        )
            revision = BeginRevision(current);
        if (revision is not { Work.IsOver: true } done)
            return;
        DropWork();
        if (done.Work.Result is { Strips: { } strips })
            graphic.Show(strips, graphic.Scroll);
        else
            failedFrame = frame;
        done.Script?.OnDone?.Invoke(
            done.Work.Result?.ScriptResult ?? new(done.Work.Fault, HasFailed: true)
        );
    }

    private Revision BeginRevision(PageDocument current)
    {
        var script = scripts.TryDequeue(out var next) ? next : null;
        var setter = new PageSetter(World.Fonts, frame, graphic.Scroll);
        return new(
            script,
            new(
                stop =>
                {
                    var result = script == null ? null : current.Run(script.Source);
                    return new(setter.Set(current, stop), result);
                },
                // The script's engine takes long to load, and the game's own scripts are trusted.
                script == null
                    ? ReadingLimit
                    : Timeout.InfiniteTimeSpan,
                World.Options.LoadsInStep
            )
        );
    }

    private sealed class Visit(string url)
    {
        public string Url => url;

        public float Scroll { get; set; }

        public bool HasShown { get; set; }
    }

    private sealed record Script(string Source, Action<ScriptResult>? OnDone);

    /// <summary>The shown page is being set again, for a new size or after a script.</summary>
    private sealed record Revision(Script? Script, PageWork<Revised> Work);

    private sealed record Revised(PageStrips Strips, ScriptResult? ScriptResult);
}

/// <param name="Text">The script's value, or its error.</param>
public sealed record ScriptResult(string Text, bool HasFailed);
