/*
 * Builds the straw and, on every late update, lays its bones along a path from the glass's floor
 * through a fixed point at the rim to the tip. AddTo hands one tip transform to both
 * StrawComponent and StrawLook, so moving that transform is all it takes to bend the tube. The
 * animator only scales the tube as a whole, which leaves positions and turns of the bones to
 * OnLateUpdate.
 */
using Orrin.Scene;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Recipes.Smoothie;

namespace Saucepan.Content.Recipes.Smoothie;

/// <summary>A striped straw. It springs up for "IsOn", and bends from the glass's floor to wherever its tip is.</summary>
internal sealed class StrawLook : Behaviour, ILateUpdated
{
    private const int Stripes = 26;

    /// <summary>Of the straight mesh; the bones stretch it.</summary>
    private const float Length = .3f;

    /// <summary>This many bones stand in the glass, and never move.</summary>
    private const int InGlass = 10;

    /// <summary>Where it leaves the glass. The glass turns its +z to the guest.</summary>
    private static readonly Vector3 Rim = new(0, SmoothieGlass.RimHeight + .01f, .046f);

    /// <summary>
    /// One bone more than stripes, so that each stripe's edges lie on bones and neighbouring
    /// stripes move together without a gap.
    /// </summary>
    private static readonly RingBones Rings = new(0, Length, Stripes + 1);
    private static readonly Lazy<Mesh> Tube = new(() => Rings.MakeMesh("Straw", MakeTube()));
    private static readonly AnimatorController Controller = MakeController();

    [Persistent]
    public Transform? Tip { get; set; }

    /// <summary>
    /// From the foot up, in the order of the rings; the index of a bone decides its place on the
    /// path.
    /// </summary>
    [Persistent]
    public Transform[] Bones { get; set; } = [];

    [Persistent]
    public Vector3 Foot { get; set; }

    public static void Prepare() => _ = Tube.Value;

    public static void AddTo(SceneObject parent, float floorHeight)
    {
        var straw = new SceneObject("Straw", parent);
        var tip = new SceneObject("Tip", straw).Transform;
        tip.LocalPosition = new(-.035f, .275f, .11f);
        // The tube sits unmoved under the straw, as the tip does, so the tip's local position can
        // be used for the bones as it is.
        var tube = Rings.AddTo(
            new("Tube", straw),
            Tube.Value,
            Surfaces.Of(parent.World, Surface.Clay)
        );
        straw.Add(
            new StrawLook
            {
                Tip = tip,
                Bones = tube.Bones,
                Foot = new(0, floorHeight + .004f, .015f),
            }
        );
        straw.Add(new StrawComponent { Target = tip });
        straw.Add(new Animator { Controller = Controller });
        straw.Add<AnimationEvents>();
        straw.Add<EntityBehaviour>();
    }

    public void OnLateUpdate()
    {
        var tip = Tip!.LocalPosition;
        // The direction of the straight part. The first control point lies along it, so the straw
        // leaves the rim without a kink.
        var up = Vector3.Normalize(Rim - Foot);
        var reach = Vector3.Distance(Rim, tip);
        // Both grow with the distance to the tip. The second control point stays at least .04
        // above the rim, so even a low tip is reached by an arc over the glass's edge.
        var (rising, arriving) = (
            Rim + up * reach * .45f,
            Vector3.Lerp(tip, Rim, .4f) with
            {
                Y = MathF.Max(tip.Y, Rim.Y + .04f),
            }
        );
        var (turn, along) = (Quaternion.Identity, Vector3.UnitY);
        for (var i = 0; i < Bones.Length; i++)
        {
            // The direction comes from two points close around the bone. At the ends they lie
            // slightly outside the path, at -.1 and 26.1, where both formulas simply continue.
            var next = Vector3.Normalize(Place(i + .1f) - Place(i - .1f));
            // Each ring turns on from the one before, or the tube would twist.
            turn = Turn.FromTo(along, next) * turn;
            along = next;
            (Bones[i].LocalPosition, Bones[i].LocalRotation) = (Place(i), turn);
        }

        Vector3 Place(float bone)
        {
            if (bone <= InGlass)
                return Vector3.Lerp(Foot, Rim, bone / InGlass);
            // A cubic Bézier curve over the 16 bones above the rim: bone 10 gives t = 0, the rim,
            // bone 18 gives .5, and bone 26 gives 1, exactly the tip.
            var t = (bone - InGlass) / (Stripes - InGlass);
            var u = 1 - t;
            return u * u * u * Rim
                + 3 * u * u * t * rising
                + 3 * u * t * t * arriving
                + t * t * t * tip;
        }
    }

    private static AnimatorController MakeController()
    {
        var controller = new AnimatorController("Straw");
        var isOn = controller.Bool("IsOn");
        var layer = controller.Layer("Base Layer");
        var hidden = new Clip("Hidden", 1).Scale("Tube", (0, .001f, .001f, .001f));
        var off = layer.State("Off", hidden);
        // As long as the cover hides the way to the table.
        var waiting = layer.State("Waiting", hidden);
        // Scales about the glass's foot: the tube shoots up to 1.22 of its height while drawn in
        // towards the glass, dips to .92, then settles at 1, where the bones meet the tip again.
        var springing = layer.State(
            "Springing",
            new Clip("Springing", .7f)
                .Event(0, nameof(AnimationEvents.PlayAudio), SmoothieSounds.Straw)
                .Scale(
                    "Tube",
                    (0, .3f, .5f, .3f),
                    (.18f, 1, 1.22f, .8f),
                    (.34f, 1, .92f, 1.06f),
                    (.5f, 1, 1.04f, 1),
                    (.7f, 1, 1, 1)
                )
        );
        // Nothing leads back to "Off", so the straw stays up once sprung. It starts 1.9 seconds
        // after "IsOn" and has settled at 2.6.
        off.To(waiting, isOn.IsOn).Blending(0);
        waiting.To(springing).After(1.9f).Blending(0);
        return controller;
    }

    private static Part MakeTube()
    {
        const float radius = .0048f;
        // Each stripe is a lathe of its own with its own vertices at the shared edge, which keeps
        // the colours from running into each other. The dark disc at the end, sunk by .002 in the
        // middle, passes for the opening.
        return Part.Join([
            .. Enumerable
                .Range(0, Stripes)
                .Select(static i =>
                    Part.Lathe(
                            0,
                            10,
                            new(radius, Rings.HeightOf(i)),
                            new(radius, Rings.HeightOf(i + 1))
                        )
                        .Painted(new Paint(i % 2 == 0 ? Palette.White : Palette.Tomato, .5f))
                ),
            Part.Lathe(0, 10, new(radius, Length), new(0, Length - .002f)).Painted(Palette.Dark),
        ]);
    }
}
