using Saucepan.Engine.Objects;

namespace Saucepan.Game.Heat.Skewers;

/// <summary>
/// The line on which food is threaded: through this object, along its x axis. Food that is carried over its first
/// collider snaps on.
/// </summary>
public sealed class SkewerComponent : ComponentBehaviour;

/// <summary>Its first child is the stick that turns, round its own z axis.</summary>
public sealed class SkewerRotateComponent : ComponentBehaviour
{
    /// <summary>The crank's touch area.</summary>
    [Persistent]
    public SceneObject? SkewerRocker;
}
