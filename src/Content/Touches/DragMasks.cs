using Saucepan.Game.Foundation.Layering;

namespace Saucepan.Content.Touches;

/// <summary>What a tool that carries food meets on its way, and where it may let go.</summary>
internal static class DragMasks
{
    /// <summary>The <c>draggerMask</c> of a tool that carries food. At every station it meets something everywhere.</summary>
    public static readonly int Carry = 1 << LayerUtilities.CarrySurfaceLayer;

    /// <summary>The <c>releaseMask</c> of such a tool: the drop points, which cover the vessels in view.</summary>
    public static readonly int Drop = 1 << LayerUtilities.InputAnchorLayer;
}
