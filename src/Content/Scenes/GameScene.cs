using Orrin.Scene;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Sounds;
using Saucepan.Game.Flow.Loading;

namespace Saucepan.Content.Scenes;

/// <summary>The game's first scene, which stays to its end: the beginning of everything, and a wall behind it.</summary>
internal static class GameScene
{
    public static readonly SceneDefinition Definition = new(SceneSets.Game, Build);

    private static void Build(Scene scene)
    {
        scene.Add("Kernel").Add<KernelStarter>();
        scene.Add("Ears").Add<AudioListener>().SceneObject.Add<EntityBehaviour>();
        // Where no other camera draws, and through covers that are half there, one sees this colour.
        scene
            .Add("Wall")
            .Add(
                new Camera
                {
                    Order = -1,
                    CullingMask = 0,
                    Background = Color.Hex("FFEACB"),
                }
            );
    }
}
