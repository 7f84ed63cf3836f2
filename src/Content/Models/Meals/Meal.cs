using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;

namespace Saucepan.Content.Models.Meals;

/// <summary>A dish as the menu shows it: crockery with everything that lies on it.</summary>
internal sealed class Meal(string name, Prop crockery, Action<Meal> serve)
{
    private readonly List<(Mesh Mesh, Matrix4x4 Place)> helpings = [];
    private bool isServed;

    public string Name => name;

    /// <summary>Makes all its meshes now; on any thread.</summary>
    public void Prepare()
    {
        lock (helpings)
        {
            if (isServed)
                return;
            isServed = true;
            crockery.Prepare();
            serve(this);
        }
    }

    /// <param name="turned">In degrees.</param>
    public void Put(Mesh mesh, Vector3 at, Vector3 turned = default, float scale = 1) =>
        helpings.Add(
            (
                mesh,
                Matrix4x4.CreateScale(scale)
                    * Matrix4x4.CreateFromQuaternion(Turn.Euler(turned))
                    * Matrix4x4.CreateTranslation(at)
            )
        );

    /// <summary>The same thing several times round the middle; they lean outwards by so many degrees.</summary>
    public void PutRound(
        Mesh mesh,
        int count,
        float radius,
        float height,
        float lean,
        float start = 0,
        float scale = 1
    )
    {
        for (var i = 0; i < count; i++)
        {
            var angle = start + 360f * i / count;
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
            Put(mesh, new(sin * radius, height, cos * radius), new(lean, angle, 0), scale);
        }
    }

    public SceneObject Make()
    {
        Prepare();
        var made = new SceneObject(name);
        crockery.Make().SetParent(made, keepWorldPose: false);
        foreach (var (mesh, place) in helpings)
        {
            var helping = new SceneObject(mesh.Name, made);
            Matrix4x4.Decompose(place, out var scale, out var rotation, out var position);
            helping.Transform.LocalPosition = position;
            helping.Transform.LocalRotation = rotation;
            helping.Transform.LocalScale = scale;
            helping.Add(
                new MeshRenderer
                {
                    SharedMesh = mesh,
                    SharedMaterial = Surfaces.Of(made.World, Surface.Clay),
                }
            );
        }
        return made;
    }
}
