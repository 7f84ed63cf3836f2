/*
 * Describes the wok recipe to the game: its stages and their views, its sounds, models, items and
 * the objects in its scene. In Preparation the curry pouches come in beside the stove; in
 * Finishing the rice bowls come first, then the trays, then the condiments. Build adds the systems
 * that move and heat the curry, and a seat on the plate that catches the rice. Stages and scene
 * objects are tied by name, as with RiceSeat.
 */
using Orrin.Scene;
using Saucepan.Content.Condiments;
using Saucepan.Content.Cooking;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Recipes.Wok;
using Saucepan.Content.Rooms;
using Saucepan.Content.Serving;
using Saucepan.Content.Stations;
using Saucepan.Content.StoveTop;
using Saucepan.Content.Touches;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Dish.Condiments;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Unlocks;
using Saucepan.Game.Fluids.Sauces;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Ui.Toggles;
using Saucepan.Game.Recipes.Wok;

namespace Saucepan.Content.Recipes;

/// <summary>Pour and heat curry; then rice, food and condiments on the plate.</summary>
internal sealed class WokRecipe() : RecipeDefinition(RecipeType.Wok)
{
    /// <summary>
    /// The first finishing stage shows the seat by this name, so both must use the same one.
    /// </summary>
    private const string RiceSeat = "RiceSeat";

    /// <summary>
    /// Must stay above Pouches: static fields are set from top to bottom, and that one reads it.
    /// </summary>
    private static readonly Vector3 Burner = FloorPlan.Stove + Stove.Burner;

    private static readonly ChoiceBoard Pouches = new("CurryBoard")
    {
        Place = Burner with { X = Burner.X - .38f, Y = Cabinet.Height },
        // Out at the front: to the left it would slide through the cutting board.
        Origin = new(0, 0, .7f),
        Model = ChoiceBoard.Square,
    };

    /// <summary>
    /// Paired by order with CurryPouches.All. Zip ends with the shorter list, so a pouch without a
    /// place here would not appear.
    /// </summary>
    private static readonly Vector2[] PouchPlaces =
    [
        new(-.03f, .11f),
        new(.1f, .11f),
        new(-.05f, -.09f),
        new(.08f, -.09f),
    ];

    private static readonly ChoiceBoard Rices = new("RicePlate");

    /// <summary>
    /// The order also gives the place on the board: MakeItems sets them at x = -.19, 0 and .19.
    /// </summary>
    private static readonly RiceBowl[] Bowls =
    [
        new("WhiteRice", 0, RiceModels.White, "F2637E"),
        new("YellowRice", 1, RiceModels.YellowWithPeas, "6FC3B2"),
        new("BearRice", 2, RiceModels.Bear, "7CB8E0"),
    ];

    /// <summary>With the pouches at the left, the knob below, and room for a pouch above the wok.</summary>
    private static Viewpoint PouringView =>
        new StoveStation().Look(Stove.Burner + new Vector3(-.115f, .05f, .02f), 45, .96f);

    public override DishwareTemplate Dishware => DishwareCatalog.WokPlate;

    public override StageEntry[] Preparation =>
        [
            new(PouringView)
            {
                // The rice board is sent away here, since it has no part in the pouring.
                OnSettingOut = [WokPan.Selector, Rices.MoveToOrigin],
                On = [WokPan.Selector, Pouches.MoveIn],
            },
        ];

    /// <summary>
    /// Replaces this one list and keeps the rest of the base's stage. Both boards are sent home,
    /// whichever of them was out.
    /// </summary>
    public override StageEntry Fetching =>
        base.Fetching with
        {
            OnSettingOut = [Pouches.MoveToOrigin, Rices.MoveToOrigin],
        };

    /// <summary>
    /// The order matters: the rice goes to its seat before the trays bring other food, and the last
    /// stage is just a closer look at the dish.
    /// </summary>
    public override StageEntry[] Finishing =>
        [
            new(IslandStation.ViewOfDish(new(0, .03f, -.13f), 45, .93f))
            {
                // The dish's own absorbing is off while the rice seat is shown, so the two do not
                // compete for the mound.
                HasFingers = false,
                Shows = [RiceSeat],
                Off = [Dishware.Absorb],
                On = [Rices.MoveIn, Pouches.MoveToOrigin],
            },
            new(IslandStation.ViewOfDish(new(0, .03f, 0), 46, .74f))
            {
                HasTrays = true,
                On = [Rices.MoveToOrigin],
            },
            new(IslandStation.ViewOfDish(new(0, .02f, -.06f), 46, .92f))
            {
                Shows = [CondimentBox.Toggle],
            },
            new(IslandStation.ViewOfDish(new(0, .025f, 0), 46, .6f)),
        ];

