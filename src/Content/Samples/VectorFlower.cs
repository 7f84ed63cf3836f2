using Tav.VectorGraphics;

namespace Saucepan.Content.Samples;

/// <summary>A vector mesh of two submeshes with blended colours: petals, and a middle that covers them.</summary>
internal static class VectorFlower
{
    private const int Steps = 120;

    public static SVGData Data =>
        new()
        {
            Settings = new() { Antialiasing = true },
            Vertices =
            [
                .. Fan(angle => 30 + 20 * MathF.Sqrt(MathF.Abs(MathF.Cos(angle * 3)))),
                .. Fan(_ => 16),
            ],
            Colors32 =
            [
                .. Blend(new(255, 226, 214, 255), new(242, 99, 126, 255)),
                .. Blend(new(255, 236, 160, 255), new(255, 185, 46, 255)),
            ],
            Triangles = [Triangles(middle: 0), Triangles(middle: Steps + 1)],
        };

    private static IEnumerable<Vector3> Fan(Func<float, float> radius) =>
        Enumerable
            .Range(0, Steps)
            .Select(step => step * MathF.Tau / Steps)
            .Select(angle => new Vector3(MathF.Cos(angle), MathF.Sin(angle), 0) * radius(angle))
            .Prepend(Vector3.Zero);

    private static IEnumerable<Color32> Blend(Color32 middle, Color32 rim) =>
        Enumerable.Repeat(rim, Steps).Prepend(middle);

    private static int[] Triangles(int middle) =>
        [
            .. Enumerable
                .Range(0, Steps)
                .SelectMany(step =>
                    (int[])[middle, middle + 1 + step, middle + 1 + (step + 1) % Steps]
                ),
        ];
}
