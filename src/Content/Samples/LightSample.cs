using Saucepan.Content.Models.Foods;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;

namespace Saucepan.Content.Samples;

/// <summary>A worktop with a bit of everything that can be drawn: to judge light, shadows and effects by.</summary>
public static class LightSample
{
    public const string Path = "Samples/Light";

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

    private static readonly Lazy<Mesh>[] Foods =
    [
        new(() => Vegetables.Tomato().Build("tomato", .075f)),
        new(() => Vegetables.Broccoli().Build("broccoli", .1f)),
        new(() => Fruits.Lemon().Build("lemon", .08f)),
        new(() => Fruits.Strawberry().Build("strawberry", .05f)),
    ];

    public static readonly SceneDefinition Definition = new(Path, Build, Prepare);

    private static void Prepare() =>
        Parallel.ForEach(Foods.Append(Worktop).Append(Wall), mesh => _ = mesh.Value);

    private static void Build(Scene scene)
    {
        var camera = scene.Add("Camera");
        camera.Transform.Position = new(0, .52f, .82f);
        camera.Transform.Rotation = Turn.LookCamera(
            new Vector3(0, .03f, -.05f) - camera.Transform.Position
        );
        camera.Add(new Camera { Background = Color.Hex("FFECD2") });
        var light = scene.Add("Light");
        light.Transform.Rotation = Turn.Look(-new Vector3(.34f, .80f, .58f));
        light.Add<Light>();

        Show(scene, "Worktop", Worktop.Value, Vector3.Zero);
        Show(scene, "Wall", Wall.Value, new(0, 0, -.34f));
        for (var i = 0; i < 4; i++)
        {
            var mesh = Foods[i].Value;
            Show(scene, mesh.Name, mesh, new(-.24f + i * .16f, -mesh.Bounds.Min.Y, .1f));
        }
        string[] states = ["raw", "done", "fried", "grilled", "burnt", "tinted"];
        for (var i = 0; i < states.Length; i++)
            Cook(scene, states[i], new(-.3f + i * .12f, .03f, -.1f));
        Limb(scene);
        Photograph(scene);
        Page(scene);
        Steam(scene);
    }

    private static MeshRenderer Show(Scene scene, string name, Mesh mesh, Vector3 place)
    {
        var thing = scene.Add(name);
        thing.Transform.Position = place;
        return thing.Add(new MeshRenderer { SharedMesh = mesh });
    }

    private static void Cook(Scene scene, string state, Vector3 place)
    {
        var food = Show(scene, state, Foods[2].Value, place);
        food.SharedMaterial = Material.Food(state);
        var heat = state switch
        {
            "grilled" => new Color(1, 0, 0),
            "fried" => new Color(0, 1, 0),
            "burnt" => new Color(0, 0, 1),
            _ => Color.Clear,
        };
        var mesh = food.Mesh!;
        mesh.Paint = Array.ConvertAll(
            mesh.Vertices,
            v => heat * new Color(Heat(v), Heat(v), Heat(v))
        );
        mesh.PaintChanged();
        if (state == "done")
            food.Values.Set(ShaderValue.Curing, 1);
        if (state == "tinted")
            food.Values.Set(ShaderValue.Overlay, new Color(.4f, .4f, .4f));

        static float Heat(Vector3 at) => Math.Clamp(.6f - at.Y * 20, 0, 1);
    }

    /// <summary>A picture of the tomato, taken by a camera of its own, hangs on the wall.</summary>
    private static void Photograph(Scene scene)
    {
        var photo = new Texture(200, 200);
        var camera = scene.Add("Photographer");
        camera.Transform.Position = new(-.24f, .2f, .45f);
        camera.Transform.Rotation = Turn.LookCamera(new(0, -.16f, -.35f));
        camera.Add(new Camera { Target = photo, FieldOfView = 18 });
        var frame = scene.Add("Photo");
        frame.Transform.Position = new(-.2f, .1f, -.31f);
        frame.Add(new SpriteRenderer { Texture = photo, Size = new(.14f) });
    }

    private static void Page(Scene scene)
    {
        var page = scene.Add("Page");
        page.Add(new RectTransform { SizeDelta = new(200, 100) });
        page.Transform.Position = new(.1f, .12f, -.31f);
        page.Transform.LocalScale = new(.001f);
        page.Add(new Canvas { Mode = CanvasMode.World });
        var line = new SceneObject("Line", page);
        line.Add(RectTransform.Filling());
        line.Add(new Text("Lemons today", 28));
    }

    private static void Limb(Scene scene)
    {
        var hand = scene.Add("Hand");
        hand.Transform.Position = new(.5f, .06f, .1f);
        var arm = scene.Add("Arm");
        arm.Transform.Position = new(.4f, .2f, -.1f);
        arm.Add(
            new LimbRenderer
            {
                SharedMaterial = new Material("fur") { Color = Color.Hex("E9B67A") },
                Tip = hand.Transform,
                Length = .3f,
                Bow = Vector3.UnitX,
            }
        );
    }

    private static void Steam(Scene scene)
    {
        var steam = scene.Add("Steam");
        steam.Transform.Position = new(-.45f, .02f, 0);
        steam.Transform.Rotation = Turn.Look(Vector3.UnitY);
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
