/*
 * Defines the pizza's course: which view, boards and effects belong to each stage, which items lie
 * ready, and what the scene needs for it. The stage entries only name things to switch;
 * FurnishStone hangs the flour, the steam and the oven moves in the dish's container, where those
 * names have to find them. Build adds the systems and hands PizzaSystem the templates for pizza,
 * dough, sauce and roller. The static boards, bowls and positions are shared by these steps, so a
 * moved StoneFloor takes the roller's rest, the knife surface and the drop area along.
 */
using Orrin.Scene;
using Saucepan.Content.Condiments;
using Saucepan.Content.Cooking;
using Saucepan.Content.Cutting;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Models.Kit;
using Saucepan.Content.Recipes.Pizza;
using Saucepan.Content.Rooms;
using Saucepan.Content.Serving;
using Saucepan.Content.Stations;
using Saucepan.Content.Touches;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Dish;
using Saucepan.Game.Dish.Portions;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Unlocks;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Anchors;
using Saucepan.Game.Interaction.Movables;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Ui.Toggles;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Game.Recipes.Pizza;

namespace Saucepan.Content.Recipes;

/// <summary>Knead, sauce, cheese; then toppings, bake, season, cut.</summary>
internal sealed class PizzaRecipe() : RecipeDefinition(RecipeType.Pizza)
{
    /// <summary>
    /// Stage entries find their objects by these texts. Flour is also the name given to the Dusting
    /// prop, and the last part of MoveToOven must equal the name passed to AddMove.
    /// </summary>
    private const string Flour = "PizzaPlateModel",
        Steam = "PizzaPlate/Container/Steam",
        MoveToOven = "PizzaPlate/Container/MoveToOven";

    /// <summary>The stone is wider than other dishware.</summary>
    private static readonly ChoiceBoard Jars =
            new("JarBoard")
            {
                Place = FloorPlan.Island + Island.Board + new Vector3(0, -.002f, -.385f),
            },
        Cheeses = Jars with { Name = "CheeseBoard" };

    private static readonly CheeseBowl[] Bowls =
    [
        new("YellowCheese", 0, "FFDF85", "6FC3B2"),
        new("WhiteCheese", 1, "FFF5D6", "7CB8E0"),
        new("OrangeCheese", 2, "FFA93C", "F2637E"),
    ];

    private static readonly Prop Dusting = new(Flour, MakeFlour) { Shade = 0, CastsShadow = false };

    /// <summary>In the world, while the stone is on the island.</summary>
    private static readonly Vector3 StoneFloor =
        FloorPlan.Island + Island.Board + Vector3.UnitY * Crockery.PizzaPlate.Hollow.FloorHeight;

    /// <summary>
    /// WithBoard aims further towards -z, the side where Jars.Place puts the boards, so that dish
    /// and board are both in the picture.
    /// </summary>
    private static readonly Viewpoint Close = IslandStation.ViewOfDish(new(0, .025f, 0), 50, .78f),
        WithBoard = IslandStation.ViewOfDish(new(0, .03f, -.1f), 50, 1.01f);

    /// <summary>On the rim of the oven's plate, and close behind the glass.</summary>
    private static readonly Vector3 InOven =
        FloorPlan.Oven + OvenStation.Floor + new Vector3(0, .018f, .04f);

    /// <summary>From as high as the door's frame allows.</summary>
    private static readonly Viewpoint IntoOven = new(
        CameraTargetTag.Oven,
        InOven + new Vector3(0, .4f, .82f),
        InOven + new Vector3(0, .1f, .06f)
    );

    public override DishwareTemplate Dishware => DishwareCatalog.PizzaPlate;

    /// <summary>Toppings that were part of the dish already would be torn off their slices.</summary>
    public override bool AddsToDishBetweenViews => false;

    /// <summary>
    /// Kneading, sauce and cheese, in this order. The On list of each entry names a move for both
    /// boards, so that neither stays in from another stage: the jars come in for the second entry
    /// and leave as the cheese arrives for the third.
    /// </summary>
    public override StageEntry[] Preparation =>
        [
            new(Close)
            {
                HasFingers = false,
                OnSettingOut = [Flour],
                On = [Flour, Jars.MoveToOrigin, Cheeses.MoveToOrigin],
            },
            new(WithBoard)
            {
                HasFingers = false,
                OnSettingOut = [Cheeses.MoveToOrigin],
                On = [Jars.MoveIn, Cheeses.MoveToOrigin],
            },
            new(WithBoard)
            {
                HasFingers = false,
                OnSettingOut = [Jars.MoveToOrigin],
                On = [Jars.MoveToOrigin, Cheeses.MoveIn],
            },
        ];

