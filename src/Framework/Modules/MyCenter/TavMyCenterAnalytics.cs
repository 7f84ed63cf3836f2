/*
 * Sends a named event for each step into the center: the tap on the entry, the entry itself and
 * the failed gate. Tap and entry go to three trackers through SendToAll, whereas the failure goes
 * to SensorsData alone.
 */
using Tav.Analytics;

namespace Tav.MyCenter;

/// <summary>Reports how far parents get on their way into the center.</summary>
public static class TavMyCenterAnalytics
{
    public const string MyCenter_Entry_Tap_EventName = "MyCenter_Entry_Tap";
    public const string MyCenter_Enter_EventName = "MyCenter_Enter";
    public const string MyCenter_Enter_Fail_EventName = "MyCenter_Enter_Fail";

    public static void SendMyCenterEntryTapEvent() => SendToAll(MyCenter_Entry_Tap_EventName);

    public static void SendMyCenterEnterEvent() => SendToAll(MyCenter_Enter_EventName);

    public static void SendMyCenterEnterFailEvent() =>
        TavAnalytics.Instance.SensorsData.LogEvent(MyCenter_Enter_Fail_EventName);

    internal static void SendToAll(string name)
    {
        TavAnalytics.Instance.Flurry.LogEvent(name);
        TavAnalytics.Instance.EngineAnalytics.LogEvent(name);
        TavAnalytics.Instance.SensorsData.LogEvent(name);
    }
}
