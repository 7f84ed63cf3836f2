/*
 * Shows a barbecue's fire with four particle systems and keeps them in step with two animators.
 * Build makes the component, hangs flames and sparks on the hearth and smoke and drips on the
 * effects object, and fills in the fields that OnUpdate reads. In each update the heat level sets
 * the rates and sizes, and Drip lets fat fall from a random piece of food. A drop at the end of
 * its life throws up a flame and sparks.
 */
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.StoveTop;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Heat.Barbecue;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Presentation.Animation;
using SkiaSharp;

namespace Saucepan.Content.Roasting;

/// <summary>
/// The barbecue's flames, sparks and smoke, which follow its animator's "State", and the fat that drips and flares by
/// "fallOilRatio". All particles are small: large see-through ones are slow to draw.
/// </summary>
internal sealed class BarbecueFire : Behaviour, IUpdated
{
    /// <summary>For the levels 0 to 3: flames a second, and their size in metres.</summary>
    private static readonly (float Rate, float Size)[] Levels =
    [
        (0, 0),
        (40, .07f),
        (46, .1f),
        (50, .135f),
    ];

    /// <summary>
    /// Drawn when the first fire is built, then shared by later ones.
    /// </summary>
    private static readonly Lazy<Texture> FlamePicture = new(() => Texture.Draw(96, 96, DrawFlame));

    /// <summary>
    /// From the barbecue itself, while the one for the drips comes from the effects object. Build
    /// sets both, so a fire must be made through Build.
    /// </summary>
    private Animator level = null!;
    private Animator dripping = null!;
    private BarbecueComponent barbecue = null!;
    private AbsorberComponent absorber = null!;
    private ParticleSystem flames = null!;
    private ParticleSystem sparks = null!;

    public ParticleSystem Smoke { get; } = StoveEffects.Cloud(Color.Hex("F4EEF080"), .05f);

    /// <summary>
    /// The rate stays at 0: drops come from Drip, one by one, with their own positions.
    /// </summary>
    public ParticleSystem Drips { get; } =
        new()
        {
            EmissionRate = 0,
            StartLifetime = .28f,
            StartSpeed = 0,
            StartSize = .009f,
            Stretch = .02f,
            Gravity = 2.8f,
            StartColor = Color.Hex("FFF0B0"),
        };

    /// <param name="effects">An object at the barbecue's origin, with the animator of the drips.</param>
    public static BarbecueFire Build(
        BarbecueComponent barbecue,
        AbsorberComponent absorber,
        SceneObject effects
    )
    {
        var fire = effects.Add(new BarbecueFire { barbecue = barbecue, absorber = absorber });
        (fire.level, fire.dripping) = (barbecue.Get<Animator>()!, effects.Get<Animator>()!);
        // The same object is handed to the barbecue's rules and carries the flames and sparks, so
        // these go where the rules put it.
        var hearth = barbecue.FireParticleTemplate = Cookware.Child(
            effects,
            "Fire",
            Barbecue.Bed + .03f
        );
        // The rules put the hearth near the front; the flames stand behind it.
        fire.flames = Add(hearth, "Flames", MakeFlames(), new(0, 0, -.11f));
        fire.sparks = Add(hearth, "Sparks", MakeSparks(), new(0, 0, -.11f));
        fire.Smoke.EmissionShape.Size = new(.54f, .33f, 0);
        Add(effects, "Smoke", fire.Smoke, Barbecue.Rim + new Vector3(0, .04f, 0));
        Add(effects, "Drips", fire.Drips, Vector3.Zero);
        return fire;
    }

    public void OnUpdate()
    {
        // Used as an index into Levels, so it must be from 0 to 3.
        var state = level.GetInt(AnimatorParameters.BBQState);
        var (rate, size) = Levels[state];
        // Higher flames would show through the plate.
        var isCovered = barbecue.CurrentToolType.Value == BarbecueToolType.Plate;
        // At level 3 under a plate, the size falls from .135 to .06: flames are then .039 to .06
        // big and rise at .048 instead of .162.
        if (isCovered)
            size = MathF.Min(size, .06f);
        (flames.EmissionRate, flames.StartSize) = (rate, (size * .65f, size));
        flames.StartSpeed = size * (isCovered ? .8f : 1.2f);
        // No sparks come through a plate; otherwise level 2 gives 6 a second, along with 7 puffs
        // of smoke.
        sparks.EmissionRate = isCovered ? 0 : 3 * state;
        Smoke.EmissionRate = 3.5f * state;
        Drip();
    }

