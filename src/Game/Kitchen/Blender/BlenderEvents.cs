using Saucepan.Engine.Objects;

namespace Saucepan.Game.Kitchen.Blender;

/// <summary>Blended pieces were dragged onto a tray, and replace what it held.</summary>
/// <param name="Piece">The template of a blended piece.</param>
public sealed record AddPieceToInventory(IEntity[] Entities, IEntity Inventory, SceneObject Piece);

/// <summary>The camera left a full blender: its pieces go into a tray by themselves.</summary>
public sealed record ExitBlenderEvent(IEntity[] Entities, IEntity Inventory, SceneObject Piece);

/// <summary>The blender or the juicer starts with this food inside.</summary>
public sealed record BlenderSpeedChangedAboveZeroEvent(Transform[] Ingredients);

/// <summary>The blender or the juicer has stopped.</summary>
public sealed record FoodProcessingCompleted(float Amount);

/// <summary>For a change of a motor's power. No rule publishes it.</summary>
public sealed record BlenderPowerChangedEvent(float Speed);

/// <summary>For a jar that overflows. No rule publishes it.</summary>
public sealed record BlenderOverflowEvent;
