using Orrin.Scene;
using Saucepan.Content.Rooms;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Anchors;
using Saucepan.Game.Interaction.Fingers;
using Saucepan.Game.Interaction.Retrieval;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Stations;

/// <summary>
/// A worktop on which food lies, is pushed about and turned over while the camera looks at it. What falls off comes
/// back.
/// </summary>
/// <param name="Size">Width, height and depth of the furniture; its back is at z = 0.</param>
internal sealed record Workplace(CameraTargetTag Tag, Vector3 Size)
{
    /// <summary>From this height on, shelves and sills stand out from the wall.</summary>
    private const float Fittings = 1.06f;
    private const float FittingsDepth = .18f;

    private static readonly int Surfaces = Layers.Mask("Static", "Kitchenware", Layers.Food);

    /// <summary>Nothing rolls off at the back, nor is carried into the wall beside it.</summary>
    public bool HasWall { get; init; } = true;

    public void Build(Scene scene, Vector3 place)
    {
        var workplace = new SceneObject($"{Tag}Workplace") { Layer = Layers.Find("Static") };
        workplace.Transform.Position = place;
        workplace.Add(new BoxCollider { Center = new(0, Size.Y / 2, Size.Z / 2), Size = Size });
        if (HasWall)
        {
            AddWall(workplace, 0, 0);
            AddWall(workplace, Fittings, FittingsDepth);
        }
        AddHands(workplace);
        AddRetriever(workplace, AddDropPoint(workplace));
        scene.Add(workplace);
    }

    private static void AddWall(SceneObject workplace, float from, float front) =>
        workplace.Add(
            new BoxCollider
            {
                Center = new(0, (from + FloorPlan.WallHeight) / 2, front - .1f),
                Size = new(8, FloorPlan.WallHeight - from, .2f),
            }
        );

    private void AddHands(SceneObject workplace)
    {
        var hands = new SceneObject("Hands", workplace);
        hands.Add(new StageToggle { IsOn = true });
        hands.Add(new CameraTagComponent { Tag = Tag });
        hands.Add<TouchItemComponent>();
        hands.Add(
            new DragItemComponent
            {
                LayerMask = LayerUtilities.CombinedFoodLayer,
                ConstrainMask = Surfaces,
            }
        );
        hands.Add<FlipItemComponent>();
        hands.Add<EntityBehaviour>();
    }

    private InputAnchorComponent AddDropPoint(SceneObject workplace)
    {
        var point = new SceneObject("DropPoint", workplace);
        point.Transform.LocalPosition = new(0, Size.Y + .12f, Size.Z * .75f);
        var anchor = point.Add(new InputAnchorComponent { InputAnchor = point.Transform });
        point.Add<EntityBehaviour>();
        return anchor;
    }

    /// <summary>The floor before the worktop and around it.</summary>
    private void AddRetriever(SceneObject workplace, InputAnchorComponent dropPoint)
    {
        var floor = new SceneObject("Retriever", workplace)
        {
            Layer = LayerUtilities.IgnoreRaycast,
        };
        var area = floor.Add(
            new BoxCollider
            {
                IsTrigger = true,
                Center = new(0, -.1f, .8f),
                Size = new(8, .6f, 8),
            }
        );
        floor.Add(new CameraTagComponent { Tag = Tag });
        floor.Add(new ObjectRetrieverComponent { InputAnchor = dropPoint, TriggerArea = area });
        floor.Add<EntityBehaviour>();
    }
}