    private void Drip()
    {
        // More than 1 would not bring more drops.
        var ratio = MathF.Min(dripping.GetFloat(AnimatorParameters.FallOilRatio), 1);
        var (items, chance) = (absorber.Items, World.Looks);
        // The chance grows with the length of the frame, so the average does not hang on the frame
        // rate: about 1.8 drops a second at a ratio of .5, and 3 at 1. The count is tested before
        // an index is drawn from it. Food that is gone or has no renderer gives no drop.
        if (
            ratio > 0
            && items.Count > 0
            && chance.NextSingle() < (.6f + 2.4f * ratio) * Clock.Delta
            && items[chance.Next(items.Count)].OrNull()?.Get<Renderer>() is { } food
        )
            Drips.Emit(new EmitParams { Position = food.Bounds.Center - new Vector3(0, .025f, 0) });
        // A drop with no more than one frame left has reached the fire. Testing for that last
        // frame makes it flare while its position can still be read.
        foreach (ref var drop in Drips.Particles)
            if (drop.RemainingLifetime <= Clock.Delta)
            {
                // Larger than the .135 of the highest steady flame, so that the flare stands out.
                flames.Emit(new EmitParams { Position = drop.Position, StartSize = .17f });
                sparks.Emit(new EmitParams { Position = drop.Position }, 3);
            }
    }

    private static ParticleSystem Add(
        SceneObject parent,
        string name,
        ParticleSystem particles,
        Vector3 place
    )
    {
        Cookware.Attach(StoveEffects.Upright(name, particles), parent).Transform.LocalPosition =
            place;
        // Handed back so that Build can make, place and keep a system in one step.
        return particles;
    }

    /// <summary>
    /// Rate, size and speed are missing or 0 here because OnUpdate sets them from the level. A
    /// flame swells from a quarter of its size to the whole, then shrinks to a tenth.
    /// </summary>
    private static ParticleSystem MakeFlames() =>
        new()
        {
            EmissionRate = 0,
            EmissionShape = { Kind = EmissionKind.Box, Size = new(.47f, .24f, 0) },
            StartLifetime = (.4f, .6f),
            StartRotation = (-8, 8),
            Spin = (-25, 25),
            SizeOverLifetime = [.25f, .9f, 1, .75f, .1f],
            SharedMaterial = new("Flame") { Texture = FlamePicture.Value },
        };

    private static ParticleSystem MakeSparks() =>
        new()
        {
            EmissionRate = 0,
            EmissionShape =
            {
                Kind = EmissionKind.Cone,
                Radius = .13f,
                Angle = 25,
            },
            StartLifetime = (.5f, .9f),
            StartSpeed = (.25f, .45f),
            StartSize = (.004f, .007f),
            Stretch = .025f,
            ColorOverLifetime = Gradient.FadeOut(Color.Hex("FFD050")),
        };

    private static void DrawFlame(SKCanvas canvas)
    {
        using var tongue = SKPath.ParseSvgPathData(
            "M52 2C50 22 74 38 74 64C74 82 62 94 48 94C33 94 22 82 22 65C22 44 44 30 52 2Z"
        );
        using var paint = new SKPaint { IsAntialias = true };
        // From the outside in, as each tongue is painted over the one before.
        foreach (var color in (ReadOnlySpan<string>)["FF6A26", "FFAE2E", "FFEE96"])
        {
            paint.Color = SKColor.Parse(color);
            canvas.DrawPath(tongue, paint);
            // The scales add up: the tongues are drawn at 1, .66 and .44 of full size. The fixed
            // point (48, 86) is near the foot, so the tips move down from y = 2 to about 31 and 49
            // while the feet stay together.
            canvas.Scale(.66f, .66f, 48, 86);
        }
    }
}
