/*
 * Arranges one still life that uses many kinds of drawing at once. Build sets up camera, light,
 * worktop and wall, then a front row of foods and a back row of eggs, one egg for each surface.
 * After that, separate methods add a camera picture, a text page, lines and trails, and steam. The
 * meshes are lazy and shared: Prepare builds them in parallel, and Show wraps them in renderers.
 * Many positions depend on one another, such as the photo camera's on the tomato's.
 */
using Saucepan.Content.Models.Foods;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Tweens;
using Saucepan.Engine.Ui;

namespace Saucepan.Content.Samples;

/// <summary>A worktop with a bit of everything that can be drawn: to judge light, shadows and effects by.</summary>
public static class LightSample
{
    public const string Path = "Samples/Light";

    /// <summary>
    /// The top of the box lies at y = 0, the height that the foods and the line are placed by.
    /// </summary>
    private static readonly Lazy<Mesh> Worktop = new(() =>
        new MeshBuilder("worktop")
            .Add(Part.Box(1.4f, .04f, .6f, .01f).Painted(new Paint("FFF8EA", .2f)).At(0, -.02f, 0))
            .Build()
    );
    private static readonly Lazy<Mesh> Wall = new(() =>
        new MeshBuilder("wall")
            .Add(Part.Box(3, 1.6f, .04f, .01f).Painted(new Paint("FFE3B8", .05f)).At(0, .5f, 0))
            .Build()
    );

    private static readonly Lazy<Mesh> Ball = new(() =>
        new MeshBuilder("egg")
            .Add(Part.Of(Field.Egg(.045f, .035f, .045f), 48).Painted(new Paint("FFF3E0", .4f)))
            .Build()
    );

    private static readonly Lazy<Mesh>[] Foods =
    [
        new(() => Vegetables.Tomato().Build("tomato", .075f)),
        new(() => Greens.Broccoli().Build("broccoli", .1f)),
        new(() => Fruits.Lemon().Build("lemon", .08f)),
        new(() => Fruits.Strawberry().Build("strawberry", .05f)),
    ];

    public static readonly SceneDefinition Definition = new(Path, Build, Prepare);

    /// <summary>
    /// Each mesh is a separate Lazy, so they can be built at the same time. One that is left out
    /// here would be built when Build first reads it.
    /// </summary>
    private static void Prepare() =>
        Parallel.ForEach(Foods.Append(Worktop).Append(Wall).Append(Ball), mesh => _ = mesh.Value);

    private static void Build(Scene scene)
    {
        var camera = scene.Add("Camera");
        camera.Transform.Position = new(0, .52f, .82f);
        camera.Transform.Rotation = Turn.LookCamera(
            new Vector3(0, .03f, -.05f) - camera.Transform.Position
        );
        camera.Add(new Camera { Background = Color.Hex("FFECD2") });
        Studio.AddLight(scene);

        Show(scene, "Worktop", Worktop.Value, Vector3.Zero);
        Show(scene, "Wall", Wall.Value, new(0, 0, -.34f));
        // The foods stand at x = -.24, -.08, .08 and .24, lifted by their lowest point so that
        // they touch the worktop. The count is fixed at 4 and has to follow the length of Foods.
        for (var i = 0; i < 4; i++)
        {
            var mesh = Foods[i].Value;
            Show(scene, mesh.Name, mesh, new(-.24f + i * .16f, -mesh.Bounds.Min.Y, .1f));
        }
        // Starts one step to the left, because += moves on before the value is used: the eggs
        // stand at -.24, -.12, 0, .12, .24 and .36.
        var place = -.36f;
        foreach (var surface in (ReadOnlySpan<Material>)[Stained(), Sauce(), Dough(), Liquid()])
            Egg(scene, surface, place += .12f);
        Egg(scene, new Material("grey", Shader.Desaturated), place += .12f);
        var cut = Egg(scene, Material.Food("cut"), place += .12f);
        // The clipping plane goes through the egg's centre. Its normal, about (.71, .71, 0), leans
        // halfway between right and up, so the cut is slanted. The position is given in the scene,
        // so moving the egg later would leave the plane behind.
        cut.Values.Set(ShaderValue.Clip, 1);
        cut.Values.Set(ShaderValue.Normal, Vector4.Normalize(new(1, 1, 0, 0)));
        cut.Values.Set(ShaderValue.Position, new Vector4(cut.Transform.Position, 1));
        Photograph(scene);
        Page(scene);
        Strokes(scene);
        Steam(scene);
    }

    private static MeshRenderer Show(Scene scene, string name, Mesh mesh, Vector3 place)
    {
        var thing = scene.Add(name);
        thing.Transform.Position = place;
        return thing.Add(new MeshRenderer { SharedMesh = mesh });
    }

