using Saucepan.Engine.Objects;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Interaction.InputMasks;

/// <summary>The layers that can be touched while the camera is at, or on its way to, a viewpoint.</summary>
public readonly record struct EventMask(CameraTargetTag TargetName, int LayerMask);

/// <summary>
/// Masks for all recipes; with a recipe tag beside it, for that recipe only, and with a stage tag, only for its stages.
/// </summary>
public sealed class EventMaskComponent : ComponentBehaviour
{
    [Persistent]
    public List<EventMask> Masks = [];
}
