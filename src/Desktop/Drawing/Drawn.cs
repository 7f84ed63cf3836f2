using Raylib_cs;
using Saucepan.Engine.Drawing;

namespace Saucepan.Desktop.Drawing;

/// <summary>One mesh to draw, with its place at this moment.</summary>
internal readonly record struct Drawn(Renderer Renderer, GpuMesh Mesh, Matrix4x4 Pose, float Blend)
{
    /// <summary>Tells the program in use where its vertices go.</summary>
    public void Place(ShaderProgram program)
    {
        ShaderProgram.SetPose(program.Find("pose"), Pose);
        if (Renderer is not JointedRenderer figure)
            return;
        Span<Vector4> rows = stackalloc Vector4[figure.Joints.Length * 3];
        for (var i = 0; i < figure.Joints.Length; i++)
            ShaderProgram.WriteRows(figure.JointAt(i, Blend), rows[(i * 3)..]);
        ShaderProgram.Set(program.Find("joints"), rows);
        Span<Vector4> curves = stackalloc Vector4[JointedRenderer.MostLimbs * Limb.CurvePoints];
        figure.CurvesAt(Blend, curves);
        ShaderProgram.Set(program.Find("curves"), curves);
    }

    /// <summary>Mirroring turns triangles inside out: then their other side counts as the front.</summary>
    public void Draw()
    {
        var isMirrored = Pose.GetDeterminant() < 0;
        if (isMirrored)
            Rlgl.SetCullFace((int)CullMode.FrontFace);
        Mesh.Draw();
        if (isMirrored)
            Rlgl.SetCullFace((int)CullMode.BackFace);
    }

    // Raylib's numbers.
    private enum CullMode
    {
        FrontFace,
        BackFace,
    }
}
