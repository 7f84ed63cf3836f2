/*
 * Reports taps on the news tile, its speech bubble and its page to two analytics services, with
 * the same name and arguments for both. Taps inside the page also carry a tile ID, which is looked
 * up in the arguments of the page's message.
 */
using Tav.Analytics;

namespace Tav.MyCenter.Core.NewsPage;

public static class NewsPageAnalytics
{
    public const string NewsPage_Enter_EventName = "NewsPage_Enter";
    public const string NewsPopup_Close_EventName = "NewsPopupClosed";
    public const string NewsPage_VideoTap_EventName = "NewsPage_VideoTap";
    public const string NewsPage_LinkTap_EventName = "NewsPageLinkTap";
    public const string NewsPage_WebView_TileID_ParameterID = "TileID";

    internal static void Send(string name)
    {
        TavAnalytics.Instance.SensorsData.LogEvent(name);
        TavAnalytics.Instance.EngineAnalytics.LogEvent(name);
    }

    /// <summary>For a tap on a page; its message says on what.</summary>
    internal static void SendTap(string name, Dictionary<string, string> messageArguments)
    {
        const string key = NewsPage_WebView_TileID_ParameterID;
        // A message without the ID is still logged, with an empty value under the key.
        var tile = messageArguments.GetValueOrDefault(key, "");
        TavAnalytics.Instance.SensorsData.LogEvent(name, new() { [key] = tile });
        TavAnalytics.Instance.EngineAnalytics.LogEvent(name, new() { [key] = tile });
    }
}
