/*
 * Builds a package of pasta in two looks, closed and opened, and the objects that use them. The
 * constructor only notes how each look is made: a paper box is one part, while a bag is its
 * filling plus a separate foil. MakeSelector sets the closed look on the board and hands its
 * component a package from MakePackage, which holds both looks and the piece to pour. That package
 * also carries Rattling, which makes the sound while it is shaken.
 */
using Orrin;
using Orrin.Scene;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Kit;
using Saucepan.Content.Touches;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Presentation.Sound;
using Saucepan.Game.Recipes.Pasta;

namespace Saucepan.Content.Recipes.Pasta;

/// <summary>A paper box with its pasta in a window, or a clear bag. Its origin is its middle, round which it tips.</summary>
internal sealed class PastaPackage
{
    public const string Rattle = "stove/pasta/rattle";

    /// <summary>
    /// The package is centred on its origin, so its top is at Height / 2, or .06, and its foot at
    /// -.06. Most parts are placed from these three measures, but the window, the stripe and the
    /// pasta have fixed heights and must be moved by hand if Height changes.
    /// </summary>
    private const float Width = .086f,
        Height = .12f,
        Depth = .046f;

    private readonly PastaBoxType type;
    private readonly Prop closed,
        opened;

    public PastaPackage(PastaBoxType type, string color, Func<Part[]> shapes)
    {
        this.type = type;
        (closed, opened) = (Model("Closed", false), Model("Opened", true));

        // The shapes are asked for inside the lambdas, so nothing is modelled until a look is
        // built, and each look calls the function anew. The foil is a piece of its own because it
        // alone is glass and casts no shadow.
        Prop Model(string name, bool isOpen) =>
            type == PastaBoxType.Paper
                ? new(name, () => Box(color, shapes(), isOpen)) { Shade = .4f }
                : new(name, () => Filling(color, shapes(), isOpen))
                {
                    Shade = .3f,
                    Pieces =
                    [
                        new("Foil", () => Foil(color, isOpen))
                        {
                            Surface = Surface.Glass,
                            CastsShadow = false,
                            Shade = 0,
                        },
                    ],
                };
    }

    public void Prepare()
    {
        closed.Prepare();
        opened.Prepare();
    }

    /// <summary>What stands on the board, and hands out the package that pours this piece.</summary>
    public SceneObject MakeSelector(string name, SceneObject piece)
    {
        var selector = new SceneObject() { Layer = LayerUtilities.DecorationLayer };
        closed.Make().SetParent(selector, keepWorldPose: false);
        // A trigger, so it blocks nothing. It is larger than the package, .1 by .15 by .066, which
        // makes it easier to hit with a finger.
        selector.Add(
            new BoxCollider
            {
                IsTrigger = true,
                Size = new(Width + .014f, Height + .03f, Depth + .02f),
            }
        );
        // The package gets no parent here; the selector's component is what holds on to it.
        selector.Add(new PastaSelectorComponent { PastaPackage = MakePackage(name, piece) });
        selector.Add(new PastaBoxComponent { Type = type });
        selector.Add(new DrawnTouchAnswer { Sound = Rattle });
        selector.Add(
            new DragComponent
            {
                HoldsOrigin = true,
                // Tipped, its opening stays clear of the pot's rim.
                DragOffset = new(0, .095f, 0),
                Angle = new(0, 90),
                draggerMask = Layers.Mask("DropSurface"),
                UseTap = false,
            }
        );
        selector.Add<EntityBehaviour>();
        return selector;
    }

    private SceneObject MakePackage(string name, SceneObject piece)
    {
        var package = new SceneObject($"{name}Package");
        package.Add(
            new PastaPackageComponent
            {
                Pasta = piece,
                ClosedModel = Add(closed),
                OpenedModel = Add(opened),
                SpawnNum = 5,
                SpawnInterval = new(.09f, .15f),
            }
        );
        package.Add<Rattling>();
        package.Add<EntityBehaviour>();
        return package;

        // Both looks lie in the same place under the package, so the component needs their
        // transforms to tell them apart.
        Transform Add(Prop prop)
        {
            var model = prop.Make();
            model.SetParent(package, keepWorldPose: false);
            return model.Transform;
        }
    }

