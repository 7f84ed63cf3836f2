using System.Runtime.CompilerServices;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ticks;

namespace Saucepan.Engine.Hosting;

/// <summary>
/// Does what a child does: finds things by name, taps and drags them, and waits for what it expects to see. Who can't
/// be seen or is covered can't be touched. Places and speeds count in pixels of the logical screen, which is 800 high
/// and begins at the lower left.
/// </summary>
/// <param name="tick">Lets the game go on for one tick: a <see cref="GameHost"/>'s, or the window's.</param>
public sealed class Player(World world, Action tick)
{
    private readonly Aim aim = new(world);
    private string? opened;
    private Vector2 held;
    private Random? misses;
    private float missPixels;

    private int Finger { get; init; }

    /// <summary>Has all gestures too, while this one keeps what it holds. <see cref="CarryBoth"/> moves both at once.</summary>
    public Player SecondFinger => field ??= new(world, tick) { Finger = Finger + 1 };

    /// <summary>From now on every aim at a thing is off by up to so many pixels, the same way for the same seed.</summary>
    public void MissBy(float pixels = 20, int seed = 1) =>
        (missPixels, misses) = (pixels, new Random(seed));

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
    public void Tap(string name) => Tap(PlaceOf(name));

    /// <inheritdoc cref="Tap(string)"/>
    public void Tap(SceneObject thing) => Tap(PlaceOf(thing));

    [OverloadResolutionPriority(1)]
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
    public void Drag(string name, string target) => Drag(Find(name), Find(target));

    /// <inheritdoc cref="Drag(string, string)"/>
    public void Drag(SceneObject thing, SceneObject target) =>
        Drag(PlaceOf(thing), PlaceOf(target, mustBeOnTop: false));

    /// <summary>Straight across, and a short rest before letting go, as a careful hand does it.</summary>
    [OverloadResolutionPriority(1)]
    public void Drag(Vector2 from, Vector2 to, double seconds = 0.6)
    {
        Hold(from);
        Carry(to, seconds);
        Wait(0.1);
        LetGo();
    }

    /// <summary>The finger comes down, and stays down.</summary>
    [OverloadResolutionPriority(1)]
    public void Hold(Vector2 place)
    {
        held = place;
        world.Pointer.Press(Finger, place);
        tick();
    }

    /// <inheritdoc cref="Hold(Vector2)"/>
    public void Hold(string name) => Hold(PlaceOf(name));

    /// <summary>Takes along whatever it holds.</summary>
    [OverloadResolutionPriority(1)]
    public void Carry(Vector2 to, double seconds = 0.6)
    {
        var from = held;
        Over(seconds, share => MoveTo(Vector2.Lerp(from, to, share)));
    }

    /// <summary>To a thing, which may be covered.</summary>
    public void Carry(string target, double seconds = 0.6) =>
        Carry(PlaceOf(target, mustBeOnTop: false), seconds);

    /// <summary>This finger and the <see cref="SecondFinger"/> in the same ticks; both are down already.</summary>
    public void CarryBoth(Vector2 to, Vector2 secondTo, double seconds = 0.6)
    {
        var (from, secondFrom) = (held, SecondFinger.held);
        Over(
            seconds,
            share =>
            {
                MoveTo(Vector2.Lerp(from, to, share));
                SecondFinger.MoveTo(Vector2.Lerp(secondFrom, secondTo, share));
            }
        );
    }

    /// <summary>Through all the places at an even speed; the finger is down before and stays down.</summary>
    public void CarryAlong(IEnumerable<Vector2> path, float pixelsPerSecond = 400)
    {
        Follow(path, pixelsPerSecond);
        tick();
    }

    /// <summary>Down, straight across at that speed, and up while still moving.</summary>
    public void Swipe(Vector2 from, Vector2 to, float pixelsPerSecond)
    {
        Hold(from);
        Follow([to], pixelsPerSecond);
        LetGo();
    }

