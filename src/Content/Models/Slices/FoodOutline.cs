using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Game.Foundation.Movement;

namespace Saucepan.Content.Models.Slices;

/// <summary>
/// How wide a food is along the way that it is sliced, without stem and leaves. Places are shares of its whole length.
/// </summary>
internal sealed class FoodOutline
{
    private const int Bands = 10;

    /// <summary>Metres that the skin may lie off the body.</summary>
    private const float Tolerance = .001f;

    /// <summary>An end that is narrower than this share of the widest place gives no slice.</summary>
    private const float Stalk = .3f;

    private const float SmallestScale = .55f,
        LargestScale = 1.1f;

    private readonly (float At, Vector3 Size)[] bands;

    /// <param name="turn">Turns the way of slicing to +y.</param>
    public FoodOutline(Mesh mesh, ISolid body, Quaternion turn)
    {
        var points = Array.ConvertAll(mesh.Vertices, point => Vector3.Transform(point, turn));
        var whole = Bounds.Around(points);
        var skin = points.Where((_, i) => body.Distance(mesh.Vertices[i]) < Tolerance).ToArray();
        var box = Bounds.Around(skin);
        var boxes = skin.GroupBy(p =>
                Math.Min((int)((p.Y - box.Min.Y) / box.Size.Y * Bands), Bands - 1)
            )
            .Select(static band => Bounds.Around([.. band]))
            .OrderBy(static band => band.Center.Y)
            .ToList();
        var widest = boxes.Max(Width);
        boxes.RemoveAll(band => Width(band) < widest * Stalk);
        bands = [.. boxes.Select(band => (Share(band.Center.Y), band.Size))];
        // A little inside both ends, so that the first cut opens a face.
        (From, To) = (Share(boxes[0].Min.Y) + .02f, Share(boxes[^1].Max.Y) - .02f);
        (bands[0].At, bands[^1].At) = (From, To);
        Length = whole.Size.Y;

        float Share(float height) => (height - whole.Min.Y) / whole.Size.Y;

        static float Width(Bounds band) => band.Size.X + band.Size.Z;
    }

    public float From { get; }

    public float To { get; }

    /// <summary>Of the whole food, in metres.</summary>
    public float Length { get; }

    /// <summary>The scale of a flat slice along the food, if it was modelled at this place.</summary>
    /// <param name="strength">From 0 (all are alike) to 1 (as the outline).</param>
    public Vector3Curve Scales(float modelledAt, float strength)
    {
        var model = bands.MinBy(band => MathF.Abs(band.At - modelledAt)).Size;
        return new(Follow(0), Curve.Through((From, 1), (To, 1)), Follow(2));

        Curve Follow(int axis) =>
            Curve.Through([
                .. bands.Select(band => (band.At, Scale(band.Size[axis] / model[axis]))),
            ]);

        float Scale(float share) =>
            float.Lerp(1, Math.Clamp(share, SmallestScale, LargestScale), strength);
    }
}
