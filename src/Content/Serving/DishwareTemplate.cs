using Orrin.Scene;
using Saucepan.Content.Cooking;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Rooms;
using Saucepan.Content.Touches;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Dining.Cleaning;
using Saucepan.Game.Dish;
using Saucepan.Game.Dish.Adding;
using Saucepan.Game.Dish.Dishware;
using Saucepan.Game.Dish.Portions;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Anchors;
using Saucepan.Game.Interaction.Movables;
using Saucepan.Game.Presentation.Ui.Toggles;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Serving;

/// <summary>
/// The plate, bowl or glass of a recipe. Its own toggle shows it. Below it, "Container" has the toggles "Absorb",
/// "AddDish", "DivideDish", "MoveToOrigin" and "MoveToTable", and the food lies under "Container/Food".
/// </summary>
internal sealed record DishwareTemplate(string Name, DishwareType Type, VesselTemplate Vessel)
    : IMakeable
{
    /// <summary>By then the cover hides the kitchen.</summary>
    private const float CoverSeconds = .4f;

    private static readonly MovableTweenSequence Slide = new() { Name = "Dishware" };

    public int Portions { get; init; } = 4;

    public bool HasParsley { get; init; }

    public string Absorb => Toggle("Absorb");

    /// <summary>On only while food comes out of the trays, because it covers what stands behind the dishware.</summary>
    public string DropPoint => Toggle("Absorb/InputAnchor");

    public string AddDish => Toggle("AddDish");

    public string DivideDish => Toggle("DivideDish");

    public string MoveToOrigin => Toggle("MoveToOrigin");

    public string MoveToTable => Toggle("MoveToTable");

    private bool IsDrink => Type == DishwareType.Glass;

    public void Prepare()
    {
        Vessel.Prepare();
        if (HasParsley)
            Crockery.Parsley.Prepare();
    }

    /// <summary>Puts it on the island, hidden until a stage list shows it.</summary>
    public SceneObject Build(Scene scene)
    {
        var dishware = Make();
        var origin = scene.Add($"{Name}Origin").Transform;
        dishware.Transform.Position = origin.Position = FloorPlan.Island + Island.Board;
        dishware.Find("Container/MoveToOrigin")!.Get<MovableTargetComponent>()!.TargetTransform =
            origin;
        return scene.Add(dishware);
    }

    public SceneObject Make()
    {
        var root = new SceneObject(Name);
        // The child chooses the glass, which then lies among the food. Until then nothing may stand before the others.
        if (!IsDrink)
            Vessel.AddWalls(root);
        var dishware = root.Add(
            new DishwareComponent
            {
                DishwareType = Type,
                SimpleDishwareTemplate = { Value = IsDrink ? null : MakeSimpleCopy() },
            }
        );
        var movable = root.Add<MovableComponent>();
        AddToggle(root);

        var container = AddToggle(new("Container", root), isOn: true);
        var food = new SceneObject("Food", container);
        var absorb = new SceneObject("Absorb", container);
        Vessel.AddAbsorber(absorb, food);
        absorb.Get<StageToggle>()!.IsOn = false;
        var anchor = absorb.GetInChildren<InputAnchorComponent>(includeInactive: true)!;
        anchor.SceneObject.Add<StageToggle>();
        anchor.SceneObject.Add<ActivatableComponent>();
        // Nothing is dropped into a glass.
        anchor.Get<Collider>()!.Enabled = !IsDrink;

        AddOneShot(
            container,
            "AddDish",
            new AddDishComponent
            {
                Target = { Value = new SceneObject("Target", container).Transform },
                Container = { Value = food.Transform },
                InputAnchor = anchor,
            }
        );
        // Below the food's own parent, so that the absorber goes on holding what is divided.
        AddOneShot(
            container,
            "DivideDish",
            new DivideDishComponent
            {
                Count = { Value = Portions },
                Center = { Value = food.Transform },
                Container = { Value = food.Transform },
                DishPartTemplate = PortionTemplate.Make(
                    IsDrink ? FoodAffordance.Drink : FoodAffordance.Eat
                ),
                TouchArea = IsDrink ? null : AddTouchArea(container),
            }
        );
        // It may still stand at the last guest's seat, in plain view.
        AddOneShot(
            container,
            "MoveToOrigin",
            new MovableTargetComponent
            {
                movableComponent = movable,
                SequenceDelegate = Slide,
                ActiveOnStart = false,
            }
        );
        AddOneShot(
            container,
            "MoveToTable",
            new MovableTargetComponent
            {
                movableComponent = movable,
                SequenceDelegate = Slide,
                TargetTag = MovableTargetTag.Table,
                SequenceOptions = new() { Delay = CoverSeconds },
            }
        );

        if (!IsDrink)
        {
            dishware.MeshRenderer = AddModel(root);
            dishware.MeshRenderer.SceneObject.Add<DotWiper>();
        }
        if (HasParsley)
            Garnish.Animate(AddParsley(root));
        return root;
    }

    private string Toggle(string name) => $"{Name}/Container/{name}";

    /// <summary>What stays on the table for the cleaning.</summary>
    /// <param name="stained">The model's own renderer, or one of its pieces'.</param>
    public static SceneObject MakeSimpleCopy(string name, SceneObject model, MeshRenderer stained)
    {
        var copy = new SceneObject($"Simple{name}") { Layer = LayerUtilities.KitchenLayer };
        model.Name = "Model";
        model.SetParent(copy, keepWorldPose: false);
        var box = model.Get<MeshRenderer>()!.Bounds;
        // Room for a finger that misses. The ray that looks for the bucket starts inside, and so passes through.
        copy.Add(new BoxCollider { Center = box.Center, Size = box.Size + new Vector3(.04f) });
        copy.Add(new SimpleDishwareComponent { MeshRenderer = stained });
        copy.Add<DirtComponent>();
        copy.Add(new TouchAnswer { Look = model.Transform });
        copy.Add<EntityBehaviour>();
        return copy;
    }

    private SceneObject MakeSimpleCopy()
    {
        var model = Vessel.Model.Prop.Make();
        var copy = MakeSimpleCopy(Name, model, model.Get<MeshRenderer>()!);
        if (HasParsley)
            AddParsley(copy);
        return copy;
    }

    private MeshRenderer AddModel(SceneObject parent)
    {
        var model = Vessel.Model.Prop.Make();
        model.Name = "Model";
        model.SetParent(parent, keepWorldPose: false);
        return model.Get<MeshRenderer>()!;
    }

    /// <summary>On the rim at the back, where it stands out against the cloth and is in no food's way.</summary>
    private static SceneObject AddParsley(SceneObject plate)
    {
        var place = new SceneObject("Garnish", plate);
        place.Transform.LocalPosition = new(.092f, .024f, -.105f);
        place.Transform.LocalEulerAngles = new(0, 50, 0);
        Crockery.Parsley.Make().SetParent(place, keepWorldPose: false);
        return place;
    }

    /// <summary>
    /// All of the dish and its food as seen from any seat, and a little more. It stands behind the dish, so that a finger
    /// on a piece takes that piece's portion.
    /// </summary>
    private SceneObject AddTouchArea(SceneObject container) =>
        TouchAreas.Add(
            container,
            new BoxCollider
            {
                Center = new(0, .03f, -.2f),
                Size = new(2 * Vessel.Model.Hollow.Rim.X + .2f, .36f, .01f),
            },
            CameraTargetTag.Feeding
        );

    /// <summary>Adds a toggle that does one thing.</summary>
    public static void AddOneShot(SceneObject container, string name, Component action)
    {
        var thing = new SceneObject(name, container);
        thing.Add(action);
        AddToggle(thing);
    }

    private static SceneObject AddToggle(SceneObject thing, bool isOn = false)
    {
        thing.Add(new StageToggle { IsOn = isOn });
        thing.Add<EntityBehaviour>();
        return thing;
    }
}
