using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Models.Cookware;

/// <summary>The paints that pots, trays and tools share.</summary>
internal static class Metals
{
    public static readonly Paint Metal = new(Palette.Steel, .7f);
    public static readonly Paint Iron = new(Palette.Pan, .35f);
}
