using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;

namespace Saucepan.Engine.Hosting;

/// <summary>
/// Does what a child does: finds things by name, taps and drags them, and waits for what it expects to see. Who can't
/// be seen or is covered can't be touched.
/// </summary>
/// <param name="tick">Lets the game go on for one tick: a <see cref="GameHost"/>'s, or the window's.</param>
public sealed class Player(World world, Action tick)
{
    private const int Finger = 0;

    private string? opened;
    private Vector2 held;

    /// <summary>An active object, by its name or by its last names: "Knob" or "Stove/Knob".</summary>
    public SceneObject Find(string name) =>
        TryFind(name) ?? throw new InvalidOperationException($"There is no active \"{name}\"");

    /// <summary>None if there is no active object of that name.</summary>
    public SceneObject? TryFind(string name)
    {
        foreach (var thing in world.Scenes.All<Transform>())
            if (IsCalled(thing.SceneObject, name))
                return thing.SceneObject;
        return null;
    }

    /// <summary>Fails if the thing is covered or out of sight.</summary>
    public void Tap(string name) => Tap(PlaceOf(Find(name)));

    public void Tap(Vector2 place)
    {
        world.Pointer.Press(Finger, place);
        tick();
        tick();
        world.Pointer.Release(Finger, place);
        tick();
        tick();
    }

    /// <summary>From one thing to another, which may be covered.</summary>
    public void Drag(string name, string target) =>
        Drag(PlaceOf(Find(name)), PlaceOf(Find(target), mustBeOnTop: false));

    /// <summary>Straight across, and a short rest before letting go, as a careful hand does it.</summary>
    public void Drag(Vector2 from, Vector2 to, double seconds = 0.6)
    {
        Hold(from);
        Carry(to, seconds);
        Wait(0.1);
        LetGo();
    }

    /// <summary>The finger comes down, and stays down.</summary>
    public void Hold(Vector2 place)
    {
        held = place;
        world.Pointer.Press(Finger, place);
        tick();
    }

    /// <summary>Takes along whatever it holds.</summary>
    public void Carry(Vector2 to, double seconds = 0.6)
    {
        var from = held;
        var steps = Math.Max(2, Clock.FramesIn(seconds));
        for (var step = 1; step <= steps; step++)
        {
            held = Vector2.Lerp(from, to, (float)step / steps);
            world.Pointer.Move(Finger, held);
            tick();
        }
    }

    /// <summary>Lifts the finger that <see cref="Hold"/> put down.</summary>
    public void LetGo()
    {
        world.Pointer.Release(Finger, held);
        tick();
        tick();
    }

    /// <summary>Opens a scene in place of the one it opened before.</summary>
    public void Open(string scene)
    {
        if (opened != null)
            world.Scenes.Unload(opened);
        opened = scene;
        if (!world.Scenes.Load(scene))
            throw new InvalidOperationException($"There is no scene \"{scene}\"");
        WaitUntil(() => !world.Scenes.IsLoading, scene);
    }

    public void Press(Key key)
    {
        world.Keyboard.Press(key);
        tick();
    }

    public void Type(string text)
    {
        world.Keyboard.Type(text);
        tick();
    }

    public void Wait(double seconds)
    {
        for (var left = Clock.FramesIn(seconds); left > 0; left--)
            tick();
    }

    /// <summary>Fails, saying what it waited for, after that many game seconds.</summary>
    public void WaitUntil(Func<bool> condition, string waitedFor, double limitSeconds = 30)
    {
        for (var left = Clock.FramesIn(limitSeconds); left > 0 && !condition(); left--)
            tick();
        if (!condition())
            throw new TimeoutException($"Waited {limitSeconds} s in vain for {waitedFor}");
    }

    public void WaitFor(string name, double limitSeconds = 30) =>
        WaitUntil(() => TryFind(name) != null, name, limitSeconds);

