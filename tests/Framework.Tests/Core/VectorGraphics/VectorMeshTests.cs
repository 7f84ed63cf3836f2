/*
 * Takes a drawing of two triangles through the mesh serializer and the converter. Drawing is
 * written, read back and compared, and in another test loaded as a mesh and drawn to pixels. The
 * byte tests build their input from hex text: Header and OneVertex are valid beginnings, to which
 * a row adds its own end.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Ui;
using Tav.VectorGraphics;

namespace Saucepan.Framework.Tests.Core.VectorGraphics;

public sealed class VectorMeshTests
{
    private const string Header = "4D657368 01000000 ";
    /// <summary>
    /// Behind the header stand a little-endian vertex count of 1 and three floats, of which
    /// 0000803F is 1, so the vertex is (1, 0, 0).
    /// </summary>
    private const string OneVertex = Header + "01000000 0000803F 00000000 00000000 ";

    private static readonly Color32 Red = new(255, 0, 0, 255);
    private static readonly Color32 Blue = new(0, 0, 255, 255);

    /// <summary>A red triangle in the lower left half, and a small blue one on its corner.</summary>
    private static readonly SVGData Drawing = new(
        new()
        {
            PivotPoint = new(0, 1),
            Scale = 1,
            Antialiasing = true,
            IgnoreSVGCanvas = false,
            SVGFormat = SVGAssetFormat.UI,
        },
        [new(0), new(8, 0, 0), new(0, 8, 0), new(0), new(4, 0, 0), new(0, 4, 0)],
        [Red, Red, Red, Blue, Blue, Blue],
        Uv: [.. Enumerable.Repeat(new Vector2(1, 2), 6)],
        Uv2: [.. Enumerable.Repeat(new Vector2(3, 4), 6)],
        Normals: [Vector3.UnitZ],
        [
            [0, 1, 2],
            [3, 4, 5],
        ]
    );

    [Fact]
    public void What_is_written_is_read_but_for_lists_of_the_wrong_length()
    {
        var read = SVGSerializer.DeserializeMesh(SVGSerializer.SerializeMesh(Drawing));
        Assert.Equal(Drawing.Settings, read.Settings);
        Assert.Equal(Drawing.Vertices, read.Vertices);
        Assert.Equal(Drawing.Colors32, read.Colors32);
        Assert.Equal(Drawing.Uv, read.Uv);
        Assert.Equal(Drawing.Uv2, read.Uv2);
        Assert.Equal(Drawing.Triangles, read.Triangles);
        // One normal does not fit six vertices, so that list is lost on the way, while the lists
        // with six entries come back.
        Assert.Null(read.Normals);
    }

    [Fact]
    public void The_bytes_are_those_of_the_format()
    {
        Assert.Equal(
            Bytes(OneVertex + "00"),
            SVGSerializer.SerializeMesh(new() { Vertices = [Vector3.UnitX] })
        );
        var read = SVGSerializer.DeserializeMesh(Bytes(OneVertex + "09 02 FF0000FF 00"));
        Assert.Equal((new SVGSettings(), Red), (read.Settings, read.Colors32![0]));
        // Bytes that do not begin like the header give the default value, not an exception.
        Assert.Equal(default, SVGSerializer.DeserializeMesh(Bytes("00000000")));
    }

    /// <summary>
    /// Counts are signed and little-endian. FFFFFF7F is 2147483647, far more than the bytes that
    /// follow, and must end as a stream that is too short; FFFFFFFF is -1 and invalid in itself.
    /// The last two rows put 1 and -1 where an index stands, though a single vertex allows only
    /// index 0.
    /// </summary>
    [Theory]
    [InlineData(OneVertex, typeof(EndOfStreamException))]
    [InlineData(Header + "FFFFFF7F 00", typeof(EndOfStreamException))]
    [InlineData(Header + "FFFFFFFF 00", typeof(InvalidDataException))]
    [InlineData(OneVertex + "05 FFFFFF7F 00", typeof(EndOfStreamException))]
    [InlineData(OneVertex + "05 01000000 FFFFFF7F 00", typeof(EndOfStreamException))]
    [InlineData(OneVertex + "05 01000000 01000000 01000000 00", typeof(InvalidDataException))]
    [InlineData(OneVertex + "05 01000000 01000000 FFFFFFFF 00", typeof(InvalidDataException))]
    public void Bytes_that_lie_are_an_error(string hex, Type error) =>
        Assert.Throws(error, () => SVGSerializer.DeserializeMesh(Bytes(hex)));

    [Fact]
    public void It_is_drawn_in_its_colours_with_later_submeshes_on_top()
    {
        using var game = new FrameworkGame();
        var mesh = SVGConverter.LoadSVGImage(SVGSerializer.SerializeMesh(Drawing));
        Assert.Equal([0..3, 3..6], mesh.Submeshes);
        Assert.Equal(Drawing.Settings, SVGConverter.ImportSettings);
        var picture = mesh.ToArtwork().At(16, 16, 1);
        // The 8 units of the drawing fill 16 pixels, so from the lower left red covers about x + y
        // < 16 and blue x + y < 8. Pixel 2 lies in both and shows blue, the later submesh; pixel 6
        // lies in red alone, and pixel 12 in neither.
        Assert.Equal(
            [new(0, 0, 1), new(1, 0, 0), Color.Clear],
            new[] { 2, 6, 12 }.Select(at => picture.GetPixels(at, at, 1, 1)[0])
        );
    }

    private static byte[] Bytes(string hex) => Convert.FromHexString(hex.Replace(" ", ""));
}
