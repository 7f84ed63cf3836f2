using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;

namespace Tav.Base.Utilities;

public enum DialogResult
{
    Yes,
    No,

    /// <summary>Closed by Escape.</summary>
    Dismissed,
}

/// <summary>A card with a title, a message and one or two buttons, above everything else.</summary>
public sealed class DialogBox : Behaviour
{
    public const string ResourcePath = "TavDialog";

    private const float OpeningSeconds = 0.25f;

    private Action<DialogResult>? onClosed;
    private IDisposable? backKey;

    /// <summary>Grows with the message; its authored height is the greatest.</summary>
    [Persistent]
    public RectTransform Card { get; set; } = null!;

    [Persistent]
    public Text Title { get; set; } = null!;

    /// <summary>Stretches with the card.</summary>
    [Persistent]
    public Text Message { get; set; } = null!;

    [Persistent]
    public Button YesButton { get; set; } = null!;

    [Persistent]
    public Button NoButton { get; set; } = null!;

    /// <summary>A name in the sound table.</summary>
    [Persistent]
    public string ClickSound { get; set; } = "";

    /// <summary>Escape does nothing, and still doesn't reach the screens below.</summary>
    public bool IgnoresEscape { get; set; }

    /// <param name="no">None: there is only one button.</param>
    public static DialogBox Open(
        string title,
        string message,
        string yes,
        string? no,
        Action<DialogResult> onClosed
    )
    {
        var dialog = PersistentObject.From(ResourcePath).Get<DialogBox>()!;
        dialog.onClosed = onClosed;
        dialog.Title.Content = title;
        dialog.Message.Content = message;
        dialog.SetUp(dialog.YesButton, yes, DialogResult.Yes);
        dialog.SetUp(dialog.NoButton, no, DialogResult.No);
        dialog.ShowCard();
        return dialog;
    }

    protected override void OnDisable() => backKey?.Dispose();

    private void SetUp(Button button, string? label, DialogResult result)
    {
        button.SceneObject.SetActive(label != null);
        button.SceneObject.GetInChildren<Text>(includeInactive: true)!.Content = label ?? "";
        button.Clicked.Subscribe(_ =>
        {
            ButtonSound.Play(ClickSound);
            Close(result);
        });
    }

    private void ShowCard()
    {
        Card.ShrinkAround(Message);
        Card.PopOpen(OpeningSeconds);
        backKey = World.Keyboard.Back.Serve(ScreenLayer.Dialog, HandleEscape);
    }

    private void HandleEscape()
    {
        if (!IgnoresEscape)
            Close(DialogResult.Dismissed);
    }

    private void Close(DialogResult result)
    {
        // Two fingers may press both buttons in one tick.
        if (onClosed is not { } tell)
            return;
        onClosed = null;
        SceneObject.SetActive(false);
        SceneObject.Destroy();
        tell(result);
    }
}
