using Saucepan.Content.Models.Foods;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Drawing.Cutting;
using Saucepan.Game.Cutting;
using Saucepan.Game.Cutting.Pieces;

namespace Saucepan.Content.Models.Slices;

/// <summary>How slicer and grater take a food.</summary>
/// <param name="Direction">Left, down or backward: places count along the axis.</param>
/// <param name="Face">The section that every slice shows, as a share of the length.</param>
/// <param name="ShredEdge">The colour along one side of a shred. Null: it is not grated.</param>
public sealed record Slicing(
    SliceDirection Direction,
    int Cuts,
    float Face = .5f,
    string? ShredEdge = null
);

/// <summary>What slicer and grater make of one food. The meshes are made when they are first needed, on any thread.</summary>
public sealed class SlicedFood
{
    private readonly Slicing slicing;
    private readonly Lazy<FoodOutline> outline;
    private readonly Lazy<Mesh> slice;
    private readonly Lazy<Mesh?> shred;

    public SlicedFood(Food food, Slicing slicing)
    {
        (Food, this.slicing) = (food, slicing);
        outline = new(() => new(Food.Mesh, Food.Body, slicing.Direction.ToSlice()));
        slice = new(MakeSlice);
        shred = new(MakeShred);
    }

    public string Name => Food.Name;

    public Mesh Slice => slice.Value;

    public Mesh? Shred => shred.Value;

    private Food Food { get; }

    public void Prepare() => _ = (outline.Value, Slice, Shred);

    /// <summary>The same with nothing made yet, for measuring how long that takes.</summary>
    public SlicedFood Unprepared() => new(Food, slicing);

    internal FixedSliceableComponent MakeComponent()
    {
        var along = outline.Value;
        return new()
        {
            CutKnife = KnifeType.None,
            Direction = slicing.Direction,
            DefaultCuts = slicing.Cuts,
            DefaultThickness = (along.To - along.From) * along.Length / slicing.Cuts,
            SliceMesh = Slice,
            GrateMesh = Shred,
            SliceScaleCurve = along.Scales(slicing.Face, 1),
            GrateScaleCurve = along.Scales(slicing.Face, .3f),
        };
    }

    private Mesh MakeSlice()
    {
        var (mesh, axis) = (Food.Mesh, -slicing.Direction.AsVector());
        var place = Vector3.Dot(Vector3.Lerp(mesh.Bounds.Min, mesh.Bounds.Max, slicing.Face), axis);
        var thickness = Math.Clamp(.005f + Food.Size * .03f, .0065f, .0115f);
        return Slab.Make(
            mesh,
            Food.Body,
            new(axis, -place),
            slicing.Direction.ToSlice(),
            thickness
        );
    }

    /// <summary>A flat strip that curls round and lifts one end.</summary>
    private Mesh? MakeShred()
    {
        if (slicing.ShredEdge == null)
            return null;
        var strip = Part.Tube(
                8,
                new(-.019f, 0, .009f, .0028f),
                new(-.012f, .001f, -.003f, .0044f),
                new(.002f, .006f, -.007f, .0048f),
                new(.014f, .003f, -.001f, .0042f),
                new(.019f, .011f, .009f, .0028f)
            )
            .Stretched(1, .62f, 1);
        var middle = strip.Bounds.Center;
        var mesh = new MeshBuilder(Name).Add(strip.At(-middle.X, -middle.Y, -middle.Z)).Build();
        var (flesh, edge) = (Food.FindFleshColor(), Color.Hex(slicing.ShredEdge));
        for (var i = 0; i < mesh.Colors.Length; i++)
            mesh.Colors[i] = Color
                .Lerp(flesh, edge, Math.Clamp(.15f - 1.1f * mesh.Normals[i].Z, 0, 1))
                .WithAlpha(1);
        return mesh;
    }
}
