using Saucepan.Engine.Ticks;
using Tav.Base.ParentsLock;

namespace Tav.MyCenter.Core.NewsPage;

/// <summary>Acts on the messages that a news page sends.</summary>
public sealed class NewsPageWebView
{
    public const string WebViewVideoTapPath = "NewsPageVideoTap";
    public const string WebViewLinkTapPath = "NewsPageLinkTap";
    public const string WebViewURLMessageDicKey = "Url=";

    /// <summary>The open page was entered without the gate, so a child may be the one who taps its links.</summary>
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
            HandleWebViewMessageBuy(address);
        NewsPageAnalytics.SendTap(NewsPageAnalytics.NewsPage_LinkTap_EventName, args);
    }

    private void HandleWebViewMessageBuy(string address)
    {
        if (!LinksNeedGate)
            Open(passed: true);
        else if (!TavParentsLockManager.IsActiveAndVisible)
            TavParentsLockManager.Show(Open, TavMyCenterAccessPoints.NewsPage);

        void Open(bool passed)
        {
            if (passed)
                World.Current.Opener.Open(address);
        }
    }
}
