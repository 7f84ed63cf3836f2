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

    /// <summary>What one eats of it, in the mesh's space.</summary>
    internal ISolid Body => ((FoodModel.FoodSolid)Mesh.Solid!).Body!;

    /// <summary>The same at another size, just to be looked at. Far cheaper than modelling it again.</summary>
    /// <param name="size">The longest side in metres.</param>
    public Mesh MeshOfSize(float size)
    {
        var resized = Resize(Mesh);
        resized.Coarse = Resize(Mesh.Coarse!);
        return resized;

        Mesh Resize(Mesh original) =>
            new()
            {
                Name = Name,
                Vertices = Array.ConvertAll(original.Vertices, p => p * (size / Size)),
                Normals = original.Normals,
                Colors = original.Colors,
                Gloss = original.Gloss,
                Triangles = original.Triangles,
            };
    }

    /// <summary>The most typical of the colours inside it. An average would mix seeds and rind into mud.</summary>
    public Color FindFleshColor()
    {
        const int steps = 8;
        var (box, solid) = (Mesh.Bounds, Mesh.Solid!);
        var samples = new List<Vector4>();
        for (var i = 0; i < steps * steps * steps; i++)
        {
            var cell = new Vector3(i % steps, i / steps % steps, i / steps / steps);
            var point = box.Min + box.Size * (cell + new Vector3(.5f)) / steps;
            if (solid.Distance(point) < 0)
                samples.Add(solid.Inside(point).WithAlpha(1));
        }
        return Color.From(samples.MinBy(one => samples.Sum(other => (one - other).Length())));
    }
}
