using Saucepan.Engine.Drawing;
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
}
