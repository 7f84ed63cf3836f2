using Saucepan.Engine.Ticks;
using Tav.Base.ParentsLock;

namespace Tav.MyCenter.Core.NewsPage;

/// <summary>Acts on the messages that a news page sends, and guards its way out.</summary>
public sealed class NewsPageWebView
{
    public const string WebViewVideoTapPath = "NewsPageVideoTap";
    public const string WebViewLinkTapPath = "NewsPageLinkTap";
    public const string WebViewURLMessageDicKey = "Url=";

    /// <summary>Nobody has passed the gate during this visit, so a child may be the one who taps the page's links.</summary>
    public bool LinksNeedGate { get; set; }

    public void OnNewsPageWebViewMessageReceived(
        string rawMessage,
        string path,
        Dictionary<string, string> args
    )
    {
        if (path == WebViewVideoTapPath)
            NewsPageAnalytics.SendTap(NewsPageAnalytics.NewsPage_VideoTap_EventName, args);
        if (path != WebViewLinkTapPath)
            return;
        if (rawMessage.Split(WebViewURLMessageDicKey) is [_, var address, ..])
            FollowThroughGate(() => World.Current.Opener.Open(address));
        NewsPageAnalytics.SendTap(NewsPageAnalytics.NewsPage_LinkTap_EventName, args);
    }

    public void FollowThroughGate(Action follow)
    {
        if (!LinksNeedGate)
            follow();
        else if (!TavParentsLockManager.IsActiveAndVisible)
            TavParentsLockManager.Show(HandleGateOutcome, TavMyCenterAccessPoints.NewsPage);

        void HandleGateOutcome(bool passed)
        {
            LinksNeedGate &= !passed;
            if (passed)
                follow();
        }
    }
}
