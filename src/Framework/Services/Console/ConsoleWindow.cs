/*
 * Switches between a button and a sheet that holds the log, a details page and an input line.
 * OnStartUp subscribes to the controls. Opening and closing go through SetOpen, which swaps sheet
 * and button, serves the back key while open and raises OnToggled. A tapped log line fills the
 * details page; typed text goes to TavConsole.Commands, whose answers appear in the log.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;

namespace Tav.Base;

/// <summary>The console on the screen: the button that opens it, or the sheet with the log and the line for typing.</summary>
public sealed class ConsoleWindow : Behaviour
{
    private IDisposable? backKey;

    public event Action<bool>? OnToggled;

    [Persistent]
    public Button OpenButton { get; set; } = null!;

    [Persistent]
    public Button CloseButton { get; set; } = null!;

    [Persistent]
    public Button MaximizeButton { get; set; } = null!;

    /// <summary>Hangs on the top edge; its lower anchor gives its height.</summary>
    [Persistent]
    public RectTransform Sheet { get; set; } = null!;

    [Persistent]
    public ConsoleLogView LogView { get; set; } = null!;

    /// <summary>Covers the log with one whole line and its stack trace.</summary>
    [Persistent]
    public SceneObject Details { get; set; } = null!;

    /// <summary>Leads back to the log.</summary>
    [Persistent]
    public Button DetailsButton { get; set; } = null!;

    [Persistent]
    public Text DetailsText { get; set; } = null!;

    [Persistent]
    public InputField Input { get; set; } = null!;

    public bool IsOpen => Sheet.SceneObject.ActiveSelf;

    public bool IsMaximized { get; private set; }

    public void SetOpen(bool open)
    {
        // A repeated call ends here, so OnToggled reports only real changes.
        if (open == IsOpen)
            return;
        HideDetails();
        Sheet.SceneObject.SetActive(open);
        OpenButton.SceneObject.SetActive(!open);
        // The former registration is released first, so at most one is held; after closing there
        // is none.
        backKey?.Dispose();
        backKey = open
            ? World.Keyboard.Back.Serve(ScreenLayer.Console, () => SetOpen(false))
            : null;
        if (open)
            Input.Focus();
        OnToggled?.Invoke(open);
    }

    protected override void OnStartUp()
    {
        OpenButton.Clicked.Subscribe(_ => SetOpen(true));
        CloseButton.Clicked.Subscribe(_ => SetOpen(false));
        MaximizeButton.Clicked.Subscribe(_ => SetMaximized(!IsMaximized));
        DetailsButton.Clicked.Subscribe(_ => HideDetails());
        Input.Submitted.Subscribe(Run);
        LogView.OnEntryTapped += ShowDetails;
        SetMaximized(false);
    }

    private void SetMaximized(bool maximized)
    {
        IsMaximized = maximized;
        // The lower anchor is a share of the parent's height, counted from the bottom. Maximized
        // it is 0, the full height; a factor of 2.5 would give 1 - 0.4 = 0.6, so the sheet would
        // take the top 40 percent.
        Sheet.AnchorMin = new(0, maximized ? 0 : 1 - 1 / TavBaseTestModeStrip.ConsoleHeightFactor);
        MaximizeButton.SceneObject.GetInChildren<Text>(includeInactive: true)!.Content = maximized
            ? "Restore"
            : "Maximise";
    }

    private void Run(string typed)
    {
        Input.Value = "";
        // The details would cover the answer, and the log follows new lines only from its end, so
        // both steps come before the command runs.
        HideDetails();
        LogView.ScrollToEnd();
        TavConsole.Commands.Run(typed);
    }

    private void ShowDetails(LogEntry entry)
    {
        Details.SetActive(true);
        DetailsText.Content = ConsoleTexts.Details(entry);
        var rect = DetailsText.Get<RectTransform>()!;
        // The height is measured at the present width, so that long text can be scrolled in full;
        // resetting the position then shows each new entry from its top.
        rect.SizeDelta = rect.SizeDelta with { Y = DetailsText.Measure(rect.Size.X).Y };
        rect.AnchoredPosition = Vector2.Zero;
    }

    private void HideDetails() => Details.SetActive(false);
}
