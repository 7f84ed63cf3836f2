using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;

namespace Saucepan.Content.Models.Meals;

/// <summary>A dish as the menu shows it: crockery, and everything that lies on it as one mesh.</summary>
internal sealed class Meal(string name, Prop crockery, Action<Helpings> serve)
{
    private readonly Lazy<Mesh> food = new(() =>
    {
        var helpings = new Helpings();
        serve(helpings);
        // A millimetre is about a pixel on the open menu.
        var mesh = helpings.Join(name).Coarsened(.0036f);
        mesh.Coarse = mesh.Coarsened(.005f);
        return mesh;
    });

    public string Name => name;

    /// <summary>Makes its meshes now; on any thread.</summary>
    public void Prepare()
    {
        crockery.Prepare();
        _ = food.Value;
    }

    public SceneObject Make()
    {
        var made = new SceneObject(name);
        crockery.Make().SetParent(made, keepWorldPose: false);
        new SceneObject("Food", made).Add(
            new MeshRenderer
            {
                SharedMesh = food.Value,
                SharedMaterial = Surfaces.Of(made.World, Surface.Clay),
            }
        );
        return made;
    }
}
