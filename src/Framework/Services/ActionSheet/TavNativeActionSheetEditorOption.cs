/*
 * Shows one choice's text and reports its index through OnActionSelected when the button beside it
 * is clicked.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;

namespace Tav.Base.Utilities;

/// <summary>One entry of the sheet, beside its button.</summary>
public sealed class TavNativeActionSheetEditorOption : Behaviour
{
    public event Action<int>? OnActionSelected;

    [Persistent]
    public Text optionText { get; set; } = null!;

    /// <summary>
    /// Each call adds another click subscription, so call it once per option.
    /// </summary>
    public void SetUp(string text, int index)
    {
        optionText.Content = text;
        Get<Button>()!.Clicked.Subscribe(_ => OnActionSelected?.Invoke(index));
    }
}
