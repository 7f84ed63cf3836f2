/*
 * Synthesizes and registers the sounds of blender and juicer, along with the object that plays
 * their motors. Each motor becomes three sounds under one name: a loop, a wind-up ending in /up
 * and a run-down ending in /down. All three are built by Motor, with the same growl and loudness,
 * so that they fit together. MotorName makes the names for registering and is there for whoever
 * plays them, so both sides stay in step. The other effects are mixed from bubbles, knocks, clinks
 * and pours.
 */
using Saucepan.Content.Sounds;
using Saucepan.Content.Sounds.Synthesis;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Sounds;
using Saucepan.Engine.Ticks;

namespace Saucepan.Content.FoodProcessors;

internal static class BlenderSounds
{
    public const string MotorsPath = "Effects/Motors";

    /// <summary>How long a motor takes to reach its note.</summary>
    public const float WindUpSeconds = .5f;

    /// <summary>
    /// Registers functions, not finished waves, so the names are known before any of these sounds
    /// is made.
    /// </summary>
    public static void Register(World world)
    {
        var sounds = world.Sounds;
        world.Resources.Register(MotorsPath, MakeMotors);
        // The three powers hum at 135, 185 and 235 hertz and swell 16, 20 and 24 times a second.
        for (var power = 1; power <= 3; power++)
            AddMotor(
                sounds,
                MotorName(isJuicer: false, power),
                85 + 50 * power,
                growl: 12 + 4 * power
            );
        // The juicer has a single motor, deeper and with a much slower swell than the blender's.
        AddMotor(sounds, MotorName(isJuicer: true, 1), 72, growl: 3);
        sounds.Effect(
            "blender/button",
            () => new Wave(.35).Add(Drums.Spoons(1), 0, .5f).Add(Noises.Knock(430), .03).Soft(),
            .04f
        );
        sounds.Effect(
            "blender/lid/open",
            () =>
                new Wave(.5)
                    .Add(Liquids.Bubble(8, .5f))
                    .Add(Noises.Swish(.25f, 700, 2000), .03, .6f)
                    .Soft(),
            .06f,
            Master.Aside
        );
        sounds.Effect(
            "blender/lid/close",
            () =>
                Noises.Knock(240).Add(Noises.Clink(880), 0, .3f).Add(Noises.Knock(360), .06, .35f),
            .05f
        );
        sounds.Effect(
            "blender/propIn/dry",
            () => Noises.Clink(620).Times(.5f).Add(Noises.Knock(190)),
            .14f
        );
        // Same path as the dry sound except for its ending: food that falls into liquid plops
        // instead of clinking.
        sounds.Effect("blender/propIn/wet", () => Plop(13), .14f);
        sounds.Effect(
            "blender/splash/out",
            () =>
                Noises
                    .Swish(.35f, 900, 3800)
                    .Add(Liquids.Pour(.6, .4f, 3), 0, .6f)
                    .Soft(.02f, .15f),
            .08f
        );
        sounds.Effect("blender/splash/wet", () => Liquids.Pour(.6, .2f, 4).Soft(.02f, .45f), .08f);
        sounds.Effect("blender/splash/impact", () => Plop(17).Add(Noises.Knock(130), 0, .7f), .1f);
        sounds.Effect("juicer/pour", Filling, .03f, Master.Effect - 3);
    }

    /// <summary>
    /// The juicer ignores the power. For the blender only 1 to 3 have registered sounds.
    /// </summary>
    public static string MotorName(bool isJuicer, int power) =>
        isJuicer ? "juicer/motor" : $"blender/motor/{power}";

    /// <summary>Motors are heard for as long as this object exists.</summary>
    public static SceneObject MakeMotors()
    {
        var motors = new SceneObject("Motors");
        motors.Add<MotorSounds>();
        return motors;
    }

    /// <summary>Whole numbers of hertz, so that the loop has no seam.</summary>
    private static void AddMotor(SoundEvents sounds, string name, int pitch, int growl)
    {
        // Shared by loop, start and end, so the motor doesn't change its loudness between them.
        const float loudness = Master.Effect - 4;
        sounds.Add(
            new(name, () => Master.Mono(Running(pitch, growl), loudness, isLong: true))
            {
                Loops = true,
                Release = .1f,
            }
        );
        // The pitch starts at a quarter and has reached about 98.6% after WindUpSeconds. The extra
        // tenth of a second is the time in which it fades out.
        sounds.Effect(
            $"{name}/up",
            () =>
                Motor(WindUpSeconds + .1, t => pitch * (1 - .75f * MathF.Exp(-8 * t)), growl)
                    .Soft(.15f, .1f),
            loudness: loudness
        );
        // In 1.1 seconds the pitch falls to about 15%, from 135 to some 21 hertz, while the fade
        // takes nearly the whole length.
        sounds.Effect(
            $"{name}/down",
            () => Motor(1.1, t => pitch * MathF.Exp(-1.7f * t), growl).Soft(.04f, 1),
            loudness: loudness
        );
    }

    /// <summary>
    /// In its two seconds a hum of 135 hertz makes 270 whole waves, and overtones and swell come
    /// out whole as well, so the hum ends where it began.
    /// </summary>
    private static Wave Running(int pitch, int growl) =>
        Motor(2, _ => pitch, growl).Add(Liquids.Pour(2, .55f, pitch).Full(), 0, .8f);

    /// <summary>A round hum with a few overtones, which swells that many times a second.</summary>
    private static Wave Motor(double seconds, Func<float, float> pitch, int growl)
    {
        var motor = new Wave(seconds);
        // The overtones follow the pitch function, so they slide along when the motor speeds up or
        // slows down. Each is weaker in proportion to its number.
        foreach (var overtone in (int[])[1, 2, 3, 4, 6, 9])
            motor.Add(Wave.Tone(seconds, t => pitch(t) * overtone, _ => .7f / overtone));
        // The volume moves between .64 and 1, so the hum pulses but never breaks off.
        return motor.Shape(t => .82f + .18f * MathF.Sin(MathF.Tau * growl * t));
    }

    /// <summary>
    /// A smaller bubble follows .08 seconds later at half the volume; its size goes with the first,
    /// so one number sets the whole plop.
    /// </summary>
    private static Wave Plop(float radius) =>
        new Wave(.7)
            .Add(Liquids.Bubble(radius, .4f))
            .Add(Liquids.Bubble(radius * .55f, .3f), .08, .5f)
            .Soft();

    /// <summary>The bubbles ring higher as the glass fills.</summary>
    private static Wave Filling()
    {
        var pour = Liquids.Pour(2.9, .45f, 5).Full();
        // The radius falls from 11 to about 4.7, and the last bubble starts at 2.525 seconds,
        // within the pour's 2.9. The later ones fall into the closing fade of one second.
        for (var i = 0; i < 20; i++)
            pour.Add(Liquids.Bubble(11 - .33f * i, .25f), .15 + .125 * i, .5f);
        return pour.Soft(.15f, 1);
    }
}
