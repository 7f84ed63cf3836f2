using Saucepan.Engine.Ticks;

namespace Tav.Base;

/// <summary>Where notifications from outside would come in. This build has no service for them.</summary>
public sealed class TavBasePushNotificationsProxyManager
{
    private static readonly PerWorld<TavBasePushNotificationsProxyManager> instance = new(() =>
        new()
    );

    public static TavBasePushNotificationsProxyManager Instance => instance.Value;

    public void Initialize() =>
        TavLogger.Log(nameof(TavBasePushNotificationsProxyManager), "Initializing!");
}
