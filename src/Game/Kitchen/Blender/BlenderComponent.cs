using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Kitchen.Blender.Processing;

namespace Saucepan.Game.Kitchen.Blender;

public sealed class BlenderComponent : MotorComponent
{
    /// <summary>A tap opens or closes it, while the motor is off.</summary>
    public InteractableComponent InteractiveLid { get; init; } = null!;

    /// <summary>The parent of the chopped pieces. Those that are active become the blended pieces.</summary>
    public Transform PiecesTransform { get; init; } = null!;
}

/// <summary>The states of the blender's lid.</summary>
public static class BlenderStates
{
    public static readonly int Opening = Animator.Hash("Base Layer.Opening"),
        Open = Animator.Hash("Base Layer.Open"),
        Closing = Animator.Hash("Base Layer.Closing"),
        Closed = Animator.Hash("Base Layer.Closed");
}

/// <summary>The effects for a jar that overflows. No rule lets it.</summary>
public sealed class BlenderVFXComponent : ComponentBehaviour
{
    [Persistent]
    public SceneObject[] overflowParticles = [];
}
