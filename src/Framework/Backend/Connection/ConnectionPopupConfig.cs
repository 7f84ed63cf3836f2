/*
 * Carries the texts and callbacks of a connection popup, set only while the object is created;
 * texts default to empty, but the callbacks may be null and need a check.
 */
namespace Tav.Base.Connection;

public class ConnectionPopupConfig
{
    public string Message { get; init; } = "";

    public string Watermark { get; init; } = "";

    /// <summary>Not shown.</summary>
    public string PopupReason { get; init; } = "";
}

public sealed class TryAgainConnectionPopupConfig : ConnectionPopupConfig
{
    /// <summary>Gets true to try again.</summary>
    public Action<bool>? TryAgainCallback { get; init; }

    public Action? PopupShownCallback { get; init; }

    public string CancelButtonText { get; init; } = "";
}
