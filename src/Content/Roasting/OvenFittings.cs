/*
 * Turns an oven's model into a working oven. Furnish adds touch areas to the door and button, an
 * animator, glowing pieces, a heater and the lamp, and joins them in an OvenComponent. The
 * animator's movements are built once by MakeMovements: one layer swings the door, the other shows
 * baking and the ring at its end. The glows follow the same animator's Intensity and IsOn.
 */
using Orrin.Scene;
using Saucepan.Content.Animators;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Touches;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Heat;
using Saucepan.Game.Heat.Oven;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Roasting;

/// <summary>Makes the oven's model work: its heater, door, button, lamp and glow.</summary>
internal static class OvenFittings
{
    private const float OpenDegrees = 86;

    private static readonly AnimatorController Movements = MakeMovements();

    /// <summary>
    /// The model must have pieces named Door, Button, Pane, Lining, Rods and Lamp; the movements
    /// also pose Case and Mark1 to Mark3.
    /// </summary>
    public static OvenComponent Furnish(SceneObject oven)
    {
        var (door, button) = (oven.FindDeep("Door")!, oven.FindDeep("Button")!);
        // So thick that, closed, it covers the drop point in the oven's mouth.
        TouchAreas.Add(
            door,
            new BoxCollider
            {
                Center = new(0, Oven.Opening / 2, .08f),
                Size = new(Oven.Width, Oven.Opening, .16f),
            },
            CameraTargetTag.Oven
        );
        TouchAreas.Add(button, new SphereCollider { Radius = .065f }, CameraTargetTag.Oven);
        // The whole front above the door: full width, from .04 over the opening's roof to the top,
        // and .02 out beyond the body.
        var panel = Bounds.FromMinMax(
            new(-Oven.Width / 2, Oven.Roof + .04f, 0),
            new(Oven.Width / 2, Oven.Height, Oven.Body + .02f)
        );
        TouchAreas.AddAnswer(button.Parent!, panel, CameraTargetTag.Oven, squash: .012f);
        // Clearer than other glass: the food behind it is what the child watches.
        oven.FindDeep("Pane")!
            .Get<MeshRenderer>()!
            .Values.Set(ShaderValue.Color, Color.White.WithAlpha(.07f));

        var animator = oven.Add(new Animator { Controller = Movements });
        // HeatGlow shines with the root of a third of the level, so at level 1 the lining has
        // about .55 and the rods .87. Both take a second to reach level 3 and 1.5 to fade from it.
        AddGlow("Lining", .95f, "FFFFFF", "FFE6C4", "FFD4AC", "FFC09C");
        AddGlow("Rods", 1.5f, "8A7C84", "A8483C", "D03424", "FF2410");

        var origin = new SceneObject("HeatOrigin", oven).Transform;
        // Just above the rack, where the food stands.
        origin.LocalPosition = Oven.Rack + new Vector3(0, .05f, 0);
        oven.Add(
            new HeaterComponent
            {
                HeatType = { Value = HeatType.Fry },
                SupportedHeatTypes = [HeatType.Fry],
                HeatOrigin = origin,
                HeatInterval = .1f,
                // So deep that all of the food bakes alike: golden at level 1, brown at 2, burnt at 3.
                HeatDepth = 2,
                HeatConductivity = .08f,
            }
        );
        oven.Add<StageToggle>();
        // It looks like a second button.
        var lamp = oven.FindDeep("Lamp")!;
        lamp.Add(new SphereCollider { IsTrigger = true, Radius = .045f });
        lamp.Add<DrawnTouchAnswer>();
        // The lamp has one material for each state, and the component holds all three beside the
        // renderer that wears them.
        var component = oven.Add(
            new OvenComponent
            {
                OvenDoor = door,
                OvenButton = button,
                Light = new()
                {
                    Light = lamp.Get<MeshRenderer>(),
                    CookingOn = LampLook("LampBaking", "C8321A", .6f),
                    FinshOn = LampLook("LampDone", "52C84A", .55f),
                    Off = LampLook("LampOff", "9AA8B0", 0),
                },
            }
        );
        // Otherwise the lamp would start with the model's own material, which is none of the
        // three.
        component.Light.Light!.SharedMaterial = component.Light.Off;
        oven.Add<EntityBehaviour>();
        return component;

        void AddGlow(string piece, float light, params string[] tints) =>
            oven.FindDeep(piece)!
                .Add(
                    new HeatGlow
                    {
                        Source = animator,
                        Parameter = AnimatorParameters.Intensity,
                        Switch = AnimatorParameters.IsOn,
                        Tints = HeatGlow.Colors(tints),
                        Light = light,
                        Flicker = .06f,
                    }
                );
    }

