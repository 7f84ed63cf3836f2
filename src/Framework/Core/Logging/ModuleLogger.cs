namespace Tav.Base;

/// <summary>Writes a module's lines with their tags in its colour, and its errors in red.</summary>
public sealed class ModuleLogger(string color)
{
    public void Log(string tag, string message) => TavLogger.Log(Colored(tag), message);

    public void LogError(string tag, string message) =>
        TavLogger.LogError(Colored(tag), $"<color=red>{message}</color>");

    private string Colored(string tag) => $"<color={color}>{tag}</color>";
}
