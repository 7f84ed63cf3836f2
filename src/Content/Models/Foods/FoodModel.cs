using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Drawing;

namespace Saucepan.Content.Models.Foods;

/// <summary>
/// How a food looks, outside and inside. It is described in units that make it about two long, lying or standing as it
/// would on a table.
/// </summary>
/// <param name="Body">What one eats.</param>
/// <param name="Flesh">What a knife shows in the body.</param>
/// <param name="Cells">How fine its triangles are; see <see cref="Part.Of"/>.</param>
/// <param name="Trim">Stem and leaves: a knife shows the colour that they have outside, a little paler.</param>
public sealed record FoodModel(
    Field Body,
    Func<Vector3, Paint> Flesh,
    int Cells = 48,
    Field? Trim = null
)
{
    private Field Shape => Trim == null ? Body : Body.Join(Trim, .03f, .012f);

    private Paint Inside(Vector3 point) =>
        Trim != null && Trim.Distance(point) < Body.Distance(point)
            ? Trim.PaintAt(point).To("FFFFE0", .35f)
            : Flesh(point);

    /// <summary>The mesh with its longest side in metres, round the origin, with its solid and a coarse twin.</summary>
    public Mesh Build(string name, float size)
    {
        var shape = Shape;
        var skin = Part.Of(shape, Cells);
        var bounds = skin.Bounds;
        var scale = size / MathF.Max(bounds.Size.X, MathF.Max(bounds.Size.Y, bounds.Size.Z));
        var middle = bounds.Center * scale;

        var mesh = Finish(skin);
        mesh.Coarse = Finish(Part.CoarseOf(shape, Cells, skin));
        mesh.Solid = new FoodSolid(shape, Inside, scale, middle)
        {
            Body = new FoodSolid(Body, Flesh, scale, middle),
        };
        return mesh;

        Mesh Finish(Part part) =>
            new MeshBuilder(name)
                .Add(part.Scaled(scale).At(-middle.X, -middle.Y, -middle.Z))
                .Build();
    }

    internal sealed class FoodSolid(
        Field shape,
        Func<Vector3, Paint> inside,
        float scale,
        Vector3 middle
    ) : ISolid
    {
        /// <summary>The same without stem and leaves.</summary>
        public ISolid? Body { get; init; }

        public float Distance(Vector3 point) => shape.Distance((point + middle) / scale) * scale;

        public Color Inside(Vector3 point) => inside((point + middle) / scale).Color;
    }
}
