using Saucepan.Content.Models;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;

namespace Saucepan.Content.Samples;

/// <summary>A pale table in daylight, on which models are judged.</summary>
internal static class Studio
{
    private static readonly Lazy<Mesh> Table = new(() =>
        new MeshBuilder("Table")
            .Add(Part.Box(12, .04f, 12, .01f).Painted(new Paint("F6E7CB", .1f)).At(0, -.02f, 0))
            .Build()
    );

    public static void Open(Scene scene, Vector3 eye, Vector3 target, float fieldOfView)
    {
        var camera = scene.Add("Camera");
        camera.Transform.Position = eye;
        camera.Transform.Rotation = Turn.LookCamera(target - eye);
        camera.Add(new Camera { Background = Color.Hex("FFECD2"), FieldOfView = fieldOfView });
        AddLight(scene);
        Show(scene, Table.Value, Vector3.Zero);
    }

    public static void AddLight(Scene scene)
    {
        var light = scene.Add("Light");
        light.Transform.Rotation = Turn.Look(-new Vector3(.34f, .80f, .58f));
        light.Add<Light>();
    }

    public static Transform Show(Scene scene, Mesh mesh, Vector3 place)
    {
        var thing = scene.Add(mesh.Name);
        thing.Transform.Position = place;
        thing.Add(
            new MeshRenderer
            {
                SharedMesh = mesh,
                SharedMaterial = Surfaces.Of(thing.World, Surface.Clay),
            }
        );
        return thing.Transform;
    }
}
