/*
 * Describes the salad to the game: the stage entries say which view, board moves and props belong
 * to each step, MakeItems supplies the heads to choose from, and Build adds the systems, the
 * fence, the spoon and the anchors that the leaves drop from. One table of heads feeds both the
 * choice on the board and the templates for pulling leaves. Stages refer to built objects by name,
 * and Build finds parts of the dishware by path, so the dishware must already be in the scene when
 * it runs.
 */
using Saucepan.Content.Condiments;
using Saucepan.Content.Cooking;
using Saucepan.Content.Models.Foods;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Recipes.Salad;
using Saucepan.Content.Rooms;
using Saucepan.Content.Serving;
using Saucepan.Content.Stations;
using Saucepan.Content.Touches;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Dish.Adding;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Unlocks;
using Saucepan.Game.Foundation.Values;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Anchors;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Game.Recipes.Salad;

namespace Saucepan.Content.Recipes;

/// <summary>Choose a head, pull its leaves; then add food, season and toss.</summary>
internal sealed class SaladRecipe() : RecipeDefinition(RecipeType.Salad)
{
    /// <summary>
    /// Fetching lists this name in Shows and Build gives it to the fence; the two must stay equal
    /// for the stage to find its fence.
    /// </summary>
    private const string BowlFence = "BowlFence";

    /// <summary>
    /// The order counts twice: it sets the place on the board in MakeItems, and the order of the
    /// templates that SaladSystem receives.
    /// </summary>
    private static readonly (Lettuce Model, int Level)[] Heads =
    [
        (Lettuce.Round, 0),
        (Lettuce.Tall, 0),
        (Lettuce.Red, 1),
    ];

    private static readonly ChoiceBoard Board = new("LettuceBoard");
    private static readonly MixingSpoon Spoon = new("SaladSpoon", DishwareCatalog.Bowl);

    /// <summary>From the bowl. Beside it, because a pull counts only as far as it goes across the picture.</summary>
    private static readonly Vector3 HeadPlace = new(-.3f, 0, .02f);

    public override DishwareTemplate Dishware => DishwareCatalog.Bowl;

    public override StageEntry[] Preparation =>
        [
            new(ChoiceBoard.View) { HasFingers = false, On = [Board.MoveIn] },
            new(IslandStation.ViewOfDish(new(-.11f, .085f, -.04f), 40, .92f))
            {
                HasFingers = false,
                On = [Board.MoveIn],
            },
        ];

    /// <summary>Here leaves that fell beside the bowl are put into it all at once, and could push each other out.</summary>
    public override StageEntry Fetching =>
        base.Fetching with
        {
            Shows = [BowlFence],
            OnSettingOut = [Board.MoveToOrigin],
        };

    public override StageEntry[] Finishing =>
        [
            new(IslandStation.ViewOfDish(new(0, .05f, 0), 47, .76f))
            {
                HasTrays = true,
                On = [Board.MoveToOrigin],
            },
            new(CameraTargetTag.Recipe)
            {
                Shows = [CondimentBox.Toggle],
                On = [Board.MoveToOrigin],
            },
            new(IslandStation.ViewOfDish(new(0, .06f, 0), 47, .62f))
            {
                Shows = [Spoon.Name],
                On = [Board.MoveToOrigin],
            },
        ];

    /// <summary>
    /// The getters are read only for what they build, and the results are thrown away. Each head is
    /// handled on a thread of its own choosing, so making one model must not depend on another
    /// having been made first.
    /// </summary>
    public override void Prepare()
    {
        ChoiceBoard.Prepare();
        Parallel.ForEach(Heads, static head => _ = (head.Model.Whole, head.Model.Pieces));
    }

    /// <summary>
    /// The index runs from 0 to 2, so the heads lie at x = -.2, 0 and .2. Subtracting 1 centres
    /// exactly three; a fourth would land at .4 and shift the row off centre.
    /// </summary>
    public override List<ItemSet> MakeItems() =>
        Board.MakeItems(
            Heads.Select(
                static (head, i) =>
                    (
                        LettuceTemplates.OnDisplay(head.Model, head.Level),
                        new Vector2((i - 1) * .2f, 0)
                    )
            )
        );

    public override void Build(Scene scene)
    {
        var headPlace = scene.Add("WorkingLettuce");
        headPlace.Transform.Position = FloorPlan.Island + Island.Board + HeadPlace;
        // The working templates for all the heads are made right here, not when one is chosen. The
        // chosen head belongs under headPlace, .3 to the side of the bowl's middle.
        var systems = scene.Add("SaladSystems");
        systems.Add(
            new SaladSystem
            {
                LettuceTemplates = Array.ConvertAll(
                    Heads,
                    static head => LettuceTemplates.Working(head.Model)
                ),
                LettuceParent = headPlace.Transform,
                LeafDragOffset = new(0, .15f, 0),
                LandingRadius = .065f,
            }
        );
        systems.Add<SaladStageSystem>();
        systems.Add<TossingAudioSystem>();
        DishTouchAnswer.Add(scene.Find(Dishware.Name)!);
        // Each lookup by path is taken to succeed. If a child of the dishware is renamed, Build
        // breaks here with a null reference instead of leaving the bowl half furnished.
        scene
            .Find($"{Dishware.Name}/Container/Absorb")!
            .Get<AbsorberComponent>()!
            .SuppressIngredients = true;
        scene
            .Find($"{Dishware.Name}/Container/Food")!
            .Add(new LeafHolder { Bowl = Dishware.Vessel.Model.Hollow });
        AddLeafAnchors(scene.Find($"{Dishware.Name}/Container")!);
        Spoon.Build(scene);
        // The fence follows the same hollow that LeafHolder was given, and stands round the point
        // from which HeadPlace is measured, so another bowl model changes leaves and fence
        // together.
        Fences.AddOnRim(
            scene,
            BowlFence,
            FloorPlan.Island + Island.Board,
            Dishware.Vessel.Model.Hollow,
            flare: .02f,
            height: .2f
        );
    }

    /// <summary>The drop point for the trays lies on the bowl's floor; leaves must come from above.</summary>
    private static void AddLeafAnchors(SceneObject container)
    {
        // Trays keep their AddDishComponent but get a new anchor in place of the old one. The
        // second anchor only has to sit on its owner, so its return value is dropped.
        container.Find("AddDish")!.Get<AddDishComponent>()!.InputAnchor = Add(
            container.Find("AddDish")!,
            "LeafLanding",
            .14f
        );
        Add(container.Find("Absorb/InteractionArea")!, "LeafHeap", .3f);

        static InputAnchorComponent Add(SceneObject owner, string name, float height)
        {
            // The point is a child of the owner, while the component that names it sits on the
            // owner itself. With a spread of .04 either way, a height of .14 gives drops between
            // .10 and .18, and .3 gives .26 to .34.
            var place = new SceneObject(name, owner).Transform;
            place.LocalPosition = new(0, height, 0);
            RangedFloat spread = new(-.04f, .04f);
            return owner.Add(
                new InputAnchorComponent
                {
                    InputAnchor = place,
                    SpreadX = spread,
                    SpreadY = spread,
                    SpreadZ = spread,
                }
            );
        }
    }
}
