/*
 * Draws the running blender on top of what MachineLook does for any machine. The two overrides
 * tell the base which speed and level to aim for; after the base update, the resulting Speed and
 * Level drive the blur, the glass and the chopped pieces. Pieces are switched on anew at the start
 * of each grinding and placed every frame from the whirl's angle, surface and radius. The clear
 * glass's alpha is read once at the start, and later values are worked out from it.
 */
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Kitchen.Blender.Effects;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Content.FoodProcessors;

/// <summary>Adds the blur of the blades, the mist on the glass, and the chopped pieces that swim in the blend.</summary>
internal sealed class BlenderLook : MachineLook
{
    /// <summary>The share of the jar that a full blend takes.</summary>
    private const float Full = .69f;

    /// <summary>
    /// Kept apart from the alpha shown, so that the mist is measured from the clear glass each
    /// frame and doesn't pile up.
    /// </summary>
    private float clearGlass;
    /// <summary>
    /// The state of the last frame, by which the start of a grinding is noticed.
    /// </summary>
    private bool wasGrinding;

    public MeshRenderer Blur { get; init; } = null!;

    public BlenderGlassComponent Glass { get; init; } = null!;

    /// <summary>The animator lifts it from 0 to 1 as the jar fills.</summary>
    public Transform LevelMark { get; init; } = null!;

    public SceneObject[] ChoppedPieces { get; init; } = [];

    /// <summary>
    /// A power of 1 gives .5, 2 gives .75 and 3 gives the full speed of 1.
    /// </summary>
    protected override float WantedSpeed =>
        IsRunning ? .25f + .25f * Animator.GetFloat(AnimatorParameters.Power) : 0;

    protected override float WantedLevel
    {
        get
        {
            // Without items the level follows the mark only while the machine is on. With items
            // and running, the mark is led by a factor but stopped at the share the blend really
            // has; otherwise the mark counts alone.
            var mark = LevelMark.LocalPosition.Y;
            if (Processor.Absorber.Items.Count == 0)
                return Animator.GetBool(AnimatorParameters.IsOn) ? Full * mark : 0;
            var final = MathF.Min(1, Processor.CurrentAmount.Value / Processor.MaxAmount);
            return Full * (IsRunning ? MathF.Min(mark * Lead, final) : mark);
        }
    }

    public override void OnUpdate()
    {
        // The base comes first, so that the lines below use this frame's speed and level.
        base.OnUpdate();
        // The blur shows only above .3, so it is gone while the blades are slow enough to be seen.
        // At power 1 its alpha settles at .75 * .5, about .38.
        Blur.Enabled = Speed > .3f;
        Blur.Values.Set(ShaderValue.Color, Color.White.WithAlpha(.75f * Speed));
        Glass.Alpha = clearGlass * (1 + .3f * Speed);
        ShowChoppedPieces();
    }

    protected override void OnStart() =>
        clearGlass = Glass.Get<MeshRenderer>()!.SharedMaterial!.Color.A;

    /// <summary>A piece takes its look when it is switched on, so each run switches them on anew.</summary>
    private void ShowChoppedPieces()
    {
        var isGrinding = Processor.CurrentProcessingSpeed.Value > 0;
        var isShown = Processor.CurrentAmount.Value > 0 && Processor.Absorber.Items.Count > 0;
        for (var i = 0; i < ChoppedPieces.Length; i++)
        {
            // Off and on again within one frame, and only in the first frame of a grinding; done
            // in each frame, it would give the pieces a new look all the time.
            if (isGrinding && !wasGrinding)
                ChoppedPieces[i].SetActive(false);
            ChoppedPieces[i].SetActive(isShown);
            if (isShown)
                Swim(ChoppedPieces[i].Transform, i);
        }
        // Set after the loop, or no piece would see the change.
        wasGrinding = isGrinding;
    }

    /// <summary>Most float on top; every fourth is pressed against the glass.</summary>
    private void Swim(Transform piece, int index)
    {
        var seconds = (float)World.Clock.Seconds;
        var isAtGlass = index % 4 == 3;
        // The root spreads the pieces evenly over the surface: index 0 swims at .3 of the radius,
        // index 9 at .82.
        var outwards = .3f + .52f * MathF.Sqrt(index / 9f);
        // Steps of 137.5 degrees, the golden angle, keep neighbours in the list from lining up,
        // while the whirl's angle carries them all round.
        var degrees = Whirl.Angle + 137.5f * index;
        var bob =
            (.0015f + .008f * Speed) * MathF.Sin(seconds * 2.3f + index)
            + .006f * Speed * MathF.Sin(seconds * 17 + 2 * index);
        // Has to be known before the radius, as the jar's width depends on the height. Pieces at
        // the glass hang between floor and rim: index 3 at .42 of the way, index 7 at .58.
        var height =
            bob
            + (
                isAtGlass
                    ? float.Lerp(Whirl.Floor + .015f, Whirl.SurfaceAt(1), .3f + .04f * index)
                    : Whirl.SurfaceAt(outwards) + .002f
            );
        var radius = isAtGlass ? Whirl.RadiusAt(height) - .01f : Whirl.RadiusAt(height) * outwards;
        var turn = Turn.Euler(0, degrees, 0);
        piece.LocalPosition = Vector3.Transform(new(0, height, radius), turn);
        // After the turn, z points outwards, so a piece at the glass is only rolled about z and
        // stays flat against it. The others tilt with their bobbing.
        piece.LocalRotation =
            turn
            * (
                isAtGlass
                    ? Turn.Euler(0, 0, 50 * index)
                    : Turn.Euler(40 * index + 900 * bob, 70 * index, 0)
            );
        // The pieces appear one after another as the level rises: the first grows between .01 and
        // .08, index 9 between .118 and .215. The .001 keeps the scale from being 0.
        piece.LocalScale = new(
            .001f + Shape.Soft(.01f + .012f * index, .08f + .015f * index, Level)
        );
    }
}
