using Orrin.Scene;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Dish;

namespace Saucepan.Content.Models.Foods;

/// <summary>A whole food as it comes from the fridge.</summary>
/// <param name="Type">What scoring and the fridge know it as; none for what no guest has an opinion on.</param>
/// <param name="Size">The longest side in metres.</param>
public sealed record Food(string Name, FoodType Type, float Size, Func<FoodModel> Model)
{
    private readonly Lazy<Mesh> mesh = new(() => Model().Build(Name, Size));

    /// <summary>Made when it is first asked for, on any thread.</summary>
    public Mesh Mesh => mesh.Value;

    /// <summary>A new one, dormant until it gets a parent or a scene. Its copies share its material, so they brown together.</summary>
    public SceneObject Make()
    {
        var made = new SceneObject(Name);
        made.Add(new MeshRenderer { SharedMesh = Mesh, SharedMaterial = Material.Food(Name) });
        made.Add(new FoodTypeComponent { Type = Type });
        made.Add<EntityBehaviour>();
        return made;
    }
}
