using System.Globalization;

namespace Tav.Base.Utilities;

/// <summary>Lets the user choose from a list.</summary>
public static class TavNativeActionSheet
{
    /// <summary>Ignored while a sheet is shown.</summary>
    /// <param name="callback">Gets the action's index, or a negative number for the cancel entry and Escape.</param>
    public static void ShowActionSheet(
        string? title,
        string? message,
        string? cancelText,
        string[] actions,
        Action<int> callback
    )
    {
        if (TavNativeActionSheetEditorStub.IsShown)
            return;
        var listener = TavNativeActionSheetCallbackListener.Instance;
        listener.Callback = callback;
        TavNativeActionSheetEditorStub.Show(
            title,
            message,
            cancelText,
            actions,
            index => listener.HandleOnActionSelected(index.ToString(CultureInfo.InvariantCulture))
        );
    }
}
