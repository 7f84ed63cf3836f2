using Saucepan.Engine.Objects;

namespace Saucepan.Game.Interaction.Fingers;

/// <summary>Stays where another object is, turned like it.</summary>
public sealed class FollowerComponent : Behaviour, IUpdated
{
    [Persistent]
    public SceneObject? Target { get; set; }

    public void OnUpdate()
    {
        if (Target.OrNull() is not { } target)
            return;
        Transform.Position = target.Transform.Position;
        Transform.Rotation = target.Transform.Rotation;
    }
}
