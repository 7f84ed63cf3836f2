using System.Collections.Concurrent;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Models.Foods;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Models.Kit;
using Saucepan.Content.Rooms;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Unlocks;
using Saucepan.Game.Foundation.Layering;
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

    private static readonly ConcurrentDictionary<string, Mesh> Fillings = [];

    public void Prepare()
    {
        Parallel.ForEach(Foods, static food => Fillings.GetOrAdd(food, MakeFilling));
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
                new RecipeItem(food, Levels[i], () => Fill(food)).Make(
                    recipe,
                    FloorPlan.Island + Rack + new Vector3(0, RackHeight, (1.5f - i) * TrayDistance),
                    0
                )
        );
        var helper = new RecipeItem(Tool.Name, 0, Tool.Make);
        var bench = Bench.Make();
        bench.Add(new TransformDataComponent { DefaultPosition = FloorPlan.Island + Rack });
        return
        [
            new([bench, .. trays.Select(Cover)]),
            new(Cover(helper.Make(recipe, FloorPlan.Island + ToolPlace, 82))),
        ];
    }

    /// <summary>
    /// Condiments take all kitchenware for the dish. Under this cover they see an item as part of the worktop; fingers
    /// and food go through it.
    /// </summary>
    private static SceneObject Cover(SceneObject item)
    {
        var box = item.Get<BoxCollider>()!;
        new SceneObject("Cover", item) { Layer = Layers.Find("Static") }.Add(
            new BoxCollider
            {
                IsTrigger = true,
                Center = box.Center,
                Size = box.Size + new Vector3(.004f),
            }
        );
        return item;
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

    private static SceneObject Fill(string food)
    {
        var tray = Trays.InventoryTray.Prop.Make();
        new SceneObject(food, tray).Add(
            new MeshRenderer
            {
                SharedMesh = Fillings.GetOrAdd(food, MakeFilling),
                SharedMaterial = Surfaces.Of(tray.World, Surface.Clay),
            }
        );
        return tray;
    }

    /// <summary>As much of a food as fits side by side in a tray.</summary>
    private static Mesh MakeFilling(string name)
    {
        var food = FoodCatalog.Get(name);
        var hollow = Trays.InventoryTray.Hollow;
        var size = food.Mesh.Bounds.Size;
        // Long things lie across the tray.
        var isDeep = size.Z > size.X;
        var (width, depth) = isDeep ? (size.Z, size.X) : (size.X, size.Z);
        var scale = MathF.Min(1, MathF.Min(hollow.Floor.X * 2 / width, hollow.Floor.Y * 2 / depth));
        var columns = Math.Clamp((int)(hollow.Floor.X * 2 / (width * scale)), 1, 3);
        // Two rows of anything, and one more of noodles.
        var rows = Math.Clamp((int)(hollow.Floor.Y * 2 / (depth * scale)), 1, depth < .03f ? 3 : 2);
        var poses = new Matrix4x4[columns * rows];
        for (var i = 0; i < poses.Length; i++)
            poses[i] =
                Matrix4x4.CreateScale(scale)
                * Matrix4x4.CreateRotationY(
                    float.DegreesToRadians((isDeep ? 90 : 0) + i * 37 % 24 - 12)
                )
                * Matrix4x4.CreateTranslation(
                    (i % columns - (columns - 1) / 2f) * width * scale,
                    hollow.FloorHeight + size.Y * scale / 2,
                    (i / columns - (rows - 1) / 2f) * depth * scale
                );
        return Repeat(food.Mesh, poses);
    }

    /// <summary>One mesh for all pieces in a tray, because each renderer is two draw calls.</summary>
    private static Mesh Repeat(Mesh piece, Matrix4x4[] poses)
    {
        var count = piece.Vertices.Length;
        var all = new Mesh
        {
            Name = piece.Name,
            Vertices = Each(piece.Vertices, (point, i) => Vector3.Transform(point, poses[i])),
            Normals = Each(
                piece.Normals,
                (normal, i) => Vector3.Normalize(Vector3.TransformNormal(normal, poses[i]))
            ),
            Colors = Each(piece.Colors, static (color, _) => color),
            Gloss = Each(piece.Gloss, static (gloss, _) => gloss),
            Triangles = Each(piece.Triangles, (corner, i) => corner + i * count),
            Coarse = piece.Coarse == null ? null : Repeat(piece.Coarse, poses),
        };
        // The twin takes over when a single piece gets small on the picture.
        all.CoarseBelow =
            piece.CoarseBelow
            * all.Bounds.Size.Length()
            / Vector3.TransformNormal(piece.Bounds.Size, poses[0]).Length();
        return all;

        T[] Each<T>(T[] values, Func<T, int, T> place)
        {
            var placed = new T[values.Length * poses.Length];
            for (var i = 0; i < placed.Length; i++)
                placed[i] = place(values[i % values.Length], i / values.Length);
            return placed;
        }
    }
}
