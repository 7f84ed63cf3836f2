using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Drawing;

/// <summary>
/// A whole character in one draw call: every piece of a mesh from <see cref="JointedMeshBuilder"/> follows its joint or
/// its limb, and the graphics card puts it there. The piece of an inactive joint doesn't show.
/// </summary>
public sealed class JointedRenderer : Renderer
{
    /// <summary>As many as the vertex shader has room for.</summary>
    public const int MostJoints = 32,
        MostLimbs = 4;

    /// <summary>The radii of a limb's curve are those of the skin; sleeves are up to this much thicker.</summary>
    private const float SleeveRoom = 1.4f;

    private readonly Matrix4x4[] jointsBefore = new Matrix4x4[MostJoints];
    private readonly Matrix4x4[] jointsNow = new Matrix4x4[MostJoints];
    private readonly Vector4[] curvesBefore = new Vector4[MostLimbs * Limb.CurvePoints];
    private readonly Vector4[] curvesNow = new Vector4[MostLimbs * Limb.CurvePoints];
    private Bounds? bounds;

    [Persistent]
    public Mesh? SharedMesh { get; set; }

    /// <summary>In the order of the mesh's pieces.</summary>
    [Persistent]
    public Transform[] Joints { get; set; } = [];

    [Persistent]
    public Limb[] Limbs { get; set; } = [];

    public override Mesh? Shape => SharedMesh;

    public override Bounds LocalBounds => Bounds.Transform(Transform.WorldToLocal);

    /// <summary>As of the end of the last tick, once it shows.</summary>
    public override Bounds Bounds => bounds ?? Follow();

    /// <summary>Where a joint is between the last two ticks.</summary>
    public Matrix4x4 JointAt(int joint, float blend) =>
        Blending.Between(jointsBefore[joint], jointsNow[joint], blend);

    /// <summary>The points of all limbs' curves between the last two ticks.</summary>
    public void CurvesAt(float blend, Span<Vector4> curves)
    {
        for (var i = 0; i < curvesNow.Length; i++)
            curves[i] = Vector4.Lerp(curvesBefore[i], curvesNow[i], blend);
    }

    internal override void Settle(float jump)
    {
        base.Settle(jump);
        var before = bounds;
        Remember();
        bounds = Follow();
        if (before == null || Vector3.Distance(before.Value.Center, bounds.Value.Center) > jump)
            Remember();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        bounds = null;
    }

    private void Remember()
    {
        jointsNow.CopyTo(jointsBefore, 0);
        curvesNow.CopyTo(curvesBefore, 0);
    }

    /// <summary>Takes down the joints and curves as they are now, and returns the box round all of them.</summary>
    private Bounds Follow()
    {
        var box = new Bounds(Transform.Position, Vector3.Zero);
        for (var i = 0; i < Joints.Length; i++)
        {
            var pose = Joints[i].LocalToWorld;
            jointsNow[i] = IsShown(Joints[i]) ? pose : Matrix4x4.CreateScale(0) * pose;
            box = box.Enclose(SharedMesh!.JointBounds[i].Transform(jointsNow[i]));
        }
        for (var i = 0; i < Limbs.Length; i++)
        {
            var curve = curvesNow.AsSpan(i * Limb.CurvePoints, Limb.CurvePoints);
            Limbs[i].Bend(curve);
            foreach (var point in curve)
                box = box.Enclose(new Bounds(point.AsVector3(), new(point.W * SleeveRoom)));
        }
        return box;
    }

    private bool IsShown(Transform joint) =>
        joint.SceneObject.ActiveInHierarchy || !SceneObject.ActiveInHierarchy;
}
