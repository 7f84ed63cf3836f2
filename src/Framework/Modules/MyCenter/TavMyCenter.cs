/*
 * Runs the parents' center as a module of the framework. Initialization happens once and
 * subscribes to backend data and to services opening and closing; launching then builds the UI,
 * connects the service events and starts the news, About and Support parts. Unloading takes the UI
 * down again but leaves the module initialized, so another launch can rebuild it. Services talk to
 * the center through published events, and the full-screen overlay steps aside while one of them
 * is open. Whether the module is on screen is worked out from its parts each time it is asked.
 */
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;
using Tav.Base;
using Tav.Base.Data;
using Tav.Base.EventAggregator;
using Tav.Base.Language;
using Tav.MyCenter.Core.NewsPage;
using Tav.MyCenter.Core.UI;
using Tav.MyCenter.SubServices.About;
using Tav.MyCenter.SubServices.Support;
using static Tav.Base.EventAggregator.TavBaseEventAggregator;

namespace Tav.MyCenter;

/// <summary>
/// The parents' center: a small button on the title, and behind the gate a card for every service. While it isn't
/// loaded, the game's calls do nothing.
/// </summary>
public sealed class TavMyCenter : ITavBaseModuleProxy
{
    public const string ClassName = nameof(TavMyCenter);
    public const string UIObjectLandscapeName = "TavMyCenterUI_Landscape";
    public const string UIObjectPortraitName = "TavMyCenterUI_Portrait";

    internal static readonly ModuleLogger TavMyCenterLogger = new("teal");

    private static readonly PerWorld<TavMyCenter> instance = new(() => new());

    private readonly TavMyCenterNewsPage newsPage = new();
    private readonly TavMyCenterAboutUsSubService aboutUs = new();
    private readonly TavMyCenterSupportSubService support = new();
    /// <summary>
    /// Null unless the configuration wants a popup and an implementation has been found.
    /// </summary>
    private TavMyCenterMarketingPopup? marketingPopup;

    // There exactly while the module is loaded.
    private TavMyCenterUI? ui;
    /// <summary>
    /// Stays true after unloading, which is what lets a later launch load the UI again.
    /// </summary>
    private bool isInitialized;
    private bool isInBackground;

    public static TavMyCenter Instance => instance.Value;

    private static MyCenterInformationData Configuration =>
        TavBase.Instance.RuntimeCoreData.myCenterInformationData;

    public void ShowMyCenter() => ToggleButtons(show: true, instantly: false);

    public void ShowMyCenterInstantly() => ToggleButtons(show: true, instantly: true);

    public void HideMyCenter() => ToggleButtons(show: false, instantly: false);

    public void HideMyCenterInstantly() => ToggleButtons(show: false, instantly: true);

    /// <summary>Like a tap on the open button: the gate comes first.</summary>
    public void TryOpenMyCenter()
    {
        if (ui is { IsShowing: false })
            ui.OnOpenCenterButtonPressed();
    }

    public void CloseMyCenter() => TryToggleFullScreenOverlay(false);

    /// <summary>Every card goes with it; the next launch loads it again.</summary>
    public void UnloadMyCenter()
    {
        // Has to run while the UI is still there, as the overlay can't be toggled without it.
        CloseMyCenter();
        if (ui is not { } leaving)
            return;
        // From here on the module counts as unloaded, even for handlers that run during the steps
        // below. The local variable keeps the UI for its own clean-up.
        ui = null;
        isInBackground = false;
        // These handlers belong to the UI that is leaving; a missed one would keep receiving cards
        // after the next load.
        GetEvent<OnPrimaryServiceInitialized>().Unsubscribe(leaving.AddPrimaryService);
        GetEvent<OnSecondaryServiceInitialized>().Unsubscribe(AddSecondaryService);
        GetEvent<OnCustomSecondaryServiceInitialized>()
            .Unsubscribe(leaving.AddCustomSecondaryServiceButton);
        GetEvent<OnServiceRemovalRequested>().Unsubscribe(leaving.RemoveServiceObject);
        // Published after the removal handler is gone, so requests that services send in reply
        // don't reach the leaving UI.
        GetEvent<OnAllServicesDisabled>().Publish();
        // Disposing the news raises this event, and an unloaded center shouldn't announce itself.
        newsPage.OnUIToggled -= PublishOnScreen;
        newsPage.Dispose();
        leaving.Dispose();
    }

