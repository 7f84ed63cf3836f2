using Saucepan.Engine.Ui;
using Tav.Base;
using Tav.Base.EventAggregator;
using Tav.Base.WebView;
using static Tav.Base.EventAggregator.TavBaseEventAggregator;

namespace Tav.MyCenter.SubServices.Support;

/// <summary>The way to the help desk. While its page is open, the center steps aside.</summary>
public sealed class TavMyCenterSupportSubService : ITavMyCenterSubService
{
    public const string ServiceName = "Support";
    public const int ServiceOrder = 40;
    public const string SupportButtonName = "MyCenterSupportButtonContent";

    private const string MyCenter_SupportCenter_Tap_EventName = "MyCenter_SupportCenter_Tap";

    private TavMyCenterSupportData data = new();

    public bool IsShowing { get; private set; }

    public void Launch() =>
        GetEvent<OnSecondaryServiceInitialized>()
            .Publish(
                ServiceName,
                ServiceOrder,
                PersistentObject.Dormant(SupportButtonName).Get<RectTransform>()!,
                OpenHelpDesk
            );

    public void ApplyBackendData(TavMyCenterSupportData supportData) => data = supportData;

    private void OpenHelpDesk()
    {
        TavMyCenterAnalytics.SendToAll(MyCenter_SupportCenter_Tap_EventName);
        if (!TavBaseWebView.OpenWebView(data.supportURL))
            return;
        TavBaseWebView.OnWebViewClosed += OnClosed;
        IsShowing = true;
        GetEvent<OnServiceOpened>().Publish(ServiceName);
    }

    // There is one view at a time, so it is ours, whatever page it was given meanwhile.
    private void OnClosed(string initialUrl)
    {
        TavBaseWebView.OnWebViewClosed -= OnClosed;
        IsShowing = false;
        GetEvent<OnServiceClosed>().Publish(ServiceName);
    }
}