    /// <summary>Waits until a finger could meet the thing, then taps it.</summary>
    public void TapOnceThere(string name, double limitSeconds = 30)
    {
        WaitUntil(
            () => TryFind(name) is { } thing && TryPlaceOf(thing, mustBeOnTop: true, out _) != null,
            $"{name} to be touchable",
            limitSeconds
        );
        Tap(name);
    }

    /// <summary>A point of the screen where a finger meets the thing.</summary>
    public Vector2 PlaceOf(SceneObject thing, bool mustBeOnTop = true) =>
        TryPlaceOf(thing, mustBeOnTop, out var cover)
        ?? throw new InvalidOperationException(
            cover == null
                ? $"{thing.Path} can't be touched"
                : $"{thing.Path} lies under {cover.Path}"
        );

    /// <summary>None: it is covered, or out of sight.</summary>
    public Vector2? TryPlaceOf(SceneObject thing) => TryPlaceOf(thing, mustBeOnTop: true, out _);

    private Vector2? TryPlaceOf(SceneObject thing, bool mustBeOnTop, out SceneObject? cover)
    {
        cover = null;
        var screen = new Area(0, 0, world.Screen.Width, Screen.Height);
        foreach (var place in PlacesOn(thing))
        {
            if (!screen.Contains(place))
                continue;
            var hit = world.Pointer.Look(place).Object;
            if (!mustBeOnTop || IsPartOf(hit, thing) || IsPartOf(thing, hit))
                return place;
            cover ??= hit;
        }
        return null;
    }

    // The middle first, then points round it.
    private IEnumerable<Vector2> PlacesOn(SceneObject thing)
    {
        ReadOnlyMemory<Vector2> shares = new Vector2[]
        {
            new(0),
            new(-.4f, 0),
            new(.4f, 0),
            new(0, -.4f),
            new(0, .4f),
            new(-.3f, -.3f),
            new(.3f, .3f),
            new(-.3f, .3f),
            new(.3f, -.3f),
        };
        if (Extent(thing) is not var (middle, size))
            yield break;
        for (var i = 0; i < shares.Length; i++)
            yield return middle + shares.Span[i] * size;
    }

    // None: no camera lets the pointer into the world.
    private (Vector2 Middle, Vector2 Size)? Extent(SceneObject thing)
    {
        var isFlat = thing.Get<RectTransform>() != null;
        Span<Vector3> corners = stackalloc Vector3[8];
        if (isFlat)
        {
            var rect = thing.Get<RectTransform>()!.Rect;
            for (var i = 0; i < 8; i++)
                corners[i] = thing.Transform.TransformPoint(
                    new((i & 1) == 0 ? rect.X : rect.Right, (i & 2) == 0 ? rect.Y : rect.Top, 0)
                );
        }
        else
        {
            var bounds =
                thing.GetInChildren<Renderer>()?.Bounds ?? new(thing.Transform.Position, default);
            for (var i = 0; i < 8; i++)
                corners[i] =
                    bounds.Center
                    + bounds.Extents * new Vector3((i & 1) * 2 - 1, (i & 2) - 1, (i & 4) / 2 - 1);
        }
        if (!isFlat || thing.GetInParents<Canvas>() is { Mode: CanvasMode.World })
        {
            if (Eye is not { } eye)
                return null;
            for (var i = 0; i < 8; i++)
                corners[i] = eye.WorldToScreen(corners[i]);
        }
        var box = Bounds.Around(corners);
        return (new(box.Center.X, box.Center.Y), new(box.Size.X, box.Size.Y));
    }

    private Camera? Eye =>
        world.Scenes.All<PointerRaycaster>().Find(eye => eye.Get<Camera>() != null)?.Get<Camera>();

    private static bool IsCalled(SceneObject thing, string name) =>
        thing.Name == name
        || name.Contains('/') && $"/{thing.Path}".EndsWith($"/{name}", StringComparison.Ordinal);

    private static bool IsPartOf(SceneObject? part, SceneObject? whole)
    {
        if (whole == null)
            return false;
        for (var at = part; at != null; at = at.Parent)
            if (at == whole)
                return true;
        return false;
    }
}
