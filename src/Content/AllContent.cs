using Saucepan.Content.Samples;
using Saucepan.Content.Sounds;
using Saucepan.Content.Start;
using Saucepan.Content.Texts;
using Saucepan.Content.Ui;
using Saucepan.Engine.Ticks;

namespace Saucepan.Content;

/// <summary>Everything authored, made known to a world under its paths. Nothing is built before it is asked for.</summary>
public static class AllContent
{
    /// <summary>Opens the game; the others follow from it.</summary>
    public static string FirstScene => StarterScene.Definition.Path;

    public static void Register(World world)
    {
        SoundTable.Register(world.Sounds);
        Drawings.AddTo(world.Fonts);
        TextFiles.Register(world.Resources);
        world.Scenes.Register(StarterScene.Definition);
        world.Scenes.Register(LightSample.Definition);
    }
}
