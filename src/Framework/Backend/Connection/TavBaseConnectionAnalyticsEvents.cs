/*
 * Names the connection's analytics events and their parameters as constants, which
 * TavBaseConnectionAnalyticsLogger combines into the events it sends.
 */
namespace Tav.Base.Connection;

public static class TavBaseConnectionAnalyticsEvents
{
    public const string ConnectionDurationEvent = "ConnectionDuration";
    public const string ConnectionScreenVisibleDurationEvent = "ConnectionScreenVisibleDuration";
    public const string ConnectionScreenNotSeenEvent = "ConnectionScreenNotSeenEvent";
    public const string ConnectionToTavBackendDurationEvent = "ConnectionToTavBackendDuration";
    public const string ConnectionToTavBackendFailedPopupEvent =
        "ConnectionToTavBackendFailedPopup";
    public const string ConnectionToTavBackendFailedPopupPerSessionEvent =
        "ConnectionToTavBackendFailedPopupPerSession";
    public const string ConnectionToTavBackendErrorEvent = "ConnectionToTavBackendError";
    /// <summary>
    /// Not a whole name but an ending: LogModuleDuration puts the module's key in front, so a key
    /// "Shop" gives "Shop_ConnectionDuration". Without the leading underscore the two would run
    /// together.
    /// </summary>
    public const string ModuleConnectionDurationEvent = "_ConnectionDuration";
    public const string ConnectionGenericErrorEvent = "ConnectionGenericError";
    public const string ConnectionModuleFailedToLaunchOnline =
        "ConnectionModuleFailedToLaunchOnline";
    public const string ConnectionOfflineModeSelectedEvent = "ConnectionOfflineModeSelected";
    public const string ConnectionDurationOverheadEvent = "ConnectionDurationOverhead";

    /// <summary>
    /// Sent together with the segment below for each timed event: this one carries the clamped
    /// seconds, the other the range they fall in.
    /// </summary>
    public const string DurationParam = "Connection_Duration";
    public const string DurationSegmentParam = "Connection_DurationSegment";
    public const string ErrorParam = "Connection_Error";
    public const string PopupCountParam = "Connection_PopupCount";
}
