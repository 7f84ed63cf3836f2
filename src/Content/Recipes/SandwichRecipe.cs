/*
 * Describes the sandwich to the game, from choosing and cutting a bread to putting in sticks. The
 * table of breads feeds both the board and the templates for cutting, in the same order. Two
 * boards take turns: the one with breads comes in for the preparation and the one with sticks for
 * the last stage, and each is sent back when the other is wanted. Build places the targets for the
 * halves, the surface for the knife and the paper on the plate, and expects the dishware to be in
 * the scene already.
 */
using Orrin.Scene;
using Saucepan.Content.Condiments;
using Saucepan.Content.Cutting;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Foods;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Models.Kit;
using Saucepan.Content.Recipes.Sandwich;
using Saucepan.Content.Recipes.Sticks;
using Saucepan.Content.Rooms;
using Saucepan.Content.Serving;
using Saucepan.Content.Stations;
using Saucepan.Content.Touches;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Cutting.Bread;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Unlocks;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Anchors;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Ui.Toggles;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Game.Recipes.Sandwich;

namespace Saucepan.Content.Recipes;

/// <summary>Choose a bread, cut it; then stack food, add sauces, and see the top hop on.</summary>
internal sealed class SandwichRecipe() : RecipeDefinition(RecipeType.Sandwich)
{
    /// <summary>The place is on the board.</summary>
    private static readonly (Bun Model, int Level, Vector2 At)[] Breads =
    [
        (Bun.Sesame, 0, new(-.11f, .08f)),
        (Bun.WhiteLoaf, 0, new(.11f, .08f)),
        (Bun.LongRoll, 1, new(0, -.09f)),
        (Bun.SeededRoll, 2, new(-.22f, -.08f)),
        (Bun.Bagel, 3, new(.22f, -.08f)),
    ];

    private static readonly ChoiceBoard Board = new("BreadBoard");
    private static readonly StickBoard Sticks = new(
        "SandwichSticks",
        StickBottle.ForSandwich,
        new(.275f, -.002f, -.24f)
    );

    /// <summary>Serving lifts the sandwich by half of its height, three times over, so it is thin.</summary>
    private static readonly Prop Paper = new("SandwichPlateModel", MakePaper)
    {
        Shade = 0,
        CastsShadow = false,
    };

    /// <summary>
    /// The last stage and SandwichViewSystem both use this view, so a change here moves the camera
    /// and the system's idea of the eye together.
    /// </summary>
    private static readonly Viewpoint StickView = IslandStation.ViewOfDish(
        new(0, .1f, 0),
        15,
        .67f
    );

    /// <summary>From the middle of the plate: on the paper, and beside the plate.</summary>
    private static readonly Vector3 OnPlate = new(0, .012f, 0),
        Beside = new(.285f, 0, -.07f);

    public override DishwareTemplate Dishware => DishwareCatalog.SandwichPlate;

    // The cut is seen from low down: from above, the band in which a stroke counts would be too narrow for a child.
    public override StageEntry[] Preparation =>
        [
            new(ChoiceBoard.View)
            {
                HasFingers = false,
                On = [Board.MoveIn, Sticks.Board.MoveToOrigin],
            },
            new(IslandStation.ViewOfDish(new(0, .07f, 0), 8, .49f))
            {
                HasFingers = false,
                On = [Board.MoveIn],
            },
        ];

    public override StageEntry Fetching =>
        base.Fetching with
        {
            OnSettingOut = [Board.MoveToOrigin],
        };

    /// <summary>
    /// Food, sauces and sticks follow one another: trays belong to the first stage only, the
    /// condiments to the second, and the stick board comes in at the third.
    /// </summary>
    public override StageEntry[] Finishing =>
        [
            new(IslandStation.ViewOfDish(new(.045f, .05f, 0), 42, .84f))
            {
                HasTrays = true,
                On = [Board.MoveToOrigin],
            },
            new(CameraTargetTag.Recipe)
            {
                Shows = [CondimentBox.Toggle],
                OnSettingOut = [Sticks.Board.MoveToOrigin],
                On = [Board.MoveToOrigin],
            },
            new(StickView) { HasFingers = false, On = [Board.MoveToOrigin, Sticks.Board.MoveIn] },
        ];

    public override void Prepare()
    {
        ChoiceBoard.Prepare();
        Paper.Prepare();
        Sticks.Prepare();
        // Only the whole breads are made ahead. The halves are first asked for by
        // BunTemplates.Working, when Build runs.
        Parallel.ForEach(Breads, static bread => _ = bread.Model.Whole);
    }

    /// <summary>
    /// The stick target goes in as an item set of its own, beside the breads and the sticks,
    /// because it is part of no board and keeps its own default position.
    /// </summary>
    public override List<ItemSet> MakeItems() =>
        [
            .. Board.MakeItems(
                Breads.Select(static bread =>
                    (BunTemplates.OnDisplay(bread.Model, bread.Level), bread.At)
                )
            ),
            .. Sticks.MakeItems(),
            new(MakeStickTarget()),
        ];

