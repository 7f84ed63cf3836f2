using Saucepan.Content.Cameras;
using Saucepan.Content.Rooms;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Samples;

/// <summary>The whole house to look around in: tap a station to go there, and the buttons for the way back.</summary>
public static class TourSample
{
    public static readonly SceneDefinition Definition = new("Samples/Tour", Build);

    internal static void Build(Scene scene)
    {
        foreach (var room in House.Everything)
            World.Current.Scenes.Load(room);
        CameraWork.Build(scene, CameraTargetTag.Overview);
        // Without a recipe nobody else shows the way back.
        OverviewButton.Find(scene, OverviewButton.Panel).IsOn = true;
    }
}
