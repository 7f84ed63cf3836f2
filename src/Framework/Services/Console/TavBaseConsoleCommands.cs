using Saucepan.Engine.Ticks;

namespace Tav.Base;

/// <summary>The framework's commands for the developers' console.</summary>
public sealed class TavBaseConsoleCommands
{
    private static readonly PerWorld<TavBaseConsoleCommands?> instance = new();

    private TavBaseConsoleCommands() =>
        TavLogger.Log(nameof(TavBaseConsoleCommands), "Initializing!");

    public static void Initialize() => instance.Value ??= new();
}
