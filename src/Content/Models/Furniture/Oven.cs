using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Drawing;

namespace Saucepan.Content.Models.Furniture;

/// <summary>An oven at a child's eye level. Its glass door folds down towards the cook.</summary>
internal static class Oven
{
    public const float Width = .74f;
    public const float Height = 1.16f;

    /// <summary>The middle of the rack that trays and pizzas lie on.</summary>
    public static readonly Vector3 Rack = new(0, .68f, .3f);

    public const float Body = .58f;

    /// <summary>Round the rack.</summary>
    public static readonly Bounds[] Walls =
    [
        Bounds.FromMinMax(new(-Width / 2, 0, 0), new(.06f - Width / 2, Height, Body)),
        Bounds.FromMinMax(new(Width / 2 - .06f, 0, 0), new(Width / 2, Height, Body)),
        Bounds.FromMinMax(new(-Width / 2, 0, 0), new(Width / 2, Height, .06f)),
        Bounds.FromMinMax(new(-Width / 2, .95f, 0), new(Width / 2, Height, Body)),
    ];

    private const float Sill = .5f;
    private const float Opening = .46f;
    private const float Middle = Sill + Opening / 2 + .01f;
    private static readonly Paint Skin = new(Palette.Cream, .4f);
    private static readonly Paint Enamel = new("F2C596", .15f);

    public static readonly Prop Prop = new("Oven", Case)
    {
        // So the sun reaches the food inside, like a lamp.
        CastsShadow = false,
        Pieces =
        [
            new Prop("Lining", () => Chamber().Only(IsInside))
            {
                Shade = .3f,
                Glow = .15f,
                CastsShadow = false,
            },
            new Prop("Rack", Wires) { At = Rack, CastsShadow = false },
            new Prop("Door", Door)
            {
                At = new(0, Sill + .01f, Body),
                CastsShadow = false,
                Pieces = [new("Pane", Pane) { Surface = Surface.Glass, CastsShadow = false }],
            },
            new Prop("Button", Button) { At = new(-.2f, 1.055f, Body + .02f), CastsShadow = false },
            new Prop("Lamp", Lamp) { At = new(.2f, 1.055f, Body + .02f), CastsShadow = false },
        ],
    };

    /// <summary>A hollow box that opens to the front.</summary>
    private static Part Chamber() =>
        Part.Sweep(
                Width,
                Opening + .08f,
                .05f,
                .015f,
                new(-1, 0),
                new(0, 0),
                new(0, Body),
                new(-.06f, Body),
                new(-.065f, .06f),
                new(-1, .055f)
            )
            .TurnX(90)
            .At(0, Middle, 0)
            .Painted((p, normal) => IsInside(p, normal) ? Enamel : Skin);

    private static bool IsInside(Vector3 p, Vector3 normal) =>
        p.Z is > .03f and < Body - .012f
        && (normal.Z > .5f || p.X * normal.X + (p.Y - Middle) * normal.Y < -.05f);

    private static Part Case()
    {
        return Part.Join(
            Chamber().Without(IsInside),
            Part.Box(Width, Height - .97f, Body + .03f, .035f, steps: 3)
                .At(0, (Height + .99f) / 2, (Body + .03f) / 2)
                .Painted(Skin),
            Part.Box(Width, Sill - .07f, Body, .03f, steps: 2)
                .At(0, (Sill + .07f) / 2 - .01f, Body / 2)
                .Painted(Skin),
            Part.Box(Width - .06f, .07f, Body - .1f, .01f)
                .At(0, .035f, Body / 2 - .04f)
                .Painted(Palette.Pan),
            Cabinet.Front(Width - .08f, .3f, Palette.Mint).At(0, .27f, Body + .005f),
            Cabinet.Handle(.3f, Palette.Yellow).At(0, .35f, Body + .02f)
        );
    }

    private static Part Wires()
    {
        var wire = Part.Tube(6, new(0, 0, -.21f, .004f), new(0, 0, .21f, .004f));
        var wires = Enumerable.Range(-5, 11).Select(i => wire.At(i * .052f, 0, 0)).ToList();
        wires.Add(Part.Tube(6, new(-.29f, 0, .21f, .006f), new(.29f, 0, .21f, .006f)));
        wires.Add(Part.Tube(6, new(-.29f, 0, -.21f, .006f), new(.29f, 0, -.21f, .006f)));
        return Part.Join([.. wires]).Painted(new Paint(Palette.Steel, .7f));
    }

    /// <summary>Round its hinge, the lower edge: folded down it lies in front of the oven.</summary>
    private static Part Door()
    {
        const float height = Opening + .005f;
        var frame = Part.Sweep(
                Width - .02f,
                height,
                .05f,
                .012f,
                new(-.085f, 0),
                new(0, 0),
                new(0, .05f),
                new(-.08f, .05f),
                new(-.085f, 0)
            )
            .TurnX(90)
            .Painted(new Paint(Palette.Coral, .4f))
            .At(0, height / 2, 0);
        return Part.Join(
            frame,
            Cabinet.Handle(Width * .62f, Palette.Cream, .016f).At(0, height - .045f, .045f)
        );
    }

    private static Part Pane() =>
        Part.Box(Width - .17f, Opening - .14f, .012f, .004f)
            .At(0, Opening / 2, .025f)
            .Painted(new Paint("FFE9D0", .6f));

    private static Part Button() =>
        Part.Join(
                Part.Lathe(.006f, 28, new(0, 0), new(.052f, 0), new(.05f, .012f), new(0, .012f))
                    .Painted(new Paint(Palette.White, .4f)),
                Part.Lathe(
                        .012f,
                        28,
                        new(0, .01f),
                        new(.038f, .01f),
                        new(.034f, .032f),
                        new(0, .036f)
                    )
                    .Painted(new Paint(Palette.Teal, .5f))
            )
            .TurnX(90);

    private static Part Lamp() =>
        Part.Lathe(.01f, 20, new(0, 0), new(.026f, 0), new(.022f, .018f), new(0, .022f))
            .TurnX(90)
            .Painted(new Paint("B9CFC9", .6f));
}
