using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Saucepan.Engine.Values;
using Saucepan.Game.Flow.Stages;

namespace Saucepan.Game.Flow.Navigation;

/// <summary>The panel of the back button.</summary>
public sealed class BackComponent : ComponentBehaviour
{
    /// <summary>The button itself; on while a press is carried out.</summary>
    [Persistent]
    public StageToggle? Toggle;

    /// <summary>A step is being taken back, which may need some ticks.</summary>
    [Persistent]
    public readonly ReactiveValue<bool> IsUndoing = new();

    [Persistent]
    public Image? InputBlocker;
}
