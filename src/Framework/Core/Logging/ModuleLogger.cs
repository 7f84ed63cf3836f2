namespace Tav.Base;

/// <summary>Writes a module's lines with their tags in its colour, and its errors in red.</summary>
public sealed class ModuleLogger(string moduleColor)
{
    public void Log(string messengerName, string message) =>
        TavLogger.Log(Colored(messengerName), message);

    public void LogError(string messengerName, string message) =>
        TavLogger.LogError(Colored(messengerName), $"<color=red>{message}</color>");

    private string Colored(string messengerName) => $"<color={moduleColor}>{messengerName}</color>";
}
