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

/// <summary>What a tray shows of its food: the model whole, or a heap of five slices of it.</summary>
internal static class TrayIcons
{
    public const string Blended = "Piece";

    private const float WholeSize = 84;

    /// <summary>From back to front: the place and size in the tray, and how the slice lies there.</summary>
    private static readonly (Vector2 At, float Size, Vector3 Turned)[] Heap =
    [
        (new(-17, 19), 42, new(48, 25, 14)),
        (new(16, 20), 42, new(50, -30, -16)),
        (new(-22, -9), 42, new(46, 40, 10)),
        (new(23, -3), 42, new(48, -45, -12)),
        (new(-2, -8), 56, new(62, 8, -4)),
    ];

    private static readonly Artwork[][] Pictures = [.. TrayFoods.All.Select(Draw)];

    /// <summary>One for each food of <see cref="TrayFoods"/>, in their order, and last one for blended pieces.</summary>
    public static List<SceneObject> MakeAll() =>
        [
            .. TrayFoods.All.Select((food, i) => Make(food.Name, food.Type, Pictures[i])),
            Make(Blended, FoodType.Piece, []),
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

    /// <summary>The whole food first, then its slices.</summary>
    private static Artwork[] Draw(Food food)
    {
        // A slice that was cut lengthwise lies with the food's top towards the viewer.
        var upright = Turn.Euler(0, food.CutAxis == Vector3.UnitZ ? 180 : 0, 0);
        var slice = new Lazy<Mesh>(() =>
            Carving.Slice(food.Name, food.CutAxis, food.Slice.From, food.Slice.To)
        );
        return
        [
            MeshDrawing.Of(() => food.Mesh, Turn.Euler(28, 0, 0) * Turn.Euler(food.BestSide)),
            .. Heap.Select(piece =>
                MeshDrawing.Of(
                    () => slice.Value,
                    Turn.Euler(0, 0, piece.Turned.Z)
                        * Turn.Euler(piece.Turned.X, 0, 0)
                        * Turn.Euler(0, piece.Turned.Y, 0)
                        * upright
                )
            ),
        ];
    }

    private static SceneObject Make(string name, FoodType type, Artwork[] pictures)
    {
        var icon = new SceneObject(name);
        icon.Add(RectTransform.Filling());
        icon.Add(new FoodTypeComponent { Type = type });
        if (pictures.Length > 0)
            AddPicture(icon, "Whole", Vector2.Zero, WholeSize, pictures[0]);
        var pieces = Controls.Element(icon, "Pieces", RectTransform.Filling());
        for (var i = 0; i < Heap.Length; i++)
            AddPicture(
                pieces,
                "Piece",
                Heap[i].At,
                Heap[i].Size,
                pictures.ElementAtOrDefault(i + 1)
            );
        return icon;
    }

    private static void AddPicture(
        SceneObject parent,
        string name,
        Vector2 at,
        float size,
        Artwork? picture
    ) =>
        Controls
            .Element(parent, name, new(new(.5f), at, new(size)))
            .Add(new Image { Artwork = picture, RaycastTarget = false });
}
