using Saucepan.Game.Kitchen.Blender.Processing;

namespace Saucepan.Game.Kitchen.Blender.Juicer;

public sealed class JuicerComponent : MotorComponent;

/// <summary>The juicer has stopped in the open kitchen, where its work doesn't count.</summary>
public sealed record JuicerStoppedInOpenKitchenEvent;
