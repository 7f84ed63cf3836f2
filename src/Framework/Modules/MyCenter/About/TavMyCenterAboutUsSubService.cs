/*
 * Connects the about page with its addresses, its analytics and the service center. Launch reads
 * the addresses kept from an earlier run, builds the overlay and publishes a card whose callback
 * is Open. ApplyBackendData replaces the addresses, updates the links and stores the new set. The
 * overlay's handlers read the data field at the tap, so new addresses count without wiring
 * anything again. Open and OnHidden frame the time the page is showing, and Disable takes the page
 * down.
 */
using System.Text.Json;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;
using Tav.Base;
using Tav.Base.Data;
using Tav.Base.EventAggregator;
using Tav.Base.WebView;
using Tav.MyCenter.SubServices.About.UI;
using static Tav.Base.EventAggregator.TavBaseEventAggregator;
using static Tav.MyCenter.SubServices.About.AboutUsAnalytics;

namespace Tav.MyCenter.SubServices.About;

/// <summary>The page about the game and its makers. Its addresses come from the backend, and are kept for the next run.</summary>
public sealed class TavMyCenterAboutUsSubService : ITavMyCenterSubService
{
    /// <summary>
    /// Also the settings key for the stored addresses. Renaming the class changes the key, and
    /// addresses kept under the old one are then no longer found.
    /// </summary>
    public const string ClassName = nameof(TavMyCenterAboutUsSubService);
    public const string ServiceName = "AboutUs";
    public const int ServiceOrder = 10;
    public const string AboutUsButtonContentName = "AboutUsButtonContent";
    public const string UIObjectPortraitName = "AboutUsOverlay_Portrait";
    public const string UIObjectLandscapeName = "AboutUsOverlay_Landscape";

    private TavMyCenterAboutData data = new();
    private AboutUsOverlay? overlay;
    /// <summary>
    /// Remembers the answer for an overlay that doesn't exist yet: if it comes before Launch, the
    /// ShowData call there still colours the indicator.
    /// </summary>
    private bool backendDataReceived;
    private bool multiTouchBefore;

    public bool IsShowing { get; private set; }

    private static World World => World.Current;

    public void Launch()
    {
        // Read before the overlay is painted, so links with a stored address are not pale while
        // the backend's answer is awaited.
        ReadCache();
        overlay = LoadOverlay();
        ShowData();
        GetEvent<OnAllServicesDisabled>().Subscribe(Disable);
        GetEvent<OnSecondaryServiceInitialized>()
            .Publish(
                ServiceName,
                ServiceOrder,
                PersistentObject.Dormant(AboutUsButtonContentName).Get<RectTransform>()!,
                Open
            );
    }

    /// <summary>
    /// Works without an overlay too: before Launch or after Disable nothing is painted, but the
    /// addresses are still kept and stored.
    /// </summary>
    public void ApplyBackendData(TavMyCenterAboutData aboutData)
    {
        backendDataReceived = true;
        data = aboutData;
        ShowData();
        World.Settings.Set(ClassName, JsonSerializer.Serialize(data));
        World.Settings.Save();
    }

    /// <summary>
    /// Gives the privacy and terms links an address even before the backend has answered. The key
    /// serves only the log line.
    /// </summary>
    private static string OrDefault(string url, string key, string fallback)
    {
        if (url.Length > 0)
            return url;
        TavMyCenter.TavMyCenterLogger.Log(ClassName, key + " is empty in CMS.");
        return fallback;
    }

    private AboutUsOverlay LoadOverlay()
    {
        // The orientation is looked at once, here; turning the device later does not swap the
        // overlay.
        var made = PersistentObject
            .From(
                TavBaseOrientationController.IsLandscape
                    ? UIObjectLandscapeName
                    : UIObjectPortraitName
            )
            .Get<AboutUsOverlay>()!;
        made.Initialize();
        made.OnBrandIntroductionButtonPressed += () =>
            OpenPage(MyCenter_AboutTav_Tap_EventName, data.brandIntroductionURL);
        made.OnNewsLetterButtonPressed += () =>
            OpenPage(MyCenter_Newsletter_Tap_EventName, data.newsletterURL);
        made.OnPrivacyPolicyButtonPressed += () =>
            OpenPage(
                MyCenter_PrivacyPolicy_Tap_EventName,
                OrDefault(
                    data.privacyURL,
                    nameof(data.privacyURL),
                    TavMyCenterAboutData.DefaultPrivacyURL
                )
            );
        made.OnBtnTermOfServicePressed += () =>
            OpenPage(
                MyCenter_TermOfService_Tap_EventName,
                OrDefault(
                    data.termOfServiceUrl,
                    nameof(data.termOfServiceUrl),
                    TavMyCenterAboutData.DefaultTermOfServiceUrl
                )
            );
        made.OnWriteReviewButtonPressed += WriteReview;
        // Subscribed after Initialize, whose Hide raises this event. Any earlier, OnHidden would
        // set multi-touch to the field's initial false and publish the closing of a service that
        // was never opened.
        made.OnOverlayHidden += OnHidden;
        made.SetAppIconImage(TavBase.Instance.RuntimeCoreData.myCenterInformationData.appIconPath);
        return made;
    }

