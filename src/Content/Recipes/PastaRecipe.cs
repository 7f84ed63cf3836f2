using Orrin.Scene;
using Saucepan.Content.Condiments;
using Saucepan.Content.Cooking;
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Recipes.Pasta;
using Saucepan.Content.Rooms;
using Saucepan.Content.Serving;
using Saucepan.Content.Stations;
using Saucepan.Content.StoveTop;
using Saucepan.Content.Touches;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Unlocks;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Presentation.Ui.Toggles;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Game.Recipes.Pasta;

namespace Saucepan.Content.Recipes;

/// <summary>Shake pasta into the pot, boil and drain it; then the plate, sauces and condiments.</summary>
internal sealed class PastaRecipe() : RecipeDefinition(RecipeType.Pasta)
{
    private const string StrainerTrip = "StrainerTrip";
    private const string PouringSurface = "PouringSurface";
    private const string StrainerFence = "StrainerFence";

    private static readonly Vector3 Burner = FloorPlan.Stove + Stove.Burner;

    private static readonly ChoiceBoard Packages = new("PastaSelectionBoard")
    {
        Place = Burner with { X = Burner.X - .35f, Y = Cabinet.Height },
        // Out at the front: to the left it would slide through the cutting board, in view of the way to the sink.
        Origin = new(0, 0, .7f),
        Model = ChoiceBoard.Square,
    };

    private static readonly Vector2[] PackagePlaces =
    [
        new(-.105f, -.115f),
        new(0, -.115f),
        new(.105f, -.115f),
        new(-.035f, .11f),
        new(.085f, .11f),
    ];

    private static readonly ChoiceBoard Sauces = new("SauceBoard");
    private static readonly MixingSpoon Spoon = new("PastaSpoon", DishwareCatalog.PastaPlate);

    /// <summary>With the packages at the left, and room for one above the pot. A spoon reaches one metre.</summary>
    private static Viewpoint PouringView =>
        new StoveStation().Look(Stove.Burner + new Vector3(-.085f, .1f, .02f), 41, .99f);

    private static Viewpoint DrainingView =>
        new SinkStation().Look(Sink.Basin + new Vector3(-.05f, .2f, 0), 42, .92f);

    /// <summary>
    /// A little further off, for the board behind the plate. The next button is away while the camera glides there and
    /// back, so a double click doesn't skip the sauces.
    /// </summary>
    private static Viewpoint SauceView => IslandStation.ViewOfDish(new(0, .02f, -.06f), 46, .92f);

    public override DishwareTemplate Dishware => DishwareCatalog.PastaPlate;

    public override StageEntry[] Preparation =>
        [
            new(PouringView)
            {
                OnSettingOut = ["BoilSelector", BoilingPot.Absorb, Sauces.MoveToOrigin],
                Shows = [PotSpoon.Toggle, PouringSurface],
                On = [Packages.MoveIn],
            },
            new(DrainingView)
            {
                Shows = [StrainerFence],
                OnSettingOut = [BoilingPot.MoveToSink, "Strainer", Packages.MoveToOrigin],
            },
        ];

    public override StageEntry[] Finishing =>
        [
            new(CameraTargetTag.Recipe)
            {
                HasTrays = true,
                OffersNext = true,
                OnSettingOut = [Dishware.Absorb, StrainerTrip],
                Shows = [Spoon.Name],
                On = [Sauces.MoveToOrigin],
            },
            new(SauceView) { OffersNext = true, On = [Sauces.MoveIn] },
            new(CameraTargetTag.Recipe)
            {
                OffersNext = true,
                Shows = [CondimentBox.Toggle],
                On = [Sauces.MoveToOrigin],
            },
        ];

    public override void Prepare()
    {
        ChoiceBoard.Prepare();
        Packages.Model.Prepare();
        Spoons.WoodenSpoon.Prepare();
        Parallel.ForEach(PastaKind.All, static kind => kind.Prepare());
        Parallel.ForEach(PastaSauces.All, static sauce => sauce.Bottle.Prepare());
    }

    public override List<ItemSet> MakeItems() =>
        [
            .. Packages.MakeItems(
                PastaKind.All.Select(static kind => kind.MakeItem()).Zip(PackagePlaces)
            ),
            .. Sauces.MakeItems(
                PastaSauces.All.Select(
                    static (sauce, i) =>
                        (
                            PastaSauces.MakeItem(sauce.Bottle, sauce.Level),
                            new Vector2((i - 1) * .17f, .085f)
                        )
                )
            ),
        ];

    public override void Build(Scene scene)
    {
        DishTouchAnswer.Add(scene.Find(Dishware.Name)!);
        var pasta = new SceneObject("PastaState");
        pasta.Add<PastaComponent>();
        pasta.Add<EntityBehaviour>();
        var systems = scene.Add("PastaSystems");
        systems.Add<PastaStageSystem>();
        systems.Add(new PastaSystem { PastaTemplate = pasta });
        systems.Add<DrainerSystem>();
        // Each keeps its pool below an object of its own.
        scene.Add("PastaPackages").Add<PourPastaPackageSystem>();
        scene.Add("PastaPieces").Add<SpawnPastaSystem>();
        AddStrainerTrip(scene);
        AddPouringSurface(scene);
        Fences.AddOnRim(
            scene,
            StrainerFence,
            FloorPlan.Sink + Sink.Basin,
            Pots.Strainer.Hollow,
            flare: .05f,
            height: .045f
        );
        Spoon.Build(scene);
    }

    private void AddStrainerTrip(Scene scene)
    {
        var plate = scene.Find($"{Dishware.Name}/Container/Absorb")!;
        var trip = scene.Add(StrainerTrip);
        trip.Transform.Position = plate.Transform.Position;
        trip.Add<EntityBehaviour>();
        trip.Add(
            new StrainerTripSystem
            {
                Toggle = trip.Add<StageToggle>(),
                Plate = plate.Get<AbsorberComponent>()!,
                Funnel = Fences.Add(trip, .07f, .17f, .13f),
            }
        );
    }

    /// <summary>
    /// What a package is carried on: level with the pot's rim, and from its middle on upright. So it is over the pot whether
    /// the finger points at the opening or above it.
    /// </summary>
    private static void AddPouringSurface(Scene scene)
    {
        var surface = new SceneObject(PouringSurface) { Layer = Layers.Find("DropSurface") };
        surface.Transform.Position = Burner + new Vector3(0, Pots.Pot.Hollow.RimHeight, -.02f);
        surface.Add(
            new BoxCollider
            {
                IsTrigger = true,
                Center = new(0, -.005f, 1),
                Size = new(4, .01f, 2),
            }
        );
        surface.Add(
            new BoxCollider
            {
                IsTrigger = true,
                Center = new(0, .5f, -.005f),
                Size = new(4, 1, .01f),
            }
        );
        surface.Add<StageToggle>();
        surface.Add<ActivatableComponent>();
        surface.Add<EntityBehaviour>();
        scene.Add(surface);
    }
}
