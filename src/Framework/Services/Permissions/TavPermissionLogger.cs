namespace Tav.Base;

/// <summary>Writes lines under the permissions' own tag.</summary>
public static class TavPermissionLogger
{
    private const string Tag = $"<color=brown>{nameof(TavPermissionLogger)}</color>";

    public static void Log(string message) => TavLogger.Log(Tag, message);

    public static void LogError(string message) => TavLogger.LogError(Tag, message);
}
