/*
 * Builds the pouches of curry as sauce vessels and fits them for the wok. All holds their
 * descriptions, put together by Pouch from a foil colour, a curry colour and a picture; Make turns
 * one of them into a scene object. The body, its label and the tab are modelled apart, since the
 * tab has to move on its own. TearsOff, added to the tab in the template for pouring, waits for
 * the animator's pouring flag and then moves that tab away.
 */
using Saucepan.Content.Condiments;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Dish.Condiments;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Fluids.Pouring;
using Saucepan.Game.Heat.Stove;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Content.Recipes.Wok;

/// <summary>The four curries, each in a pouch with a picture and a tab that is torn off its neck.</summary>
internal static class CurryPouches
{
    private const string Tab = "Tab";
    /// <summary>
    /// Height at which the pouch draws in to its neck. The seam's outline, the tab's place in Pouch
    /// and its path in TearsOff are all measured from here, so they move together.
    /// </summary>
    private const float Shoulder = .108f;

    public static readonly SauceVessel[] All =
    [
        Pouch("YellowCurry", 0, "F5B021", "FFC52E", Sun),
        Pouch("RedCurry", 0, "E8552A", "EE4F3A", Chili),
        Pouch("GreenCurry", 1, "9DBB3C", "7DBE45", Lime),
        Pouch("BrownCurry", 3, "8E4C24", "96552F", Anise),
    ];

    public static SceneObject Make(SauceVessel pouch)
    {
        var item = pouch.Make(RecipeType.Wok);
        item.Add<WokSauceComponent>();
        var stream = item.Get<PourableParticlesComponent>()!.DripdownParticle!;
        // From the wok's wall into the pool.
        stream.Get<ParticleSystem>()!.Collision.RunsDown = true;
        // Only the tab in the template tears off, not the one on the item itself. It is found by
        // name, so the piece in Pouch must go on using the same constant.
        item.Get<PourComponent>()!.ItemTemplate!.FindDeep(Tab)!.Add<TearsOff>();
        return item;
    }

    /// <summary>
    /// The foil colours the pouch's skin, while the curry's colour goes to the vessel. The picture
    /// is a function because it is called inside the model's factory, not here.
    /// </summary>
    private static SauceVessel Pouch(
        string name,
        int level,
        string curry,
        string foil,
        Func<Part> picture
    ) =>
        new(
            ContainerType.Plastic,
            new(name, () => MakePouch(foil, picture()))
            {
                Shade = .4f,
                Pieces = [new(Tab, MakeTab) { At = new(0, Shoulder + .01f, 0), Shade = 0 }],
            },
            PourStyle.Squeeze,
            curry,
            level
        );

    private static Part MakePouch(string foil, Part picture)
    {
        Paint skin = new(foil, .6f);
        var belly = Field
            .Egg(.049f, .074f, .03f)
            .At(0, .04f, 0)
            .Above(0, .008f)
            .Join(Field.Box(.09f, .1f, .012f, .005f).At(0, .052f, 0), .02f)
            .Painted(skin);
        // The outline starts at the foot and is the same on both sides of x = 0. It is .1 wide at
        // the foot, .108 just below the shoulder and .022 at the neck, which ends .018 above
        // Shoulder. The tab sits on that neck, so reshape the two together.
        var seam = Part.Plate(
                .006f,
                .002f,
                .006f,
                new(-.05f, 0),
                new(.05f, 0),
                new(.054f, Shoulder - .006f),
                new(.015f, Shoulder + .008f),
                new(.011f, Shoulder + .018f),
                new(-.011f, Shoulder + .018f),
                new(-.015f, Shoulder + .008f),
                new(-.054f, Shoulder - .006f)
            )
            .Painted(skin.To(new(Palette.Cream, .6f), .25f));
        // Label and picture are joined before they are tilted, so the picture turns with the label
        // and keeps its place in front of it.
        var label = Part.Egg(.033f, .033f, .007f, 24).Painted(new Paint(Palette.Cream, .2f));
        // Tilted towards the child, who looks from above.
        return Part.Join(
            Part.Of(belly, 28),
            seam,
            Part.Join(label, picture.At(0, 0, .006f)).TurnX(-13).At(0, .054f, .03f)
        );
    }

    private static Part MakeTab() =>
        Part.Box(.04f, .013f, .01f, .0035f).At(.004f, .002f, 0).Painted(Palette.White);

    /// <summary>
    /// Copies the ray around the Z axis at equal angles, the first one unturned: 9 rays stand 40
    /// degrees apart. The ray must already be moved off the centre, or the copies would turn on the
    /// spot and overlap.
    /// </summary>
    private static Part Ring(int count, Part ray) =>
        Part.Join([.. Enumerable.Range(0, count).Select(i => ray.TurnZ(360f * i / count))]);

    private static Part Sun() =>
        Part.Join(
            Part.Egg(.014f, .014f, .005f).Painted("FFB01F"),
            Ring(9, Part.Egg(.0036f, .0055f, .003f, 8).At(0, .021f, 0)).Painted("F58A1F")
        );

    private static Part Chili() =>
        Part.Join(
                Part.Tube(
                        10,
                        new(.009f, .011f, 0, .0085f),
                        new(.006f, -.004f, 0, .0085f),
                        new(-.005f, -.016f, 0, .006f),
                        new(-.019f, -.018f, 0, .002f)
                    )
                    .Painted(new Paint("E03424", .5f)),
                Part.Tube(8, new(.009f, .016f, .002f, .006f), new(.003f, .027f, 0, .002f))
                    .Painted("5FAE3C")
            )
            .Stretched(1, 1, .6f);

    /// <summary>
    /// The segments are shifted .002 forwards, so that the rind's disc does not swallow them.
    /// </summary>
    private static Part Lime() =>
        Part.Join(
            Part.Egg(.025f, .025f, .003f, 24).Painted("4E9E36"),
            Ring(7, Part.Egg(.0056f, .009f, .003f, 8).At(0, .012f, .002f)).Painted("CDE878")
        );

    private static Part Anise() =>
        Part.Join(
            Ring(7, Part.Egg(.006f, .014f, .004f, 8).At(0, .013f, 0)).Painted("7E3F22"),
            Ring(7, Part.Egg(.0026f, .004f, .002f, 6).At(0, .015f, .0035f)).Painted("E9A755")
        );

    /// <summary>The tab of a carried pouch spins away when that first tips.</summary>
    private sealed class TearsOff : Behaviour, IUpdated
    {
        private const float Seconds = .4f;

        /// <summary>
        /// Share of the tear that is done, from 0 for a tab in place to 1 at the end.
        /// </summary>
        private float torn;

        public void OnUpdate()
        {
            var pouch = SceneObject.GetInParents<Animator>()!;
            // Once begun, the tear runs to its end even if the pouch is set upright again, because
            // torn alone keeps it going. A tick of .1 seconds adds .25.
            if (torn > 0 || pouch.GetBool(AnimatorParameters.IsPouring))
                torn = MathF.Min(torn + Clock.Delta / Seconds, 1);
            // With torn at 0 this is the place Pouch gives the tab. Change both together, or the
            // tab jumps on the first update.
            Transform.LocalPosition = new(.11f * torn, Shoulder + .01f + .03f * torn, 0);
            Transform.LocalEulerAngles = new(0, 0, -260 * torn);
            // The small addend keeps the scale from reaching exactly zero.
            Transform.LocalScale = new(Shape.Soft(1, .6f, torn) + .001f);
        }

        /// <summary>
        /// Enabling puts the tab back on, so a pouch that is picked up again starts out whole.
        /// </summary>
        protected override void OnEnable() => torn = 0;
    }
}
