using Orrin.Scene;
using Saucepan.Content.Cooking;
using Saucepan.Content.Rooms;
using Saucepan.Content.Touches;
using Saucepan.Content.Ui;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Anchors;
using Saucepan.Game.Interaction.Fingers;
using Saucepan.Game.Interaction.Retrieval;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Ui.Toggles;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Stations;

/// <summary>
/// What makes a station usable: a solid worktop, an unseen surface on which tools carry things, fingers on food, and
/// retrievers for what falls or hides. All places are relative to the station.
/// </summary>
/// <param name="Size">Width, height and depth of the furniture up to its worktop; its back is at z = 0.</param>
/// <param name="Landing">Above the vessel's floor: where lost food comes back.</param>
internal sealed record Workplace(CameraTargetTag Tag, Vector3 Size, Vector3 Landing)
{
    /// <summary>From this height on, shelves and sills stand out from the wall.</summary>
    private const float Fittings = 1.15f;
    private const float FittingsDepth = .18f;

    private static readonly int Surfaces = Layers.Mask("Static", "Kitchenware", Layers.Food);

    /// <summary>Nothing rolls off at the back, nor is carried into the wall beside it.</summary>
    public bool HasWall { get; init; } = true;

    /// <summary>Fingers push food about and turn it over.</summary>
    public bool HasHands { get; init; } = true;

    /// <summary>What comes to rest outside the vessel is brought back, even where a finger could reach it.</summary>
    public bool RetrievesAll { get; init; }

    /// <summary>What came out of a tray goes back into it, instead of to the landing.</summary>
    public bool SendsHome { get; init; }

    /// <summary>The recipe whose rules watch what the fingers do here.</summary>
    public RecipeType? HandsRecipe { get; init; }

    /// <summary>What else food bumps into.</summary>
    public Bounds[] Solids { get; init; } = [];

    /// <summary>The carrying surface is level at this height, which must be lower than the drop points' tops.</summary>
    public float CarryHeight { get; init; } = Size.Y + .05f;

    /// <summary>At this z the carrying surface rises like a wall.</summary>
    public float CarryBack { get; init; } = .07f;

    /// <summary>At this x it rises too, before a tall neighbour.</summary>
    public float? CarrySide { get; init; }

    /// <summary>Where the vessel lies behind the carrying surface: what is let go over this box goes to the landing.</summary>
    public Bounds? Mouth { get; init; }

    /// <summary>The path of the toggle with which a stage takes the fingers off the food.</summary>
    public static string FingersAt(CameraTargetTag tag) => $"{tag}Workplace/Fingers";

    public void Build(Scene scene, Vector3 place)
    {
        var workplace = new SceneObject($"{Tag}Workplace") { Layer = Layers.Find("Static") };
        workplace.Transform.Position = place;
        workplace.Add(new BoxCollider { Center = new(0, Size.Y / 2, Size.Z / 2), Size = Size });
        foreach (var solid in Solids)
            workplace.Add(new BoxCollider { Center = solid.Center, Size = solid.Size });
        if (HasWall)
        {
            AddWall(workplace, 0, 0);
            AddWall(workplace, Fittings, FittingsDepth);
        }
        if (HasHands)
            AddHands(workplace);
        AddCarrySurface(workplace);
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

    private static BoxCollider AddTrigger(SceneObject area, Vector3 center, Vector3 size) =>
        area.Add(
            new BoxCollider
            {
                IsTrigger = true,
                Center = center,
                Size = size,
            }
        );

    private void AddHands(SceneObject workplace)
    {
        // The toggle of the hands themselves follows the camera, whatever a stage list says.
        var fingers = new SceneObject("Fingers", workplace);
        fingers.Add(new StageToggle { IsOn = true });
        fingers.Add<ActivatableComponent>();
        fingers.Add<EntityBehaviour>();
        var hands = new SceneObject("Hands", fingers);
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
        if (HandsRecipe is { } recipe)
            hands.Add(new RecipeTagComponent { RecipeName = recipe });
        hands.Add<EntityBehaviour>();
    }

    private void AddCarrySurface(SceneObject workplace)
    {
        const float thickness = .01f;
        var surface = new SceneObject("CarrySurface", workplace)
        {
            Layer = LayerUtilities.CarrySurfaceLayer,
        };
        AddTrigger(surface, new(0, CarryHeight - thickness / 2, 1), new(6, thickness, 4));
        AddTrigger(surface, new(0, 1.5f, CarryBack - thickness / 2), new(6, 3, thickness));
        if (CarrySide is { } side)
            AddTrigger(surface, new(side, 1.5f, 1), new(thickness, 3, 4));
        TouchAreas.ActivateInView(surface, Tag);
        surface.Add<EntityBehaviour>();
    }

    private InputAnchorComponent AddDropPoint(SceneObject workplace)
    {
        var point = new SceneObject("DropPoint", workplace)
        {
            Layer = LayerUtilities.InputAnchorLayer,
        };
        point.Transform.LocalPosition = Landing;
        var anchor = point.Add(new InputAnchorComponent { InputAnchor = point.Transform });
        if (Mouth is { } mouth)
        {
            AddTrigger(point, mouth.Center - Landing, mouth.Size);
            anchor.Radius = .05f;
            anchor.SpreadY = new(-.04f, .02f);
            anchor.InputAction = VesselTemplate.Drop;
            TouchAreas.ActivateInView(point, Tag);
        }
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
        var area = AddTrigger(floor, new(0, -.1f, .8f), new(12, .6f, 12));
        floor.Add(new CameraTagComponent { Tag = Tag });
        floor.Add(
            new ObjectRetrieverComponent
            {
                InputAnchor = dropPoint,
                SendsHome = SendsHome,
                TriggerArea = area,
            }
        );
        floor.Add(
            new HiddenFoodComponent
            {
                Margins = new(ScreenPlan.Strip, 10),
                TakesAll = RetrievesAll || !HasHands,
            }
        );
        floor.Add<EntityBehaviour>();
    }
}
