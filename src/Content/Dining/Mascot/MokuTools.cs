/*
 * Makes the tools and the snoring that go with Moku's kitchen poses, and hangs them from his
 * joints. Prepare readies the models listed in Held; Add then makes them for one figure, each
 * under its joint, and adds the snores as a spray on the head. Add leaves everything switched off,
 * to be shown later by its public name.
 */
using Saucepan.Content.Models;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;

namespace Saucepan.Content.Dining.Mascot;

/// <summary>What Moku holds at work. All of it is inactive until a pose shows it.</summary>
internal static class MokuTools
{
    public const string Bowl = "MokuBowl",
        Spoon = "MokuSpoon",
        Broom = "MokuBroom",
        Snores = "MokuSnores";

    private static readonly Paint Wood = new(Palette.DarkWood, .25f);

    /// <summary>
    /// Spoon and broom share the right hand, so a pose should show only one of them.
    /// </summary>
    private static readonly (string Joint, Prop Prop)[] Held =
    [
        ("Body", new(Bowl, MixingBowl) { At = new(0, .02f, .27f) }),
        ("RightHand", new(Spoon, WoodenSpoon)),
        ("RightHand", new(Broom, StrawBroom)),
    ];

    public static void Prepare() => Parallel.ForEach(Held, held => held.Prop.Prepare());

    public static void Add(SceneObject figure)
    {
        foreach (var (joint, prop) in Held)
        {
            var tool = prop.Make();
            tool.SetParent(figure.FindDeep(joint)!, keepWorldPose: false);
            tool.SetActive(false);
        }
        // At 1.4 a second and 2 seconds of life, about three puffs hang in the air at once. The
        // negative gravity lifts them.
        var snores = figure
            .FindDeep("Head")!
            .AddSpray(
                "snore",
                new(-.2f, .05f, .25f),
                new(-.15f, 1, .1f),
                8,
                new()
                {
                    EmissionRate = 1.4f,
                    StartLifetime = 2,
                    StartSpeed = .16f,
                    StartSize = .13f,
                    StartColor = Color.Hex("5F7FC8"),
                    SizeOverLifetime = Sprays.Billow,
                    Gravity = -.08f,
                }
            );
        (snores.PlaysOnEnable, snores.Loops, snores.SceneObject.Name) = (true, true, Snores);
        snores.SceneObject.SetActive(false);
    }

    /// <summary>
    /// The outline runs from the middle of the foot up the outside, over the rim and down to a flat
    /// filling at .08. The paint picks out that filling: its edge is .14 from the middle, inside
    /// the .143 limit, while the rim at .145 and beyond stays pink.
    /// </summary>
    private static Part MixingBowl() =>
        Part.Lathe(
                .01f,
                20,
                new(0, -.04f),
                new(.09f, -.04f),
                new(.16f, .04f),
                new(.17f, .11f),
                new(.15f, .11f),
                new(.145f, .08f),
                new(.14f, .08f),
                new(0, .08f)
            )
            .Painted(p => new Paint(
                p.Y > .07f && Shape.Radius(p) < .143f ? "FFE08A" : Palette.Pink,
                .35f
            ));

    /// <summary>Hangs down from the hand.</summary>
    private static Part WoodenSpoon() =>
        Part.Join(
                Part.Tube(8, new(0, .1f, 0, .015f), new(0, -.15f, 0, .013f)),
                Part.Egg(.045f, .06f, .025f, 12).At(0, -.18f, 0)
            )
            .Painted(Wood);

    /// <summary>
    /// The colour changes at -.257, between the outline's points at -.26 and -.255: binding above,
    /// straw below. If those points move, the limit must move too.
    /// </summary>
    private static Part StrawBroom() =>
        Part.Join(
            Part.Tube(8, new(0, .24f, 0, .016f), new(0, -.22f, 0, .016f)).Painted(Wood),
            Part.Lathe(
                    .015f,
                    14,
                    new(0, -.4f),
                    new(.14f, -.4f),
                    new(.07f, -.26f),
                    new(.068f, -.255f),
                    new(.04f, -.2f),
                    new(0, -.2f)
                )
                .Stretched(1, 1, .5f)
                .Painted(p => new Paint(p.Y > -.257f ? Palette.Tomato : Palette.Yellow, .15f))
        );
}
