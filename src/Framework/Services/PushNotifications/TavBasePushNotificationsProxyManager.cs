/*
 * Gives the program one place to reach push notifications, whichever implementation the build
 * contains. Initialize finds that implementation by reflection and forwards its two events; the
 * register calls go straight to it.
 */
using Saucepan.Engine.Ticks;

namespace Tav.Base;

/// <summary>Relays to and from the build's push service. Without one, nothing happens and no callback runs.</summary>
public sealed class TavBasePushNotificationsProxyManager
{
    private static readonly PerWorld<TavBasePushNotificationsProxyManager> instance = new(() =>
        new()
    );

    /// <summary>
    /// Null before Initialize as well, so earlier register calls are dropped and not queued.
    /// </summary>
    private ITavBasePushNotificationsProxy? proxy;
    private bool isInitialized;

    public event Action<string, string>? OnPushNotificationReceived;

    public event Action<string, string>? OnPushNotificationOpened;

    public static TavBasePushNotificationsProxyManager Instance => instance.Value;

    public void Initialize()
    {
        // A second call would create another service and subscribe again. The flag is set before
        // the search, so a search that found nothing isn't repeated either.
        if (isInitialized)
            return;
        isInitialized = true;
        // If there are several implementations, the first one returned is used.
        proxy = TavBaseReflectionHelper
            .CreateInstance<ITavBasePushNotificationsProxy>()
            .FirstOrDefault();
        if (proxy == null)
            return;
        // The lambda reads the event when a notification arrives, so listeners added after
        // Initialize are told too.
        proxy.OnPushNotificationReceived += (key, data) =>
            OnPushNotificationReceived?.Invoke(key, data);
        proxy.OnPushNotificationOpened += (key, data) =>
            OnPushNotificationOpened?.Invoke(key, data);
        TavLogger.Log(
            nameof(TavBasePushNotificationsProxyManager),
            "Selected TavPushNotificationsProxy: " + proxy.GetType().Name
        );
    }

    public void RegisterUserForPushNotifications(string userId, Action<bool, int> callback) =>
        proxy?.RegisterUserForPushNotifications(userId, callback);

    public void UnregisterUserForPushNotifications(string userId, Action<bool, int> callback) =>
        proxy?.UnregisterUserForPushNotifications(userId, callback);
}
