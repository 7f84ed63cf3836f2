/*
 * Turns all canvases into a flat list of quads in drawing order. Run goes through the canvases
 * from the bottom up and Draw walks each one's objects, parents before children; enabled graphics
 * then call back into Snap and Add. Those two read the canvas, element, alpha, clip and disabled
 * state from fields that Run and Draw set, so they only make sense during that walk.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;

namespace Saucepan.Engine.Ui;

/// <summary>Writes down once a tick what all canvases show, for the window to draw.</summary>
internal sealed class CanvasPainter(World world)
{
    private Canvas canvas = null!;
    private SceneObject element = null!;
    private float alpha;
    /// <summary>
    /// In world coordinates. The default value means no clip at all, while any other empty area
    /// means that nothing can be seen.
    /// </summary>
    private Area clip;
    private bool isDisabled;

    /// <summary>How many pixels of the window one unit of the current canvas takes.</summary>
    public float PixelsPerUnit { get; private set; }

    /// <summary>Every picture is complete, whatever time it takes.</summary>
    public bool Waits => world.Options is { LoadsInStep: true, DrawsInBackground: false };

    public void Run()
    {
        world.Picture.Quads.Clear();
        // Mode, Layer, Order and Camera can change without a new sort, so the order is checked
        // again here.
        world.Canvases.Sort();
        foreach (var shown in world.Canvases.FromBottom)
        {
            canvas = shown;
            alpha = 1;
            // The game's own elements stay out of the bars.
            clip =
                shown.Mode == CanvasMode.Screen && shown.Filled != world.Screen.Window
                    ? shown.Filled
                    : default;
            isDisabled = false;
            // On the screen, a ScaleFactor of 1.5 and a Scale of 2 give 3 pixels per unit.
            PixelsPerUnit =
                shown.Mode == CanvasMode.World
                    ? shown.PixelsPerUnit
                    : shown.ScaleFactor * world.Screen.Scale;
            Draw(shown.SceneObject);
        }
    }

    /// <summary>Textures are made of whole pixels, so that small ones can be drawn without blur.</summary>
    public static (int Width, int Height) PixelsOf(Vector2 size, float pixelsPerUnit) =>
        (
            Math.Max(1, (int)MathF.Round(size.X * pixelsPerUnit)),
            Math.Max(1, (int)MathF.Round(size.Y * pixelsPerUnit))
        );

    /// <summary>The nearest rectangle that covers whole pixels, as long as the element stands straight.</summary>
    public Area Snap(Area rect, out int width, out int height)
    {
        (width, height) = PixelsOf(new(rect.Width, rect.Height), PixelsPerUnit);
        var pose = element.Transform.LocalToWorld;
        // Width and height are set by now, so the caller has a texture size even when the
        // rectangle comes back unchanged.
        if (
            canvas.Mode == CanvasMode.World
            || pose.M12 != 0
            || MathF.Abs(pose.M11 - canvas.ScaleFactor) > 1e-4f
        )
            return rect;
        var corner =
            Vector3.Transform(new(rect.X, rect.Y, 0), pose) * world.Screen.Scale
            + new Vector3(world.Screen.Filled.X, world.Screen.Filled.Y, 0);
        // At 2 pixels per unit, a corner at pixel 10.3 moves by -0.15 units, and a width of 50.3
        // units becomes 101 pixels, which is 50.5 units.
        return new(
            rect.X + (MathF.Round(corner.X) - corner.X) / PixelsPerUnit,
            rect.Y + (MathF.Round(corner.Y) - corner.Y) / PixelsPerUnit,
            width / PixelsPerUnit,
            height / PixelsPerUnit
        );
    }

    public void Add(
        Graphic graphic,
        Area rect,
        Texture? texture,
        Area uv,
        bool isDesaturated = false,
        Color? tint = null
    )
    {
        var pose = element.Transform.LocalToWorld;
        var diagonal = Vector3.TransformNormal(new(rect.Width, rect.Height, 0), pose);
        // Clips hide things by scaling them to almost nothing, which would still colour a pixel now and then.
        if (rect.IsEmpty || canvas.Mode == CanvasMode.Screen && diagonal.Length() < 1)
            return;
        // A tint replaces the colour but not its opacity: a graphic's 0.8 under a group's 0.5
        // gives 0.4, whatever the tint's own alpha.
        world.Picture.Quads.Add(
            new()
            {
                Texture = texture,
                LowerLeft = Vector3.Transform(new(rect.X, rect.Y, 0), pose),
                LowerRight = Vector3.Transform(new(rect.Right, rect.Y, 0), pose),
                UpperRight = Vector3.Transform(new(rect.Right, rect.Top, 0), pose),
                UpperLeft = Vector3.Transform(new(rect.X, rect.Top, 0), pose),
                Uv = uv,
                Color = (tint ?? graphic.Color).WithAlpha(graphic.Color.A * alpha),
                Clip = clip,
                InWorld = canvas.Mode == CanvasMode.World,
                IsDesaturated = isDesaturated || isDisabled,
                Owner = graphic,
            }
        );
    }

    private void Draw(SceneObject thing)
    {
        if (!thing.ActiveSelf)
            return;
        // What this object changes holds for its subtree only; putting it back at the end lets the
        // next sibling start from the parent's state.
        var (alphaAbove, clipAbove, disabledAbove) = (alpha, clip, isDisabled);
        if (thing.Get<CanvasGroup>() is { Enabled: true } group)
            alpha *= group.Alpha;
        // Too faint to see, or without a rectangle: the children are skipped as well.
        if (alpha > 0.002f && thing.Get<RectTransform>() is { } rect)
        {
            // Its own graphics must be drawn before the children, whose Draw overwrites this
            // field.
            element = thing;
            isDisabled |= thing.Get<Button>() is { Interactable: false, GreysOut: true };
            for (var i = 0; i < thing.Components.Count; i++)
                if (thing.Components[i] is Graphic { Enabled: true } graphic)
                    graphic.Draw(this, rect.Rect);
            // Set after its own graphics, so a mask cuts its children but not itself.
            if (thing.Get<RectMask>() is { Enabled: true })
                clip = Cut(rect);
            if (!(clip.IsEmpty && clip != default))
                for (var i = 0; i < thing.Children.Count; i++)
                    Draw(thing.Children[i]);
        }
        (alpha, clip, isDisabled) = (alphaAbove, clipAbove, disabledAbove);
    }

    private Area Cut(RectTransform rect)
    {
        // Two opposite corners are enough only for a mask that isn't turned.
        var pose = rect.Transform.LocalToWorld;
        var area = rect.Rect;
        var low = Vector3.Transform(new(area.X, area.Y, 0), pose);
        var high = Vector3.Transform(new(area.Right, area.Top, 0), pose);
        var shown = new Area(low.X, low.Y, high.X - low.X, high.Y - low.Y);
        return clip == default ? shown : clip.Cut(shown);
    }
}
