using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Objects;
using Tav.Base;
using Tav.Base.Utilities;
using static Tav.Starter2.AndroidNative.TavAndroidNativePopUpManager;

namespace Tav.Starter2.AndroidNative;

/// <summary>Hands a question to the popup bridge and receives its answer.</summary>
public sealed class TavAndroidNativePopUp : Behaviour
{
    public event Action<UserResponse>? OnPopupComplete;

    /// <summary>If the bridge fails, no answer will come.</summary>
    public void CreateAndroidNativePopUp(string title, string message, string yes, string no)
    {
        try
        {
            var bridge = Phone.Current?.Popups ?? new DialogBridge();
            bridge.ShowDialogPopup(title, message, yes, no, OnDialogPopUpCallBack);
        }
        catch (Exception fault)
        {
            Log.Warning(fault.Message);
        }
    }

    public void OnDialogPopUpCallBack(string buttonIndex)
    {
        if (short.TryParse(buttonIndex, out var index))
            RaiseOnPopupComplete(index == 0 ? UserResponse.YES : UserResponse.NO);
    }

    public void RaiseOnPopupComplete(UserResponse state) => OnPopupComplete?.Invoke(state);

    /// <summary>Asks with our own dialog. Escape does nothing there, because the loader waits for an answer.</summary>
    private sealed class DialogBridge : IPopupBridge
    {
        public void ShowDialogPopup(
            string title,
            string message,
            string yes,
            string no,
            Action<string> answer
        ) =>
            DialogBox
                .Open(
                    title,
                    message,
                    yes,
                    no,
                    result => answer(result == DialogResult.Yes ? "0" : "1")
                )
                .IgnoresEscape = true;
    }
}
