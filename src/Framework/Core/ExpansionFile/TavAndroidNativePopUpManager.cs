/*
 * Shows a yes/no question in a dialog made for that one question and passes the answer on.
 * Initialize must come before TriggerNativePopUp, which otherwise shows empty texts; the answer
 * returns through OnDialogPopUpComplete, which removes the dialog and raises UserResponseValue.
 */
using Tav.Base;

namespace Tav.Starter2.AndroidNative;

/// <summary>Asks one yes/no question at a time, before the framework's own popups exist.</summary>
public sealed class TavAndroidNativePopUpManager
{
    private TavAndroidNativePopUp? androidDialog;
    private PopUpText texts = new("", "", "", "");

    public enum UserResponse
    {
        YES,
        NO,
    }

    /// <summary>Once for each dialog. Handlers stay until they remove themselves.</summary>
    public event Action<UserResponse>? UserResponseValue;

    public void Initialize(string title, string message, string yes, string no) =>
        texts = new(title, message, yes, no);

    public void TriggerNativePopUp()
    {
        androidDialog = PersistentObject.With<TavAndroidNativePopUp>();
        androidDialog.OnPopupComplete += OnDialogPopUpComplete;
        androidDialog.CreateAndroidNativePopUp(texts.Heading, texts.MainText, texts.Yes, texts.No);
    }

    public void UserResponded(UserResponse response) => UserResponseValue?.Invoke(response);

    private void OnDialogPopUpComplete(UserResponse state)
    {
        TavLogger.Log(state == UserResponse.NO ? "No button pressed" : "Yes button pressed");
        androidDialog!.OnPopupComplete -= OnDialogPopUpComplete;
        androidDialog.SceneObject.Destroy();
        androidDialog = null;
        // Comes last, because a handler may trigger the next question at once; clearing
        // androidDialog afterwards would lose that new dialog.
        UserResponded(state);
    }
}
