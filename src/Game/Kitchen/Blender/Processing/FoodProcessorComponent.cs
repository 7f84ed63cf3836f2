using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;
using Saucepan.Game.Interaction.Absorbing;

namespace Saucepan.Game.Kitchen.Blender.Processing;

/// <summary>How far a blender or a juicer has got with its food. Amounts count ingredients: one for each tray.</summary>
public sealed class FoodProcessorComponent : ComponentBehaviour
{
    /// <summary>Metres a second; above 0 during a run.</summary>
    public ReactiveValue<float> CurrentProcessingSpeed { get; } = new();

    public float MaxProcessingSpeed { get; init; } = .2f;

    /// <summary>The jar.</summary>
    public AbsorberComponent Absorber { get; init; } = null!;

    /// <summary>From 0 up to <see cref="CurrentAmount"/>.</summary>
    public ReactiveValue<float> ProcessedAmount { get; } = new();

    /// <summary>What is in the jar, with what earlier runs left there.</summary>
    public ReactiveValue<float> CurrentAmount { get; } = new();

    /// <summary>This much fills the jar.</summary>
    public float MaxAmount { get; init; } = 3;

    /// <summary>Where the food sinks towards.</summary>
    public Transform ItemTarget { get; init; } = null!;

    /// <summary>Food begins to count as processed below this height.</summary>
    public Transform ClipPlane { get; init; } = null!;

    /// <summary>Of the ball outside of which sinking food is not drawn.</summary>
    public Transform Center { get; init; } = null!;

    /// <inheritdoc cref="Center"/>
    public float Radius { get; init; }

    public void ClearAmounts() => (CurrentAmount.Value, ProcessedAmount.Value) = (0, 0);
}
