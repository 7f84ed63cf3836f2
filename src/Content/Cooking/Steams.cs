using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;

namespace Saucepan.Content.Cooking;

/// <summary>Steam and splashes over vessels.</summary>
internal static class Steams
{
    public static readonly Material Look = new("Steam", Shader.Steam);

    /// <summary>On one piece of food.</summary>
    public static SceneObject MakePuff() => Make("Puff", radius: .012f, size: .05f);

    /// <summary>Over a whole vessel.</summary>
    public static SceneObject MakeCloud(float radius) => Make("Steam", radius, size: .09f);

    /// <summary>Over an open dish. It shows only once it has risen, or level sauce would cut straight edges into it.</summary>
    public static SceneObject MakeWisps(float radius)
    {
        var wisps = MakeCloud(radius);
        wisps.Transform.Rotation = Turn.Look(Vector3.UnitY);
        var steam = wisps.Get<ParticleSystem>()!;
        (steam.EmissionShape.Kind, steam.StartSpeed) = (EmissionKind.Cone, (.015f, .03f));
        var clear = Color.White.WithAlpha(0);
        steam.ColorOverLifetime = new Gradient(
            (.1f, clear),
            (.45f, Color.White.WithAlpha(.6f)),
            (1, clear)
        );
        return wisps;
    }

    /// <summary>A few drops that jump up where food falls in.</summary>
    public static SceneObject MakeSplash()
    {
        var splash = new SceneObject("Splash");
        splash.Transform.Rotation = Turn.Look(Vector3.UnitY);
        splash.Add(
            new ParticleSystem
            {
                Loops = false,
                Duration = 1,
                EmissionRate = 0,
                Bursts = [new(0, 9)],
                EmissionShape =
                {
                    Kind = EmissionKind.Cone,
                    Angle = 32,
                    Radius = .015f,
                },
                StartLifetime = (.3f, .5f),
                StartSpeed = (.5f, 1),
                StartSize = (.006f, .012f),
                SizeOverLifetime = [1, 1, .4f],
                Gravity = 5,
                StartColor = Color.White.WithAlpha(.75f),
            }
        );
        return splash;
    }

    private static SceneObject Make(string name, float radius, float size)
    {
        var steam = new SceneObject(name);
        steam.Add(
            new ParticleSystem
            {
                PlaysOnEnable = false,
                EmissionRate = 0,
                EmissionShape = { Kind = EmissionKind.Ball, Radius = radius },
                StartLifetime = (1.4f, 2.2f),
                StartSpeed = (0, .02f),
                StartSize = (size * .6f, size),
                SizeOverLifetime = [.5f, 1, 1.5f, 1.9f],
                // It rises, whichever way the food lies.
                Gravity = -.09f,
                SharedMaterial = Look,
                StartColor = Color.White.WithAlpha(.7f),
                ColorOverLifetime = Gradient.FadeOut(Color.White),
            }
        );
        return steam;
    }
}
