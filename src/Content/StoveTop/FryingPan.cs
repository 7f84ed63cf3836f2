/*
 * Assembles the frying pan with its heater, walls, absorber, oil and invisible rim, and defines
 * how pan and oil move. Two static animator controllers are built once and shared by every pan:
 * one follows the finger or plays a toss, the other spreads the oil with its heat. A toss starts
 * when "IsStirFry" is on; its clip sends out sound, force and completion events, and near its end
 * TossReset switches the parameter off again.
 */
using Orrin.Scene;
using Saucepan.Content.Cooking;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Cookware;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Heat;
using Saucepan.Game.Heat.Stove;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Edges;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Content.StoveTop;

/// <summary>The pan on the stove, with its oil and its movements.</summary>
internal static class FryingPan
{
    /// <summary>
    /// Ties the toss clip's last event to TossReset, which compares the event's function with this
    /// name.
    /// </summary>
    private const string Tossed = "Tossed";

    /// <summary>Seconds from the start of a toss until its food is back in the pan.</summary>
    private const float Landing = .67f;

    public static readonly Prop Oil = new("Oil", () => Pots.Surface(.106f)) { Shade = 0 };

    private static readonly AnimatorController Movements = MakeMovements();
    private static readonly AnimatorController OilMovements = MakeOilMovements();

    public static HeaterComponent Build(SceneObject parent)
    {
        var heater = Cookware.AddHeater(parent, "FryingPan", 1 / 16f, HeatType.Fry);
        var (root, hollow) = (heater.SceneObject, Pots.Pan.Hollow);
        root.Transform.LocalEulerAngles = new(0, 34, 0);
        // The heat starts at the pan's floor, not at the root's origin on the burner.
        heater.HeatOrigin = Cookware.Child(root, "HeatOrigin", hollow.FloorHeight).Transform;
        heater.HeatDepth = .04f;

        var pan = Cookware.Attach(Pots.Pan.Prop.Make(), root);
        var vessel = Vessels.Of(AbsorbType.Pan);
        vessel.AddWalls(pan);
        // Beside the pan, not in it: a shaken pan slides under its food instead of carrying it along.
        vessel.AddAbsorber(pan, Cookware.Child(root, "Container"));
        // Can only be fetched after AddAbsorber, which puts it on the pan although its container
        // is a child of the root.
        var absorber = pan.Get<AbsorberComponent>()!;

        // Lifted .0025 off the floor, as two surfaces at the same height would flicker through
        // each other.
        var oil = Cookware.Attach(Oil.Make(), pan, hollow.FloorHeight + .0025f);
        oil.Add(new Animator { Controller = OilMovements });
        Cookware.AddLiquid(oil, heater, absorber, "FFA8102A", "FFE9A0");

        root.Add(
            new PanComponent
            {
                Grip = Cookware.AddGrip(pan, new(.245f, .055f, 0), .18f),
                Absorb = absorber,
                TapIntensity = 60,
                Oil = oil.Transform,
                OilSmokeParticle = Cookware
                    .Attach(StoveEffects.MakeOilSmoke(), root)
                    .Get<ParticleSystem>(),
                EdgeCollider = AddRim(pan, hollow),
            }
        );
        root.Add(new Animator { Controller = Movements });
        root.Add<AnimationEvents>();
        root.Add<TossReset>();
        // Last, when the root has its components and children.
        root.Add<EntityBehaviour>();
        return heater;
    }

    /// <summary>Unseen and a little higher than the real one; tripled in a toss, it is as high as food flies.</summary>
    private static EdgeColliderComponent AddRim(SceneObject pan, Hollow hollow)
    {
        var rim = new SceneObject("Rim", pan) { Layer = LayerUtilities.IgnoreRaycast };
        // Both points share the same x, so the wall stands upright from the real rim's height up
        // to .085. As a child of the pan it goes along with the pan's movements.
        var edge = rim.Add(
            new EdgeColliderComponent
            {
                BottomPoint = { Value = new(hollow.Rim.X, hollow.RimHeight, 0) },
                TopPoint = { Value = new(hollow.Rim.X, .085f, 0) },
                Subdivisions = { Value = 12 },
                Overlap = { Value = .006f },
                PhysicMaterial = new(Friction: 0),
            }
        );
        rim.Add<EntityBehaviour>();
        return edge;
    }

