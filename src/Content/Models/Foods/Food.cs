using Saucepan.Content.Models.Slices;
using Saucepan.Engine.Drawing;
using Saucepan.Game.Dish;

namespace Saucepan.Content.Models.Foods;

public enum CutSplash
{
    Juice,
    Spray,
    Crumbs,
    Leaves,
    Seeds,
}

/// <summary>A whole food as it comes from the fridge.</summary>
/// <param name="Type">What scoring and the fridge know it as; none for what no guest has an opinion on.</param>
/// <param name="Size">The longest side in metres.</param>
public sealed record Food(string Name, FoodType Type, float Size, Func<FoodModel> Model)
{
    private readonly Lazy<Mesh> mesh = new(() => Model().Build(Name, Size));

    /// <summary>How it is turned under the finger and in its icon, in degrees for a camera that looks along −z.</summary>
    public Vector3 BestSide { get; init; }

    /// <summary>How it lies when it is dropped alone; upright, unless it is said.</summary>
    public Vector3? Resting { get; init; }

    /// <summary>Null for a food that only knives cut.</summary>
    public Slicing? Slicing { get; init; }

    /// <summary>What flies from a cut, by turns.</summary>
    public (CutSplash First, CutSplash Then) Splash { get; init; } =
        (CutSplash.Crumbs, CutSplash.Spray);

    /// <summary>What it turns into when it is cooked through; the last two digits say how much. Null: it only deepens.</summary>
    public string? Cooked { get; init; }

    /// <summary>Nothing is left of its raw colour when it is done. Trays draw it anew then, where others only get a tint.</summary>
    public bool BrownsAllOver { get; init; }

    /// <summary>Its colour in a blend, where the most typical one of its flesh would not be recognised.</summary>
    public string? Blended { get; init; }

    /// <summary>What slicer and grater make of it, if anything.</summary>
    public SlicedFood? Sliced => Slicing == null ? null : field ??= new(this, Slicing);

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

    /// <summary>The colour that it gives to a blend.</summary>
    public Color BlendColor => Blended is { } tuned ? Color.Hex(tuned) : FindFleshColor();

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
