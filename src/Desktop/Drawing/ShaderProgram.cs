using System.Runtime.InteropServices;
using System.Text;
using Raylib_cs;

namespace Saucepan.Desktop.Drawing;

/// <summary>A program on the graphics card, made from the shader files beside this one.</summary>
internal sealed unsafe class ShaderProgram : IDisposable
{
    private readonly uint id;
    private readonly Dictionary<string, int> places = [];

    /// <param name="vertex">A file, or several that follow one another: "shape.glsl surface.vert".</param>
    /// <param name="fragment">The same.</param>
    /// <param name="defines">Switches on parts of the source: "LIMB CUT".</param>
    public ShaderProgram(string vertex, string fragment, string defines = "")
    {
        var head = new StringBuilder("#version 330\n");
        if (OpenGl.IsSoftware)
            head.Append("#define SOFTWARE\n");
        foreach (var define in defines.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            head.Append("#define ").Append(define).Append('\n');
        var vertexSource = Marshal.StringToCoTaskMemUTF8(head + Read(vertex));
        var fragmentSource = Marshal.StringToCoTaskMemUTF8(head + Read(fragment));
        id = Rlgl.LoadShaderCode((sbyte*)vertexSource, (sbyte*)fragmentSource);
        Marshal.FreeCoTaskMem(vertexSource);
        Marshal.FreeCoTaskMem(fragmentSource);
        if (id == 0 || id == Rlgl.GetShaderIdDefault())
            throw new InvalidOperationException($"{vertex} and {fragment} don't work here");
    }

    public void Use() => Rlgl.EnableShader(id);

    /// <summary>Where a value goes; −1 if the program has no use for it.</summary>
    public int Find(string name)
    {
        if (places.TryGetValue(name, out var place))
            return place;
        var text = Marshal.StringToCoTaskMemUTF8(name);
        place = Rlgl.GetLocationUniform(id, (sbyte*)text);
        Marshal.FreeCoTaskMem(text);
        return places[name] = place;
    }

    public static void Set(int place, int value) =>
        Rlgl.SetUniform(place, &value, (int)ShaderUniformDataType.Int, 1);

    public static void Set(int place, float value) =>
        Rlgl.SetUniform(place, &value, (int)ShaderUniformDataType.Float, 1);

    public static void Set(int place, Vector2 value) =>
        Rlgl.SetUniform(place, &value, (int)ShaderUniformDataType.Vec2, 1);

    public static void Set(int place, Vector3 value) =>
        Rlgl.SetUniform(place, &value, (int)ShaderUniformDataType.Vec3, 1);

    public static void Set(int place, Vector4 value) =>
        Rlgl.SetUniform(place, &value, (int)ShaderUniformDataType.Vec4, 1);

    public static void Set(int place, ReadOnlySpan<Vector4> values)
    {
        fixed (Vector4* first = values)
            Rlgl.SetUniform(place, first, (int)ShaderUniformDataType.Vec4, values.Length);
    }

    // Raylib's matrices are the other way round.
    public static void Set(int place, in Matrix4x4 matrix) =>
        Rlgl.SetUniformMatrix(place, Matrix4x4.Transpose(matrix));

    public static void SetPose(int place, in Matrix4x4 pose)
    {
        Span<Vector4> rows = stackalloc Vector4[3];
        WriteRows(pose, rows);
        Set(place, rows);
    }

    /// <summary>The first three rows of a pose as a column vector's matrix has them.</summary>
    public static void WriteRows(in Matrix4x4 pose, Span<Vector4> rows)
    {
        rows[0] = new(pose.M11, pose.M21, pose.M31, pose.M41);
        rows[1] = new(pose.M12, pose.M22, pose.M32, pose.M42);
        rows[2] = new(pose.M13, pose.M23, pose.M33, pose.M43);
    }

    public void Dispose() => Rlgl.UnloadShaderProgram(id);

    private static string Read(string files)
    {
        var source = new StringBuilder();
        foreach (var file in files.Split(' '))
        {
            using var stream =
                typeof(ShaderProgram).Assembly.GetManifestResourceStream(file)
                ?? throw new FileNotFoundException(file);
            source.Append(new StreamReader(stream).ReadToEnd());
        }
        return source.ToString();
    }
}
