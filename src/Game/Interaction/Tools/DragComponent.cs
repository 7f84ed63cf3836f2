using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Values;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Interaction.Tools;

/// <summary>
/// What a tool and the feature that owns it agree on. The child touches the tool; the feature puts what shall follow
/// the finger into <see cref="Target"/> when <see cref="Dragging"/> turns true, and reads <see cref="Release"/> and
/// <see cref="HitObject"/> when it turns false.
/// </summary>
public sealed class DragComponent : ComponentBehaviour
{
    [Persistent]
    public DragGroup? Group { get; set; }

    /// <summary>Whether the tool reacts to fingers. It follows the object's interactability, if it has one.</summary>
    [Persistent]
    public ReactiveValue<bool> Activate { get; } = new(true);

    /// <summary>The tool drag serves it from now on.</summary>
    public ReactiveValue<bool> IsReady { get; } = new();

    /// <summary>Set it to false to end a drag.</summary>
    public ReactiveValue<bool> Dragging { get; } = new();

    /// <summary>What the finger carries. It meets nothing until it is released.</summary>
    public SceneObjectReactiveProperty Target { get; } = new();

    /// <summary>What lies under the finger.</summary>
    public SceneObjectReactiveProperty HitObject { get; } = new();

    /// <summary>The surfaces that the target slides over.</summary>
    [Persistent]
    public int draggerMask = -1;

    /// <summary>Where it may be let go.</summary>
    [Persistent]
    public int releaseMask;

    [Persistent]
    public float MaxDistance { get; set; } = 10;

    /// <summary>Seconds that the way back takes.</summary>
    [Persistent]
    public float Duration { get; set; } = 0.2f;

    /// <summary>How far the finger got from where it started, on the screen.</summary>
    public float MaxDragDistance { get; set; }

    public float StartDragTime { get; set; }

    /// <summary>Which ways of pulling count, from 0 (sideways) to 90 degrees (up or down).</summary>
    [Persistent]
    public RangedFloat Angle { get; set; } = new(0, 60);

    /// <summary>Where the finger holds the target, in halves of its size on the screen; (0, -1) is its lower edge.</summary>
    [Persistent]
    public Vector2 DragScreenOffset { get; set; }

    /// <summary>The finger holds the target by its origin instead, whatever shape it has at the moment.</summary>
    [Persistent]
    public bool HoldsOrigin { get; set; }

    /// <summary>Added while it is not over a place to let go.</summary>
    [Persistent]
    public Vector3 DragOffset { get; set; }

    /// <summary>Added while it is.</summary>
    [Persistent]
    public Vector3 ReleaseOffset { get; set; }

    /// <summary>The place to let go must also lie straight below the target.</summary>
    [Persistent]
    public bool VerticleCheckRelease { get; set; }

    [Persistent]
    public bool DestroyTargetAfterReleaseFalse { get; set; } = true;

    [Persistent]
    public bool InactiveTargetAfterReleaseFalse { get; set; }

    [Persistent]
    public bool DestroyTargetAfterReleaseTrue { get; set; }

    /// <summary>The target flies back even if it was let go in a right place.</summary>
    [Persistent]
    public bool BackToOriginAfterReleaseTrue { get; set; } = true;

    [Persistent]
    public bool RenderTouchObjectWhileDragging { get; set; } = true;

    [Persistent]
    public bool PunchScaleWhenGoBack { get; set; } = true;

    /// <summary>The target is over, or was let go over, a right place.</summary>
    public bool Release { get; set; }

    /// <summary>A mere tap also puts the target into place, in the middle of the view.</summary>
    [Persistent]
    public bool UseTap { get; set; } = true;

    public Vector3 StartDragPosition { get; set; }

    /// <summary>Where the target flies back to.</summary>
    public Vector3 StartPosition { get; set; }

    /// <summary>Where the target is put.</summary>
    public Vector3 Position { get; set; }

    /// <summary>What the child touched.</summary>
    public SceneObject? TouchObject { get; set; }

    public List<Renderer> Renderers { get; } = [];

    public List<Collider> Colliders { get; } = [];

    public Signal<PointerEvent> OnPointerDown { get; } = new();
    public Signal<PointerEvent> OnBeginDrag { get; } = new();
    public Signal<PointerEvent> OnDrag { get; } = new();
    public Signal<PointerEvent> OnEndDrag { get; } = new();
    public Signal<PointerEvent> OnPointerUp { get; } = new();

    /// <summary>An object that hears the fingers was switched off.</summary>
    public Signal<Unit> OnDisabled { get; } = new();

    /// <summary>Whether the finger pulls in a direction within <see cref="Angle"/>.</summary>
    public bool IsRightWay(PointerEvent pointer)
    {
        var way = pointer.Way;
        var steepness =
            way == Vector2.Zero ? 0 : MathF.Abs(MathF.Asin(Vector2.Normalize(way).Y)) * 57.29578f;
        return steepness >= Angle.MinValue && steepness <= Angle.MaxValue;
    }
}