    private void ReadCache()
    {
        // If traffic isn't allowed or nothing is stored, data keeps what it held, which is an
        // empty record unless an answer came first.
        if (
            !TavBase.IsTrafficAllowed
            || World.Settings.GetString(ClassName) is not { Length: > 0 } json
        )
            return;
        try
        {
            // When parsing throws, the assignment doesn't happen, so unreadable text leaves data
            // as it was and Launch goes on.
            data = JsonRecord.Parse<TavMyCenterAboutData>(json);
        }
        catch (JsonException fault)
        {
            TavMyCenter.TavMyCenterLogger.LogError(
                ClassName,
                "The stored addresses can't be read. " + fault.Message
            );
        }
    }

    private void ShowData()
    {
        overlay?.FadeLinksWithoutAddress(data);
        if (backendDataReceived)
            overlay?.SetBackendDataIndicatorStateToReceived();
    }

    private void Open()
    {
        overlay!.Show();
        IsShowing = true;
        GetEvent<OnServiceOpened>().Publish(ServiceName);
        // The old setting must be saved before it is switched off. In the other order false would
        // be saved, and OnHidden would leave multi-touch off.
        multiTouchBefore = World.Pointer.MultiTouchEnabled;
        World.Pointer.MultiTouchEnabled = false;
    }

    private void OnHidden()
    {
        World.Pointer.MultiTouchEnabled = multiTouchBefore;
        IsShowing = false;
        GetEvent<OnServiceClosed>().Publish(ServiceName);
    }

    private void OpenPage(string eventName, string url)
    {
        TavMyCenterAnalytics.SendToAll(eventName);
        // If no page opened, the flag must stay false; otherwise the overlay would ignore the
        // escape key with nothing lying over it.
        if (!TavBaseWebView.OpenWebView(url))
            return;
        overlay!.WebViewIsShowing = true;
        TavBaseWebView.OnWebViewClosed += OnWebViewClosed;
    }

    private void OnWebViewClosed(string initialUrl)
    {
        // The event belongs to the web view as a whole, so the handler removes itself at the first
        // closing. Left in place, one more would be added with each page opened.
        TavBaseWebView.OnWebViewClosed -= OnWebViewClosed;
        // Disable may have removed the overlay while the web page was open.
        overlay?.WebViewIsShowing = false;
    }

    private void WriteReview()
    {
        TavMyCenterAnalytics.SendToAll(MyCenter_WriteReview_Tap_EventName);
        AboutUsAppReviewHelper.TryOpenAppPageInStore(
            data.appReviewURL,
            data.platformAppStorePackageName
        );
    }

    private void Disable()
    {
        GetEvent<OnAllServicesDisabled>().Unsubscribe(Disable);
        // An open page would otherwise count as showing for the rest of the run.
        if (IsShowing)
            overlay!.Hide();
        // Comes after Hide, whose event restores multi-touch and publishes the closing; both need
        // the overlay to be still there.
        overlay?.SceneObject.DestroyNow();
        overlay = null;
    }
}

/// <summary>
/// Event names for the links. OpenPage and WriteReview send them before trying to open anything, so
/// a tap is counted even when nothing opens.
/// </summary>
internal static class AboutUsAnalytics
{
    public const string MyCenter_AboutTav_Tap_EventName = "MyCenter_AboutTav_Tap";
    public const string MyCenter_PrivacyPolicy_Tap_EventName = "MyCenter_PrivacyPolicy_Tap";
    public const string MyCenter_TermOfService_Tap_EventName = "MyCenter_TermOfService_Tap";
    public const string MyCenter_WriteReview_Tap_EventName = "MyCenter_WriteReview_Tap";
    public const string MyCenter_Newsletter_Tap_EventName = "MyCenter_Newsletter_Tap";
}
