namespace Tav.Base;

/// <summary>Switches in the system's own settings app. Only iOS has one: here they are all off and stay so.</summary>
public static class TavBaseIOSSettings
{
    public static bool GetBoolValue(string key) => false;

    public static void SetBoolValue(string key, bool value) { }
}
