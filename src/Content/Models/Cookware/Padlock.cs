/*
 * Builds the lock as a body and a separate shackle, so that the shackle can be moved alone.
 * Shoulder, the height of the body's top, ties the two together: the body hangs below it and the
 * shackle's feet are sunk into it.
 */
using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Models.Cookware;

/// <summary>A fat golden lock with a heart for a keyhole. Its shackle opens round its left foot.</summary>
internal static class Padlock
{
    private const float Shoulder = .026f;

    /// <summary>
    /// The shackle's origin is its left foot, at x = -.0145, so a turn opens it there; its width of
    /// .029 puts the other foot at +.0145.
    /// </summary>
    public static readonly Prop Prop = new("Lock", Body)
    {
        Pieces = [new("Shackle", Shackle) { At = new(-.0145f, Shoulder - .004f, 0) }],
    };

    private static Part Body() =>
        Part.Join(
            Part.Box(.056f, .046f, .026f, .011f, steps: 3)
                .Painted(p => new Paint(Palette.Yellow, .6f).To("FFE08A", p.Y > .012f ? .5f : 0))
                .At(0, Shoulder - .023f, 0),
            Heart().At(0, -.002f, .0125f)
        );

    private static Part Heart() =>
        Part.Plate(
                .004f,
                .0015f,
                .003f,
                new(0, -.011f),
                new(.011f, .001f),
                new(.0095f, .008f),
                new(.004f, .0095f),
                new(0, .005f),
                new(-.004f, .0095f),
                new(-.0095f, .008f),
                new(-.011f, .001f)
            )
            .Painted(new Paint(Palette.Coral, .5f));

    private static Part Shackle()
    {
        const float wire = .0048f;
        const float width = .029f;
        var arch = new List<Vector4> { new(0, 0, 0, wire) };
        // Half a circle from left to right: i = 0 gives x = 0, i = 4 the top at y = .0285, and i =
        // 8 x = .029.
        for (var i = 0; i <= 8; i++)
        {
            var (up, along) = MathF.SinCos(MathF.PI * i / 8);
            arch.Add(new(width / 2 * (1 - along), .014f + width / 2 * up, 0, wire));
        }
        arch.Add(new(width, .001f, 0, wire));
        return Part.Tube(10, [.. arch]).Painted(new Paint(Palette.Steel, .7f));
    }
}
