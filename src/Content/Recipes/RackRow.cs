using Saucepan.Content.Models;
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Models.Foods;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Models.Kit;
using Saucepan.Content.Rooms;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Unlocks;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Ui.Toggles;

namespace Saucepan.Content.Recipes;

/// <summary>
/// What stands on the island while a recipe is made: its ingredients on little trays at the right, and its tool at
/// the left. Later levels bring the more unusual ones.
/// </summary>
internal sealed record RackRow(Prop Tool, string[] Foods)
{
    private const float TrayDistance = .18f;
    private const float RackHeight = .03f;

    /// <summary>On the island.</summary>
    private static readonly Vector3 Rack = new(.355f, Island.Height, .47f);
    private static readonly Vector3 ToolPlace = new(-.28f, Island.Height, .69f);

    /// <summary>A low bench for the trays.</summary>
    private static readonly Prop Bench = new("Rack", MakeBench);

    /// <summary>The level from which a tray can be used, by its place in the row.</summary>
    private static readonly int[] Levels = [0, 0, 1, 2];

    public void Prepare()
    {
        FoodCatalog.Prepare(Foods.Select(FoodCatalog.Get));
        Tool.Prepare();
        Trays.InventoryTray.Prop.Prepare();
        Padlock.Prop.Prepare();
        Bench.Prepare();
    }

    /// <summary>The bench and its trays, then the tool; all know where they stand on the island.</summary>
    public List<ItemSet> MakeItems(RecipeType recipe)
    {
        var trays = Foods.Select(
            (food, i) =>
                new RecipeItem(food, Levels[i], () => Fill(FoodCatalog.Get(food))).Make(
                    recipe,
                    FloorPlan.Island + Rack + new Vector3(0, RackHeight, (1.5f - i) * TrayDistance),
                    0
                )
        );
        var helper = new RecipeItem(Tool.Name, 0, Tool.Make);
        var bench = Bench.Make();
        bench.Add(new TransformDataComponent { DefaultPosition = FloorPlan.Island + Rack });
        return [new([bench, .. trays]), new(helper.Make(recipe, FloorPlan.Island + ToolPlace, 82))];
    }

    private static Part MakeBench()
    {
        var foot = Part.Box(.03f, RackHeight - .012f, .14f, .008f, steps: 2)
            .Painted(Palette.White)
            .At(TrayDistance * 1.6f, (RackHeight - .012f) / 2, 0);
        return Part.Join(
                Part.Box(TrayDistance * 4 + .02f, .016f, .21f, .007f, cell: .06f, steps: 2)
                    .Painted(p => Wood.Grain(p, Palette.LightWood))
                    .At(0, RackHeight - .008f, 0),
                foot,
                foot.Mirrored()
            )
            .TurnY(90);
    }

    /// <summary>A tray with as much of a food as fits side by side.</summary>
    private static SceneObject Fill(Food food)
    {
        var tray = Trays.InventoryTray.Prop.Make();
        var hollow = Trays.InventoryTray.Hollow;
        var size = food.Mesh.Bounds.Size;
        // Long things lie across the tray.
        var isDeep = size.Z > size.X;
        var (width, depth) = isDeep ? (size.Z, size.X) : (size.X, size.Z);
        var scale = MathF.Min(1, MathF.Min(hollow.Floor.X * 2 / width, hollow.Floor.Y * 2 / depth));
        var columns = Math.Clamp((int)(hollow.Floor.X * 2 / (width * scale)), 1, 3);
        // Two rows of anything, and one more of noodles.
        var rows = Math.Clamp((int)(hollow.Floor.Y * 2 / (depth * scale)), 1, depth < .03f ? 3 : 2);
        for (var i = 0; i < columns * rows; i++)
        {
            var piece = new SceneObject(food.Name, tray);
            piece.Transform.LocalPosition = new(
                (i % columns - (columns - 1) / 2f) * width * scale,
                hollow.FloorHeight + size.Y * scale / 2,
                (i / columns - (rows - 1) / 2f) * depth * scale
            );
            piece.Transform.LocalEulerAngles = new(0, (isDeep ? 90 : 0) + i * 37 % 24 - 12, 0);
            piece.Transform.LocalScale = new(scale);
            piece.Add(
                new MeshRenderer
                {
                    SharedMesh = food.Mesh,
                    SharedMaterial = Surfaces.Of(piece.World, Surface.Clay),
                }
            );
        }
        return tray;
    }
}