    /// <summary>
    /// Keeps the base entry but replaces its OnSettingOut list. The cheese board was the last one
    /// in, so it is the one to send away.
    /// </summary>
    public override StageEntry Fetching =>
        base.Fetching with
        {
            OnSettingOut = [Cheeses.MoveToOrigin],
        };

    /// <summary>
    /// Toppings, baking, seasoning and cutting, in this order. The stone sets out for the oven with
    /// the second entry, and steam shows only in the two after it. Cutting reuses the Close view
    /// under another tag.
    /// </summary>
    public override StageEntry[] Finishing =>
        [
            new(Close) { HasTrays = true, On = [Jars.MoveToOrigin, Cheeses.MoveToOrigin] },
            new(IntoOven)
            {
                HasFingers = false,
                OnSettingOut = [MoveToOven],
                OffSettingOut = ["Oven/Absorb"],
            },
            new(IslandStation.ViewOfDish(new(0, .02f, -.06f), 48, .98f))
            {
                HasFingers = false,
                Shows = [CondimentBox.Toggle, Steam],
            },
            new(Close with { Tag = CameraTargetTag.Slice }) { HasFingers = false, Shows = [Steam] },
        ];

    public override void Register(World world)
    {
        foreach (var jar in SauceJars.All)
            jar.Register(world.Sounds);
    }

    public override void Prepare()
    {
        ChoiceBoard.Prepare();
        // Invoke returns once all four are done, but they run side by side in no fixed order, so
        // none may rely on another's result. The same holds for the jars and the bowls below.
        Parallel.Invoke(
            PizzaTemplates.Prepare,
            CheeseModels.Prepare,
            Dusting.Prepare,
            Knives.PizzaKnife.Prepare
        );
        Parallel.ForEach(SauceJars.All, static jar => jar.Model.Prepare());
        Parallel.ForEach(Bowls, static bowl => bowl.Prepare());
    }

    /// <summary>
    /// Positions are centred on the board: the four jars stand at x = -.2175, -.0725, .0725 and
    /// .2175, the three bowls at -.19, 0 and .19. All things one bowl makes share its place. A
    /// changed number of jars or bowls needs a new middle index, here 1.5 and 1.
    /// </summary>
    public override List<ItemSet> MakeItems() =>
        [
            .. Jars.MakeItems(
                SauceJars.All.Select(
                    (jar, i) => (jar.Make(Type), new Vector2((i - 1.5f) * .145f, .05f))
                )
            ),
            .. Cheeses.MakeItems(
                Bowls.SelectMany(
                    static (bowl, i) =>
                        bowl.Make().Select(thing => (thing, new Vector2((i - 1) * .19f, .03f)))
                )
            ),
            new(MakeDropArea(), MakeKnifeSurface().Clinking()),
        ];

    public override void Build(Scene scene)
    {
        // The dish must be in the scene by now, as this line and the next look it up by name.
        DishTouchAnswer.Add(scene.Find(Dishware.Name)!);
        FurnishStone(scene, scene.Find($"{Dishware.Name}/Container")!);
        // The roller's template takes this place, so it has to exist before PizzaSystem is set up.
        // At .27 to the side it lies outside the drop area's radius of .235.
        var rollerRest = scene.Add("PizzaRollerRest").Transform;
        rollerRest.Position = StoneFloor + new Vector3(.27f, -.014f, -.04f);
        rollerRest.Rotation = Turn.Euler(0, -160, 0);
        var systems = scene.Add("PizzaSystems");
        systems.Transform.Position = StoneFloor;
        systems.Add<KneadDoughSystem>();
        systems.Add<PizzaSauceSystem>();
        systems.Add<CheeseSystem>();
        systems.Add(new PizzaCheeseSystem { CompleteCheeseMesh = CheeseModels.Melted });
        systems.Add<PizzaBakingSystem>();
        systems.Add<PizzaRollerSystem>();
        systems.Add<PizzaIngredientSystem>();
        systems.Add<PizzaIngredientsRetrievalSystem>();
        // After those that follow the pizza: it may build one at once.
        systems.Add(
            new PizzaSystem
            {
                PizzaTemplate = PizzaTemplates.MakePizza(),
                PizzaDoughTemplate = PizzaTemplates.MakeDough(),
                PizzaSauceTemplate = PizzaTemplates.MakeSauce(),
                PizzaRollerTemplate = PizzaCutter.Make(rollerRest),
            }
        );
        systems.Add<PizzaStageSystem>();
    }

    /// <summary>Above the tallest topping, and wider than the picture.</summary>
    private static SceneObject MakeKnifeSurface()
    {
        // Shifted towards +z, away from the side where the boards stand.
        var surface = KnifeSurface.Make(
            new(StoneFloor + new Vector3(0, .22f, .15f), new(.7f, .005f, .5f))
        );
        surface.Add<TransformDataComponent>();
        return surface;
    }

