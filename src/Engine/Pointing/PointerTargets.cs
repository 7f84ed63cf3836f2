/*
 * Screen canvases are tried from the top down, and the first element found ends the search. Only
 * when none is hit do the raycasters compete, by camera order and then by distance.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;

namespace Saucepan.Engine.Pointing;

/// <summary>Finds the one thing under a point of the screen: the screen's own elements first, then the world's.</summary>
internal sealed class PointerTargets(World world)
{
    public List<PointerRaycaster> Raycasters { get; } = [];

    public PointerHit Find(Vector2 position)
    {
        var canvases = world.Canvases.FromBottom;
        var ray = new Ray(new(position, 1), -Vector3.UnitZ);
        for (var i = canvases.Length - 1; i >= 0; i--)
            if (
                canvases[i].Mode == CanvasMode.Screen
                && canvases[i].Find(ray, out var point) is { } found
            )
                return new(found, point);

        var best = default(PointerHit);
        foreach (var raycaster in Raycasters)
        {
            var hit = raycaster.Find(position);
            // A raycaster that finds nothing may still name its camera, so the object decides
            // whether there is a hit.
            if (hit.Object != null && IsBefore(hit, best))
                best = hit;
        }
        return best;
    }

    /// <summary>
    /// The empty start value has no camera, so it is ruled out first. On a full tie the earlier
    /// raycaster keeps its place.
    /// </summary>
    private static bool IsBefore(PointerHit hit, PointerHit other) =>
        other.Object == null
        || hit.Camera!.Order > other.Camera!.Order
        || hit.Camera.Order == other.Camera.Order && hit.Distance < other.Distance;
}
