using Raylib_cs;
using Saucepan.Engine.Drawing;

namespace Saucepan.Desktop.Drawing;

/// <summary>
/// What the sun sees of the part of the world that a camera looks at. It covers a ball round the view and moves in whole
/// texels, so that shadows don't shimmer while the camera moves.
/// </summary>
internal sealed class ShadowMap : IDisposable
{
    /// <summary>In texels. In a smaller picture, the samples of a fine map would show as grain.</summary>
    private static readonly int Size = OpenGl.IsSoftware ? 512 : 1024;
    private const int CompareMode = 0x884C;
    private const int CompareToTexture = 0x884E;

    // How far casters may stand outside the ball, towards the sun.
    private const float Height = 4;

    private readonly uint buffer;
    private readonly uint depth;
    private readonly ShaderProgram rigid = new("shape.glsl shadow.vert", "shadow.frag");
    private readonly ShaderProgram jointed = new(
        "shape.glsl shadow.vert",
        "shadow.frag",
        "JOINTED"
    );
    private float texel; // in metres

    public ShadowMap()
    {
        buffer = Rlgl.LoadFramebuffer();
        Rlgl.EnableFramebuffer(buffer);
        depth = Rlgl.LoadTextureDepth(Size, Size, false);
        Rlgl.FramebufferAttach(
            buffer,
            depth,
            FramebufferAttachType.Depth,
            FramebufferAttachTextureType.Texture2D,
            0
        );
        Rlgl.DisableFramebuffer();
        // The card then compares and blends four neighbours at each look-up.
        Rlgl.EnableTexture(depth);
        OpenGl.SetTextureParameter(OpenGl.Texture2D, CompareMode, CompareToTexture);
        Rlgl.DisableTexture();
        Rlgl.TextureParameters(depth, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(depth, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(depth, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(depth, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
    }

    public uint Texture => depth;

    /// <summary>From the world into the map.</summary>
    public Matrix4x4 Sight { get; private set; }

    /// <summary>So many metres above a surface its shadows are looked up, so that it doesn't shade itself.</summary>
    public float Lift => texel * (OpenGl.IsSoftware ? 2 : 1.2f);

    /// <summary>The map's axes in the world, as long as its width is in its depth.</summary>
    public Vector3 Right { get; private set; }

    public Vector3 Up { get; private set; }

    /// <summary>From sample to sample, as a share of the map: shadows are equally soft whatever its size.</summary>
    public static float Step => 2.2f / 1024;

    /// <summary>Looks along the sun at a ball in the world.</summary>
    public void Aim(Vector3 sunWay, Vector3 center, float radius)
    {
        texel = 2 * radius / Size;
        var up = MathF.Abs(sunWay.Y) > 0.95f ? Vector3.UnitZ : Vector3.UnitY;
        var turn = Matrix4x4.CreateLookAt(Vector3.Zero, -sunWay, up);
        var seen = Vector3.Transform(center, turn);
        seen.X = MathF.Floor(seen.X / texel) * texel;
        seen.Y = MathF.Floor(seen.Y / texel) * texel;
        var box = Matrix4x4.CreateOrthographicOffCenter(
            seen.X - radius,
            seen.X + radius,
            seen.Y - radius,
            seen.Y + radius,
            -seen.Z - radius - Height,
            -seen.Z + radius
        );
        Sight = turn * ToOpenGl(box);
        var share = 2 * radius / (2 * radius + Height);
        Right = new Vector3(turn.M11, turn.M21, turn.M31) * share;
        Up = new Vector3(turn.M12, turn.M22, turn.M32) * share;
    }

    public void Begin()
    {
        Rlgl.EnableFramebuffer(buffer);
        Rlgl.Viewport(0, 0, Size, Size);
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        OpenGl.Clear(OpenGl.DepthBuffer);
        foreach (var program in (ReadOnlySpan<ShaderProgram>)[jointed, rigid])
        {
            program.Use();
            ShaderProgram.Set(program.Find("sight"), Sight);
        }
    }

    public void Draw(in Drawn drawn)
    {
        var program = drawn.Renderer is JointedRenderer ? jointed : rigid;
        program.Use();
        drawn.Place(program);
        drawn.Draw();
    }

    public static void End() => Rlgl.DisableFramebuffer();

    /// <summary>Depths of .NET's projections run from 0 to 1, OpenGL's from −1 to 1.</summary>
    public static Matrix4x4 ToOpenGl(Matrix4x4 projection)
    {
        projection.M13 = projection.M13 * 2 - projection.M14;
        projection.M23 = projection.M23 * 2 - projection.M24;
        projection.M33 = projection.M33 * 2 - projection.M34;
        projection.M43 = projection.M43 * 2 - projection.M44;
        return projection;
    }

    public void Dispose()
    {
        rigid.Dispose();
        jointed.Dispose();
        Rlgl.UnloadFramebuffer(buffer);
        Rlgl.UnloadTexture(depth);
    }
}
