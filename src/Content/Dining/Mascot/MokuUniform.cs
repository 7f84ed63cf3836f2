using Saucepan.Content.Models;
using Saucepan.Content.Models.Characters;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Models.Kit;
using Saucepan.Content.Ui;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Dining.Stars;

namespace Saucepan.Content.Dining.Mascot;

/// <summary>What Moku wears at each level: nothing on his head and a plain jacket at first, then ever grander things.</summary>
internal static class MokuUniform
{
    public const string HatsJoint = "Hats";

    private static readonly Paint White = new("FFFBF2", Wardrobe.Cloth);
    private static readonly Paint Gold = new("FFC233", .55f);

    /// <summary>What a jacket's drawing covers, seen from the front, in metres from the hips.</summary>
    private static readonly Area Pattern = new(-.2f, -.08f, .4f, .4f);

    /// <summary>Every jacket is white here, so that scarf and trousers keep their own colours.</summary>
    private static readonly Vector2 Blank = new(.02f, .02f);

    private static readonly Prop[] Hats =
    [
        new("NoHat"),
        Hat("Cap", Cap),
        Hat("Toque", () => Toque(.5f, 6, new(Palette.Teal, Wardrobe.Cloth))),
        Hat("GrandToque", GrandToque),
    ];

    public static void Prepare() => Parallel.ForEach(Hats, hat => hat.Prepare());

    public static UniformComponent Add(SceneObject figure)
    {
        var hats = new SceneObject(HatsJoint, figure.FindDeep("Head")!);
        hats.Transform.LocalPosition = new Vector3(-.08f, 1.82f, .02f) * CharacterModel.Unit;
        var jacket = figure.FindDeep("Body")!.Get<MeshRenderer>()!;
        Unwrap(jacket.Mesh!);
        var textures = Hats.Select((_, level) => Drawings.Get($"jacket-{level}").At(256, 256, 1))
            .ToList();
        jacket.Material!.Texture = textures[0];
        return new()
        {
            Hats = [.. Hats.Select(hat => PutOn(hat.Make(), hats))],
            Clothing = [jacket],
            ClothingTextures = textures,
        };
    }

    private static Transform PutOn(SceneObject hat, SceneObject head)
    {
        hat.SetParent(head, keepWorldPose: false);
        hat.SetActive(false);
        return hat.Transform;
    }

    /// <summary>The jacket is what is white on the body. Its back shows the same as its front.</summary>
    private static void Unwrap(Mesh body)
    {
        body.Uv =
        [
            .. body.Vertices.Select(
                (at, i) =>
                    body.Colors[i] is { R: > .9f, B: > .9f }
                        ? new Vector2(
                            (at.X - Pattern.X) / Pattern.Width,
                            1 - (at.Y - Pattern.Y) / Pattern.Height
                        )
                        : Blank
            ),
        ];
        body.Changed();
    }

    /// <summary>Described in the character's units, and worn a little askew.</summary>
    private static Prop Hat(string name, Func<Part> shape) =>
        new(name, () => shape().TurnX(-8).TurnZ(9).Scaled(CharacterModel.Unit));

    /// <summary>A kitchen helper's flat cap with a bobble.</summary>
    private static Part Cap() =>
        Part.Marked(
            Field
                .Disc(.54f, .34f, .1f)
                .At(0, .06f, 0)
                .Join(Field.Egg(.68f, .24f, .66f).At(0, .3f, 0), .08f)
                .Join(Field.Ball(.13f).At(0, .6f, 0), .04f)
                .Painted(p => p.Y is < .14f or > .53f ? new(Palette.Coral, Wardrobe.Cloth) : White),
            .075f
        );

    /// <summary>A band with a cloud on it.</summary>
    private static Part Toque(float height, int puffs, Paint band)
    {
        var cloud = Field
            .Egg(.34f, .34f, .34f)
            .At(0, height + .12f, .06f * puffs + .04f)
            .Ring(puffs)
            .Join(Field.Egg(.54f, .38f, .54f).At(0, height + .22f, 0), .12f);
        var hat = Field
            .Disc(.55f, height + .14f, .1f)
            .At(0, height / 2 - .05f, 0)
            .Join(cloud, .05f)
            .Painted(p => MathF.Abs(p.Y - .13f) < .09f ? band : White);
        return Part.Marked(hat, .085f);
    }

    /// <summary>Twice as tall, in a golden crown, with a star.</summary>
    private static Part GrandToque()
    {
        var point = Part.Tube(6, new(0, .16f, .56f, .11f), new(0, .44f, .62f, .04f)).Painted(Gold);
        var pearl = Part.Egg(.07f, .07f, .07f, 8)
            .At(0, .48f, .63f)
            .Painted(new Paint(Palette.Pink, .6f));
        return Part.Join([
            Toque(1.05f, 7, Gold),
            Part.Marked(Field.Hoop(.57f, .1f).At(0, .1f, 0).Painted(Gold), .08f),
            .. Enumerable.Range(0, 8).Select(i => Part.Join(point, pearl).TurnY(45 * i)),
            Stars.Star(.3f, .1f, Gold).At(0, 1.14f, .82f),
        ]);
    }
}