    public void AnimateInNewsPage(bool instantly)
    {
        if (instantly)
            newsPage.AnimateInNewsPageInstantly();
        else
            newsPage.AnimateInNewsPage();
    }

    public void AnimateOutNewsPage(bool instantly)
    {
        if (instantly)
            newsPage.AnimateOutNewsPageInstantly();
        else
            newsPage.AnimateOutNewsPage();
    }

    public void Initialize()
    {
        if (isInitialized)
            return;
        // Makes the object being initialized the one that Instance returns in this world, even if
        // it was created elsewhere.
        instance.Value = this;
        Configuration.apiVersion = TavMyCenterAPIVersion.APIVersion;
        if (Configuration.marketingPopupEnabled)
            InitializeMarketingPopup();
        isInitialized = true;
        TavMyCenterLogger.Log(ClassName, "Initialized.");
        // These three subscriptions survive unloading. Backend data that comes in between is thus
        // still applied and is there at the next launch. The check at the top keeps them from
        // being made twice.
        GetEvent<OnMyCenterDataReceivedEvent>().Subscribe(HandleOnDataReceived);
        GetEvent<OnServiceOpened>().Subscribe(HandleOnServiceOpened);
        GetEvent<OnServiceClosed>().Subscribe(HandleOnServiceClosed);
        // The module reports itself initialized only from this callback, when its texts are
        // loaded.
        TavBaseLanguageManager.Instance.LoadModuleLanguage(
            ClassName,
            () => GetEvent<OnModuleInitializedEvent>().Publish(ClassName)
        );
    }

    public void Launch()
    {
        // A second launch keeps the loaded UI, and one before initialization loads nothing; the
        // launched event is published in each case.
        if (isInitialized && ui == null)
            Load();
        GetEvent<OnModuleLaunchedEvent>().Publish(ClassName);
    }

    public string GetModuleKey() => ClassName;

    public bool IsModuleOnScreen() =>
        ui != null
        && (
            ui.IsShowing
            || aboutUs.IsShowing
            || support.IsShowing
            || newsPage.IsOnScreen
            || marketingPopup is { IsOnScreen: true }
        );

    public bool IsModuleInTheBackground() => isInBackground;

    public bool TryMoveModuleToScreen()
    {
        // The order of the tests matters: the overlay is only touched if the module really is in
        // the background. The state changes only after the overlay has opened.
        if (!isInBackground || !TryToggleFullScreenOverlay(true))
            return false;
        isInBackground = false;
        ui?.ReturnToForeground();
        newsPage.ReturnToForeground();
        return true;
    }

    public bool TryMoveModuleToBackground()
    {
        // Fails when the overlay isn't open, so a center of which only the small button shows
        // can't be sent to the background.
        if (isInBackground || !TryToggleFullScreenOverlay(false))
            return false;
        isInBackground = true;
        ui?.SendToBackground();
        newsPage.SendToBackground();
        return true;
    }

    private void InitializeMarketingPopup()
    {
        // Takes the first implementation that reflection finds; none at all is allowed and leaves
        // the center without a popup.
        marketingPopup = TavBaseReflectionHelper
            .CreateInstance<TavMyCenterMarketingPopup>()
            .FirstOrDefault();
        if (marketingPopup == null)
            return;
        marketingPopup.Initialize();
        marketingPopup.OnAndroidBackButtonPressed += HandleOnBackButton;
        TavLogger.Log(
            ClassName,
            "Initializing Promotional Popup: " + marketingPopup.GetType().Name
        );
    }

