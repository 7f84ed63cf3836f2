/*
 * Builds the two water meshes, the pool in the pot and the stream over its rim, and makes
 * renderers for them. Each mesh is a Skin of grid points that Finish turns into a Mesh and then
 * paints vertex by vertex. The meshes are built on first use and shared by their renderers, so
 * what differs from pot to pot belongs in a renderer's Values. In the pool, y = 0 is the surface
 * and -Depth the floor.
 */
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Drawing;

namespace Saucepan.Content.StoveTop.Water;

/// <summary>The meshes of the pot's water. Their paint is their colour and opacity.</summary>
internal static class WaterModel
{
    /// <summary>
    /// PotWater's volume and WaterEffects' reach follow these, but the trigger's radius of .113 in
    /// PotWater is a number of its own.
    /// </summary>
    public const float Radius = .1162f,
        Depth = .08f;

    private const int Sides = 44,
        Rings = 12;

    private static readonly Color Deep = Color.Hex("4FB9EEB8"),
        Shallow = Color.Hex("9BE2FCB8"),
        Clear = Color.Hex("E4F7FF12"),
        Edge = Color.Hex("FFFFFFD8");

    private static readonly Lazy<Mesh> pool = new(MakePool);
    private static readonly Lazy<Mesh> stream = new(MakeStream);

    /// <summary>The blue lies on its floor and its wall, behind the food: a blue surface would turn pasta green.</summary>
    public static Mesh Pool => pool.Value;

    /// <summary>From its origin along +x and down, one metre deep and wide; it is scaled to fit.</summary>
    public static Mesh Stream => stream.Value;

    public static MeshRenderer MakeRenderer(Mesh mesh)
    {
        var renderer = new MeshRenderer
        {
            SharedMesh = mesh,
            SharedMaterial = new("Water", Shader.Water) { IsTransparent = true },
            CastsShadow = false,
            SortingOrder = -1,
        };
        renderer.Values.Set(ShaderValue.Emission, .38f);
        return renderer;
    }

    private static Mesh MakePool()
    {
        var skin = new Skin();
        // In the order in which they are drawn: floor, wall, surface.
        Turn([new(Radius, -Depth), new(0, -Depth)]);
        // The wall's normals are level and point inwards; the painting below knows the wall by
        // their y of 0.
        Turn([new(Radius, 0), new(Radius, -Depth)], isWall: true);
        // From the rim inwards: radii .1162 and .1132, then twelve rings in even steps from .1082
        // to 0. The close outer rings keep the bright edge narrow, and the inner ones give the
        // surface points to wave with.
        Turn([
            new(Radius, 0),
            new(Radius - .003f, 0),
            .. Enumerable
                .Range(0, Rings)
                .Select(static ring => new Vector2(
                    (Radius - .008f) * (1 - ring / (Rings - 1f)),
                    0
                )),
        ]);
        // The order of the tests matters: depth comes first, so floor and wall foot are Deep, and
        // only then does the level normal part the wall's top from the surface. Edge starts beyond
        // .1112, which takes in the two outer rings.
        return Finish(
            skin,
            static (point, normal) =>
                point.Y < 0 ? Deep
                : normal.Y == 0 ? Shallow
                : Shape.Radius(point) > Radius - .005f ? Edge
                : Clear
        );

        // One more column than Sides, so that the last lies on the first and closes the round.
        void Turn(Vector2[] outline, bool isWall = false) =>
            skin.Grid(
                outline.Length,
                Sides + 1,
                (row, side) =>
                {
                    var (sin, cos) = MathF.SinCos(MathF.Tau * side / Sides);
                    return (
                        new(sin * outline[row].X, outline[row].Y, cos * outline[row].X),
                        isWall ? new(-sin, 0, -cos) : Vector3.UnitY
                    );
                }
            );
    }

    private static Mesh MakeStream()
    {
        var skin = new Skin();
        // The middle line is a parabola: x = .8 * fallen - .25, y = -fallen². It starts at (-.25,
        // 0), passes (.15, -.25) halfway and lands at (.55, -1).
        skin.Sheet(
            14,
            17,
            static (up, round) =>
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * round);
                var (fallen, swell) = (1 - up, 1 + .08f * MathF.Sin(up * 17));
                var (thick, wide) = (
                    .3f * swell * MathF.Min(1, .45f + 3 * fallen),
                    .5f * swell * (1 - .35f * fallen)
                );
                return new Vector3(
                    fallen * .8f - .25f + sin * thick * (.3f + .7f * fallen),
                    -fallen * fallen + sin * .13f * up,
                    cos * wide
                );
            }
        );
        return Finish(
            skin,
            static (point, _) => Color.Lerp(Color.Hex("7FD2F6A8"), Color.Hex("DDF5FFB0"), -point.Y)
        );
    }

    private static Mesh Finish(Skin skin, Func<Vector3, Vector3, Color> paint)
    {
        var mesh = new MeshBuilder("Water")
            .Add(skin.ToPart(Field.Ball(.001f)).Painted("FFFFFF"))
            .Build(depth: 0);
        // Painting waits for Build, as it needs the finished vertices and normals, paired one to
        // one.
        mesh.Paint = [.. mesh.Vertices.Zip(mesh.Normals, paint)];
        mesh.PaintChanged();
        return mesh;
    }
}
