/*
 * Builds the oven's three tools as inactive templates. Make takes the sliding model from
 * RoastingTool, then hangs a trigger box, the smoke and the fat on it, and hands these to an
 * OvenTool component, which holds them from then on. The skewer differs in getting a threading
 * line and in its narrow, raised effects. The tools share one slide animation, while colliders and
 * particle systems are made anew in each call.
 */
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.StoveTop;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Physics;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Heat.Oven;

namespace Saucepan.Content.Roasting;

/// <summary>The templates of the oven's plate, grill and skewer, with their smoke and fat.</summary>
internal static class OvenTools
{
    public static readonly (OvenToolType Type, Vessel Model)[] All =
    [
        (OvenToolType.Plate, Trays.OvenPlate),
        (OvenToolType.Grill, Trays.OvenGrill),
        (OvenToolType.Skewer, Trays.OvenSkewer),
    ];

    /// <summary>It waits for the door.</summary>
    private static readonly AnimatorController Slide = RoastingTool.SlideIn(
        new(0, .01f, .2f),
        .15f
    );

    /// <summary>A breath of steam, a haze, and grey smoke.</summary>
    private static readonly (string Color, float Rate)[] Smokes =
    [
        ("FFFFFFF0", 11),
        ("A8908CC0", 15),
        ("54484CB0", 20),
    ];

    /// <summary>
    /// Type chooses the effects and model gives the measures, so the two must belong together, as
    /// they do in All. The result is still inactive, as RoastingTool.Make leaves it.
    /// </summary>
    public static SceneObject Make(OvenToolType type, Vessel model)
    {
        var tool = RoastingTool.Make(model, Slide);
        // Doubled from half sizes to the full width and depth. It is a flat pair, so its Y is the
        // depth and becomes Z in the collider below.
        var floor = model.Hollow.Floor * 2;
        var isSkewer = type == OvenToolType.Skewer;
        // Before the oven's mouth, where the child sees the stick.
        if (isSkewer)
            RoastingTool.AddSkewer(tool, model, new(new(0, .13f, .4f), new(.13f, .025f, .005f)));
        // The trigger has a child of its own, so that the layer which raycasts ignore applies to
        // it and not to the whole tool.
        var room = Cookware.Child(tool, "Constrain");
        room.Layer = LayerUtilities.IgnoreRaycast;
        // Effects rise from the inner part of the floor, 70% of its width and half its depth, or
        // from a strip .02 deep along the skewer. Here the depth stays in Y.
        var source = new Vector3(floor.X * .7f, isSkewer ? .02f : floor.Y * .5f, 0);
        tool.Add(
            new OvenTool
            {
                Type = type,
                Constrain = room.Add(
                    new BoxCollider { IsTrigger = true, Size = new(floor.X, .2f, floor.Y) }
                ),
                Smokes =
                [
                    .. Smokes.Select(grade =>
                        Add(Smoke(grade.Color, grade.Rate), isSkewer ? .09f : .04f)
                    ),
                ],
                Oils =
                [
                    type switch
                    {
                        // Fat spits on the plate, drips through the grill and runs off the skewer.
                        OvenToolType.Plate => Add(Fat(22, speed: .5f), 0),
                        OvenToolType.Grill => Add(Fat(9, speed: 0), -.005f),
                        _ => Add(Fat(7, speed: 0), .06f),
                    },
                ],
            }
        );
        return tool;

        ParticleSystem Add(ParticleSystem effect, float height)
        {
            // Otherwise activating the tool would start the three smokes and the fat at once,
            // before anything cooks.
            effect.PlaysOnEnable = false;
            effect.EmissionShape = new() { Kind = EmissionKind.Box, Size = source };
            Cookware.Attach(StoveEffects.Upright("Effect", effect), tool, height);
            return effect;
        }
    }

    private static ParticleSystem Smoke(string color, float rate)
    {
        // The grades differ in colour and rate alone. Gravity is negative, so the smoke rises.
        var smoke = StoveEffects.Cloud(Color.Hex(color), .075f);
        (smoke.EmissionRate, smoke.Gravity) = (rate, -.1f);
        return smoke;
    }

    /// <summary>
    /// Speed .5 throws drops at .3 to .5, and the stronger gravity pulls them back down. Speed 0
    /// gives them no push, so they just fall.
    /// </summary>
    private static ParticleSystem Fat(float rate, float speed) =>
        new()
        {
            EmissionRate = rate,
            StartLifetime = .26f,
            StartSpeed = (speed * .6f, speed),
            StartSize = (.005f, .008f),
            Stretch = .015f,
            Gravity = speed > 0 ? 3.5f : 1.8f,
            StartColor = Color.Hex("FFE07A"),
        };
}
