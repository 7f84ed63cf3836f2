using Saucepan.Engine.Objects;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Rooms;

/// <summary>A place where the camera rests: it stands at the eye and looks at the focus.</summary>
public sealed record Viewpoint(CameraTargetTag Tag, Vector3 Eye, Vector3 Focus)
{
    public string Name { get; init; } = Tag.AsString();

    public Quaternion Rotation => Turn.LookCamera(Focus - Eye);
}
