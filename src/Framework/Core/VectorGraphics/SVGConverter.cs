using Saucepan.Engine.Drawing;
using Saucepan.Engine.Ticks;

namespace Tav.VectorGraphics;

/// <summary>Turns stored vector meshes into the engine's own.</summary>
public static class SVGConverter
{
    private static readonly PerWorld<SVGSettings> importSettings = new(() => new());

    /// <summary>Those of the mesh that was loaded last.</summary>
    public static SVGSettings ImportSettings => importSettings.Value;

    /// <summary>The fourth part of the mesh's colours is their opacity; <c>ToArtwork</c> shows it on the screen.</summary>
    /// <exception cref="InvalidDataException">The bytes are no mesh, or one without whole triangles.</exception>
    public static Mesh LoadSVGImage(byte[] rawData)
    {
        var data = SVGSerializer.DeserializeMesh(rawData);
        if (
            data is not { Vertices: { } vertices, Triangles: { } submeshes }
            || Array.Exists(submeshes, indices => indices.Length % 3 != 0)
        )
            throw new InvalidDataException("These bytes hold no mesh of whole triangles");
        importSettings.Value = data.Settings!;
        var end = 0;
        return new()
        {
            Name = "Vector mesh",
            Vertices = vertices,
            Colors = data.Colors32 is { } colors
                ? Array.ConvertAll(colors, ToColor)
                : [.. vertices.Select(_ => Color.White)],
            Normals = data.Normals ?? [.. vertices.Select(_ => Vector3.UnitZ)],
            Uv = data.Uv ?? [],
            Uv2 = data.Uv2 ?? [],
            Triangles = [.. submeshes.SelectMany(indices => indices)],
            Submeshes = Array.ConvertAll(
                submeshes,
                indices => new Range(end, end += indices.Length)
            ),
        };
    }

    private static Color ToColor(Color32 color) =>
        Color.From(new Vector4(color.R, color.G, color.B, color.A) / 255);
}
