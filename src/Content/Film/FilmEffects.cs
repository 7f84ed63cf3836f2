/*
 * Shows the film's drops, puffs and stars as plain objects whose place, size and turn are worked
 * out from the film's time alone. The constructor makes them all in advance, hidden, and notes
 * each one's birth, life and movement in a Bit. Pose then goes through the bits and sets them for
 * the given time, keeping nothing from the call before, so time may jump either way. Positions are
 * relative to the stage, with the pot standing at its origin, where FilmPot brings it by its last
 * landing.
 */
using Saucepan.Content.Models;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Objects;
using static Saucepan.Content.Film.FilmTimes;

namespace Saucepan.Content.Film;

/// <summary>Drops of soup, puffs of steam and stars. No particle system: a jump in the film must find them in their places.</summary>
internal sealed class FilmEffects
{
    /// <summary>
    /// Modelled with a radius of about 1, like the puff and the stars, so that a bit's Size is
    /// roughly its radius on the stage.
    /// </summary>
    private static readonly Prop Drop = Small(
        "Drop",
        () => FilmPotModel.Ball(1, 1.2f, 1),
        "FFA83A"
    );

    private static readonly Prop Puff = Small(
        "Puff",
        () =>
            Part.Join(
                FilmPotModel.Ball(1, .95f, 1),
                FilmPotModel.Ball(.7f, .66f, .7f).At(.85f, -.2f, .1f),
                FilmPotModel.Ball(.62f, .6f, .62f).At(-.85f, -.28f, .1f)
            ),
        Palette.White
    );

    /// <summary>
    /// Yellow is there twice, so of the 20 stars 8 are yellow and 4 are of each other colour.
    /// </summary>
    private static readonly Prop[] Stars =
    [
        .. new[]
        {
            Palette.Yellow,
            Palette.Pink,
            Palette.Teal,
            Palette.Yellow,
            Palette.Leaf,
        }.Select(color => Small("Star", Star, color)),
    ];

    private readonly SceneObject stage;
    private readonly List<Bit> bits = [];

    /// <summary>
    /// The order of the Add calls matters: Chance is drawn from the number of bits so far, so a bit
    /// put in early changes the look of those after it.
    /// </summary>
    public FilmEffects(SceneObject stage)
    {
        this.stage = stage;
        var rim = new Vector3(0, FilmPotModel.Height, 0);
        // Six drops for each splash, 60 degrees apart. A drop that starts upwards at 1 against
        // gravity 6 peaks after 1/6 s, .083 above the rim, and is back at rim height after 1/3 s,
        // before its life of .42 s ends.
        foreach (var splash in Splashes)
            for (var i = 0; i < 6; i++)
                Add(
                    Drop,
                    splash,
                    .42f,
                    rim + Around(i, 6) * .04f,
                    Around(i, 6) * .3f + Vector3.UnitY * (1 + .5f * Chance),
                    .009f + .007f * Chance,
                    gravity: 6
                );
        for (var i = 0; i < 10; i++)
        {
            // −1 for even i and 1 for odd, so the puffs leave left and right by turns. They follow
            // each other by .05 s and grow from .016 to .034 as the pressure builds.
            var side = new Vector3(i % 2 * 2 - 1, 0, 0);
            Add(
                Puff,
                Rattle + .1f + i * .05f,
                .45f,
                rim + side * .19f + Vector3.UnitY * .02f,
                side * (.25f + .2f * Chance) + Vector3.UnitY * .3f,
                .016f + .002f * i
            );
        }
        // The product works axis by axis and flattens the ring: the cloud spreads four times as
        // far sideways as in depth.
        for (var i = 0; i < 9; i++)
            Add(
                Puff,
                Pop,
                .55f,
                rim + Around(i, 9) * .1f + Vector3.UnitY * .06f,
                Around(i, 9) * new Vector3(.6f, 0, .15f) + Vector3.UnitY * (.25f + .6f * Chance),
                .045f + .02f * Chance
            );
        for (var i = 0; i < 7; i++)
            Add(
                Puff,
                TakeOff,
                .4f,
                Around(i, 7) * .13f + Vector3.UnitY * .03f,
                Around(i, 7) * .45f,
                .035f
            );
        for (var i = 0; i < 6; i++)
        {
            var side = new Vector3(i % 2 * 2 - 1, 0, 0);
            Add(
                Puff,
                LogoLands - .08f,
                .6f,
                side * (.3f + .03f * i) + new Vector3(0, .03f, -.06f),
                side * (.2f + .05f * i) + Vector3.UnitY * .06f * i,
                .04f
            );
        }
        for (var i = 0; i < 20; i++)
        {
            // Runs evenly from −1.35 to 1.35 radians, about 77 degrees to either side of straight
            // up. Dividing by 19 puts the first and last of the 20 stars exactly on the ends.
            var angle = (i / 19f - .5f) * 2.7f;
            var way = new Vector3(MathF.Sin(angle), MathF.Cos(angle), 0);
            // i * 7 % 5 gives 0, 2, 4, 1, 3 and repeats, so neighbours fly unequally far, with
            // factors from .6 to 1.2. With drag set, this vector is a distance and not a speed.
            Add(
                Stars[i % Stars.Length],
                LogoLands - .1f,
                1.9f,
                new Vector3(0, .19f, -.36f) + way * .15f,
                way * new Vector3(.6f, .36f, 0) * (.6f + .6f * (i * 7 % 5) / 4),
                .02f + .012f * Chance,
                gravity: .12f,
                drag: 1.6f,
                spin: 200 * (Chance - .5f)
            );
        }
    }

