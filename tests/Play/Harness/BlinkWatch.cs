using System.IO.Enumeration;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Ticks;

namespace Saucepan.Play.Harness;

/// <summary>
/// Finds what blinks: it is seen for a single tick, gone for one, or elsewhere in one. While the camera moves, nobody would
/// notice.
/// </summary>
internal sealed class BlinkWatch(PlayedGame game)
{
    /// <summary>Pixels. What moves less isn't noticed, and what is smaller isn't seen.</summary>
    private const float LeastWay = 12,
        LeastSize = 6;

    /// <summary>Pixels in a tick. Nobody looks closely at what a finger moves faster.</summary>
    private const float FastestSeen = 40;

    /// <summary>These are meant to be quick. What a finger does and undoes within a tick needn't be listed.</summary>
    private static readonly string[] Quick =
    [
        // The motor shakes it, and a flick takes the blend out and puts it back.
        "*/Blender/Machine/*",
        // Swiped to their end, the shelves spring back.
        "Fridge/Contents/*",
        // It wobbles to be noticed.
        "*/KnobMount/Knob",
        // Put back on their board, they pop.
        "RecipeItems/*/Goods*",
        // They jump into the hand that takes them, maybe again as soon as they are back in their box.
        "CondimentCopies/*",
        "CondimentBoxes/*/FrontRow/*",
        // They go out if the bake ends just as a finger sets it higher.
        "Oven/Case/Button/Mark*",
        // A second finger takes another tool just then.
        "Held*/*",
        // It hops as the bread is cut.
        "SandwichSystems/*/UpperHalf",
    ];

    /// <summary>The last five, the newest last. The third is judged by the others.</summary>
    private readonly Tick[] ticks = [new(), new(), new(), new(), new()];

    private int ticksSeen;
    private (World, Pose, int) viewBefore;

    /// <summary>Each thing that blinked, and how it did so first.</summary>
    public Dictionary<string, string> Found { get; } = [];

    private World World => game.World;

    private Camera Eye => World.Pointer.Eye!;

    /// <summary>Call it after each tick.</summary>
    /// <param name="isCovered">Something hides the whole game.</param>
    public void Look(bool isCovered)
    {
        if (isCovered || World.Pointer.Eye == null)
        {
            ticksSeen = 0;
            return;
        }
        var view = (World, Eye.Transform.WorldPose, World.Scenes.Loaded.Count);
        ticksSeen = view == viewBefore ? ticksSeen + 1 : 1;
        viewBefore = view;

        var newest = ticks[0];
        Array.Copy(ticks, 1, ticks, 0, ticks.Length - 1);
        ticks[^1] = newest;
        newest.Fill(World, Eye, ticks[^2].Places);
        if (ticksSeen >= ticks.Length && !IsFingerQuick())
            Judge();
    }

    /// <summary>
    /// A finger came, shook or rushed, or it left just after that tick: what it moves is as quick. What blinks as a finger
    /// leaves is found.
    /// </summary>
    private bool IsFingerQuick()
    {
        for (var i = 0; i < Tick.MostFingers; i++)
        {
            var way = Vector2.Zero;
            for (var tick = 1; tick < ticks.Length; tick++)
            {
                var (from, to) = (ticks[tick - 1].Fingers[i], ticks[tick].Fingers[i]);
                if (from == null ? to != null && tick < 4 : to == null && tick == 3)
                    return true;
                var step = to - from ?? Vector2.Zero;
                // Some things follow it along one line only.
                if (step.Length() > FastestSeen || step.X * way.X < 0 || step.Y * way.Y < 0)
                    return true;
                way = step;
            }
        }
        return false;
    }

    private void Judge()
    {
        var (before, now, after) = (ticks[1].Places, ticks[2].Places, ticks[3].Places);
        foreach (var (thing, place) in now)
            if (before.TryGetValue(thing, out var from) && after.TryGetValue(thing, out var to))
            {
                // Most things stand still, and asking where they are on the screen takes time.
                if (place != from && place != to && IsJump(thing, from, place, to))
                    Add(thing, place, $"{Way(from, place):0} pixels elsewhere");
            }
            else if (
                !Array.Exists(ticks, tick => tick.Places != now && tick.Places.ContainsKey(thing))
                && !IsSeen(thing, place, before)
                && !IsSeen(thing, place, after)
            )
                Add(thing, place, "only seen");
        foreach (var (thing, from) in before)
            if (
                !now.ContainsKey(thing)
                && after.TryGetValue(thing, out var to)
                && Way(from, to) < LeastWay
                && !IsSeen(thing, from, now)
            )
                Add(thing, from, "gone");

        void Add(MeshRenderer thing, in Place place, string what)
        {
            var path = thing.SceneObject.Path;
            if (
                IsOnScreen(place)
                && !Array.Exists(
                    Quick,
                    quick => FileSystemName.MatchesSimpleExpression(quick, path)
                )
            )
                Found.TryAdd(path, $"{what} in tick {World.Clock.Frame - 2}");
        }
    }