    /// <summary>
    /// "Following" is the resting state and is left only while "IsStirFry" is on; the way back has
    /// no condition. The parameter must therefore be off again before the toss ends, or the next
    /// toss would start at once. The Tossed event at 1.08 sees to that, .02 before the clip's end
    /// at 1.1 and after the pan's last key at 1.
    /// </summary>
    private static AnimatorController MakeMovements()
    {
        var pan = new AnimatorController("Pan");
        pan.Float("X");
        pan.Float("Y");
        pan.Bool("IsMoving");
        var isStirFry = pan.Bool("IsStirFry");
        var layer = pan.Layer("Base Layer");
        var following = layer.State(
            "Following",
            new Clip("Following", 1, loops: true).Pose(FollowFinger)
        );
        // The food is kicked first: what the pan has set moving gets no kick.
        var toss = layer.State(
            "Toss",
            new Clip("Toss", 1.1f)
                .Move(
                    "Pan",
                    (0, 0, 0, 0),
                    (.1f, 0, 0, 0),
                    (.26f, 0, .045f, 0),
                    (.55f, 0, .008f, 0),
                    (.8f, 0, -.003f, 0),
                    (1, 0, 0, 0)
                )
                .Turn(
                    "Pan",
                    (0, 0, 0, 0),
                    (.1f, 0, 0, 0),
                    (.24f, 0, 0, -13),
                    (.42f, 0, 0, 4),
                    (.6f, 0, 0, 0)
                )
                .Event(.01f, nameof(AnimationEvents.PlayAudio), "stove/toss")
                .Event(.01f, nameof(AnimationEvents.PublishEvent), MovePanSystem.AddForce)
                .Event(Landing, nameof(AnimationEvents.PublishEvent), StoveAudioSystem.PlayAbsorb)
                .Event(1.08f, nameof(AnimationEvents.PublishEvent), MovePanSystem.StirFryCompleted)
                .Event(1.08f, Tossed)
        );
        following.To(toss, isStirFry.IsOn).Blending(0);
        toss.To(following).Blending(0);
        return pan;
    }

    /// <summary>The pan is turned by 34° on the burner, so the screen's axes are turned back.</summary>
    private static void FollowFinger(Poser p)
    {
        // Turning the vector keeps its length, so the lift below depends only on how far the
        // finger is from the middle. X = 1 and Y = 0 lift the pan by .022, half of that by .011,
        // and zero leaves it flat on the burner.
        var way = Vector3.Transform(new(p["X"], 0, -p["Y"]), Turn.Euler(0, -34, 0));
        p.Move("Pan", .035f * way.X, .022f * way.Length(), .035f * way.Z);
        // The pan tips about the axis across its way, by 11° for a way of length 1.
        p.Turn("Pan", 11 * way.Z, 0, -11 * way.X);
    }

    /// <summary>A cold drop in the middle runs out over the floor as it gets hot.</summary>
    private static AnimatorController MakeOilMovements()
    {
        // At 0 the oil is scaled to .6 by .48, at .5 to .8 by .74 and at 1 to its full size.
        // float.Lerp does not clamp, so a parameter above 1 would push the oil past that size.
        var oil = new AnimatorController("Oil");
        oil.Float("Oil");
        oil.Layer("Base Layer")
            .State(
                "Spreading",
                new Clip("Spreading", 1, loops: true).Pose(static p =>
                    p.Scale("", float.Lerp(.6f, 1, p["Oil"]), 1, float.Lerp(.48f, 1, p["Oil"]))
                )
            );
        return oil;
    }

    /// <summary>No rule takes "IsStirFry" back.</summary>
    private sealed class TossReset : Component, IClipListener
    {
        public void OnClipEvent(ClipEvent called)
        {
            // Other clip events arrive here too and are passed over.
            if (called.Function == Tossed)
                Reset();
        }

        /// <summary>
        /// A pan disabled in the middle of a toss would miss the Tossed event and come back with
        /// the parameter still on.
        /// </summary>
        protected override void OnDisable() => Reset();

        private void Reset() => Get<Animator>()?.SetBool(AnimatorParameters.IsStirFry, false);
    }
}