    private void Load()
    {
        // The orientation is read only here, so a later turn of the screen takes effect with the
        // next load.
        ui = PersistentObject
            .From(
                TavBaseOrientationController.IsLandscape
                    ? UIObjectLandscapeName
                    : UIObjectPortraitName
            )
            .Get<TavMyCenterUI>()!;
        // Connected before anything is launched below, because Support publishes its card during
        // its own launch.
        GetEvent<OnPrimaryServiceInitialized>().Subscribe(ui.AddPrimaryService);
        GetEvent<OnSecondaryServiceInitialized>().Subscribe(AddSecondaryService);
        GetEvent<OnCustomSecondaryServiceInitialized>()
            .Subscribe(ui.AddCustomSecondaryServiceButton);
        GetEvent<OnServiceRemovalRequested>().Subscribe(ui.RemoveServiceObject);
        ui.OnParentsLockToggled += PublishOnScreen;
        ui.OnShowFullScreenOverlay += () => marketingPopup?.ShowPopup();
        ui.OnHideFullScreenOverlay += PublishOnScreen;
        ui.OnAndroidBackButtonPressed += HandleOnBackButton;
        ui.Initialize();
        newsPage.Launch();
        newsPage.OnUIToggled += PublishOnScreen;
        aboutUs.Launch();
        support.Launch();
        // Comes last, so that services which answer with their cards find the subscriptions and
        // the UI ready.
        GetEvent<OnAllServicesCanEnable>().Publish();
    }

    private void ToggleButtons(bool show, bool instantly)
    {
        if (ui == null)
            return;
        ui.ToggleSettingsButton(show, instantly);
        if (show)
            AnimateInNewsPage(instantly);
        else
            AnimateOutNewsPage(instantly);
    }

    private bool TryToggleFullScreenOverlay(bool enable)
    {
        // True is returned only for a real change. Opening an open overlay, or toggling without a
        // UI, publishes nothing.
        if (ui == null || ui.IsShowing == enable)
            return false;
        if (enable)
        {
            ui.ShowFullScreenOverlay();
            PublishOnScreen();
            GetEvent<OnServicesCanLoad>().Publish();
        }
        else
        {
            ui.HideFullScreenOverlay();
            // The on-screen state isn't published here, as it is when opening; that follows from
            // the UI's hide event, connected at load.
            GetEvent<OnServicesCanUnload>().Publish();
        }
        return true;
    }

    private void PublishOnScreen() =>
        GetEvent<OnModuleOnScreenEvent>().Publish(ClassName, IsModuleOnScreen());

    private void AddSecondaryService(string id, int order, RectTransform content, Action onTap) =>
        ui!.AddSecondaryServiceButton(
            id,
            TavMyCenterServicesLayoutUtils.TryGetOrderBySubServicesID(id, out var authored)
                ? authored
                : order,
            content,
            onTap
        );

    private void HandleOnServiceOpened(string id)
    {
        // Support marks itself as showing before it publishes, so the module still counts as on
        // screen although the overlay closes.
        TryToggleFullScreenOverlay(false);
        TavLogger.Log(id + " is on screen.");
    }

    private void HandleOnServiceClosed(string id)
    {
        // Brings the overlay back after the service's page. If the center was unloaded meanwhile,
        // nothing happens.
        TryToggleFullScreenOverlay(true);
        TavLogger.Log(id + " is off screen.");
    }

    private void HandleOnBackButton()
    {
        // The popup lies in front, so the first press closes it and the next one the center.
        if (marketingPopup is { IsOnScreen: true })
            marketingPopup.HidePopup();
        else
            CloseMyCenter();
    }

    private void HandleOnDataReceived(string json)
    {
        TavMyCenterLogger.Log(ClassName, "Backend data received");
        try
        {
            // Parsed as a whole before anything is handed out, so broken JSON changes nothing.
            var data = JsonRecord.Parse<TavMyCenterData>(json);
            aboutUs.ApplyBackendData(data.aboutData);
            support.ApplyBackendData(data.supportData);
            newsPage.ApplyBackendData(data.newsPageData);
            // Written last, so the version is recorded only when all three parts have taken their
            // data. A fault in one of them ends up in the same catch, and the parts before it keep
            // their new data.
            Configuration.cmsDataVersion = data.cmsDataVersion;
        }
        catch (Exception fault)
        {
            TavMyCenterLogger.LogError(ClassName, "Failed to parse Backend data. " + fault.Message);
        }
    }
}
