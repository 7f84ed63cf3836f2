using Orrin.Scene;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Cookware;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Interaction.Touch;

namespace Saucepan.Content.Samples;

/// <summary>"Tools/Salt" and "Tools/Ketchup": bare tools that pour nothing, on which the sample of the hands shows a drag.</summary>
internal static class BareTools
{
    private static readonly int Surfaces = Layers.Mask(
        "Default",
        "Static",
        "Kitchenware",
        "Decoration",
        "Food"
    );

    public static void Register(World world)
    {
        IMakeable[] all = [new Tool(Shakers.Salt), new Tool(Shakers.Ketchup)];
        foreach (var tool in all)
            world.Resources.Register($"Tools/{tool}", tool.Make);
    }

    private sealed class Tool(Prop prop) : IMakeable
    {
        public void Prepare() => prop.Prepare();

        public SceneObject Make()
        {
            var tool = prop.Make();
            tool.Layer = LayerUtilities.DecorationLayer;
            var box = tool.Get<MeshRenderer>()!.SharedMesh!.Bounds;
            tool.Add(new BoxCollider { Center = box.Center, Size = box.Size });
            tool.Add(new InteractableComponent { TouchAreas = [tool.Transform] });
            tool.Add(
                new DragComponent
                {
                    // It is held by its foot, and hangs over the food while it may be used there.
                    DragScreenOffset = new(0, -1),
                    // Towards the camera: it covers the same place, yet isn't in the counter or in the wall.
                    DragOffset = new(0, .07f, .1f),
                    ReleaseOffset = new(0, .08f, 0),
                    Angle = new(0, 90),
                    draggerMask = Surfaces,
                    releaseMask = Layers.Mask("Kitchenware", "Food"),
                    UseTap = false,
                }
            );
            tool.Add<EntityBehaviour>();
            return tool;
        }

        public override string ToString() => prop.Name;
    }
}
