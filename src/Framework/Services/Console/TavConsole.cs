using Saucepan.Engine.Ticks;

namespace Tav.Base;

/// <summary>The developers' console, which test mode makes available.</summary>
public static class TavConsole
{
    private static readonly PerWorld<bool> isAvailable = new();

    public static bool IsAvailable => isAvailable.Value;

    public static void Toggle(bool isVisible) => isAvailable.Value = isVisible;
}
