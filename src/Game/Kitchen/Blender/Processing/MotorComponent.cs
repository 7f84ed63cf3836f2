using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Interaction.Absorbing;

namespace Saucepan.Game.Kitchen.Blender.Processing;

/// <summary>What the blender and the juicer have in common.</summary>
public abstract class MotorComponent : ComponentBehaviour
{
    /// <summary>0 is off.</summary>
    public ReactiveValue<float> Power { get; } = new();

    public PowerSelectorComponent[] PowerButtons { get; init; } = [];

    /// <summary>The jar.</summary>
    public AbsorberComponent Absorber { get; init; } = null!;

    /// <summary>The parent of its spray.</summary>
    public Transform Particles { get; init; } = null!;

    public void SwitchButtonsOff()
    {
        foreach (var button in PowerButtons)
            button.Toggle.IsOn = false;
    }
}

/// <summary>A button that starts a motor. It is pressed while the toggle beside it is on.</summary>
public sealed class PowerSelectorComponent : ComponentBehaviour
{
    public int Power { get; init; }

    public StageToggle Toggle => Get<StageToggle>()!;
}