    /// <summary>Painted from white below to red above, so that it shows what each surface makes of paint.</summary>
    private static MeshRenderer Egg(Scene scene, Material surface, float x)
    {
        var egg = Show(scene, surface.Name, Ball.Value, new(x, .04f, -.1f));
        egg.SharedMaterial = surface;
        // The other surfaces keep the shared mesh as it is, without paint.
        if (surface.Shader is not (Shader.Stained or Shader.Sauce or Shader.Dough))
            return egg;
        // Paint is written to the renderer's Mesh and not to Ball, since three eggs start from
        // that one mesh and need different paint.
        var mesh = egg.Mesh!;
        mesh.Paint = Array.ConvertAll(mesh.Vertices, Paint);
        // The stained surface also gets the share as a texture coordinate. It must be set before
        // PaintAndUvChanged, which reports both arrays at once.
        if (surface.Shader == Shader.Stained)
            mesh.Uv = Array.ConvertAll(mesh.Vertices, static at => new Vector2(Share(at), 0));
        mesh.PaintAndUvChanged();
        return egg;

        // Rises from 0 to 1 with height: at x = 0 it is 0 at y = -.02, .5 in the middle and 1 at y
        // = .02. The sine shifts it by up to .2, which moves the border by up to .008 and makes it
        // wavy.
        static float Share(Vector3 at) =>
            Math.Clamp(.5f + at.Y * 25 + .2f * MathF.Sin(at.X * 300), 0, 1);

        Color Paint(Vector3 at)
        {
            var share = Share(at);
            // What varies depends on the surface: dough goes from white to red and sauce from
            // clear to red, while stained keeps its colour and loses alpha, from 1 below to 0
            // above.
            return surface.Shader switch
            {
                Shader.Dough => Color.Lerp(Color.White, new(1, 0, 0), share),
                Shader.Stained => new(.9f, .3f, .2f, 1 - share),
                _ => Color.Lerp(Color.Clear, new(.85f, .2f, .1f), share),
            };
        }
    }

    private static Material Stained() => new("stained", Shader.Stained);

    private static Material Sauce() => new("sauce", Shader.Sauce);

    private static Material Dough() => new("dough", Shader.Dough);

    private static Material Liquid()
    {
        var liquid = new Material("liquid", Shader.Liquid);
        liquid.Values.Set(ShaderValue.MainColor, Color.Hex("F58A1F"));
        // The last two digits are alpha: 80 is 128 of 255, so this colour and the next are half
        // transparent.
        liquid.Values.Set(ShaderValue.Color1, Color.Hex("F2637E80"));
        liquid.Values.Set(ShaderValue.Color2, Color.Hex("FFF3E080"));
        return liquid;
    }

    /// <summary>A picture of the tomato, taken by a camera of its own, hangs on the wall.</summary>
    private static void Photograph(Scene scene)
    {
        // The same texture is the camera's target and the sprite's picture, which is how the view
        // gets onto the wall. Both are square, so the picture is not stretched.
        var photo = new Texture(200, 200);
        var camera = scene.Add("Photographer");
        camera.Transform.Position = new(-.24f, .2f, .45f);
        // From (-.24, .2, .45) this direction leads to (-.24, .04, .1), where the first food, the
        // tomato, stands. If the foods are moved or reordered, the photo shows something else.
        camera.Transform.Rotation = Turn.LookCamera(new(0, -.16f, -.35f));
        camera.Add(new Camera { Target = photo, FieldOfView = 18 });
        var frame = scene.Add("Photo");
        // The wall's front face lies at z = -.32, so photo and page hang .01 before it; at the
        // same depth they would flicker against it.
        frame.Transform.Position = new(-.2f, .1f, -.31f);
        frame.Add(new SpriteRenderer { Texture = photo, Size = new(.14f) });
    }

    /// <summary>A straight line, and the trail of something that circles.</summary>
    private static void Strokes(Scene scene)
    {
        scene
            .Add("Line")
            .Add(
                new LineRenderer
                {
                    Points = [new(-.3f, .01f, .24f), new(.1f, .01f, .24f)],
                    StartColor = Color.Hex("F2637E"),
                    EndColor = Color.Hex("FFC94A"),
                }
            );
        var middle = scene.Add("Middle");
        middle.Transform.Position = new(.25f, .03f, .23f);
        // The star sits .05 from the middle and is carried round as its child. On the middle
        // itself it would turn on the spot and leave no trail.
        var star = new SceneObject("Star", middle);
        star.Transform.LocalPosition = new(.05f, 0, 0);
        star.Add(new TrailRenderer { Color = Color.Hex("8AD4C3"), Seconds = .5f });
        // 36000 degrees in 100 seconds is one turn a second, so the trail of half a second covers
        // half the circle.
        middle.Transform.TurnBy(new(0, 36000, 0), 100);
    }

    private static void Page(Scene scene)
    {
        var page = scene.Add("Page");
        page.Add(new RectTransform { SizeDelta = new(200, 100) });
        page.Transform.Position = new(.1f, .12f, -.31f);
        // Turns layout units into scene units: the page of 200 by 100 becomes .2 by .1, and text
        // of size 28 becomes .028 high.
        page.Transform.LocalScale = new(.001f);
        page.Add(new Canvas { Mode = CanvasMode.World });
        var line = new SceneObject("Line", page);
        line.Add(RectTransform.Filling());
        line.Add(new Text("Lemons today", 28));
    }

    private static void Steam(Scene scene)
    {
        var steam = scene.Add("Steam");
        steam.Transform.Position = new(-.45f, .02f, 0);
        // Points the emitter upwards, so that the narrow cone opens towards the ceiling.
        steam.Transform.Rotation = Turn.Look(Vector3.UnitY);
        // With 12 particles a second that live 1.2 to 2 seconds, about 19 are alive at a time. At
        // a speed of .1 they rise .12 to .2 before they have faded out.
        steam.Add(
            new ParticleSystem
            {
                EmissionRate = 12,
                EmissionShape = { Kind = EmissionKind.Cone, Angle = 8 },
                StartLifetime = (1.2f, 2),
                StartSpeed = .1f,
                StartSize = (.05f, .09f),
                SizeOverLifetime = [.4f, 1, 1.3f],
                StartColor = Color.White.WithAlpha(.5f),
                ColorOverLifetime = Gradient.FadeOut(Color.White),
            }
        );
    }
}