    /// <summary>
    /// At the turn of a hop, a thing goes back too, but it moves nearly as fast in the ticks around, if it is there.
    /// </summary>
    private bool IsJump(MeshRenderer thing, in Place from, in Place place, in Place to)
    {
        var isThere = ticks[0].Places.TryGetValue(thing, out var first);
        // Loose food bounces and is stirred. What a finger carries rises over what lies below it, and flying home it may be
        // caught. But what lay still must not leap as a finger takes it.
        if (
            place.IsLoose
            || ticks[3].IsCarried(thing.SceneObject)
                && (ticks[1].IsCarried(thing.SceneObject) || isThere && first != from)
        )
            return false;
        var way = MathF.Min(Way(from, place), Way(place, to));
        var around = MathF.Min(
            isThere ? Way(first, from) : float.MaxValue,
            ticks[4].Places.TryGetValue(thing, out var last) ? Way(to, last) : float.MaxValue
        );
        return way > LeastWay && Way(from, to) < way / 3 && around < way / 2;
    }

    /// <summary>As another of that name, which touches its place: whole food becomes its halves.</summary>
    private bool IsSeen(MeshRenderer thing, in Place place, Dictionary<MeshRenderer, Place> tick)
    {
        foreach (var (other, at) in tick)
            if (
                other.SceneObject.Name == thing.SceneObject.Name
                && Vector2.Distance(OnScreen(at, default), OnScreen(place, default))
                    < SizeOf(at) + SizeOf(place) + LeastWay
            )
                return true;
        return false;
    }

    /// <summary>Pixels on the screen that its middle or one of its sides has moved.</summary>
    private float Way(in Place from, in Place to)
    {
        var longest = 0f;
        foreach (
            var side in (ReadOnlySpan<Vector3>)
                [default, Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ]
        )
            longest = MathF.Max(
                longest,
                Vector2.Distance(OnScreen(from, side), OnScreen(to, side))
            );
        return longest;
    }

    private bool IsOnScreen(in Place place)
    {
        var middle = OnScreen(place, default);
        return middle == Vector2.Clamp(middle, default, World.Screen.Size.Value)
            && SizeOf(place) > LeastSize;
    }

    private float SizeOf(in Place place) =>
        Way(place, place with { Box = new(place.Box.Center, default) });

    private Vector2 OnScreen(in Place place, Vector3 side) =>
        Eye.WorldToScreen(
                Vector3.Transform(place.Box.Center + side * place.Box.Extents, place.Pose)
            )
            .AsVector2();

    /// <param name="IsLoose">Physics moved it in that tick.</param>
    private readonly record struct Place(Matrix4x4 Pose, Bounds Box, bool IsLoose);

    private sealed class Tick
    {
        public const int MostFingers = 2;

        private readonly SceneObject?[] carried = new SceneObject?[MostFingers];

        public Dictionary<MeshRenderer, Place> Places { get; } = [];

        /// <summary>Where each is, while it is down.</summary>
        public Vector2?[] Fingers { get; } = new Vector2?[MostFingers];

        public bool IsCarried(SceneObject thing)
        {
            for (var at = thing; at != null; at = at.Parent)
                if (carried.Contains(at))
                    return true;
            return false;
        }

        public void Fill(World world, Camera eye, Dictionary<MeshRenderer, Place> before)
        {
            Places.Clear();
            foreach (var renderer in world.Picture.Renderers)
                if (renderer is MeshRenderer thing && eye.Sees(thing.SceneObject.Layer))
                {
                    var pose = thing.Transform.LocalToWorld;
                    // Most things stand still, and looking for their bodies takes time.
                    var isLoose =
                        before.TryGetValue(thing, out var place)
                        && place.Pose != pose
                        && thing.SceneObject.GetInParents<Body>() is { IsKinematic: false };
                    Places[thing] = new(pose, thing.LocalBounds, isLoose);
                }
            Array.Clear(Fingers);
            Array.Clear(carried);
            foreach (var finger in world.Pointer.Fingers)
                if (finger.IsDown)
                    (Fingers[finger.Finger], carried[finger.Finger]) = (
                        finger.Position,
                        finger.Carried
                    );
        }
    }
}
