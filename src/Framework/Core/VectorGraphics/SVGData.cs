namespace Tav.VectorGraphics;

/// <summary>A vector drawing as triangles, as it is stored. Any part may be missing.</summary>
/// <param name="Triangles">The vertex indices of each submesh.</param>
public record struct SVGData(
    SVGSettings? Settings,
    Vector3[]? Vertices,
    Color32[]? Colors32,
    Vector2[]? Uv,
    Vector2[]? Uv2,
    Vector3[]? Normals,
    int[][]? Triangles
);

public readonly record struct Color32(byte R, byte G, byte B, byte A);

public enum SVGAssetFormat
{
    Opaque,
    Transparent,
    UI,
}

public enum SVGUseGradients
{
    Always,
    Auto,
    Never,
}

/// <summary>How a drawing was turned into triangles.</summary>
public sealed record SVGSettings
{
    public SVGAssetFormat SVGFormat { get; init; } = SVGAssetFormat.Transparent;

    public SVGUseGradients UseGradients { get; init; } = SVGUseGradients.Auto;

    public bool Antialiasing { get; init; }

    public float Scale { get; init; } = 0.027f;

    public Vector2 PivotPoint { get; init; } = new(0.5f);

    public bool IgnoreSVGCanvas { get; init; } = true;
}