    private static Part Box(string color, Part[] shapes, bool isOpen)
    {
        var paper = new Paint(color, .25f);
        // The order of the moves matters. The flap is first shifted until its hinge edge lies near
        // the origin, then turned about that edge, and only then lifted to the top. Closed, it
        // reaches from the edge to the middle, and its twin, turned by 180 degrees, covers the
        // other half. At 125 degrees it is past upright and leans outwards.
        var flap = Part.Box(Width - .006f, .003f, Depth / 2 - .002f, .001f)
            .Painted(paper.To(Palette.Cream, .25f))
            .At(0, 0, -Depth / 4)
            .TurnX(isOpen ? 125 : 0)
            .At(0, Height / 2, Depth / 2 - .001f);
        // Thin layers are stacked so that they don't flicker in one plane. The dark sheet that
        // stands for the opening ends .0005 above the box, and closed flaps end .001 above that.
        // In the window, the darker egg is .0015 thicker than the cream one and so shows in front
        // of it. Three pieces of the first shape are moved out from the middle and turned by 0,
        // 120 and 240 degrees before all go to the window.
        return Part.Join([
            Part.Box(Width, Height, Depth, .004f).Painted(paper),
            Part.Box(Width - .008f, .002f, Depth - .008f, .001f)
                .Painted(Palette.Ink)
                .At(0, Height / 2 - .0005f, 0),
            flap,
            flap.TurnY(180),
            Part.Box(Width + .001f, .013f, Depth + .001f, .003f)
                .Painted(Palette.Cream)
                .At(0, .042f, 0),
            Part.Egg(.039f, .042f, .003f, 24).Painted(Palette.Cream).At(0, -.012f, Depth / 2),
            Part.Egg(.034f, .037f, .0045f, 24)
                .Painted(paper.To(Palette.Dark, .45f))
                .At(0, -.012f, Depth / 2),
            .. Enumerable
                .Range(0, 3)
                .Select(i =>
                    shapes[0]
                        .Scaled(.72f)
                        .TurnX(90)
                        .TurnZ(-12)
                        .At(0, .0165f, 0)
                        .TurnZ(i * 120)
                        .At(0, -.012f, Depth / 2 + .004f)
                ),
        ]);
    }

    /// <summary>All of a bag but its foil: the pasta, a band round its foot, and a card that seals it.</summary>
    private static Part Filling(string color, Part[] shapes, bool isOpen) =>
        Part.Join([
            Part.Box(Width - .002f, .022f, Depth, .009f, steps: 2)
                .Painted(color)
                .At(0, .011f - Height / 2, 0),
            .. isOpen
                ? Array.Empty<Part>()
                :
                [
                    Part.Box(Width, .022f, .009f, .004f, steps: 2)
                        .Painted(color)
                        .At(0, Height / 2, 0),
                    Part.Egg(.011f, .007f, .006f).Painted(Palette.Cream).At(0, Height / 2, 0),
                ],
            .. Enumerable
                .Range(0, 8)
                .Select(i =>
                    shapes[i % shapes.Length]
                        .Scaled(.78f)
                        .TurnX(60 + i * 7)
                        .TurnZ(80 * Shape.Scatter(i) - 40)
                        .At(i % 2 * .034f - .017f, -.03f + i / 2 * .018f, .006f - i * 5 % 3 * .006f)
                ),
        ]);

    private static Part Foil(string color, bool isOpen)
    {
        var skin = new Skin();
        // Both arguments run from 0 to 1: up from the foot to the top, round once about the bag.
        skin.Sheet(
            10,
            25,
            (up, round) =>
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * round);
                // A closed bag narrows from .55 of its height until 12 percent of its depth is
                // left, about .003 to either side, which fits inside the card that seals it. An
                // open one keeps its full depth and so has a mouth.
                var belly = Depth / 2 * (isOpen ? 1 : Shape.Mix(1, .12f, Shape.Soft(.55f, 1, up)));
                // The square root makes the bag fuller at its sides than an ellipse: at 30
                // degrees, x is .71 of the half width instead of .5. The foil starts at -.045,
                // which is .007 below the upper edge of the foot's band, so its lower edge is
                // hidden.
                return new(
                    MathF.Sign(sin) * MathF.Sqrt(MathF.Abs(sin)) * Width / 2,
                    Shape.Mix(.015f - Height / 2, Height / 2, up),
                    cos * belly
                );
            }
        );
        // The more a spot faces sideways, the more colour it takes: .12 at the front, .77 where
        // normal.X is .5. The pasta thus stays visible through the front.
        return skin.ToPart(Field.Ball(.001f))
            .Painted(
                (_, normal) =>
                    new Paint("FFFFFF", .7f).To(new(color, .7f), .12f + 1.3f * MathF.Abs(normal.X))
            );
    }

    /// <summary>The pasta is heard whenever the package turns back.</summary>
    private sealed class Rattling : ComponentBehaviour, IUpdated
    {
        /// <summary>
        /// Where the package was at the last update, and the last step that was long enough to
        /// count.
        /// </summary>
        private Vector3 place,
            way;

        public void OnUpdate()
        {
            // The place is renewed even when the step is too short, so slow drifting never adds up
            // to a step.
            var step = Transform.Position - place;
            place = Transform.Position;
            if (step.Length() < .003f)
                return;
            // Negative when the new step points more than 90 degrees away from the last one: .01
            // to the right and then .01 to the left gives -.0001. After OnEnable the way is zero,
            // so the first step makes no sound.
            if (Vector3.Dot(step, way) < 0)
                EventSystem!.PlaySound(Rattle);
            way = step;
        }

        /// <summary>
        /// Starting from the present place keeps a move made while disabled from counting as a
        /// step.
        /// </summary>
        protected override void OnEnable() => (place, way) = (Transform.Position, Vector3.Zero);
    }
}
