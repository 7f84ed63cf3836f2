using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Tav.Base.GenericPopup.Core;

namespace Tav.Base.GenericPopup;

/// <summary>Shows one popup at a time; the others wait in the order in which they were asked for.</summary>
public sealed class TavGenericPopupManager
{
    public const string ScalableTemplate = "TavGenericPopup";
    public const string FixedSizeTemplate = "TavGenericPopupFixedSize";

    private static readonly PerWorld<TavGenericPopupManager> instance = new(() => new());

    /// <summary>The first one is on the screen.</summary>
    private readonly List<PendingPopupData> popups = [];
    private TavGenericPopupUI? view;

    public static bool IsShowing() => instance.Value.view != null;

    /// <param name="closeCallback">Told whether the answer was the right button. Escape counts as the left one.</param>
    /// <returns>The id for <see cref="ClosePopup"/>.</returns>
    public static long ShowPopup(
        TavGenericPopupBaseConfiguration configuration,
        Action<bool> closeCallback,
        Action? showCallback = null,
        Action<string>? hrefTextTappedCallback = null
    )
    {
        instance.Value.Add(new(configuration, showCallback, closeCallback, hrefTextTappedCallback));
        return configuration.PopupID;
    }

    public static long ShowPopup(
        TavGenericPopupBaseConfiguration configuration,
        Action? closeCallback = null,
        Action? showCallback = null,
        Action<string>? hrefTextTappedCallback = null
    ) =>
        ShowPopup(
            configuration,
            _ => closeCallback?.Invoke(),
            showCallback,
            hrefTextTappedCallback
        );

    /// <summary>Closes a popup that shows or waits, without its close callback.</summary>
    public static void ClosePopup(long popupId) => instance.Value.Close(popupId);

    private int IndexOf(long id) =>
        popups.FindIndex(popup => popup.PopupConfiguration.PopupID == id);

    private void Add(PendingPopupData popup)
    {
        if (IndexOf(popup.PopupConfiguration.PopupID) >= 0)
            return;
        popups.Add(popup);
        if (view == null)
            Show(popup);
    }

    private void Close(long id)
    {
        var index = IndexOf(id);
        if (index >= 0)
            popups.RemoveAt(index);
        if (index != 0)
            return;
        view?.Dispose();
        view = null;
        if (popups.Count > 0)
            Show(popups[0]);
    }

    private void Show(PendingPopupData popup)
    {
        var copy = TavGenericPopupCustomUIConfig.Load() is { isConfigured: true } custom
            ? custom.CustomGenericPopupTemplate!.SceneObject.Copy()
            : PersistentObject.Dormant(
                popup.PopupConfiguration.IsScalable ? ScalableTemplate : FixedSizeTemplate
            );
        copy.SetActive(false);
        copy.KeepOnSceneChange();
        var shown = view = copy.Get<TavGenericPopupUI>()!;
        shown.OnPopupButtonOneTapped += isRight => HandleButton(shown, popup, isRight);
        shown.OnHrefTextTapped += popup.OnHrefTextTappedCallback;
        shown.SetupPopupAndShow(popup.PopupConfiguration);
        popup.OnShowCallback?.Invoke();
    }

    private void HandleButton(TavGenericPopupUI pressed, PendingPopupData popup, bool isRight)
    {
        // Two fingers may press both buttons in one tick.
        if (view != pressed)
            return;
        try
        {
            popup.OnCloseCallback(isRight);
        }
        finally
        {
            // The callback may have closed its own popup; the one that shows then must stay.
            if (view == pressed)
                Close(popup.PopupConfiguration.PopupID);
        }
    }

    private sealed record PendingPopupData(
        TavGenericPopupBaseConfiguration PopupConfiguration,
        Action? OnShowCallback,
        Action<bool> OnCloseCallback,
        Action<string>? OnHrefTextTappedCallback
    );
}
