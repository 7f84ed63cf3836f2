using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;

namespace Saucepan.Engine.Drawing;

/// <summary>
/// Something that shows. It shares its material until it asks for its own; single values can be set for it alone.
/// </summary>
public abstract class Renderer : Component
{
    private Material? material;
    private bool ownsMaterial;

    [Persistent]
    private ShaderValues? values;

    /// <summary>Shared with everything that was given the same one: writing into it changes them all.</summary>
    [Persistent]
    public Material? SharedMaterial
    {
        get => material;
        set
        {
            material = value;
            ownsMaterial = false;
        }
    }

    // Behind the material, so that the copy of a renderer with its own material gets its own too.
    [Persistent]
    private bool OwnsMaterial
    {
        get => ownsMaterial;
        set
        {
            ownsMaterial = value;
            if (value)
                material = material?.Copy();
        }
    }

    /// <summary>This renderer's own material: a copy of the shared one, made when it is first asked for.</summary>
    public Material? Material
    {
        get
        {
            if (!ownsMaterial && material != null)
                OwnsMaterial = true;
            return material;
        }
        set => SharedMaterial = value;
    }

    /// <summary>Values for this renderer alone; they go before the material's.</summary>
    public ShaderValues Values => values ??= new();

    /// <summary>What holds for this renderer: its own value, else the material's, else what is given.</summary>
    public Vector4 ValueOf(ShaderValue name, Vector4 missing) =>
        values != null && values.TryGet(name, out var own) ? own
        : material != null && material.Values.TryGet(name, out var shared) ? shared
        : missing;

    /// <summary>Among see-through things, higher ones are drawn later, whatever their distance.</summary>
    [Persistent]
    public int SortingOrder { get; set; }

    [Persistent]
    public bool CastsShadow { get; set; } = true;

    /// <summary>The mesh it is drawn with; things that turn to the viewer have none, see <see cref="IFacing"/>.</summary>
    public virtual Mesh? Shape => null;

    /// <summary>The box around it in its own space.</summary>
    public abstract Bounds LocalBounds { get; }

    /// <summary>The box around it in the world.</summary>
    public virtual Bounds Bounds => LocalBounds.Transform(Transform.LocalToWorld);

    /// <summary>Whether a camera had it in view at the end of the last tick; tells every change.</summary>
    public ReactiveValue<bool> IsVisible { get; } = new();

    /// <summary>Applied in the world after its pose, for drawing only: bounds, colliders and children know nothing of it.</summary>
    public Matrix4x4? Distortion { get; set; }

    private Matrix4x4 poseBefore;
    private Matrix4x4 poseNow;

    /// <summary>It was in no picture yet since it was enabled, so it isn't on its way from anywhere.</summary>
    private protected bool IsNew { get; private set; }

    /// <summary>Where to draw it between the last two ticks, from 0 to 1.</summary>
    public Matrix4x4 PoseAt(float blend) => Blending.Between(poseBefore, poseNow, blend);

    /// <summary>Takes down where things stand at the end of a tick; a move of over a jump's length isn't blended.</summary>
    internal virtual void Settle(float jump)
    {
        var pose = Transform.LocalToWorld;
        if (Distortion is { } distortion)
            pose *= distortion;
        var jumped = IsNew || Vector3.Distance(pose.Translation, poseNow.Translation) > jump;
        poseBefore = jumped ? pose : poseNow;
        (poseNow, IsNew) = (pose, false);
    }

    protected override void OnEnable()
    {
        poseBefore = poseNow = Transform.LocalToWorld;
        IsNew = true;
        World.Picture.Add(this);
    }

    protected override void OnDisable()
    {
        World.Picture.Remove(this);
        IsVisible.Value = false;
    }
}
