using Saucepan.Content.Cooking;
using Saucepan.Content.Models.Foods;
using Saucepan.Content.Models.Meals;
using Saucepan.Content.Ui;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Saucepan.Game.Dish;
using SkiaSharp;

namespace Saucepan.Content.Inventory;

/// <summary>What a tray shows of its food: the model whole, or a heap of the pieces that are in it.</summary>
internal static class TrayIcons
{
    public const string Blended = "Piece";

    private const float WholeSize = 84;

    // Of meat and of fat, before the trays' tint.
    private static readonly Color Crust = Color.Hex("94501F"),
        PaleCrust = Color.Hex("EBB070");

    /// <summary>From back to front: the place and size in the tray, and how far the piece leans back and is rolled there.</summary>
    private static readonly (Vector2 At, float Size, float Tilt, float Roll)[] Heap =
    [
        (new(-17, 19), 42, 42, 14),
        (new(16, 20), 42, 40, -16),
        (new(-22, -9), 42, 44, 10),
        (new(23, -3), 42, 42, -12),
        (new(-2, -8), 56, 28, -4),
    ];

    private static readonly Artwork[] Wholes =
    [
        .. TrayFoods.All.Select(static food => DrawWhole(food, isDone: false)),
    ];

    private static readonly Artwork?[] DoneWholes =
    [
        .. TrayFoods.All.Select(static food =>
            food.BrownsAllOver ? DrawWhole(food, isDone: true) : null
        ),
    ];

    /// <summary>One for each food of <see cref="TrayFoods"/>, in their order, and last one for blended pieces.</summary>
    public static List<SceneObject> MakeAll() =>
        [
            .. TrayFoods.All.Select(
                (food, i) => Make(food.Name, food.Type, Wholes[i], DoneWholes[i])
            ),
            Make(Blended, FoodType.Piece, null, null),
        ];

    /// <summary>A soft, wet lump.</summary>
    public static Texture DrawBlendedPiece(Color color) =>
        Texture.Draw(
            96,
            96,
            canvas =>
            {
                using var lump = SKPath.ParseSvgPathData(
                    "M12 52 C8 34 22 24 34 22 C42 10 64 12 70 24 C86 26 90 44 84 56 C86 74 66 82 52 78 C34 86 12 74 12 52Z"
                );
                using var paint = new SKPaint { IsAntialias = true };
                Fill(Color.Lerp(color, Color.Hex("5A2A1A"), .3f), 0, 5, 1);
                Fill(color, 0, 0, 1);
                Fill(Color.Lerp(color, Color.White, .2f), 17, 8, .66f);
                Fill(Color.Lerp(color, Color.White, .7f), 47, 21, .2f);

                void Fill(Color tone, float x, float y, float scale)
                {
                    paint.ColorF = new(tone.R, tone.G, tone.B);
                    canvas.SetMatrix(SKMatrix.CreateScaleTranslation(scale, scale, x, y));
                    canvas.DrawPath(lump, paint);
                }
            }
        );

    /// <summary>A piece as it lies at that place of the heap, with its cut face up.</summary>
    public static Artwork DrawPiece(Mesh piece, int place, bool isDone = false)
    {
        var (_, _, tilt, roll) = Heap[place];
        return MeshDrawing.Of(
            () => isDone ? Browned(piece) : piece,
            () =>
                Turn.Euler(0, 0, roll)
                * Turn.Euler(-tilt, 0, 0)
                * Quaternion.Inverse(Turn.Look(LargestFace(piece)))
        );
    }

    private static Artwork DrawWhole(Food food, bool isDone) =>
        MeshDrawing.Of(
            () => isDone ? Browned(food.Mesh) : food.Mesh,
            Turn.Euler(28, 0, 0) * Turn.Euler(food.BestSide)
        );

    private static Mesh Browned(Mesh raw)
    {
        var done = raw.Copy();
        done.Colors = Array.ConvertAll(
            raw.Colors,
            static skin =>
                Color
                    .Lerp(Crust, PaleCrust, .3f * skin.R + .59f * skin.G + .11f * skin.B)
                    .WithAlpha(skin.A)
        );
        return done;
    }

    /// <summary>Which way the largest flat side looks: in a food that was cut, that is a cut.</summary>
    private static Vector3 LargestFace(Mesh mesh) =>
        mesh
            .Triangles.Chunk(3)
            .Select(t => Array.ConvertAll(t, corner => mesh.Vertices[corner]))
            .Select(points => Vector3.Cross(points[1] - points[0], points[2] - points[0]))
            .GroupBy(static area => Vector3.Round(Vector3.Normalize(area) * 20))
            .Select(static side => side.Aggregate(Vector3.Add))
            .MaxBy(static side => side.LengthSquared());

    private static SceneObject Make(string name, FoodType type, Artwork? whole, Artwork? done)
    {
        var icon = new SceneObject(name);
        icon.Add(RectTransform.Filling());
        icon.Add(new FoodTypeComponent { Type = type });
        if (whole != null)
            AddPicture(icon, "Whole", Vector2.Zero, WholeSize).Artwork = whole;
        if (done != null)
        {
            var picture = AddPicture(icon, "Done", Vector2.Zero, WholeSize);
            picture.Artwork = done;
            picture.SceneObject.SetActive(false);
        }
        var pieces = Controls.Element(icon, "Pieces", RectTransform.Filling());
        foreach (var (at, size, _, _) in Heap)
            AddPicture(pieces, "Piece", at, size);
        return icon;
    }

    private static Image AddPicture(SceneObject parent, string name, Vector2 at, float size) =>
        Controls
            .Element(parent, name, new(new(.5f), at, new(size)))
            .Add(new Image { RaycastTarget = false });
}