    /// <summary>To and fro round where the finger is down, by <paramref name="reach"/> to either side.</summary>
    public void Shake(Vector2 reach, int times = 4, float timesPerSecond = 3)
    {
        var middle = held;
        Over(
            times / timesPerSecond,
            share => MoveTo(middle + reach * MathF.Sin(share * times * MathF.Tau))
        );
    }

    /// <summary>Circles round the middle from where the finger is down; negative turns go clockwise.</summary>
    public void CarryRound(Vector2 middle, float turns = 1, float turnsPerSecond = 1)
    {
        var from = held;
        Over(
            MathF.Abs(turns) / turnsPerSecond,
            share =>
                MoveTo(
                    Vector2.Transform(
                        from,
                        Matrix3x2.CreateRotation(share * turns * MathF.Tau, middle)
                    )
                )
        );
    }

    /// <summary>Lifts the finger that <see cref="Hold(Vector2)"/> put down.</summary>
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
            () => TryFind(name) is { } thing && TryPlaceOf(thing) != null,
            $"{name} to be touchable",
            limitSeconds
        );
        Tap(name);
    }

    /// <summary>Where the child aims for the thing: its middle as it is seen, or a part that nothing covers.</summary>
    public Vector2 PlaceOf(SceneObject thing, bool mustBeOnTop = true) =>
        aim.TryPlaceOf(thing, mustBeOnTop, out var cover) + NextMiss()
        ?? throw new InvalidOperationException(
            cover == null
                ? $"{thing.Path} can't be touched"
                : $"{thing.Path} lies under {cover.Path}"
        );

    /// <inheritdoc cref="PlaceOf(SceneObject, bool)"/>
    public Vector2 PlaceOf(string name, bool mustBeOnTop = true) =>
        PlaceOf(Find(name), mustBeOnTop);

    /// <summary>Where a point of the world is seen.</summary>
    public Vector2 PlaceOf(Vector3 point)
    {
        var eye =
            world.Pointer.Eye ?? throw new InvalidOperationException("No camera takes touches");
        var seen = eye.WorldToScreen(point);
        return new Vector2(seen.X, seen.Y) + NextMiss();
    }

    /// <summary>Null if it is covered or out of sight. Never misses.</summary>
    public Vector2? TryPlaceOf(SceneObject thing) =>
        aim.TryPlaceOf(thing, mustBeOnTop: true, out _);

    private Vector2 NextMiss()
    {
        if (misses == null)
            return Vector2.Zero;
        var (sin, cos) = MathF.SinCos(misses.NextSingle() * MathF.Tau);
        return new Vector2(cos, sin) * MathF.Sqrt(misses.NextSingle()) * missPixels;
    }

    private void MoveTo(Vector2 place)
    {
        held = place;
        world.Pointer.Move(Finger, place);
    }

    private void Over(double seconds, Action<float> move)
    {
        var steps = Math.Max(2, Clock.FramesIn(seconds));
        for (var step = 1; step <= steps; step++)
        {
            move((float)step / steps);
            tick();
        }
    }

    // The last move still waits for its tick, so that a release can share it.
    private void Follow(IEnumerable<Vector2> path, float pixelsPerSecond)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(pixelsPerSecond);
        var stride = pixelsPerSecond / Clock.TicksPerSecond;
        var left = stride;
        foreach (var corner in path)
        {
            // The slack keeps rounding from adding a last step of no length.
            while (Vector2.Distance(held, corner) > left + 0.01f)
            {
                MoveTo(held + Vector2.Normalize(corner - held) * left);
                tick();
                left = stride;
            }
            left -= Vector2.Distance(held, corner);
            MoveTo(corner);
        }
    }

    private static bool IsCalled(SceneObject thing, string name) =>
        thing.Name == name
        || name.Contains('/') && $"/{thing.Path}".EndsWith($"/{name}", StringComparison.Ordinal);
}
