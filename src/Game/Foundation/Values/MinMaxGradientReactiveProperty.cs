using Saucepan.Engine.Drawing;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Foundation.Values;

/// <summary>The room in which particles get their colours.</summary>
public sealed class MinMaxGradientReactiveProperty(ColorRange initial)
    : ReactiveValue<ColorRange>(initial)
{
    public MinMaxGradientReactiveProperty()
        : this(Color.Clear) { }
}
