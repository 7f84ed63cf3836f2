namespace Tav.Base;

/// <summary>A push service. Both events tell the notification's key and its data.</summary>
public interface ITavBasePushNotificationsProxy
{
    event Action<string, string> OnPushNotificationReceived;

    event Action<string, string> OnPushNotificationOpened;

    void RegisterUserForPushNotifications(string userId, Action<bool, int> callback);

    void UnregisterUserForPushNotifications(string userId, Action<bool, int> callback);
}
