using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;

namespace Saucepan.Engine.Hosting;

/// <summary>Finds where on the screen a thing is seen and a finger meets it.</summary>
internal sealed class Aim(World world)
{
    /// <summary>Null if the thing is out of sight, or if it must be on top and lies under <paramref name="cover"/>.</summary>
    public Vector2? TryPlaceOf(SceneObject thing, bool mustBeOnTop, out SceneObject? cover)
    {
        cover = null;
        var screen = thing.GetInParents<Canvas>()?.Filled ?? world.Screen.Picture;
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
            // A thin, bent thing may miss all of these.
            new(-.15f, 0),
            new(.15f, 0),
            new(0, -.15f),
            new(0, .15f),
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
            var bounds = SeenBounds(thing);
            for (var i = 0; i < 8; i++)
                corners[i] =
                    bounds.Center
                    + bounds.Extents * new Vector3((i & 1) * 2 - 1, (i & 2) - 1, (i & 4) / 2 - 1);
        }
        if (!isFlat || thing.GetInParents<Canvas>() is { Mode: CanvasMode.World })
        {
            if (world.Pointer.Eye is not { } eye)
                return null;
            for (var i = 0; i < 8; i++)
                corners[i] = eye.WorldToScreen(corners[i]);
        }
        var box = Bounds.Around(corners);
        return (new(box.Center.X, box.Center.Y), new(box.Size.X, box.Size.Y));
    }

    // Round all its meshes: the pivot or the first part may lie anywhere.
    private static Bounds SeenBounds(SceneObject thing)
    {
        var corners = new List<Vector3>();
        foreach (var part in thing.GetAllInChildren<Renderer>())
            if (part is { Enabled: true, Shape: not null })
                corners.AddRange([part.Bounds.Min, part.Bounds.Max]);
        return corners.Count > 0
            ? Bounds.Around(corners.ToArray())
            : thing.GetInChildren<Renderer>()?.Bounds ?? new(thing.Transform.Position, default);
    }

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
