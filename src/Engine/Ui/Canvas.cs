using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Ui;

/// <summary>Where a canvas is seen.</summary>
public enum CanvasMode
{
    /// <summary>Stands in the world where its transform puts it, like the pages of a book.</summary>
    World,

    /// <summary>Fills the screen, whatever the cameras do.</summary>
    Screen,
}

/// <summary>
/// The ground of screen elements: they live below it, later siblings cover earlier ones. On the screen, positions in
/// the world are the logical screen's, so that an element can be compared with the pointer.
/// </summary>
public sealed class Canvas : Component
{
    private IDisposable? following;

    [Persistent]
    public CanvasMode Mode { get; set; } = CanvasMode.Screen;

    [Persistent]
    public ScreenLayer Layer { get; set; }

    /// <summary>Higher ones cover lower ones of the same layer.</summary>
    [Persistent]
    public int Order { get; set; }

    /// <summary>
    /// On the screen, the order of this camera counts before the canvas's own; without one it is 0. In the world, fingers
    /// reach the canvas through this camera alone; without one, through any.
    /// </summary>
    [Persistent]
    public Camera? Camera { get; set; }

    /// <summary>Keeps touches from what lies below it, also where it is empty.</summary>
    [Persistent]
    public bool CoversInput { get; set; }

    /// <summary>Also covers the bars around the game's picture, so it can be taller than wide.</summary>
    [Persistent]
    public bool FillsWindow { get; set; }

    /// <summary>In the world: how finely its pictures and texts are drawn.</summary>
    [Persistent]
    public float PixelsPerUnit { get; set; } = 2;

    /// <summary>How many units of the logical screen one of its own units takes.</summary>
    public float ScaleFactor { get; private set; } = 1;

    protected override void OnEnable()
    {
        World.Canvases.Add(this);
        following = World.Screen.Pixels.Subscribe(_ => Fit());
    }

    protected override void OnDisable()
    {
        World.Canvases.Remove(this);
        following?.Dispose();
    }

    /// <summary>The part of the logical screen that it fills.</summary>
    public Area Filled => FillsWindow ? World.Screen.Window : World.Screen.Picture;

    /// <summary>Fills the screen again after a change of size or scale.</summary>
    internal void Fit()
    {
        if (Mode != CanvasMode.Screen || Get<RectTransform>() is not { } rect)
            return;
        var screen = new Vector2(Filled.Width, Filled.Height);
        ScaleFactor = Get<CanvasScaler>()?.FactorFor(screen) ?? 1;
        Transform.LocalScale = new(ScaleFactor);
        rect.AnchorMin = rect.AnchorMax = Vector2.Zero;
        rect.Pivot = Vector2.Zero;
        rect.AnchoredPosition = new(Filled.X, Filled.Y);
        rect.SizeDelta = screen / ScaleFactor;
    }

    /// <summary>The topmost element that the ray hits.</summary>
    internal SceneObject? Find(Ray ray, out Vector3 point)
    {
        if (Find(SceneObject, ray, out point) is { } found)
            return found;
        return CoversInput && Meets(SceneObject, ray, out point) ? SceneObject : null;
    }

    // What is drawn last is asked first: later children, earlier ones, then the object itself.
    private static SceneObject? Find(SceneObject thing, Ray ray, out Vector3 point)
    {
        point = default;
        if (
            !thing.ActiveSelf
            || thing.Get<CanvasGroup>() is { Enabled: true, BlocksRaycasts: false }
        )
            return null;
        if (thing.Get<RectMask>() is { Enabled: true } && !Meets(thing, ray, out _))
            return null;
        for (var i = thing.Children.Count - 1; i >= 0; i--)
            if (Find(thing.Children[i], ray, out point) is { } below)
                return below;
        return
            thing.Get<Graphic>() is { Enabled: true, RaycastTarget: true }
            && Meets(thing, ray, out point)
            ? thing
            : null;
    }

    private static bool Meets(SceneObject thing, Ray ray, out Vector3 point)
    {
        point = default;
        if (thing.Get<RectTransform>() is not { } rect)
            return false;
        if (ray.Meet(thing.Transform.Position, thing.Transform.Forward) is not { } met)
            return false;
        point = met;
        return rect.Contains(met);
    }
}
