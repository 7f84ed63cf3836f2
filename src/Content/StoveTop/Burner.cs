/*
 * Turns the plain stove model into a working one. Furnish adds two flame rings, a fire effect,
 * touch areas and an animator, then ties knob, lamp and fire together in the stove component that
 * it returns. The animator shows the flames' size for each heat level, while a second layer
 * wiggles the knob as a hint. FireSize reads the level at every update and adjusts the particles
 * to it.
 */
using Orrin.Scene;
using Saucepan.Content.Animators;
using Saucepan.Content.Hints;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Models.Kit;
using Saucepan.Content.Touches;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Physics;
using Saucepan.Game.Heat.Stove;
using Saucepan.Game.Interaction.Movables;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Enablers;

namespace Saucepan.Content.StoveTop;

/// <summary>Makes the stove's model work: its knob, its lamp, and the ring of flames.</summary>
internal static class Burner
{
    /// <summary>
    /// Tongues stand 360 / 14, or about 25.7 degrees apart; the second ring is turned by 180 / 14,
    /// half of that, and so fills the gaps.
    /// </summary>
    private const int Tongues = 14;

    /// <summary>Two rings, one in the gaps of the other, which flicker in turn.</summary>
    public static readonly Prop Flames = new("Flames", Ring) { CastsShadow = false, Shade = 0 };

    private static readonly AnimatorController Movements = MakeMovements();

    public static StoveComponent Furnish(SceneObject stove, MovableTargetComponent anchor)
    {
        var (burner, knob, lamp) = (
            stove.Find("Burner")!,
            stove.FindDeep("Knob")!,
            stove.Find("Lamp")!
        );
        var flame = new Material("Flame", Shader.Flat);
        for (var i = 0; i < 2; i++)
        {
            var ring = Cookware.Attach(Flames.Make(), burner, -.014f);
            // The flicker clips address the rings by these names, so both must change together.
            ring.Name = $"Flames{i}";
            ring.Transform.LocalEulerAngles = new(0, i * 180f / Tongues, 0);
            ring.Get<MeshRenderer>()!.SharedMaterial = flame;
        }
        var fire = Cookware.Attach(StoveEffects.MakeFire(), burner, -.014f);
        var lit = new Material("LampLit") { Color = Color.Hex("FF6A38") };
        lit.Values.Set(ShaderValue.Emission, 1.6f);

        knob.Add(new SphereCollider { IsTrigger = true, Radius = .06f });
        // It looks like a button.
        lamp.Add(new SphereCollider { IsTrigger = true, Radius = .025f });
        lamp.Add<TouchAnswer>();
        // Only the knob works the stove. The lamp has a trigger of its own, but merely answers the
        // touch.
        stove.Add(new InteractableComponent { TouchAreas = [knob.Transform] });
        stove.Add(new Animator { Controller = Movements });
        stove.Add(
            new EnablableComponent
            {
                Preference = new() { Types = [new(1, EnablableType.StoveHeatHint)] },
            }
        );
        // The highest heat of 3 matches the four sizes in MakeMovements, levels 0 to 3; a further
        // level needs a further size there. Of the lamp's two materials the glowing one comes
        // first and the model's own second.
        var component = stove.Add(
            new StoveComponent
            {
                CookerAnchor = anchor,
                Fire = fire.Get<ParticleSystem>(),
                Button = knob.Transform,
                Light = lamp.Transform,
                LightMaterials = [lit, lamp.Get<MeshRenderer>()!.SharedMaterial!],
                TuningAngle = Stove.KnobStep,
                maxHeat = 3,
                stoveHeatDistance = Stove.Burner.Y + .5f,
            }
        );
        stove.Add<FireSize>();
        stove.Add<EntityBehaviour>();
        return component;
    }

    /// <summary>Each tongue runs out under the cookware and licks up round its edge.</summary>
    private static Part Ring()
    {
        // Each point gives a place and, last, a thickness: the tongue swells until z = .114, then
        // thins to a tip at .149 while it climbs to .026. The paint follows z as well, from blue
        // near the middle to yellow and orange beyond .112, with the orange on the flanks.
        var tongue = Part.Tube(
                4,
                new(0, 0, .06f, .004f),
                new(0, .002f, .114f, .0115f),
                new(0, .009f, .137f, .0075f),
                new(0, .026f, .149f, .0008f)
            )
            .Painted(
                static (p, normal) =>
                    new Paint("2F7DF0")
                        .To("6FD0FF", Shape.Soft(.075f, .108f, p.Z))
                        .To(
                            new Paint("FF7A26").To(
                                "FFE066",
                                Shape.Soft(.8f, .2f, MathF.Abs(normal.X))
                            ),
                            Shape.Soft(.112f, .128f, p.Z)
                        )
            );
        return Part.Join([
            .. Enumerable.Range(0, Tongues).Select(i => tongue.TurnY(i * 360f / Tongues)),
        ]);
    }

    private static AnimatorController MakeMovements()
    {
        var stove = new AnimatorController("Stove");
        var state = stove.Int("State");
        var flames = stove.Layer("Base Layer");
        (float Wide, float High)[] sizes = [(0, 0), (.88f, .6f), (.97f, 1.05f), (1.1f, 1.7f)];
        // Any state may lead to any level, so the heat can jump from 3 to 0 without passing those
        // between. Level 0 has no size, which shrinks the flames away.
        for (var level = 0; level < sizes.Length; level++)
            flames
                .FromAny(
                    flames.State($"Level{level}", Flicker(sizes[level].Wide, sizes[level].High)),
                    state.Is(level)
                )
                .Blending(.14f);

        // A layer of its own that moves only the knob's mount, so the hint can play at any flame
        // size.
        var hint = stove.Layer("Hint");
        hint.State("Disabling", new Clip("Rest", .1f).Turn("KnobMount", (0, 0, 0, 0)));
        hint.State(
            "Hinting",
            new Clip("Wiggle", HandMovements.TapSeconds, loops: true).Pose(static p =>
                p.Turn("KnobMount", 0, 20 * Rhythm.Shake(p.Share, .25f, .75f, 2), 0)
            )
        );
        return stove;
    }

    private static Clip Flicker(float wide, float high) =>
        new Clip("Flicker", 1, loops: true).Pose(p =>
        {
            // All the multiples of the phase are whole numbers, so the last moment of the loop
            // meets the first without a jump. The different ones keep the two rings out of step.
            var phase = p.Share * MathF.Tau;
            Show("Flames0", MathF.Sin(5 * phase) + .5f * MathF.Sin(8 * phase));
            Show("Flames1", MathF.Sin(6 * phase + 2) - .5f * MathF.Sin(11 * phase));

            void Show(string ring, float flicker)
            {
                // The floor of .01 keeps the scale above zero even at level 0. At level 2 a
                // flicker of 1 gives a height of 1.05 * 1.16 = 1.218, but a reach of only .97 *
                // 1.018 = .987: flames leap more than they spread.
                var reach = MathF.Max(wide * (1 + .018f * flicker), .01f);
                p.Scale(ring, reach, MathF.Max(high * (1 + .16f * flicker), .01f), reach);
                p.Turn(ring, 0, flicker, 0);
            }
        });

    private sealed class FireSize : Behaviour, IUpdated
    {
        public void OnUpdate()
        {
            var stove = Get<StoveComponent>()!;
            // At level 0 nothing is emitted; at level 3 the rate is 180 and the speed .16 + .18 =
            // .34.
            stove.Fire!.EmissionRate = 60 * stove.Level;
            stove.Fire.StartSpeed = .16f + .06f * stove.Level;
        }
    }
}