    private static Material LampLook(string name, string color, float light)
    {
        // A new material for each look, so that one look's light does not change another's.
        var look = new Material(name) { Color = Color.Hex(color) };
        look.Values.Set(ShaderValue.Emission, light);
        return look;
    }

    private static AnimatorController MakeMovements()
    {
        var oven = new AnimatorController("Oven");
        // These names must agree with the AnimatorParameters by which the glows read the animator.
        var (isOpen, isOn) = (oven.Bool("IsOpen"), oven.Bool("IsOn"));
        oven.Float("Intensity");

        var door = oven.Layer("Base Layer");
        // No way leads back here: after its first opening, a shut door rests at the end of Closing
        // and opens again from there.
        var closed = door.State("Closed", Swing("Closed", 1, 0));
        // Five shares in half a second are .125 s apart. The door overshoots to 1.05 * 86 = 90
        // degrees at .25 s, falls back to 83 and settles at 86; closing, it bounces open by about
        // 3 degrees.
        var opening = door.State("Opening", Swing("Opening", .5f, 0, .45f, 1.05f, .96f, 1));
        var closing = door.State("Closing", Swing("Closing", .5f, 1, .6f, 0, .04f, 0));
        // Both clips have the door shut at this moment, so there is nothing to blend. The other
        // two changes can come in mid-swing, and blend to hide the jump.
        closed.To(opening, isOpen.IsOn).Blending(0);
        opening.To(closing, isOpen.IsOff).Blending(.08f);
        closing.To(opening, isOpen.IsOn).Blending(.08f);

        var body = oven.Layer("Bake");
        var idle = body.State("Idle", new Clip("Idle", 1).Pose(static p => Show(p, 0, 0)));
        // The level is read inside the pose, so the marks follow a change of heat without leaving
        // this state.
        var baking = body.State(
            "Baking",
            new Clip("Baking", 1, loops: true).Pose(static p => Show(p, p["Intensity"], 0))
        );
        // One jump and then a smaller one of .35, over at .46 s, with the rest of the clip still.
        var ringing = body.State(
            "Ringing",
            new Clip("Ringing", .6f).Pose(static p =>
                Show(p, 0, Rhythm.Bump(p.Time, 0, .26f) + .35f * Rhythm.Bump(p.Time, .26f, .46f))
            )
        );
        idle.To(baking, isOn.IsOn).Blending(0);
        // The one way out of Baking, so switching off rings even after a short bake. Switched on
        // again meanwhile, the oven still passes through Idle first.
        baking.To(ringing, isOn.IsOff).Blending(0);
        ringing.To(idle).Blending(0);
        return oven;
    }

    /// <param name="shares">How far open the door is at equal steps of the time.</param>
    private static Clip Swing(string name, float seconds, params float[] shares)
    {
        // A single share, as for Closed, would otherwise divide by zero; it becomes one key at
        // time 0.
        var step = seconds / Math.Max(1, shares.Length - 1);
        return new Clip(name, seconds).Turn(
            "Door",
            [.. shares.Select((share, i) => (i * step, OpenDegrees * share, 0f, 0f))]
        );
    }

    /// <summary>The case jumps without its rack, so the food stays where it is.</summary>
    private static void Show(Poser p, float level, float jump)
    {
        p.Move("Case", 0, .018f * jump, 0);
        p.Scale("Lamp", 1 + .3f * jump, 1 + .3f * jump, 1);
        // A mark lights once its level is reached: 2 lights the first two, and 1.5 just the first.
        ShowMark("Mark1", level >= 1);
        ShowMark("Mark2", level >= 2);
        ShowMark("Mark3", level >= 3);

        void ShowMark(string mark, bool isLit)
        {
            // Hidden by shrinking and not by a scale of 0, which would leave a matrix without an
            // inverse.
            var size = isLit ? 1 : .001f;
            p.Scale(mark, size, size, size);
        }
    }
}
