using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;

namespace Saucepan.Engine.Ui;

/// <summary>
/// The rectangle of a screen element. Its corners hang on points of the parent's rectangle, the anchors, and it places
/// the object's <see cref="Transform"/> at its pivot. Moving the transform moves the rectangle, so that elements can
/// be dragged and tweened like any object.
/// </summary>
public sealed class RectTransform : Component, IParented
{
    private bool placing;

    public RectTransform() { }

    /// <summary>An element of a fixed size, hanging on one point of its parent.</summary>
    public RectTransform(Vector2 anchor, Vector2 position, Vector2 size, Vector2? pivot = null)
    {
        AnchorMin = AnchorMax = anchor;
        Pivot = pivot ?? anchor;
        AnchoredPosition = position;
        SizeDelta = size;
    }

    /// <summary>An element that fills its parent up to a margin.</summary>
    public static RectTransform Filling(
        float left = 0,
        float bottom = 0,
        float right = 0,
        float top = 0,
        Vector2? pivot = null
    ) =>
        new()
        {
            AnchorMin = Vector2.Zero,
            AnchorMax = Vector2.One,
            Pivot = pivot ?? new(0.5f),
            OffsetMin = new(left, bottom),
            OffsetMax = new(-right, -top),
        };

    /// <summary>Where the lower left corner hangs, as a share of the parent's rectangle.</summary>
    [Persistent]
    public Vector2 AnchorMin
    {
        get;
        set => Set(ref field, value);
    } = new(0.5f);

    /// <summary>Where the upper right corner hangs.</summary>
    [Persistent]
    public Vector2 AnchorMax
    {
        get;
        set => Set(ref field, value);
    } = new(0.5f);

    /// <summary>The point it turns and grows about, as a share of its own rectangle.</summary>
    [Persistent]
    public Vector2 Pivot
    {
        get;
        set => Set(ref field, value);
    } = new(0.5f);

    /// <summary>How much larger it is than the space between its anchors; its size where they coincide.</summary>
    [Persistent]
    public Vector2 SizeDelta
    {
        get;
        set => Set(ref field, value);
    } = new(100);

    /// <summary>Where the pivot lies, seen from the anchors.</summary>
    [Persistent]
    public Vector2 AnchoredPosition
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>The lower left corner, seen from its anchor.</summary>
    public Vector2 OffsetMin
    {
        get => AnchoredPosition - SizeDelta * Pivot;
        set
        {
            var max = OffsetMax;
            SizeDelta = max - value;
            AnchoredPosition = value + SizeDelta * Pivot;
        }
    }

    /// <summary>The upper right corner, seen from its anchor.</summary>
    public Vector2 OffsetMax
    {
        get => AnchoredPosition + SizeDelta * (Vector2.One - Pivot);
        set
        {
            var min = OffsetMin;
            SizeDelta = value - min;
            AnchoredPosition = min + SizeDelta * Pivot;
        }
    }

    public Vector2 Size => new(Rect.Width, Rect.Height);

    /// <summary>In the object's own space, whose origin is the pivot.</summary>
    public Area Rect { get; private set; }

    /// <summary>Told after the rectangle has changed, whatever changed it.</summary>
    public event Action? Resized;

    /// <summary>Whether a point in the world, seen along the element's own z axis, lies on it.</summary>
    public bool Contains(Vector3 worldPoint)
    {
        var local = Transform.InverseTransformPoint(worldPoint);
        return Rect.Contains(new(local.X, local.Y));
    }

    /// <summary>Where its pivot is seen on the logical screen; the camera counts for canvases in the world.</summary>
    public Vector2 PlaceOnScreen(Camera camera)
    {
        var place = Transform.Position;
        if (SceneObject.GetInParents<Canvas>(includeInactive: true) is { Mode: CanvasMode.World })
            place = camera.WorldToScreen(place);
        return new(place.X, place.Y);
    }

    /// <summary>Where a finger points, in the element's own space, also beside its rectangle.</summary>
    public Vector2 PointUnder(PointerEvent pointer)
    {
        var point = new Vector3(pointer.Position, 0);
        if (pointer.PressHit.Camera is { IsGone: false } camera)
            point =
                camera.ScreenRay(pointer.Position).Meet(Transform.Position, Transform.Forward)
                ?? Transform.Position;
        var local = Transform.InverseTransformPoint(point);
        return new(local.X, local.Y);
    }

    void IParented.OnParentChanged() => Place();

    internal override void Join(SceneObject target)
    {
        base.Join(target);
        Transform.Placed = Adopt;
        Place();
    }

    /// <summary>Works out size and place anew; what lies below follows.</summary>
    internal void Place()
    {
        if (!IsAttached || placing)
            return;
        var above = Above;
        var size = new Vector2(above.Width, above.Height) * (AnchorMax - AnchorMin) + SizeDelta;
        var at = AnchorPoint(above) + AnchoredPosition;
        placing = true;
        Transform.LocalPosition = new(at, Transform.LocalPosition.Z);
        placing = false;
        var rect = new Area(-Pivot.X * size.X, -Pivot.Y * size.Y, size.X, size.Y);
        if (rect == Rect)
            return;
        Rect = rect;
        foreach (var child in SceneObject.Children)
            child.Get<RectTransform>()?.Place();
        Resized?.Invoke();
    }

    /// <summary>The point of the parent from which <see cref="AnchoredPosition"/> counts.</summary>
    internal Vector2 AnchorPlace => AnchorPoint(Above);

    private Area Above => SceneObject.Parent?.Get<RectTransform>()?.Rect ?? default;

    private Vector2 AnchorPoint(Area above)
    {
        var share = AnchorMin + (AnchorMax - AnchorMin) * Pivot;
        return new(above.X + above.Width * share.X, above.Y + above.Height * share.Y);
    }

    /// <summary>Somebody moved the transform itself.</summary>
    private void Adopt()
    {
        if (placing)
            return;
        placing = true;
        var local = Transform.LocalPosition;
        AnchoredPosition = new Vector2(local.X, local.Y) - AnchorPoint(Above);
        placing = false;
    }

    private void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        field = value;
        Place();
    }
}
