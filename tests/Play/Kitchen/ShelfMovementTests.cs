/*
 * Tries the fridge's scrolling with settings changed by hand. The constructor goes to the fridge
 * and keeps the container and its first layout. The tests then change bounds, movement, grid or
 * food set, drag with a finger, and read the outcome from Moved, ColumnRow or the objects found.
 * Each test has its own play, so no setting reaches the next one.
 */
using Saucepan.Game.Dish;
using Saucepan.Game.Kitchen.Fridge;
using Saucepan.Game.Kitchen.Fridge.Shelves;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Inventory;

namespace Saucepan.Play.Kitchen;

/// <summary>The grids and movements that the game's own fridge doesn't use, tried on that fridge.</summary>
public sealed class ShelfMovementTests : IDisposable
{
    private readonly Playthrough play = FridgeTests.AtOverview();
    private readonly InventoriesContainerComponent fridge;
    private readonly InventoryLayoutComponent food;

    public ShelfMovementTests()
    {
        play.GoTo(CameraTargetTag.Fridge);
        fridge = play.World.Scenes.All<InventoriesContainerComponent>().Single();
        food = fridge.Inventories[0];
    }

    private Vector3 Moved => food.Transform.LocalPosition - food.OriginalPosition;

    public void Dispose() => play.Dispose();

    // 500 pixels are half a metre. The view's top lies 0.1 m below the content's, and the view is 1 m high.
    [Theory]
    [InlineData(MovementType.Unrestricted, -.5, -.5)]
    [InlineData(MovementType.Clamped, -.1, -.1)]
    [InlineData(MovementType.Elastic, -.28, -.1)]
    public void Beyond_the_view_the_content_is_free_stopped_or_stretched(
        MovementType movement,
        double pulled,
        double released
    )
    {
        var top = food.OriginalPosition.Y + food.ContentBounds.Max.Y;
        // The centre is .6 below the content's top and the half-height is .5, so the view's top is
        // at top - .1. The content can thus sink by .1 before its edge meets the view's.
        fridge.ViewBounds = new(new(0, top - .6f, 0), new(.5f));
        fridge.MovementType = movement;
        var from = play.Child.PlaceOf("BananaSlot");
        play.Child.Hold(from);
        play.Child.Carry(from - new Vector2(0, 500));
        play.Child.Wait(.3);
        // Elastic shows only part of what goes too far: the drag asks for -.5, which is .4 past
        // the stop at -.1, and .18 of that shows, giving -.28.
        Assert.Equal(pulled, Moved.Y, .02);

        play.Child.LetGo();
        play.Child.Wait(1);
        Assert.Equal(released, Moved.Y, .02);
        Assert.Equal(food.Transform.Position, fridge.Inventories[1].Transform.Position);
    }

    [Fact]
    public void With_a_fixed_number_of_rows_the_columns_form_the_ring()
    {
        food.Rows.Value = 7;
        food.Constraint.Value = Constraint.FixedColumnCount;
        (fridge.Horizontal, fridge.Vertical) = (true, false);
        play.Tick(3);
        Assert.Equal(5, food.Columns.Value);
        // The fifth food is the last of the first row.
        var last = play.Find("AppleSlot").Get<InventoryItemComponent>()!;
        // Column 4 in a ring of five is the same as column -1, to the left of the first.
        Assert.Equal(new(-1, 0, 0), last.ColumnRow.Value);

        // Beside the cells, where a drag takes nothing.
        var from = new Vector2(play.World.Screen.Width / 2 - 420, 200);
        play.Child.Hold(from + new Vector2(10, 0));
        play.Child.Carry(from + new Vector2(250, 40));
        Assert.Equal(new(0, 0, 0), last.ColumnRow.Value);
        play.Child.Carry(from - new Vector2(250, 0));
        // The finger is now 260 pixels left of where it pressed, which is one column: -1 - 1 = -2,
        // and in a ring of five that is 3.
        Assert.Equal(new(3, 0, 0), last.ColumnRow.Value);
        Assert.Equal(0, Moved.Y);
    }

    [Theory]
    [InlineData(0, FoodType.Tomato)]
    [InlineData(4, FoodType.Shelf)]
    public void No_columns_or_no_food_in_the_set_give_an_empty_fridge(int columns, FoodType only)
    {
        food.Inventory.Value = new() { FoodTypes = [only] };
        food.Columns.Value = columns;
        play.Child.Wait(.3);
        Assert.Null(play.Child.TryFind("Cell"));
        Assert.Null(play.Child.TryFind("Look/Mesh"));
        // Nothing is asserted after this; the drag only has to get through without an exception.
        play.MoveShelves(400);
    }
}
