namespace Tav.Base.Utilities;

/// <summary>The two plain dialogs: one that tells, and one that asks.</summary>
public static class TavNativePopup
{
    /// <summary>Escape closes it as its button does.</summary>
    public static void DisplayMessage(
        string messageTitle,
        string message,
        string answer,
        Action? OnMessageClosed = null
    ) => DialogBox.Open(messageTitle, message, answer, null, _ => OnMessageClosed?.Invoke());

    /// <summary>Escape closes it without an answer.</summary>
    public static void DisplayDialog(
        string dialogTitle,
        string dialogMessage,
        string yes,
        string no,
        Action<bool>? OnDialogResult = null
    ) =>
        DialogBox.Open(
            dialogTitle,
            dialogMessage,
            yes,
            no,
            result => OnDialogClose(result, OnDialogResult)
        );

    /// <param name="no">Blank: there is only one button.</param>
    /// <param name="callback">Gets 1 for yes, and 0 for no and for Escape.</param>
    public static void ShowPopup(
        string title,
        string message,
        string yes,
        string? no,
        Action<int>? callback
    ) =>
        DialogBox.Open(
            title,
            message,
            yes,
            string.IsNullOrWhiteSpace(no) ? null : no,
            result => callback?.Invoke(result == DialogResult.Yes ? 1 : 0)
        );

    private static void OnDialogClose(DialogResult result, Action<bool>? OnDialogResult)
    {
        if (result != DialogResult.Dismissed)
            OnDialogResult?.Invoke(result == DialogResult.Yes);
    }
}
