/*
 * Makes the particle objects for water in a pot, which callers attach where they need them. The
 * bubbles go through one helper that reshapes the stove's foam, and the steam starts from the
 * stove's cloud and shares one fading gradient. Rates and sizes set here are those of full boil;
 * HotFluidParticleComponent gets the pot's effects together with its temperature, and WaterLook
 * emits the splash and welling steam by hand.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;

namespace Saucepan.Content.StoveTop.Water;

/// <summary>The bubbles, steam and spray of water, as they are at full boil.</summary>
internal static class WaterEffects
{
    /// <summary>
    /// .1162 - .018 = .0982, so that bubbles and steam start a little inside the pot's wall.
    /// </summary>
    private const float Reach = WaterModel.Radius - .018f;

    /// <summary>They live as long as the way from the floor to the surface takes.</summary>
    public static SceneObject MakeRisingBubbles() =>
        Bubbles(
            "RisingBubbles",
            42,
            Reach,
            lifetime: (.4f, .55f),
            speed: (.11f, .14f),
            size: (.004f, .009f)
        );

    /// <summary>
    /// At .012 a second for at most .55 seconds a bubble moves less than .007, so it seems to sit
    /// on the surface.
    /// </summary>
    public static SceneObject MakeSurfaceBubbles() =>
        Bubbles(
            "SurfaceBubbles",
            40,
            Reach,
            lifetime: (.25f, .55f),
            speed: .012f,
            size: (.008f, .022f)
        );

    /// <summary>
    /// Speed 0 leaves the bubbles where the ring bears them, so they outline the piece instead of
    /// drifting off.
    /// </summary>
    public static SceneObject MakeFoamRoundFood() =>
        Bubbles(
            "FoamRoundFood",
            16,
            .02f,
            lifetime: (.25f, .5f),
            speed: 0,
            size: (.004f, .01f),
            EmissionKind.Ring
        );

    public static SceneObject MakeBubblesFromFood() =>
        Bubbles(
            "BubblesFromFood",
            9,
            .015f,
            lifetime: (.2f, .3f),
            speed: .1f,
            size: (.003f, .007f)
        );

    /// <summary>
    /// MakeWisps builds on this too, so a change here also alters the steam of a held pot.
    /// </summary>
    public static SceneObject MakeSteam()
    {
        var steam = StoveEffects.Cloud(Color.White.WithAlpha(.27f), .085f);
        steam.EmissionRate = 11;
        steam.EmissionShape = new()
        {
            Kind = EmissionKind.Cone,
            Angle = 8,
            Radius = Reach,
        };
        steam.ColorOverLifetime = Swelling;
        return StoveEffects.Upright("WaterSteam", steam);
    }

    /// <summary>Out of the strainer, where the stream lands.</summary>
    public static SceneObject MakeWellingSteam()
    {
        var steam = StoveEffects.Cloud(Color.White.WithAlpha(.55f), .11f);
        // The wide cone throws the steam sideways, and the negative gravity then lifts it.
        steam.EmissionShape = new() { Kind = EmissionKind.Cone, Angle = 70 };
        (steam.StartSpeed, steam.Gravity, steam.ColorOverLifetime) = ((.06f, .16f), -.3f, Swelling);
        return StoveEffects.Upright("WellingSteam", steam);
    }

    /// <summary>Out of a pot that is held.</summary>
    public static SceneObject MakeWisps()
    {
        var wisps = MakeSteam();
        // Enabling the object doesn't start it; whoever holds the wisps has to.
        wisps.Get<ParticleSystem>()!.PlaysOnEnable = false;
        return wisps;
    }

    /// <summary>Its numbers come from the heat. It is bluish, or it wouldn't show before the white tiles.</summary>
    public static SceneObject MakeSteamerCloud()
    {
        var steam = StoveEffects.Cloud(Color.Hex("DCEBF5").WithAlpha(.3f), 0);
        steam.EmissionShape = new()
        {
            Kind = EmissionKind.Cone,
            Angle = 12,
            Radius = .1f,
        };
        (steam.PlaysOnEnable, steam.Gravity, steam.ColorOverLifetime) = (false, -.04f, Swelling);
        return StoveEffects.Upright("SteamerCloud", steam);
    }

    /// <summary>
    /// WaterLook emits (int)(4 * flow) of these a tick: none below a flow of .25, four at full
    /// flow.
    /// </summary>
    public static SceneObject MakeSplash() => StoveEffects.MakeSpits(Color.Hex("D8F2FF"));

    /// <summary>
    /// Tints the start colour: invisible at birth, full after a quarter of the life, gone at its
    /// end. Steam that starts at .27 opacity thus peaks at .27.
    /// </summary>
    private static Gradient Swelling =>
        new((0, Color.White.WithAlpha(0)), (.25f, Color.White), (1, Color.White.WithAlpha(0)));

    /// <summary>
    /// Overrides the name, shape, rate, lifetime, speed and size, and leaves the rest as MakeFoam
    /// set it. With an angle of 0 the cone doesn't widen, so bubbles keep their distance from the
    /// middle. A Spread may be given as a pair or as a single number.
    /// </summary>
    private static SceneObject Bubbles(
        string name,
        float rate,
        float radius,
        Spread lifetime,
        Spread speed,
        Spread size,
        EmissionKind from = EmissionKind.Cone
    )
    {
        var effect = StoveEffects.MakeFoam(Color.Hex("F6FDFF"));
        var bubbles = effect.Get<ParticleSystem>()!;
        effect.Name = name;
        bubbles.EmissionShape = new()
        {
            Kind = from,
            Angle = 0,
            Radius = radius,
        };
        (bubbles.EmissionRate, bubbles.StartLifetime, bubbles.StartSpeed, bubbles.StartSize) = (
            rate,
            lifetime,
            speed,
            size
        );
        return effect;
    }
}