    /// <summary>From 0 to 1, another for each bit and the same at every showing.</summary>
    private float Chance => Shape.Scatter(bits.Count);

    public static void Prepare() =>
        Parallel.ForEach([Drop, Puff, .. Stars], prop => prop.Prepare());

    public void Pose(float time)
    {
        // A bit shows only strictly between birth and birth plus life. The hidden ones are skipped
        // and keep their old pose, which is set anew before they are drawn again.
        foreach (var bit in bits)
        {
            var age = time - bit.Birth;
            bit.Thing.SetActive(age > 0 && age < bit.Life);
            if (!bit.Thing.ActiveSelf)
                continue;
            // With drag 1.6 the share of the way covered is 1 − e^(−3.2 × age), about .8 after
            // half a second. Gravity is added separately below and is not slowed by drag.
            var travelled = bit.Drag == 0 ? age : 1 - MathF.Exp(-bit.Drag * age * 2);
            // The second Share runs backwards: 1 until 55% of the life, then down to 0 at its end.
            // The root makes a bit pop up quickly: after .025 s it already has half its size.
            var size = MathF.Sqrt(
                FilmMotion.Share(age, 0, .1f) * FilmMotion.Share(age, bit.Life, bit.Life * .55f)
            );
            bit.Thing.Transform.LocalPosition =
                bit.From + bit.Speed * travelled - Vector3.UnitY * bit.Gravity / 2 * age * age;
            bit.Thing.Transform.LocalScale = new(bit.Size * size);
            // The extra 1 gives a star a tilt of its Spin in degrees from the start, so the stars
            // do not all leave upright.
            bit.Thing.Transform.LocalEulerAngles = new(-15, 0, bit.Spin * (age + 1));
        }
    }

    private static Prop Small(string name, Func<Part> shape, string color) =>
        new(name, () => shape().Painted(new Paint(color, .2f)))
        {
            CastsShadow = false,
            Shade = 0,
            Glow = .2f,
        };

    /// <summary>
    /// Ten corners, 36 degrees apart, starting at the top. Even ones lie at 1.1 and odd ones at
    /// .55, which makes five points.
    /// </summary>
    private static Part Star() =>
        Part.Plate(
            .4f,
            .15f,
            .15f,
            [
                .. Enumerable
                    .Range(0, 10)
                    .Select(i =>
                        new Vector2(-MathF.Sin(i * MathF.Tau / 10), MathF.Cos(i * MathF.Tau / 10))
                        * (i % 2 == 0 ? 1.1f : .55f)
                    ),
            ]
        );

    private static Vector3 Around(int i, int count) =>
        new(MathF.Cos(i * MathF.Tau / count), 0, MathF.Sin(i * MathF.Tau / count));

    private void Add(
        Prop prop,
        float birth,
        float life,
        Vector3 from,
        Vector3 speed,
        float size,
        float gravity = 0,
        float drag = 0,
        float spin = 0
    )
    {
        // Called only from the constructor. Its arguments are worked out before the bit joins the
        // list, so every Chance within one call has the same value: a drop that flies higher is
        // also bigger.
        var thing = prop.Make();
        thing.SetActive(false);
        thing.SetParent(stage);
        bits.Add(new(thing, birth, life, from, speed, size, gravity, drag, spin));
    }

    /// <param name="Drag">Above 0 it slows down, and comes to rest as far away as its speed is long.</param>
    private sealed record Bit(
        SceneObject Thing,
        float Birth,
        float Life,
        Vector3 From,
        Vector3 Speed,
        float Size,
        float Gravity,
        float Drag,
        float Spin
    );
}
