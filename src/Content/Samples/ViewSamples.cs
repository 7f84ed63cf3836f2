using Saucepan.Content.Cameras;
using Saucepan.Content.Dining;
using Saucepan.Content.Rooms;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;

namespace Saucepan.Content.Samples;

/// <summary>The furnished house, seen from each place where the camera rests: "Views/Stove".</summary>
public static class ViewSamples
{
    public static void Register(World world)
    {
        foreach (var view in Viewpoints.Kitchen.Concat(Viewpoints.Dining))
            world.Scenes.Register(new($"Views/{view.Name}", scene => Build(world, scene, view)));
    }

    private static void Build(World world, Scene scene, Viewpoint view)
    {
        foreach (var room in House.Everything)
            if (world.Scenes.Find(room) == null)
                world.Scenes.Load(room);
        DiningEntrance.Build(scene);
        Sunlight.Build(scene, view.Tag);
        var eye = scene.Add("Eye");
        eye.Transform.Position = view.Eye;
        eye.Transform.Rotation = view.Rotation;
        eye.Add(new Camera { Background = Color.Hex("FFECD2"), Far = 12 });
        eye.Add(new PointerRaycaster());
    }
}
