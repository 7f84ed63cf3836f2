/*
 * Sets a recipe's stick bottles in a centred row on one ChoiceBoard, which the recipe moves in and
 * out through the Board property.
 */
using Saucepan.Content.Models;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Rooms;
using Saucepan.Game.Flow.Unlocks;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Content.Recipes.Sticks;

/// <summary>The board with a recipe's bottles of sticks, behind the dish and to its right.</summary>
internal sealed class StickBoard(string name, StickBottle[] bottles, Vector3 fromDish)
{
    private const float Pitch = .074f;

    /// <summary>
    /// The width follows the number of bottles: four give 4 × .074 + .01 = .306, three give .232.
    /// </summary>
    public ChoiceBoard Board { get; } =
        new(name)
        {
            Place = FloorPlan.Island + Island.Board + fromDish,
            Model = Plank(bottles.Length * Pitch + .01f, .09f),
        };

    /// <summary>A plain board for a <see cref="ChoiceBoard"/>.</summary>
    public static Prop Plank(float width, float depth) =>
        new("Board", () => ChoiceBoard.Plank(width, depth)) { Shade = .5f };

    public void Prepare()
    {
        Board.Model.Prepare();
        Parallel.ForEach(bottles, static bottle => bottle.Prepare());
    }

    /// <summary>
    /// Subtracting half the last index centres the row: four bottles stand at -.111, -.037, .037
    /// and .111. Dividing by 2f keeps the half that integer division would drop.
    /// </summary>
    public List<ItemSet> MakeItems() =>
        Board.MakeItems(
            bottles.Select(
                (bottle, i) =>
                    (bottle.Make(), new Vector2((i - (bottles.Length - 1) / 2f) * Pitch, 0))
            )
        );
}
