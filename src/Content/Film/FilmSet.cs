/*
 * Builds the film's sun, tablecloth and wall once, then places the camera and the wall anew for
 * each moment. The constructor makes the objects and fixes the lens; Pose works out everything
 * else from the time and the camera's current aspect, so it keeps no memory of earlier calls and
 * follows a window that changes shape. Prepare makes the cloth mesh ahead of time, and every set
 * shares that one mesh. Narrowness depends on the aspect alone, so it can be read before or after
 * Pose.
 */
using Saucepan.Content.Models;
using Saucepan.Content.Ui;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using static Saucepan.Content.Film.FilmTimes;

namespace Saucepan.Content.Film;

/// <summary>A round table with a checked cloth before the logo's wall, the sun, and the camera's way.</summary>
internal sealed class FilmSet
{
    private const float Lens = 26;
    private const float WallDistance = 6;

    // What is always in view at the pot, in metres.
    private const float LeastHeight = .9f;
    /// <summary>
    /// Height rules in a wide window and width in a narrow one: with 1.46 m to show, the change
    /// comes at an aspect of 1.46 / .9, about 1.62.
    /// </summary>
    private const float LeastWidth = 1.46f;
    private const float LeastWidthOfBand = .92f;

    /// <summary>
    /// A factor on the height in view, so a smaller value brings the camera nearer: .72 at the pop
    /// is the closest. LogoLands has to stay between Pop + .35, which is 6.25, and End, or the
    /// times no longer ascend.
    /// </summary>
    private static readonly Curve Closeness = Curve.Through(
        (0, 1),
        (1.5f, 1),
        (2.1f, .93f),
        (4.7f, .93f),
        (Pop, .72f),
        (Pop + .35f, 1.02f),
        (LogoLands, 1.02f),
        (End, .98f)
    );

    private static readonly Lazy<Mesh> Cloth = new(MakeCloth);

    private readonly Camera camera;
    private readonly SpriteRenderer wall;

    public FilmSet(SceneObject stage, Camera camera)
    {
        this.camera = camera;
        camera.FieldOfView = Lens;
        var sun = new SceneObject("Sun", stage);
        sun.Transform.Rotation = Turn.Look(-new Vector3(.34f, .80f, .58f));
        sun.Add<Light>();
        new SceneObject("Cloth", stage).Add(
            new MeshRenderer
            {
                SharedMesh = Cloth.Value,
                SharedMaterial = Surfaces.Of(stage.World, Surface.Clay),
                CastsShadow = false,
            }
        );
        wall = new SceneObject("Wall", stage).Add(
            new SpriteRenderer
            {
                Texture = WallPicture,
                SharedMaterial = Surfaces.Of(stage.World, Surface.Distance),
            }
        );
    }

    /// <summary>0 in a wide window, 1 in the band of a tall one, where everybody stands closer together.</summary>
    public float Narrowness => FilmMotion.Share(camera.Aspect, 1.25f, .85f);

    private static Texture WallPicture => Drawings.Get("backdrop").At(1600, 1000, 1);

    public static void Prepare() => _ = (Cloth.Value, WallPicture);

    public void Pose(float time)
    {
        // The height seen at one metre's distance, about .46 for this lens. Dividing a wished
        // height by it gives the distance to stand at.
        var heightPerMetre = 2 * MathF.Tan(Lens / 2 * MathF.PI / 180);
        var width = float.Lerp(LeastWidth, LeastWidthOfBand, Narrowness);
        var height = MathF.Max(LeastHeight, width / camera.Aspect) * Closeness.At(time);
        // The bump moves target and camera by the same amount while the direction stays constant,
        // so the picture shakes without turning.
        var bump = .012f * FilmMotion.Wobble(time, LogoLands, hertz: 6, seconds: .1f);
        var target = new Vector3(0, .255f * Closeness.At(time) + bump, 0);
        var back = Vector3.Normalize(new(0, .34f, 1));
        camera.Transform.Position = target + back * height / heightPerMetre;
        camera.Transform.Rotation = wall.Transform.Rotation = Turn.LookCamera(-back);
        // The wall hangs from the camera, not from the stage, so neither the zoom nor the bump
        // moves it in the picture.
        wall.Transform.Position = camera.Transform.Position - back * WallDistance;
        // It fills the view at its distance, with 2% to spare. Past an aspect of 1.6 the picture
        // grows as a whole instead of stretching: at 2 it is 1.25 times as large.
        wall.Size =
            new Vector2(1.6f, 1)
            * MathF.Max(1, camera.Aspect / 1.6f)
            * WallDistance
            * heightPerMetre
            * 1.02f;
    }

    /// <summary>Every check has corners of its own, so that colours meet sharply. Those past the rim are pulled onto it.</summary>
    private static Mesh MakeCloth()
    {
        const float check = .11f;
        // 24 checks of .11 m reach 2.64 m from the middle, beyond the rim at 2.3 m, so the circle
        // is complete on all sides.
        const int half = 24;
        Color[] tones = [Color.Hex("FFF8EA"), Color.Hex("FFD9C6"), Color.Hex("FFB9A3")];
        Vector2[] corners = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)];
        var (vertices, colors, triangles) = (
            new List<Vector3>(),
            new List<Color>(),
            new List<int>()
        );
        for (var x = -half; x < half; x++)
        for (var z = -half; z < half; z++)
        {
            var first = vertices.Count;
            triangles.AddRange(first, first + 1, first + 2, first, first + 2, first + 3);
            foreach (var corner in corners)
            {
                var flat = Vector2.Transform(
                    (new Vector2(x, z) + corner) * check,
                    Matrix3x2.CreateRotation(MathF.PI / 4)
                );
                // At the very middle the length is 0 and the quotient infinite; Min then picks 1
                // and the corner stays where it is.
                flat *= MathF.Min(1, 2.3f / flat.Length());
                vertices.Add(new(flat.X, 0, flat.Y + 1.75f));
                // Two even indices give the lightest tone, one odd the middle tone, two odd the
                // darkest. The & also gives 1 for negative odd numbers, where % would give -1 and
                // break the index.
                colors.Add(tones[(x & 1) + (z & 1)]);
            }
        }
        return new()
        {
            Name = "Cloth",
            Vertices = [.. vertices],
            Normals = [.. vertices.Select(_ => Vector3.UnitY)],
            Colors = [.. colors],
            Gloss = [.. vertices.Select(_ => .05f)],
            Triangles = [.. triangles],
        };
    }
}
