using Saucepan.Content.Cooking;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Scenes;

namespace Saucepan.Content.Samples;

/// <summary>A puff of dark smoke, half sunk into a table.</summary>
internal static class SteamSample
{
    public static readonly SceneDefinition Definition = new("Samples/Steam", Build);

    private static void Build(Scene scene)
    {
        Studio.Open(scene, new(0, .4f, .4f), Vector3.Zero, 22);
        scene
            .Add("Smoke")
            .Add(
                new ParticleSystem
                {
                    PlaysOnEnable = false,
                    EmissionShape = { Kind = EmissionKind.Point },
                    StartLifetime = 1000,
                    StartSpeed = 0,
                    StartSize = .14f,
                    StartColor = Color.Hex("3B2A33"),
                    SharedMaterial = Steams.Look,
                }
            )
            .Emit(1);
    }
}
