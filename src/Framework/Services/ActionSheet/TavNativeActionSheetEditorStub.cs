/*
 * Shows a modal list of choices and reports the index of the one picked. Show creates the sheet
 * from its resource, fills in the texts and copies the inactive template once per action; the
 * cancel entry and Escape share one negative index. A pick ends in Choose, which closes the sheet,
 * frees the per-world flag and only then calls the callback.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;

namespace Tav.Base.Utilities;

/// <summary>The action sheet as the game draws it itself. There is at most one.</summary>
public sealed class TavNativeActionSheetEditorStub : ModalScreen
{
    public const string ResourcePath = nameof(TavNativeActionSheetEditorStub);

    private const int CancelIndex = -1;

    private static readonly PerWorld<bool> isShown = new();

    private Action<int>? callback;

    public static bool IsShown => isShown.Value;

    [Persistent]
    public SceneObject TitleMessageContainer { get; set; } = null!;

    [Persistent]
    public Text TitleText { get; set; } = null!;

    [Persistent]
    public Text MessageText { get; set; } = null!;

    [Persistent]
    public TavNativeActionSheetEditorOption CancelOption { get; set; } = null!;

    /// <summary>Inactive.</summary>
    [Persistent]
    public TavNativeActionSheetEditorOption OptionTemplate { get; set; } = null!;

    /// <summary>Where the options scroll; authored at its greatest height.</summary>
    [Persistent]
    public RectTransform OptionsArea { get; set; } = null!;

    [Persistent]
    public ListLayout OptionsContainer { get; set; } = null!;

    public static void Show(
        string? title,
        string? message,
        string? cancelText,
        string[] actions,
        Action<int> callback
    )
    {
        if (IsShown)
            return;
        var sheet = PersistentObject.From(ResourcePath).Get<TavNativeActionSheetEditorStub>()!;
        isShown.Value = true;
        sheet.callback = callback;
        // Joining treats null as empty, so the container is hidden only when title and message are
        // both blank.
        sheet.TitleMessageContainer.SetActive(!string.IsNullOrWhiteSpace(title + message));
        sheet.TitleText.Content = title ?? "";
        sheet.MessageText.Content = message ?? "";
        sheet.CancelOption.SceneObject.SetActive(!string.IsNullOrWhiteSpace(cancelText));
        sheet.SetUp(sheet.CancelOption, cancelText ?? "", CancelIndex);
        sheet.AddOptions(actions);
    }

    protected override void OnEscape() => Choose(CancelIndex);

    private void AddOptions(string[] actions)
    {
        foreach (var (index, action) in actions.Index())
        {
            var option = OptionTemplate.SceneObject.Copy();
            option.Name = $"Option{index}";
            option.SetParent(OptionsContainer.SceneObject, keepWorldPose: false);
            option.SetActive(true);
            SetUp(option.Get<TavNativeActionSheetEditorOption>()!, action, index);
        }
        // Arranged at once, so that the size read next covers the new options.
        OptionsContainer.Arrange();
        var needed = OptionsContainer.Get<RectTransform>()!.Size.Y;
        // Shrinks the area to a short list but never raises it above its present height: at 600, a
        // need of 250 gives 250 and a need of 900 gives 600.
        OptionsArea.SizeDelta = OptionsArea.SizeDelta with
        {
            Y = Math.Clamp(needed, 0, OptionsArea.Size.Y),
        };
    }

    private void SetUp(TavNativeActionSheetEditorOption option, string text, int index)
    {
        option.SetUp(text, index);
        option.OnActionSelected += Choose;
    }

    private void Choose(int index)
    {
        // A refused close leaves flag and callback as they are, so the sheet can still be
        // answered.
        if (!TryClose())
            return;
        // Cleared before the callback runs, so that the callback can show the next sheet; Show
        // returns at once while the flag is set.
        isShown.Value = false;
        callback?.Invoke(index);
    }
}
