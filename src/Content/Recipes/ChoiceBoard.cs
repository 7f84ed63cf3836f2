using Orrin.Scene;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Models.Kit;
using Saucepan.Content.Rooms;
using Saucepan.Content.Stations;
using Saucepan.Engine.Objects;
using Saucepan.Game.Dish.Condiments;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Unlocks;
using Saucepan.Game.Interaction.Movables;
using Saucepan.Game.Presentation.Ui.Toggles;

namespace Saucepan.Content.Recipes;

/// <summary>
/// The board behind the dishware from which the child chooses. It comes and goes with the recipe's items, and waits at its
/// origin, out of the picture, until a stage list sends it in.
/// </summary>
internal sealed record ChoiceBoard(string Name)
{
    private const float Thickness = .018f;

    private static readonly MovableTweenSequence Slide = new() { Name = "Board" };
    private static readonly Prop Board = new("Board", MakeBoard) { Shade = .5f };

    /// <summary>For a station with less room.</summary>
    public static readonly Prop Square = new("Board", () => Plank(.34f, .36f)) { Shade = .5f };

    /// <summary>In the world.</summary>
    public Vector3 Place { get; init; } =
        FloorPlan.Island + Island.Board + new Vector3(0, -.002f, -.34f);

    /// <summary>From its place.</summary>
    public Vector3 Origin { get; init; } = new(1.3f, 0, 0);

    public Prop Model { get; init; } = Board;

    public string MoveIn => $"{Name}/MoveIn";

    public string MoveToOrigin => $"{Name}/MoveToOrigin";

    /// <summary>Shows the board and, before it, the dishware.</summary>
    public static Viewpoint View => IslandStation.ViewOfDish(new(0, .04f, -.18f), 43, 1.04f);

    public static void Prepare()
    {
        Board.Prepare();
        Padlock.Prop.Prepare();
        ChoiceLook.Halo.Prepare();
    }

    /// <param name="choices">Each with its place on the board: to the right of its middle, and towards the child.</param>
    public List<ItemSet> MakeItems(IEnumerable<(SceneObject Item, Vector2 At)> choices)
    {
        var root = new SceneObject(Name);
        // Already in the template: a waiting stage list sends the board off the moment it is made.
        root.Transform.Position = Place;
        root.Add(new TransformDataComponent { DefaultPosition = root.Transform.Position });
        var board = Model.Make();
        board.SetParent(root, keepWorldPose: false);
        board.Transform.LocalPosition = Origin;
        var movable = board.Add<MovableComponent>();
        board.Add<CondimentBoardComponent>();
        board.Add(new ShrinksWhenLeaving { Way = Origin.Length() });
        board.Add<EntityBehaviour>();
        foreach (var (item, at) in choices)
        {
            item.SetParent(board, keepWorldPose: false);
            item.Transform.LocalPosition = new(at.X, Thickness, at.Y);
            // Rice lies in a bowl that is no item.
            var lockable = item.GetInChildren<LevelRequirementComponent>(includeInactive: true);
            if (lockable is { RequiredLevel: > 0 })
                LockTouch.AddBeside(lockable.SceneObject);
        }
        AddTarget(nameof(MoveIn), Vector3.Zero);
        AddTarget(nameof(MoveToOrigin), Origin).ActiveOnComplete = false;
        return [new(root)];

        MovableTargetComponent AddTarget(string name, Vector3 at)
        {
            var place = new SceneObject(name, root);
            place.Transform.LocalPosition = at;
            place.Add<StageToggle>();
            place.Add<EntityBehaviour>();
            return place.Add(
                new MovableTargetComponent
                {
                    movableComponent = movable,
                    TargetTransform = place.Transform,
                    SequenceDelegate = Slide,
                    SequenceOptions = new() { Duration = .6f },
                }
            );
        }
    }

    private static Part MakeBoard() =>
        Part.Join(
            Plank(.64f, .33f),
            Part.Box(.11f, Thickness, .06f, .008f, steps: 2)
                .Painted(Palette.Coral)
                .At(.365f, Thickness / 2, 0)
        );

    public static Part Plank(float width, float depth) =>
        Part.Box(width, Thickness, depth, .008f, cell: .03f, steps: 2)
            .Painted(p => Wood.Grain(p, Palette.LightWood))
            .At(0, Thickness / 2, 0);
}
