using Saucepan.Engine.Ticks;
using Tav.Base;

namespace Tav.CrossPromotion3;

/// <summary>A small panel on the title screen with other games of the makers.</summary>
public sealed class TavCrossPromotion3() : ScreenlessModuleProxy("TavCrosspromotion3")
{
    private static readonly PerWorld<TavCrossPromotion3> instance = new(() => new());

    private bool isInitialized;

    public static TavCrossPromotion3 Instance => instance.Value;

    /// <summary>The game wants the panel to be seen.</summary>
    public bool IsWanted { get; private set; }

    public override void Initialize()
    {
        instance.Value = this;
        isInitialized = true;
        base.Initialize();
    }

    public void AnimateIn() => IsWanted = isInitialized;

    public void AnimateOut() => IsWanted = false;
}
