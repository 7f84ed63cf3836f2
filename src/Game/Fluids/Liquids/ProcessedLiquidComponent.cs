using Saucepan.Engine.Drawing;
using Saucepan.Engine.Values;
using Saucepan.Game.Interaction.Absorbing;

namespace Saucepan.Game.Fluids.Liquids;

/// <summary>The liquid in a blender or a juicer.</summary>
public sealed class ProcessedLiquidComponent : ComponentBehaviour
{
    /// <summary>What it catches makes the liquid.</summary>
    public AbsorberComponent Absorber { get; init; } = null!;

    /// <summary>The mixture of all that went in.</summary>
    public ReactiveValue<Color> TargetColor { get; } = new(Color.Clear);

    /// <summary>What is shown. Clear: there is no liquid.</summary>
    public ReactiveValue<Color> CurrentColor { get; } = new(Color.Clear);

    /// <summary>The different colours that went in, half transparent. The first three show as streaks.</summary>
    public List<Color> ItemColors { get; } = [];

    public Renderer[] LiquidRenderers { get; init; } = [];
}
