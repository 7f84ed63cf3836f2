/*
 * Shows a simulated permission request and passes the answer to the callback given to Show. Both
 * buttons and Escape end in Answer, which closes the popup before it calls back.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Tav.Base.Utilities;

namespace Tav.Base;

/// <summary>Asks for one permission, as a device would. Escape refuses.</summary>
public sealed class TavPermissionEditorRequestPopUp : ModalScreen
{
    private Action<bool>? onAnswer;

    [Persistent]
    public Text Permission { get; set; } = null!;

    /// <summary>Its inactive children are named after the permissions that they show.</summary>
    [Persistent]
    public SceneObject Icons { get; set; } = null!;

    [Persistent]
    public Button AllowButton { get; set; } = null!;

    [Persistent]
    public Button DenyButton { get; set; } = null!;

    internal static void Show(string type, Action<bool> onAnswer)
    {
        var popup = PersistentObject
            .From(nameof(TavPermissionEditorRequestPopUp))
            .Get<TavPermissionEditorRequestPopUp>()!;
        popup.onAnswer = onAnswer;
        popup.Permission.Content = type;
        // Sets each icon on or off, so a type without an icon of its name shows none.
        foreach (var icon in popup.Icons.Children)
            icon.SetActive(icon.Name == type);
        popup.AllowButton.Clicked.Subscribe(_ => popup.Answer(true));
        popup.DenyButton.Clicked.Subscribe(_ => popup.Answer(false));
    }

    protected override void OnEscape() => Answer(false);

    private void Answer(bool isGranted)
    {
        // The callback runs only if the popup really closes, so a refused close gives no answer.
        if (TryClose())
            onAnswer?.Invoke(isGranted);
    }
}
