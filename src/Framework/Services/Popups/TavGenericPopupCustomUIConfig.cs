/*
 * Lets a game's resource override the templates that TavGenericPopupManager would copy.
 */
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Ticks;

namespace Tav.Base.GenericPopup.Core;

/// <summary>A resource with which a game replaces both of the popup's templates.</summary>
public sealed class TavGenericPopupCustomUIConfig
{
    public const string ResourcePath = "TavGenericPopup/" + nameof(TavGenericPopupCustomUIConfig);

    public TavGenericPopupUI? CustomGenericPopupTemplate { get; init; }

    /// <summary>
    /// A resource without a template counts as not configured, and the manager goes on with its
    /// built-in ones.
    /// </summary>
    public bool isConfigured => CustomGenericPopupTemplate != null;

    /// <summary>
    /// Called for each popup shown, so the log line repeats too; null means no such resource.
    /// </summary>
    internal static TavGenericPopupCustomUIConfig? Load()
    {
        var config = World.Current.Resources.Load<TavGenericPopupCustomUIConfig>(ResourcePath);
        Log.Info(
            config == null
                ? "TavGenericPopup Custom UI Config: Config is null"
                : "TavGenericPopup Custom UI Config Load: " + ResourcePath
        );
        return config;
    }
}
