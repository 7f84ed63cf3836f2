/*
 * Throws bits from the blades against the jar's wall, and lets drops run down from where some of
 * them hit. The constructor sets up both particle systems in the space of one root, and each call
 * of Throw emits a few particles, more at higher speed. Every bit is aimed backwards: its point on
 * the glass and its flight time are picked first, and the launch velocity follows from them.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using SkiaSharp;

namespace Saucepan.Content.FoodProcessors;

/// <summary>Bits that fly out of the blades, and drops that run down the glass. The rules give them their colour.</summary>
internal sealed class Spray
{
    /// <summary>About twice as many as there are drops at full speed.</summary>
    private const int MostParticles = 128;

    /// <summary>
    /// Drawn once, when the first particle system asks for it, and then shared.
    /// </summary>
    private static readonly Lazy<Texture> Drop = new(() => Texture.Draw(32, 32, DrawDrop));

    private readonly ParticleSystem bits;
    private readonly ParticleSystem drops;

    public Spray(SceneObject parent)
    {
        Root = new SceneObject("Particles", parent).Transform;
        bits = Add(
            "Bits",
            new()
            {
                StartSize = (.007f, .016f),
                Stretch = .012f,
                Gravity = 4,
            }
        );
        drops = Add(
            "Drops",
            new()
            {
                StartSize = (.006f, .015f),
                StartLifetime = (.7f, 1.5f),
                SizeOverLifetime = [1, 1, .9f, .7f, 0],
                Stretch = .15f,
            }
        );
    }

    public Transform Root { get; }

    /// <param name="speed">From 0 to 1.</param>
    public void Throw(Whirl whirl, float speed)
    {
        var chance = Root.World.Looks;
        // The random part turns a fraction into a chance: at speed .5 the sum lies between 2.5 and
        // 3.5, which gives two or three bits equally often. Speed 1 gives five, and speed 0 none.
        for (var count = (int)(5 * speed + chance.NextSingle()); count > 0; count--)
        {
            var (sin, cos) = MathF.SinCos(chance.NextSingle() * MathF.Tau);
            var seconds = .14f + .1f * chance.NextSingle();
            // Speed raises the highest point that can be hit: at .5 it is .7 of the way from the
            // liquid to just below the rim, at 1 the whole way.
            var height = float.Lerp(
                whirl.SurfaceAt(1),
                whirl.Rim - .02f,
                chance.NextSingle() * (.4f + .6f * speed)
            );
            var hit =
                new Vector3(sin, 0, cos) * (whirl.RadiusAt(height) - .005f)
                + Vector3.UnitY * height;
            // Lies .03 off the axis, at a right angle to the direction of the hit, so that bits
            // leave the blades at a slant and not straight from the middle.
            var start = new Vector3(-cos * .03f, whirl.SurfaceAt(.3f), sin * .03f);
            // The upward part makes up for the fall on the way. With Gravity 4 and a flight of .2
            // s it adds .4, which over that time regains the .08 lost. The lifetime is the same
            // time, so the bit ends at the glass.
            var velocity = (hit - start) / seconds + Vector3.UnitY * (bits.Gravity * seconds / 2);
            bits.Emit(
                new EmitParams
                {
                    Position = start,
                    Velocity = velocity,
                    StartLifetime = seconds,
                }
            );
            // About one bit in three leaves a drop, which slides down at .01 to .04 a second.
            if (chance.NextSingle() < .35f)
                drops.Emit(
                    new EmitParams
                    {
                        Position = hit,
                        Velocity = new(0, -.01f - .03f * chance.NextSingle(), 0),
                    }
                );
        }
    }

    private ParticleSystem Add(string name, ParticleSystem particles)
    {
        // Never playing, it stays at the solid beginning of the gradient that it is tinted with.
        (particles.PlaysOnEnable, particles.SimulationSpace) = (false, Root);
        particles.Reserve(MostParticles);
        particles.SharedMaterial = new("Drop") { Texture = Drop.Value };
        return new SceneObject(name, Root.SceneObject).Add(particles);
    }

    private static void DrawDrop(SKCanvas canvas)
    {
        // The smaller white disc sits up and to the right of the grey one, which leaves a shaded
        // rim that is widest at the lower left.
        using var paint = new SKPaint { IsAntialias = true, Color = new(225, 225, 225) };
        canvas.DrawCircle(16, 16, 15, paint);
        paint.Color = SKColors.White;
        canvas.DrawCircle(17, 14, 11, paint);
    }
}
