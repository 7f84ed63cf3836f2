using Saucepan.Engine.Drawing;
using Saucepan.Engine.Physics;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Fingers;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Interaction.Tools;

/// <summary>Lets the child carry things with tools. What happens to one tool is told in <see cref="ToolDrag"/>.</summary>
public sealed class DragSystem : SystemBehaviour
{
    private Group cameras = null!;
    private Group draggables = null!;

    /// <summary>The one that looks into the kitchen.</summary>
    public Camera Camera { get; private set; } = null!;

    /// <summary>One list for all tools: a tap looks through it at once.</summary>
    internal List<RayHit> RaycastHits { get; } = new(100);

    internal DragBounds Bounds { get; private set; } = null!;

    protected override void OnInitialize()
    {
        Bounds = new(World.Physics);
        cameras = CreateGroup(typeof(Camera), typeof(CameraComponent));
        draggables = CreateGroup(typeof(DragComponent), typeof(ViewComponent));
        foreach (var layer in Layers.Integers)
            World.Physics.SetLayersCollide(LayerUtilities.IgnorePhysicsLayer, layer, false);
    }

    protected override void OnEnable() =>
        BeginWithFirst(
            cameras,
            entity =>
            {
                Camera = entity.Require<Camera>();
                ForEach(draggables, TakeUp);
            }
        );

    private void TakeUp(IEntity entity)
    {
        var tool = entity.Require<DragComponent>();
        NextTick(() => new ToolDrag(this, entity, tool).SetUp()).AddTo(tool);
    }
}
