using Orrin.Scene;
using Saucepan.Content.Models.Furniture;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Dish;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Kitchen.Fridge;
using Saucepan.Game.Kitchen.Fridge.Shelves;

namespace Saucepan.Content.FridgeContents;

/// <summary>The endless shelves with their food, and the systems that arrange, move and clip them.</summary>
internal static class ShelfRing
{
    /// <summary>Five rows cover the picture, so the seven of the vegetarian ring never show a gap.</summary>
    private static readonly Vector2 Cell = new(FridgeShelves.CellWidth, .24f);

    /// <summary>Just above the picture: until the first shift nothing stands before this row.</summary>
    private const float FirstRow = 1.58f;

    private static readonly FoodSlot[] Slots =
    [
        .. FridgeStock.Foods.Select(static name => new FoodSlot(name)),
    ];

    public static void Prepare()
    {
        Parallel.ForEach(Slots, static slot => slot.Prepare());
        Parallel.ForEach(FridgeShelves.All, static shelf => shelf.Prepare());
    }

    public static void Build(Scene scene, SceneObject fridge)
    {
        var contents = new SceneObject("Contents", fridge);
        // Behind the cells: what misses them swipes as well.
        contents.Add(
            new BoxCollider
            {
                IsTrigger = true,
                Center = new(0, (Fridge.Floor + Fridge.Ceiling) / 2, .3f),
                Size = new(Fridge.Width + .3f, Fridge.Ceiling - Fridge.Floor, .01f),
            }
        );
        var food = AddLayout(contents, "FoodLayout", FridgeStock.Columns);
        for (var i = 0; i < Slots.Length; i++)
            Slots[i].AddTo(food.SceneObject, i, Cell);
        var shelves = AddLayout(contents, "ShelvesLayout", 1);
        foreach (var prop in FridgeShelves.All)
        {
            var shelf = prop.Make();
            shelf.SetParent(shelves.SceneObject, keepWorldPose: false);
            shelf.Add(new InventoryItemComponent { FoodType = FoodType.Shelf });
        }
        AddClipPlane(fridge, contents);

        fridge.Add(
            new InventoriesContainerComponent
            {
                Inventories = [food, shelves],
                PointerType = PointerType.screenPosition,
                IntertiaMultiplier = .7f,
            }
        );
        fridge.Add(
            new InteractableComponent
            {
                TouchAreas = [contents.Transform],
                IsInteractable = { Value = false },
            }
        );

        var systems = scene.Add("FridgeShelves");
        systems.Add(
            new FridgeInventorySystem
            {
                FoodInventoryLayout = food,
                ShelvesInventoryLayout = shelves,
                AllFoodUnlockedVegetarian = FridgeStock.Vegetarian,
                AllFoodUnlockedOmnivorous = FridgeStock.Omnivorous,
                ShelvesAllFoodUnlocked = FridgeStock.Shelves,
            }
        );
        systems.Add<InventoryLayoutSystem>();
        systems.Add<InventoriesClipSystem>();
        // Alone on its object, which it switches off and on.
        scene.Add("FridgeSwipe").Add<SwipeInventorySystem>();
    }

    private static InventoryLayoutComponent AddLayout(SceneObject parent, string name, int columns)
    {
        var layout = new SceneObject(name, parent);
        layout.Transform.LocalPosition = new(0, FirstRow, FridgeShelves.FoodDepth);
        layout.Add<EntityBehaviour>();
        return layout.Add(
            new InventoryLayoutComponent
            {
                Constraint = { Value = Constraint.FixedRowCount },
                Columns = { Value = columns },
                Spacing = { Value = new(Cell.X, -Cell.Y, 0) },
                Offset = { Value = new(-Cell.X * (columns - 1) / 2, 0, 0) },
            }
        );
    }

    private static void AddClipPlane(SceneObject fridge, SceneObject contents)
    {
        var plane = new SceneObject("ClipPlane", fridge);
        plane.Transform.LocalPosition = new(0, Fridge.Ceiling, 0);
        plane.Add(
            new InventoriesClipComponent
            {
                Targets = [contents.Transform],
                Bottom = Fridge.Ceiling - Fridge.Floor,
                ClosingSeconds = FridgeDoor.ClosingSeconds,
            }
        );
        plane.Add<EntityBehaviour>();
    }
}
