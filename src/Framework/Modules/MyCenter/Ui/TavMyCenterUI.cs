/*
 * Runs the center's screen from the open button through the parents gate to the overlay with the
 * cards. A tap raises the gate, HandleGateOutcome opens the overlay or falls back to the title,
 * and the close button ends it through HideFullScreenOverlay. Services are kept by ID in one
 * dictionary for both card lists. Initialize must come before the other calls that use the open
 * button or the scroll view, since it finds both.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Tav.Base;
using Tav.Base.ParentsLock;

namespace Tav.MyCenter.Core.UI;

public sealed class TavMyCenterUIButton : PressedColorButton;

/// <summary>The center's open button, the gate behind it, and the full screen with the services' cards.</summary>
public sealed class TavMyCenterUI : Behaviour
{
    /// <summary>
    /// Holds the cards of both lists, so an ID is unique across primary and secondary services.
    /// </summary>
    private readonly Dictionary<string, ServiceObject> activeServices = [];
    private ScrollView scrollView = null!;
    private OpenCenterButton openButton = null!;
    private IDisposable? backKey;
    /// <summary>
    /// The multi-touch setting from before the overlay opened; null while there is none to restore.
    /// </summary>
    private bool? multiTouchBefore;
    /// <summary>
    /// The wish last given to ToggleSettingsButton. Going to the background leaves it alone, so the
    /// return knows whether to show the button again.
    /// </summary>
    private bool isOpenMyCenterButtonActive;

    public event Action? OnAndroidBackButtonPressed;

    public event Action? OnParentsLockToggled;

    public event Action? OnShowFullScreenOverlay;

    public event Action? OnHideFullScreenOverlay;

    /// <summary>Nothing of the center is drawn while it is inactive: open button and overlay lie below it.</summary>
    [Persistent]
    public SceneObject MyCenterCameraObject { get; set; } = null!;

    [Persistent]
    public SceneObject FullScreenOverlay { get; set; } = null!;

    [Persistent]
    public TavMyCenterUIButton CloseButton { get; set; } = null!;

    [Persistent]
    public ServiceObjectController PrimaryServices { get; set; } = null!;

    [Persistent]
    public SecondaryServiceObjectController SecondaryServices { get; set; } = null!;

    /// <summary>The overlay is open, or the gate before it.</summary>
    public bool IsShowing { get; private set; }

    public void Initialize()
    {
        scrollView = SceneObject.GetInChildren<ScrollView>(includeInactive: true)!;
        openButton = SceneObject.GetInChildren<OpenCenterButton>(includeInactive: true)!;
        openButton.Initialize();
        openButton.AddOnClickListener(OnOpenCenterButtonPressed);
        CloseButton.Initialize();
        CloseButton.AddOnClickListener(HideFullScreenOverlay);
    }

    /// <summary>
    /// With an ID already in use the content is not attached to the list and stays where the caller
    /// had it.
    /// </summary>
    public void AddPrimaryService(string id, int order, RectTransform content)
    {
        if (CanAddNewObject(id))
            activeServices[id] = PrimaryServices.AddNewServiceObject(id, order, content);
    }

    public void AddSecondaryServiceButton(
        string id,
        int order,
        RectTransform buttonContent,
        Action onTap
    )
    {
        if (CanAddNewObject(id))
            activeServices[id] = SecondaryServices.AddNewServiceObject(
                id,
                order,
                buttonContent,
                onTap
            );
    }

    public void AddCustomSecondaryServiceButton(string id, int order, RectTransform item)
    {
        if (CanAddNewObject(id))
            activeServices[id] = SecondaryServices.AddNewServiceObject(id, order, item);
    }

    /// <summary>
    /// An unknown ID is ignored. The ID is freed first, then the card raises its removal event, on
    /// which its list destroys the object.
    /// </summary>
    public void RemoveServiceObject(string id)
    {
        if (activeServices.Remove(id, out var service))
            service.Remove();
    }

    /// <summary>Also remembers whether the button is wanted, for the way back from the background.</summary>
    public void ToggleSettingsButton(bool show, bool instantly)
    {
        isOpenMyCenterButtonActive = show;
        ToggleOpenMyCenterButton(show, instantly);
    }

    public void ReturnToForeground()
    {
        if (isOpenMyCenterButtonActive)
            ToggleOpenMyCenterButton(show: true, instantly: true);
    }

    public void SendToBackground()
    {
        if (isOpenMyCenterButtonActive)
            ToggleOpenMyCenterButton(show: false, instantly: true);
    }

    public void ToggleOpenMyCenterButton(bool show, bool instantly)
    {
        // The button goes first, because the camera check reads whether it is active. During an
        // animated hide it still is, so the camera stays on.
        openButton.ToggleButton(show, instantly);
        TryToggleCamera(show);
    }

    public void OnOpenCenterButtonPressed()
    {
        if (TavBase.IsOnScreen)
            return;
        TavMyCenterAnalytics.SendMyCenterEntryTapEvent();
        // Set before the gate is shown, so that HandleGateOutcome can reset it however soon the
        // outcome comes.
        IsShowing = true;
        OnParentsLockToggled?.Invoke();
        TavParentsLockManager.Show(HandleGateOutcome, TavMyCenterAccessPoints.OpenMyCenterButton);
    }

    public void ShowFullScreenOverlay()
    {
        IsShowing = true;
        TryToggleCamera(on: true);
        FullScreenOverlay.SetActive(true);
        scrollView.HorizontalNormalizedPosition = 0;
        // Only the first call stores the setting. A second call while the overlay is open would
        // otherwise read the false written below and lose the value to restore.
        multiTouchBefore ??= World.Pointer.MultiTouchEnabled;
        World.Pointer.MultiTouchEnabled = false;
        // Only meanwhile: on the bare title Escape ends the game.
        backKey ??= World.Keyboard.Back.Serve(
            ScreenLayer.ParentsCenter,
            () => OnAndroidBackButtonPressed?.Invoke()
        );
        OnShowFullScreenOverlay?.Invoke();
    }

    public void HideFullScreenOverlay()
    {
        // Must be cleared before TryToggleCamera, which keeps the camera on as long as this is
        // true.
        IsShowing = false;
        FullScreenOverlay.SetActive(false);
        TryToggleCamera(on: false);
        // With nothing stored, as when no overlay was open, the current setting is written back
        // unchanged.
        World.Pointer.MultiTouchEnabled = multiTouchBefore ?? World.Pointer.MultiTouchEnabled;
        multiTouchBefore = null;
        backKey?.Dispose();
        // The next opening serves the key again only if this is null.
        backKey = null;
        OnHideFullScreenOverlay?.Invoke();
    }

    public void Dispose()
    {
        // Stops the button's tween before the objects go, so that it does not run on into
        // destroyed ones.
        openButton.Dispose();
        SceneObject.DestroyNow();
    }

    /// <summary>
    /// A pass leaves IsShowing true from the tap and does not raise OnParentsLockToggled again. Any
    /// other outcome resets the flag and raises the event a second time.
    /// </summary>
    private void HandleGateOutcome(bool passed)
    {
        // The center may have been unloaded while the gate was up.
        if (IsGone)
            return;
        if (passed)
        {
            TavMyCenterAnalytics.SendMyCenterEnterEvent();
            ShowFullScreenOverlay();
            return;
        }
        TavMyCenterAnalytics.SendMyCenterEnterFailEvent();
        IsShowing = false;
        OnParentsLockToggled?.Invoke();
    }

    /// <summary>
    /// The camera goes off only when all three are false. Closing the overlay while the open button
    /// is active therefore leaves it on, as the button needs it too.
    /// </summary>
    private void TryToggleCamera(bool on) =>
        MyCenterCameraObject.SetActive(on || IsShowing || openButton.SceneObject.ActiveSelf);

    /// <summary>
    /// A second card under the same ID would replace the first in the dictionary and leave it out
    /// of reach of RemoveServiceObject.
    /// </summary>
    private bool CanAddNewObject(string id)
    {
        if (!activeServices.ContainsKey(id))
            return true;
        TavMyCenter.TavMyCenterLogger.LogError(
            nameof(TavMyCenterUI),
            $"A service with the ID: {id} already exists in My Center."
        );
        return false;
    }
}
