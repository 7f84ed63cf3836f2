/*
 * Turns the action sheet's text answer back into an index and hands it to the callback that was
 * stored last. ShowActionSheet sets Callback before it shows the sheet, and the choice then
 * arrives through HandleOnActionSelected.
 */
using System.Globalization;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;

namespace Tav.Base.Utilities;

/// <summary>Takes the sheet's answer, which comes as a text, to whoever asked last.</summary>
public sealed class TavNativeActionSheetCallbackListener : Behaviour
{
    private const string Tag = nameof(TavNativeActionSheetCallbackListener);

    private static readonly PerWorld<TavNativeActionSheetCallbackListener> instance = new(
        PersistentObject.With<TavNativeActionSheetCallbackListener>
    );

    public static TavNativeActionSheetCallbackListener Instance => instance.Value;

    /// <summary>
    /// Stays set after an answer, until the next sheet replaces it.
    /// </summary>
    public Action<int>? Callback { get; set; }

    public void HandleOnActionSelected(string answer)
    {
        TavLogger.Log(Tag, "User selected action from dialog at index " + answer);
        // The number was written with the invariant culture too, so "-1" for cancel parses in
        // every locale.
        if (int.TryParse(answer, CultureInfo.InvariantCulture, out var index))
            Callback?.Invoke(index);
        else
            TavLogger.LogError(Tag, $"Failed to parse {answer} as int");
    }
}
