using Saucepan.Content.Models.Foods;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Drawing.Cutting;
using Saucepan.Game.Cutting;
using Saucepan.Game.Cutting.Pieces;

namespace Saucepan.Content.Models.Slices;

/// <summary>What slicer and grater make of one food. The meshes are made when they are first needed, on any thread.</summary>
public sealed class SlicedFood
{
    private readonly SliceDirection direction;
    private readonly int cuts;
    private readonly float face;
    private readonly string? shredEdge;
    private readonly Lazy<FoodOutline> outline;
    private readonly Lazy<Mesh> slice;
    private readonly Lazy<Mesh?> shred;

    /// <param name="direction">Left, down or backward: places count along the axis.</param>
    /// <param name="face">The section that every slice shows, as a share of the length.</param>
    /// <param name="shredEdge">The colour along one side of a shred. Null: it is not grated.</param>
    public SlicedFood(
        string name,
        SliceDirection direction,
        int cuts,
        float face = .5f,
        string? shredEdge = null
    )
    {
        (Name, this.direction, this.cuts) = (name, direction, cuts);
        (this.face, this.shredEdge) = (face, shredEdge);
        outline = new(() => new(Food.Mesh, Food.Body, direction.ToSlice()));
        slice = new(MakeSlice);
        shred = new(MakeShred);
    }

    public string Name { get; }

    public Mesh Slice => slice.Value;

    public Mesh? Shred => shred.Value;

    private Food Food => FoodCatalog.Get(Name);

    public void Prepare() => _ = (outline.Value, Slice, Shred);

    /// <summary>The same with nothing made yet, for measuring how long that takes.</summary>
    public SlicedFood Unprepared() => new(Name, direction, cuts, face, shredEdge);

    internal FixedSliceableComponent MakeComponent()
    {
        var along = outline.Value;
        return new()
        {
            CutKnife = KnifeType.None,
            Direction = direction,
            DefaultCuts = cuts,
            DefaultThickness = (along.To - along.From) * along.Length / cuts,
            SliceMesh = Slice,
            GrateMesh = Shred,
            SliceScaleCurve = along.Scales(face, 1),
            GrateScaleCurve = along.Scales(face, .3f),
        };
    }

    private Mesh MakeSlice()
    {
        var (mesh, axis) = (Food.Mesh, -direction.AsVector());
        var place = Vector3.Dot(Vector3.Lerp(mesh.Bounds.Min, mesh.Bounds.Max, face), axis);
        var thickness = Math.Clamp(.005f + Food.Size * .03f, .0065f, .0115f);
        return Slab.Make(mesh, Food.Body, new(axis, -place), direction.ToSlice(), thickness);
    }

    /// <summary>A flat strip that curls round and lifts one end.</summary>
    private Mesh? MakeShred()
    {
        if (shredEdge == null)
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
        var (flesh, edge) = (Food.FindFleshColor(), Color.Hex(shredEdge));
        for (var i = 0; i < mesh.Colors.Length; i++)
            mesh.Colors[i] = Color
                .Lerp(flesh, edge, Math.Clamp(.15f - 1.1f * mesh.Normals[i].Z, 0, 1))
                .WithAlpha(1);
        return mesh;
    }
}
