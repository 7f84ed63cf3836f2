using Saucepan.Content.Models.Cookware;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;

namespace Saucepan.Content.FoodProcessors;

/// <summary>The liquid in a machine's jar, and the spray above it. The faster it turns, the deeper is its funnel.</summary>
internal sealed class Whirl
{
    private const int Sides = 36,
        WallRings = 2,
        SurfaceRings = 9;
    private const float DegreesASecond = 620;

    private readonly Hollow jar;
    private readonly Mesh mesh = MakeMesh();
    private readonly Spray spray;
    private float level;
    private float speed;

    public Whirl(SceneObject parent, Hollow jar)
    {
        this.jar = jar;
        spray = new(parent);
        Liquid = new SceneObject("Liquid", parent).Add(
            new MeshRenderer
            {
                SharedMesh = mesh,
                SharedMaterial = new("Liquid", Shader.Liquid),
                CastsShadow = false,
                Enabled = false,
            }
        );
    }

    public MeshRenderer Liquid { get; }

    public Transform Particles => spray.Root;

    /// <summary>Degrees that it has turned.</summary>
    public float Angle { get; private set; }

    public float Floor => jar.FloorHeight;

    public float Rim => jar.RimHeight;

    /// <summary>Call it once a tick.</summary>
    /// <param name="share">Of the jar's height.</param>
    /// <param name="turning">From 0 to 1.</param>
    public void Show(float share, float turning)
    {
        var depth = share * (Rim - Floor);
        if (depth == level && turning == 0 && speed == 0)
            return;
        (level, speed) = (depth, turning);
        Angle = (Angle + DegreesASecond * speed * Clock.Delta) % 360;
        Liquid.Enabled = level > .001f;
        Liquid.Transform.LocalEulerAngles = new(0, Angle, 0);
        Liquid.Values.Set(ShaderValue.Whirl, 1);
        if (Liquid.Enabled)
            Shape();
    }

    /// <summary>Throws bits against the glass, for one tick.</summary>
    public void Splash() => spray.Throw(this, speed);

    public float RadiusAt(float height) =>
        float.Lerp(jar.Floor.X, jar.Rim.X, (height - Floor) / (Rim - Floor)) - .001f;

    /// <param name="outwards">0 in the middle, 1 at the glass.</param>
    /// <param name="radians">Round the liquid, which carries its waves along.</param>
    public float SurfaceAt(float outwards, float radians = 0)
    {
        var funnel = MathF.Min(level * .9f, .085f) * (MathF.Pow(outwards, 1.3f) - .62f);
        var wave = MathF.Min(level * .2f, .008f) * outwards * MathF.Sin(3 * radians + 4 * outwards);
        return Floor + MathF.Min(level + speed * (funnel + wave), Rim - Floor - .012f);
    }

    private void Shape()
    {
        for (var side = 0; side <= Sides; side++)
        {
            var radians = MathF.Tau * side / Sides;
            var way = new Vector3(MathF.Sin(radians), 0, MathF.Cos(radians));
            var edge = SurfaceAt(1, radians);
            var radius = RadiusAt(edge);
            Put(0, way * RadiusAt(Floor) + Vector3.UnitY * Floor, way);
            Put(1, way * radius + Vector3.UnitY * MathF.Max(Floor, edge - .004f), way);
            for (var ring = 0; ring < SurfaceRings; ring++)
            {
                var outwards = 1 - ring / (SurfaceRings - 1f);
                var height = SurfaceAt(outwards, radians);
                var slope = (SurfaceAt(outwards + .05f, radians) - height) / (.05f * radius);
                Put(
                    WallRings + ring,
                    way * (radius - .002f) * outwards + Vector3.UnitY * height,
                    Vector3.Normalize(Vector3.UnitY - way * slope)
                );
            }

            void Put(int ring, Vector3 place, Vector3 normal) =>
                (
                    mesh.Vertices[ring * (Sides + 1) + side],
                    mesh.Normals[ring * (Sides + 1) + side]
                ) = (place, normal);
        }
        mesh.Changed();
    }

    private static Mesh MakeMesh()
    {
        const int columns = Sides + 1,
            count = (WallRings + SurfaceRings) * columns;
        return new()
        {
            Name = "Whirl",
            Vertices = new Vector3[count],
            Normals = new Vector3[count],
            Colors = [.. Enumerable.Repeat(Color.White, count)],
            Triangles =
            [
                .. Enumerable
                    .Range(0, count - columns)
                    .Where(static i => i % columns < Sides)
                    .SelectMany(static i =>
                        new[] { i, i + 1, i + columns + 1, i, i + columns + 1, i + columns }
                    ),
            ],
        };
    }
}
