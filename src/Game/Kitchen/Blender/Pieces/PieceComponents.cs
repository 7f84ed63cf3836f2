namespace Saucepan.Game.Kitchen.Blender.Pieces;

/// <summary>A lump that swims in the blend. It is only looked at; a blended piece is made after it.</summary>
public sealed class ChoppedComponent : ComponentBehaviour;

/// <summary>The touch area by which the blended pieces are dragged out of the jar.</summary>
public sealed class PieceComponent : ComponentBehaviour;
