using Orrin.Scene;
using Saucepan.Content.Touches;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Cutting.Knives;
using Saucepan.Game.Interaction.Touch;

namespace Saucepan.Content.Cutting;

/// <summary>The unseen surface on which fingers draw their strokes, with the line and the trail that show them.</summary>
internal static class KnifeSurface
{
    /// <summary>Metres for a pixel, where strokes are drawn: just behind the camera's near plane.</summary>
    private const float Pixel = .000047f;

    /// <param name="area">In the world, between the camera and the food. It catches fingers only while a knife is held.</param>
    public static SceneObject Make(Bounds area)
    {
        var surface = new SceneObject("KnifeSurface");
        var touchArea = new SceneObject("TouchArea", surface);
        touchArea.Add(
            new BoxCollider
            {
                IsTrigger = true,
                Center = area.Center,
                Size = area.Size,
            }
        );
        touchArea.SetActive(false);
        surface.Add(new InteractableComponent { TouchAreas = [touchArea.Transform] });
        surface.Add<LineComponent>();
        surface.Add(
            new LineRenderer
            {
                Enabled = false,
                StartWidth = 12 * Pixel,
                EndWidth = 12 * Pixel,
                Rim = 4 * Pixel,
                // Turns pure green and red into the soft green and the coral of the kitchen.
                Glaze = Color.Hex("E4CCA899"),
                CastsShadow = false,
            }
        );
        surface.Add<EntityBehaviour>();
        return surface;
    }

    /// <summary>For knives that draw a line: they are silent until the finger lifts.</summary>
    public static SceneObject Clinking(this SceneObject surface)
    {
        surface.Find("TouchArea")!.Add(new TouchAnswer { Sound = TouchSounds.Clink, Squash = 0 });
        return surface;
    }

    /// <summary>A white streak in a blue glow, without which it would be lost on the pale board.</summary>
    public static TrailRenderer AddTrail(SceneObject surface)
    {
        var glow = Add(
            new SceneObject("Trail", surface.Find("TouchArea")),
            26,
            Color.Hex("62CDF5").WithAlpha(.8f),
            0
        );
        Add(new SceneObject("Core", glow.SceneObject), 12, Color.White, 1);
        return glow;

        static TrailRenderer Add(SceneObject trail, float pixels, Color color, int order) =>
            trail.Add(
                new TrailRenderer
                {
                    Seconds = .4f,
                    Width = pixels * Pixel,
                    MinStep = 2 * Pixel,
                    Color = color,
                    SortingOrder = order,
                    CastsShadow = false,
                }
            );
    }
}
