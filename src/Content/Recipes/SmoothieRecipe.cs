/*
 * Lays out the smoothie recipe: which boards, views and toggles belong to its stages, and which
 * objects and systems its scene needs. The three boards are static, so MakeItems fills the same
 * ones whose MoveIn and MoveToOrigin toggles the stages name. The stage entries are only data;
 * StageLists turns them into switches that work as the camera sets out or comes to rest. Prepare
 * readies the models beforehand.
 */
using Saucepan.Content.Condiments;
using Saucepan.Content.FoodProcessors;
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Recipes.Smoothie;
using Saucepan.Content.Recipes.Sticks;
using Saucepan.Content.Rooms;
using Saucepan.Content.Serving;
using Saucepan.Content.Stations;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Unlocks;
using Saucepan.Game.Fluids.Liquids;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Game.Recipes.Smoothie;
using Saucepan.Game.Recipes.Sticks;

namespace Saucepan.Content.Recipes;

/// <summary>Choose a glass; then fill it at the juicer, spray cream, and decorate.</summary>
internal sealed class SmoothieRecipe() : RecipeDefinition(RecipeType.Smoothie)
{
    /// <summary>
    /// Five glasses span 4 × .178 = .712 from the first middle to the last, which leaves .114 of
    /// the .94 plank beyond either end.
    /// </summary>
    private const float GlassPitch = .178f;

    /// <summary>
    /// StickBoard starts from the same sum, so the offsets of all three boards are measured from
    /// one point.
    /// </summary>
    private static readonly Vector3 Middle = FloorPlan.Island + Island.Board;

    /// <summary>From left to right.</summary>
    private static readonly GlassTemplate[] Glasses =
    [
        new(SmoothieGlass.Stemmed, level: 1),
        new(SmoothieGlass.Tall, level: 0),
        new(SmoothieGlass.Round, level: 0),
        new(SmoothieGlass.Pineapple, level: 3),
        new(SmoothieGlass.Jar, level: 2),
    ];

    private static readonly ChoiceBoard Shelf = new("GlassShelf")
    {
        Place = Middle + new Vector3(0, -.002f, -.2f),
        Origin = new(1.6f, 0, 0),
        Model = StickBoard.Plank(.94f, .18f),
    };

    private static readonly ChoiceBoard CanBoard = new("CanBoard")
    {
        Place = Middle + new Vector3(.19f, -.002f, -.06f),
        Model = StickBoard.Plank(.1f, .1f),
    };

    private static readonly StickBoard Sticks = new(
        "GlassSticks",
        StickBottle.ForGlass,
        new(.285f, -.002f, -.36f)
    );

    public override DishwareTemplate Dishware => DishwareCatalog.Glass;

    /// <summary>
    /// Going back here from a later stage must also clear away the can and the sticks, so both are
    /// sent off as the shelf comes in.
    /// </summary>
    public override StageEntry[] Preparation =>
        [
            new(IslandStation.ViewOfDish(new(0, .08f, -.2f), 27, 1.2f))
            {
                HasFingers = false,
                On = [Shelf.MoveIn, CanBoard.MoveToOrigin, Sticks.Board.MoveToOrigin],
            },
        ];

    /// <summary>
    /// Only the shelf needs sending off, since the stages on either side have already dealt with
    /// the other two boards.
    /// </summary>
    public override StageEntry Fetching =>
        new(CameraTargetTag.Overview) { OnSettingOut = [Shelf.MoveToOrigin] };

    // Filling and cream have different views, or going back wouldn't empty the glass. The glass catches nothing: the
    // juicer hands it its fruit, and decorations are placed.
    public override StageEntry[] Finishing =>
        [
            new(Juicer.View)
            {
                // Of the finishing stages, only this one opens the trays. Absorb must be named in
                // Off because StageLists switches it on at rest in Step3 and applies Off
                // afterwards.
                HasTrays = true,
                Shows = [Juicer.Toggle],
                Off = [Dishware.Absorb],
                OnSettingOut =
                [
                    Shelf.MoveToOrigin,
                    CanBoard.MoveToOrigin,
                    Sticks.Board.MoveToOrigin,
                ],
            },
            new(IslandStation.ViewOfDish(new(.02f, .162f, 0), 13, .595f))
            {
                // The sticks are sent off for the way back from decorating; on the way forward
                // they are away already.
                HasFingers = false,
                Off = [Dishware.Absorb],
                On = [CanBoard.MoveIn],
                OnSettingOut = [Sticks.Board.MoveToOrigin],
            },
            new(IslandStation.ViewOfDish(new(0, .16f, 0), 16, .595f))
            {
                // The can leaves as the camera sets out. CondimentBox.Toggle needs no Off
                // elsewhere, because StageLists switches off whatever a stage doesn't list in
                // Shows.
                HasFingers = false,
                Shows = [CondimentBox.Toggle],
                Off = [Dishware.Absorb],
                On = [Sticks.Board.MoveIn],
                OnSettingOut = [CanBoard.MoveToOrigin],
            },
        ];

    public override void Register(World world)
    {
        GlassTemplate.Register(world);
        SmoothieSounds.Register(world.Sounds);
    }

    public override void Prepare()
    {
        // ForEach returns when the glasses are done, and only then does Invoke start. Within
        // either call the order isn't fixed and work may overlap, so one Prepare must not rely on
        // another beside it.
        Parallel.ForEach(Glasses, static glass => glass.Prepare());
        Parallel.Invoke(
            Shelf.Model.Prepare,
            CanBoard.Model.Prepare,
            Sticks.Prepare,
            Juicer.Prepare,
            CreamCan.Vessel.Prepare,
            CreamModel.Prepare,
            StrawLook.Prepare
        );
    }

    /// <summary>
    /// The 2 is the middle index of five glasses, which stand at -.356, -.178, 0, .178 and .356.
    /// Another number of glasses needs another middle.
    /// </summary>
    public override List<ItemSet> MakeItems() =>
        [
            .. Shelf.MakeItems(
                Glasses.Select(
                    static (glass, i) => (glass.OnDisplay(), new Vector2((i - 2) * GlassPitch, 0))
                )
            ),
            .. CanBoard.MakeItems([(CreamCan.Make(), Vector2.Zero)]),
            .. Sticks.MakeItems(),
        ];

    public override void Build(Scene scene)
    {
        Juicer.Build(scene);
        var systems = scene.Add("SmoothieSystems");
        systems.Add<SmoothieStageSystem>();
        systems.Add<GlassesSystem>();
        systems.Add<DishwareSelectionSystem>();
        // The food's parent is looked up once, by path, so the dishware must be in the scene
        // before this runs.
        systems.Add(new ChosenGlassSystem { Food = scene.Find($"{Dishware.Name}/Container/Food") });
        systems.Add<CreamSystem>();
        systems.Add<PourCreamSystem>();
        systems.Add<SmoothieDecorationPlacementSystem>();
        systems.Add<GlassPlacesSystem>();
        systems.Add<StrawSystem>();
        systems.Add<OfferedGlassSystem>();

        // The sandwich's sticks are theirs too.
        var sticks = scene.Add("StickSystems");
        sticks.Add(
            new StickDecorationSystem { BreadCollisionParticleTemplate = StickBottle.MakePuff() }
        );
        sticks.Add<DisplayStickSystem>();
        sticks.Add<SmoothieDecorationsSystem>();
    }
}