    public override void Build(Scene scene)
    {
        var middle = FloorPlan.Island + Island.Board;
        var systems = scene.Add("SandwichSystems");
        // One place serves as both the cutting target and the target of the lower half, so the
        // bread is cut where its lower half stays, and only the upper half has to move aside.
        var onPlate = AddPlace("LowerHalfTarget", OnPlate);
        systems.Add(
            new SandwichSystem
            {
                BreadTemplates = Array.ConvertAll(
                    Breads,
                    static bread => BunTemplates.Working(bread.Model)
                ),
                CuttingTarget = onPlate,
                LowerHalfTarget = onPlate,
                UpperHalfTarget = AddPlace("UpperHalfTarget", Beside),
            }
        );
        systems.Add<SandwichStageSystem>();
        systems.Add<CutBreadSystem>();
        systems.Add(
            new SandwichViewSystem
            {
                Eye = StickView.Eye,
                PlateFront = middle + new Vector3(0, 0, .165f),
            }
        );
        // Upright between the cut's camera and the plate, and wider than the picture.
        scene.Add(
            KnifeSurface
                .Make(new(middle + new Vector3(0, .1f, .2f), new(.4f, .2f, .005f)))
                .Clinking()
        );
        // This comes after the systems, but needs nothing from them: it only looks up the dishware
        // by name, and fails if the scene has none.
        DishTouchAnswer.Add(scene.Find(Dishware.Name)!);
        FurnishPlate(scene.Find($"{Dishware.Name}/Container")!);

        Transform AddPlace(string name, Vector3 offset)
        {
            // The place is a child of the systems object, yet its world position is set, so the
            // offset counts from the middle of the board wherever that parent stands.
            var place = new SceneObject(name, systems).Transform;
            place.Position = middle + offset;
            return place;
        }
    }

    /// <summary>
    /// A finger on a sandwich points at its side. Sticks aim at an unseen plate before it instead, which is higher than any
    /// sandwich.
    /// </summary>
    private static SceneObject MakeStickTarget()
    {
        var plate = new SceneObject("SandwichFront") { Layer = Layers.Find("DropSurface") };
        plate.Add(
            new TransformDataComponent
            {
                DefaultPosition =
                    FloorPlan.Island
                    + Island.Board
                    + new Vector3(0, .37f, StickBottle.BeforeSandwich),
            }
        );
        // The box is .7 high round a middle at .37, so it reaches from .02 to .72 above the board,
        // and it is only .002 thick. As a trigger it can be aimed at without pushing anything
        // away.
        plate.Add(new BoxCollider { IsTrigger = true, Size = new(.22f, .7f, .002f) });
        return plate;
    }

    private static void FurnishPlate(SceneObject container)
    {
        var paper = Paper.Make();
        paper.SetParent(container, keepWorldPose: false);
        // The lower half's target uses the same offset, but from the middle of the board. Paper
        // and bread meet only as long as the container stands at that middle.
        paper.Transform.LocalPosition = OnPlate;
        paper.Add<StageToggle>();
        paper.Add<EntityBehaviour>();
        // The absorber is told to suppress ingredients, and the drop point gets a stacking action
        // instead, so that food dropped here piles up on the bread.
        container.Find("Absorb")!.Get<AbsorberComponent>()!.SuppressIngredients = true;
        var dropPoint = container.Find("Absorb/InputAnchor")!.Get<InputAnchorComponent>()!;
        dropPoint.InputAction = new StackingAction();
    }

    /// <summary>A square in red and white checks.</summary>
    private static Part MakePaper()
    {
        // Ten by ten checks of .018 make a sheet .18 wide. Columns and rows run from -5 to 4, so
        // the edges lie at -.09 and .09 and the sheet is centred. The two parities add up to 0, 1
        // or 2, which gives a share of coral of 0, .4 or .8: check (-4, -4) is white, (-5, -4)
        // pale and (-5, -5) strong. The bitwise test also gives 1 for negative odd numbers, where
        // a remainder would give -1.
        const float check = .018f;
        var checks = Enumerable
            .Range(0, 100)
            .Select(static i => (X: i % 10 - 5, Y: i / 10 - 5))
            .Select(static at =>
                (
                    new Area(at.X * check, at.Y * check, check, check),
                    new Paint(Palette.White, .05f).To(
                        Palette.Coral,
                        ((at.X & 1) + (at.Y & 1)) * .4f
                    )
                )
            );
        // The tiles are made upright, so the sheet is first laid flat and then turned by an
        // eighth, which puts its corners about .127 from the middle.
        return Part.Tiles(.0003f, 1, [.. checks]).TurnX(-90).TurnY(45);
    }
}
