using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;

namespace Tav.Base;

/// <summary>Enabled while its bar lies along the window's upper edge. Titles and other bars keep clear of it.</summary>
public sealed class TopBar : Component
{
    private static readonly PerWorld<List<TopBar>> bars = new(() => []);

    /// <summary>Whether there is any but this one.</summary>
    public static bool IsThere(TopBar? except = null)
    {
        foreach (var bar in bars.Value)
            if (bar != except)
                return true;
        return false;
    }

    protected override void OnEnable() => bars.Value.Add(this);

    protected override void OnDisable() => bars.Value.Remove(this);
}
