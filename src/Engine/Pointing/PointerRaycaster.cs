using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;

namespace Saucepan.Engine.Pointing;

/// <summary>On a camera: lets the pointer reach the solid things and the canvases that stand in its view.</summary>
public sealed class PointerRaycaster : Component
{
    /// <summary>Areas that only rules know of lie on this layer: fingers go through them.</summary>
    private const int UntouchableLayer = 2;

    /// <summary>One bit for each layer that can be touched.</summary>
    [Persistent]
    public int EventMask { get; set; } = ~(1 << UntouchableLayer);

    protected override void OnEnable() => World.Pointer.Raycasters.Add(this);

    protected override void OnDisable() => World.Pointer.Raycasters.Remove(this);

    /// <summary>The nearest thing in the world under a point of the screen.</summary>
    internal PointerHit Find(Vector2 position)
    {
        if (Get<Camera>() is not { IsActiveAndEnabled: true } camera)
            return default;
        var ray = camera.ScreenRay(position);
        var best = default(PointerHit);
        if (World.Physics.Raycast(ray.Origin, ray.Direction, camera.Far, EventMask, out var solid))
            best = new(solid.Collider.SceneObject, solid.Point, solid.Distance);
        foreach (var canvas in World.Canvases.FromBottom)
        {
            if (canvas.Mode != CanvasMode.World || !Touches(canvas.SceneObject.Layer))
                continue;
            if (canvas.Camera.IsAlive() && canvas.Camera != camera)
                continue;
            if (canvas.Find(ray, out var point) is not { } element)
                continue;
            var distance = Vector3.Distance(ray.Origin, point);
            // Pages lie on their book: the element wins over the solid it is printed on.
            if (best.Object == null || distance <= best.Distance + 0.005f)
                best = new(element, point, distance);
        }
        return best with { Camera = camera };
    }

    private bool Touches(int layer) => (EventMask & 1 << layer) != 0;
}
