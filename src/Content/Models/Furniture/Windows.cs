using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Models.Furniture;

/// <summary>Window frames for an opening of the given size round x = 0, with its lower edge at y = 0.</summary>
internal static class Windows
{
    private static readonly Paint White = new(Palette.White, .3f);

    /// <summary>Casing and sill, without the panes' bars.</summary>
    public static Part Frame(float width, float height)
    {
        const float bar = .07f;
        var post = Part.Box(bar, height + bar, .1f, .022f, cell: .2f, steps: 2).Painted(White);
        var beam = Part.Box(width + bar * 2, bar, .1f, .022f, cell: .2f, steps: 2).Painted(White);
        return Part.Join(
            post.At(-width / 2 - bar * .3f, height / 2, .02f),
            post.At(width / 2 + bar * .3f, height / 2, .02f),
            beam.At(0, height + bar * .3f, .02f),
            Part.Box(width + .3f, .05f, .2f, .02f, cell: .1f, steps: 2)
                .Painted(White)
                .At(0, -.02f, .07f)
        );
    }

    /// <summary>A cross of bars in a thin frame: what opens.</summary>
    public static Part Sash(float width, float height)
    {
        const float bar = .035f;
        var upright = Part.Box(bar, height, .035f, .012f, cell: .3f).Painted(White);
        var level = Part.Box(width, bar, .035f, .012f, cell: .3f).Painted(White);
        return Part.Join(
            upright.At(-width / 2 + bar / 2, height / 2, 0),
            upright.At(0, height / 2, 0),
            upright.At(width / 2 - bar / 2, height / 2, 0),
            level.At(0, bar / 2, 0),
            level.At(0, height * .62f, 0),
            level.At(0, height - bar / 2, 0)
        );
    }
}