    public override void Register(World world)
    {
        foreach (var pouch in CurryPouches.All)
            pouch.Register(world.Sounds);
        Simmering.Register(world.Sounds);
    }

    public override void Prepare()
    {
        // The boards' shared preparation runs alone, before the parallel work. Each parallel call
        // returns when its jobs are done, so the models are ready once this method ends; jobs
        // within one call must not wait for each other.
        ChoiceBoard.Prepare();
        Parallel.Invoke(Pouches.Model.Prepare, CurryTemplates.Prepare, CurryBlob.Prepare);
        Parallel.ForEach(CurryPouches.All, static pouch => pouch.Model.Prepare());
        Parallel.ForEach(Bowls, static bowl => bowl.Prepare());
    }

    public override List<ItemSet> MakeItems() =>
        [
            .. Pouches.MakeItems(CurryPouches.All.Select(CurryPouches.Make).Zip(PouchPlaces)),
            .. Rices.MakeItems(
                Bowls.Select(static (bowl, i) => (bowl.Make(), new Vector2((i - 1) * .19f, .04f)))
            ),
            new(CurryTemplates.MakeCurry(), CurryTemplates.MakePlaceInWok(Burner)),
        ];

    /// <summary>
    /// Needs the dish in the scene already, with its Container and the Food inside it, as these are
    /// looked up and used at once.
    /// </summary>
    public override void Build(Scene scene)
    {
        DishTouchAnswer.Add(scene.Find(Dishware.Name)!);
        var container = scene.Find($"{Dishware.Name}/Container")!;
        // The curry's blobs and the rice seat are both given this transform, so curry and rice end
        // up in the same dish.
        var food = container.Find("Food")!.Transform;
        var systems = new SceneObject("WokSystems");
        systems.Add<DeformableSauceTransitionSystem>();
        systems.Add<SauceMushColorSystem>();
        systems.Add<SauceMushFollowSystem>();
        systems.Add<SauceMushTransitionSystem>();
        systems.Add<DragSauceSystem>();
        systems.Add<HeatSauceSystem>();
        // Writes the flame's level into the WokAnchor, from which Simmering takes its heat.
        systems.Add<WokFollower>();
        systems.Add<RiceSeatSystem>();
        systems.Add<WokStageSystem>();
        // Made here and now, one template for each portion of the dish, numbered from 0.
        systems.Add(
            new WokCurrySystem
            {
                BlobTemplates =
                [
                    .. Enumerable.Range(0, Dishware.Portions).Select(i => CurryBlob.Make(i, food)),
                ],
            }
        );
        CurryTemplates.AddPlaceOnPlate(systems, container);
        // Added once it is complete, so its systems enter the scene together.
        scene.Add(systems);
        scene.Add(MakeRiceSeat(food));
    }

    /// <summary>It catches a mound wherever that is let go over the plate, and puts it at the back on the left.</summary>
    private static SceneObject MakeRiceSeat(Transform food)
    {
        var seat = new SceneObject(RiceSeat) { Layer = Layers.Find("DropSurface") };
        seat.Transform.Position = FloorPlan.Island + Island.Board;
        seat.Add(Cylinders.Trigger(.2f, 0, .05f));
        // A little wider than the seat itself, and on a layer that rays ignore, so that a ray
        // meets the seat's surface and not this area.
        var area = new SceneObject("InteractionArea", seat)
        {
            Layer = LayerUtilities.IgnoreRaycast,
        };
        area.Add(Cylinders.Trigger(.26f, 0, .055f));
        var place = new SceneObject("Place", seat).Transform;
        // Relative to the seat, which stands at the middle of the island's board.
        place.LocalPosition = new(-.052f, .015f, -.038f);
        seat.Add(new CondimentTarget { Type = ContainerType.Rice, Target = place });
        // It takes things on the base food layer alone. What it absorbs goes into the dish's food,
        // not under the seat, so it does not vanish when a later stage hides the seat.
        seat.Add(
            new AbsorberComponent
            {
                layerMask = 1 << LayerUtilities.FoodLayerBase,
                InteractionArea = { Value = area.Transform },
                Container = { Value = food },
            }
        );
        seat.Add<StageToggle>();
        seat.Add<ActivatableComponent>();
        seat.Add<EntityBehaviour>();
        return seat;
    }
}