    /// <summary>Where jars tip and cheese may be let go: level with the sauce, and a little wider than the stone.</summary>
    private static SceneObject MakeDropArea()
    {
        // The disc reaches from the stone's floor up to Top, which works out as the dough's
        // thickness plus 7.5 mm: -1.5 for the hidden sheet, +6 of sauce, +3 into the cheese.
        var area = new SceneObject("PizzaDropArea") { Layer = Layers.Find("DropSurface") };
        area.Add(
            new HullCollider
            {
                IsTrigger = true,
                Points = PizzaTemplates.Disc(.235f, PizzaTemplates.Top),
            }
        );
        area.Add(new TransformDataComponent { DefaultPosition = StoneFloor });
        return area;
    }

    /// <summary>
    /// Fits the dish's container out for pizza. It expects the children Absorb, Absorb/InputAnchor
    /// and DivideDish to be there already and fails without them.
    /// </summary>
    private void FurnishStone(Scene scene, SceneObject container)
    {
        // Its area reports what lies in it only as it comes on, and the pizza is there long before.
        container.Find("Absorb")!.Add<ActivatableComponent>();
        container.Find("Absorb/InputAnchor")!.Get<InputAnchorComponent>()!.InputAction =
            new LayingAction { Room = .7f };
        // This is the template, so the tilt and the colour are meant for the parts made from it
        // and must be set before the dish is divided.
        var portion = container.Find("DivideDish")!.Get<DivideDishComponent>()!.DishPartTemplate!;
        portion.Add<TiltsWhenLifted>();
        // For the stains of a slice without toppings.
        portion.Get<DishPartComponent>()!.Color = Color.Hex("E58A3C");
        // Height 0, because MakeFlour already lays its specks at the height of the stone's floor.
        AddSwitched(Dusting.Make(), 0);
        var steam = Steams.MakeCloud(.1f);
        var cloud = steam.Get<ParticleSystem>()!;
        (cloud.PlaysOnEnable, cloud.EmissionRate, cloud.StartColor) = (
            true,
            5,
            Color.White.WithAlpha(.3f)
        );
        AddSwitched(steam, .08f);

        var inOven = scene.Add("PizzaPlaceInOven").Transform;
        inOven.Position = InOven;
        // A point 3 cm above and 62 cm in front of the place in the oven. Both moves go by way of
        // it, so that the stone passes through the door in either direction instead of cutting
        // through the oven's wall.
        var pastDoor = new DetourTweenSequence(inOven.Position + new Vector3(0, .03f, .62f))
        {
            Name = "Oven",
        };
        AddMove("MoveToOven", inOven, 1.3f);
        AddMove("MoveToRecipe", scene.Find($"{Dishware.Name}Origin")!.Transform, 1);

        // The parent is set without keeping the world pose, so that the height counts from the
        // container.
        void AddSwitched(SceneObject thing, float height)
        {
            thing.SetParent(container, keepWorldPose: false);
            thing.Transform.LocalPosition = new(0, height, 0);
            thing.Add<StageToggle>();
            thing.Add<ActivatableComponent>();
            thing.Add<EntityBehaviour>();
        }

        // What moves is the container's parent, the whole dish. The local function reads pastDoor,
        // which therefore has to be assigned before the first call.
        void AddMove(string name, Transform place, float seconds) =>
            DishwareTemplate.AddOneShot(
                container,
                name,
                new MovableTargetComponent
                {
                    movableComponent = container.Parent!.Get<MovableComponent>(),
                    TargetTransform = place,
                    SequenceDelegate = pastDoor,
                    SequenceOptions = new() { Duration = seconds },
                }
            );
    }

    /// <summary>Specks that thin out towards the rim.</summary>
    private static Part MakeFlour() =>
        Part.Join([
                .. Enumerable
                    .Range(0, 170)
                    .Select(static i =>
                    {
                        // The powers favour small specks near the inside: a scatter value of .5
                        // gives a size of .0018 out of at most .0062, and a distance of .099
                        // between .06 and .17. The offsets 200 and 400 keep size, distance and
                        // direction from drawing on the same indices, which holds for up to 200
                        // specks.
                        var size = .0012f + .005f * MathF.Pow(Shape.Scatter(i), 3);
                        return Part.Egg(size * 1.4f, size, .0006f, 6)
                            .TurnX(-90)
                            .TurnY(i * 53)
                            .At(
                                0,
                                Crockery.PizzaPlate.Hollow.FloorHeight,
                                .06f + .11f * MathF.Pow(Shape.Scatter(i + 200), 1.5f)
                            )
                            .TurnY(360 * Shape.Scatter(i + 400));
                    }),
            ])
            .Painted(new Paint("FFFDF6", .1f));
}
