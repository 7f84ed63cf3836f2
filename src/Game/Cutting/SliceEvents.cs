using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;

namespace Saucepan.Game.Cutting;

/// <summary>One stroke of a knife. Screen points carry their distance from the camera as third part.</summary>
public sealed class SliceData
{
    /// <summary>The cutting triangle in the world: the camera, and below the stroke's ends on its far plane.</summary>
    public Vector3[] Vertices { get; init; } = [];

    public Vector3 Start { get; init; }

    public Vector3 End { get; init; }

    /// <summary>The stroke is done; before that it is only a preview.</summary>
    public bool Release { get; init; }

    public Camera? Camera { get; init; }

    /// <summary>Through the three <see cref="Vertices"/>.</summary>
    public Plane Plane { get; init; }

    public KnifeType KnifeType { get; init; }

    /// <summary>The same for all strokes of one straight swipe. Null: the stroke stands alone.</summary>
    public object? Swipe { get; init; }

    /// <summary>How far before the camera strokes are drawn.</summary>
    public static float DepthFor(Camera camera) => camera.Near + 0.01f;

    /// <summary>The stroke between two points of the screen. Its plane holds the eye.</summary>
    public static SliceData Between(
        Camera camera,
        Vector2 start,
        Vector2 end,
        KnifeType knife,
        bool release = true,
        object? swipe = null
    )
    {
        Vector3[] triangle =
        [
            camera.Transform.Position,
            camera.ScreenToWorld(new(start, camera.Far)),
            camera.ScreenToWorld(new(end, camera.Far)),
        ];
        return new()
        {
            Vertices = triangle,
            Plane = Plane.CreateFromVertices(triangle[0], triangle[1], triangle[2]),
            Start = new(start, DepthFor(camera)),
            End = new(end, DepthFor(camera)),
            Release = release,
            Camera = camera,
            KnifeType = knife,
            Swipe = swipe,
        };
    }
}

/// <summary>A cut goes on; 1 when it is done.</summary>
public sealed class SliceProgressEvent(Transform? target, float progress, SliceData? data)
{
    public float Progress { get; } = Math.Clamp(progress, 0, 1);

    public Transform? Target { get; } = target;

    public SliceData? Data { get; } = data;
}

/// <summary>A stroke touches this food, and would or would not cut it.</summary>
public sealed record LineEnterEvent(SceneObject Target, bool CanSlice);

/// <summary>A stroke does not touch this food.</summary>
public sealed record LineExitEvent(SceneObject Target);

/// <summary>A cut begins.</summary>
public sealed record SlicedDataEvent(IEntity Entity, SliceData Data);

/// <summary>A cut is over. It has no pieces if its food was taken away meanwhile.</summary>
public sealed record SliceCompletedEvent(IEntity[] Entities);
