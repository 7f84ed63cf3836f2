namespace Tav.Analytics.Core.Platforms.FirebaseSDK;

public interface IFirebasePlatform
{
    void Initialize();

    void SetAnalyticsCollectionEnabled(bool enabled);

    void LogEvent(string eventName, string jsonParameters);

    void SetUserID(string userId);

    void SetUserProperty(string propertyName, string propertyValue);
}

/// <summary>The bridge of both stores. It must record nothing, because a parent's opt-out doesn't reach it.</summary>
internal sealed class InertFirebasePlatform : IFirebasePlatform
{
    public void Initialize() { }

    public void SetAnalyticsCollectionEnabled(bool enabled) { }

    public void LogEvent(string eventName, string jsonParameters) { }

    public void SetUserID(string userId) { }

    public void SetUserProperty(string propertyName, string propertyValue) { }
}
