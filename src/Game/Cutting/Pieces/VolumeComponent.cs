using Saucepan.Engine.Objects;

namespace Saucepan.Game.Cutting.Pieces;

/// <summary>How much of a liquid a food, or a blended piece of it, can become.</summary>
public sealed class VolumeComponent : ComponentBehaviour
{
    /// <summary>Authored. No rule reads it.</summary>
    [Persistent]
    public float MaxVolume = 800;
}
