/*
 * Cuts solid food, thin sheets and blend-shaped dough with SlicingKit and checks the meshes,
 * volumes, masses and colliders of the parts; two tests also fit box colliders to shapes. Lengths
 * are in metres and volumes in cubic centimetres. AddCube builds a sliceable cube, and Cut sends a
 * plane through it, ticks the host and returns what the Sliced event reported.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Cutting;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Cutting.Shapes;
using Saucepan.Game.Cutting.Slicing;
using Counter = Saucepan.Game.Tests.Interaction.Kitchen;

namespace Saucepan.Game.Tests.Cutting;

public sealed class SlicingKitTests : IDisposable
{
    private readonly Counter kitchen = new();

    public void Dispose() => kitchen.Dispose();

    [Theory]
    [InlineData(0, 2)]
    [InlineData(0.018f, 2)]
    // 0.8 cubic centimetres.
    [InlineData(0.0195f, 0)]
    [InlineData(0.03f, 0)]
    public void A_turned_and_scaled_cube_is_cut_where_the_triangle_is_but_never_into_a_crumb(
        float x,
        int count
    )
    {
        // Scale 2 makes the cube 0.04 wide, from -0.02 to 0.02. A cut at 0.0195 would leave 0.0005
        // × 0.04 × 0.04, which is too little, so nothing is cut; 0.03 misses the cube altogether.
        var cube = AddCube(0.02f);
        cube.Transform.LocalScale = new(2);
        cube.Transform.EulerAngles = new(90, 90, 0);

        var parts = Cut(cube, x);

        Assert.Equal(count, parts.Count);
        if (count == 0)
            return;
        Assert.Equal(64, parts.Sum(static part => part.Get<SliceComponent>()!.Volume.Value), 0.5f);
        var right = parts[0].Get<HullCollider>()!.Bounds;
        Assert.Equal(x, right.Min.X, 0.001f);
        // The cube has 1600 cubic centimetres per metre of width, so at x = 0 the right part has
        // 32 and weighs 32 × 0.000125 × 0.95 = 0.0038.
        Assert.Equal((0.02f - x) * 1600 * 0.000125f * 0.95f, parts[0].Get<Body>()!.Mass, 0.0001f);
        Assert.False(parts[0].Get<BoxCollider>()!.Enabled);
    }

    [Fact]
    public void A_swipe_does_not_cut_its_own_parts_again()
    {
        // A swipe is known by its object: the half made under it refuses that object, but a new
        // one cuts it.
        var swipe = new object();
        var half = Cut(AddCube(0.04f), 0, swipe)[0];

        Assert.Empty(Cut(half, 0.01f, swipe));
        Assert.Equal(2, Cut(half, 0.01f, new()).Count);
    }

    [Fact]
    public void A_cut_between_two_patches_of_a_sheet_parts_them()
    {
        var cheese = AddCube(0.04f);
        // The two triangles lie at x 0.02 to 0.03 and -0.03 to -0.02, so the plane at 0 touches
        // neither, yet each must end up in its own part.
        Vector3[] patch = [new(.02f, 0, 0), new(.02f, 0, .01f), new(.03f, 0, 0)];
        cheese.Get<MeshRenderer>()!.SharedMesh = new()
        {
            Vertices = [.. patch, .. patch.Select(static point => point - Vector3.UnitX * .05f)],
            Normals = [.. Enumerable.Repeat(Vector3.UnitY, 6)],
            Triangles = [0, 1, 2, 3, 4, 5],
        };
        Assert.Equal(
            [3, 3],
            Cut(cheese, 0).Select(static part => part.ShapeOrNull()!.Triangles.Length)
        );
    }

    [Fact]
    public void A_sheet_is_parted_without_a_face_and_bent_dough_as_it_is_seen()
    {
        var sauce = AddCube(0.04f);
        var box = sauce.ShapeOrNull()!;
        // Six indices are one face of the box, two triangles without volume. The cut leaves one
        // piece of a triangle on one side and two on the other, so each part gets three triangles,
        // or 9 indices; more would mean an added cut face.
        sauce.Get<MeshRenderer>()!.SharedMesh = new()
        {
            Vertices = box.Vertices,
            Normals = box.Normals,
            Triangles = box.Triangles[12..18],
        };
        Assert.Equal(
            [9, 9],
            Cut(sauce, 0.01f).Select(static part => part.ShapeOrNull()!.Triangles.Length)
        );

        // The shape adds each vertex's own x again, so at weight 100 the dough is 0.08 wide. Cut
        // at 0.03 it has 0.01 × 0.04 × 0.04, or 16 cubic centimetres, on the right and 112 on the
        // left.
        box.BlendShapes =
        [
            new("Wide", [.. box.Vertices.Select(static p => p with { Y = 0, Z = 0 })], []),
        ];
        var skin = new SkinnedMeshRenderer { SharedMesh = box };
        skin.SetBlendShape(0, 100);
        var dough = Counter.Add(
            "Dough",
            Vector3.UnitY,
            kitchen.Scene,
            skin,
            new SliceComponent(),
            new ShapeComponent(),
            new Sliceable()
        );
        var parts = Cut(dough, 0.03f);
        Assert.Equal(
            [16, 112],
            parts.Select(static part => MathF.Round(part.Get<SliceComponent>()!.Volume.Value))
        );
        Assert.All(parts, static part => Assert.Null(part.Get<SkinnedMeshRenderer>()));
    }

    [Fact]
    public void A_box_lies_on_a_flat_face_and_leaves_the_food_where_it_is()
    {
        var cube = AddCube(0.04f);
        var half = Cut(cube, 0.01f)[0];

        var box = half.CreateBoxCollider(half.ShapeOrNull(), 0.2f, 0.7f)!;

        Assert.Equal(Pose.Identity with { Position = Vector3.UnitY }, half.Transform.WorldPose);
        // The half spans x 0.01 to 0.02, hence the centre at 0.015. The box is turned so that this
        // thin side becomes its z.
        Assert.Equal(0, Vector3.Distance(new(0.015f, 0, 0), box.Center), 0.001f);
        Assert.Equal(
            0,
            Vector3.Distance(new Vector3(0.04f, 0.04f, 0.01f) * 0.9f, box.Size),
            0.001f
        );
        var bare = new SceneObject();
        bare.CreateBoxCollider(cube.ShapeOrNull(), 1, 0.5f);
        // Asking again must not pile up boxes: one child remains, sized by the last factor, 0.04 ×
        // 0.7 = 0.028.
        bare.CreateBoxCollider(cube.ShapeOrNull(), 1, 0.7f);
        Assert.Equal(0.028f, Assert.Single(bare.Children).Get<BoxCollider>()!.Size.X, 1e-5f);
    }

    [Fact]
    public void Rows_of_boxes_run_along_the_longest_side()
    {
        var bar = new SimpleConvex(
            new() { Vertices = [Vector3.Zero, new(0.039f, 0.019f, 0.019f)] }
        );
        var collider = new SceneObject().Add(new MeshCollider { Mesh = bar.BuildBoxMesh() });

        collider.ConvertToBoxes();

        var boxes = collider.SceneObject.GetAllInChildren<BoxCollider>(includeInactive: true);
        // Each box is about as long as the whole bar, so the four lie side by side and not end to
        // end.
        Assert.Equal(
            [0.04f, 0.04f, 0.04f, 0.04f],
            boxes.Select(static box => MathF.Round(box.Size.X, 3))
        );
        Assert.False(collider.Enabled);
    }

    private SceneObject AddCube(float size) =>
        Counter.Add(
            "Cube",
            Vector3.UnitY,
            kitchen.Scene,
            new MeshRenderer { SharedMesh = new SimpleConvex(Counter.Cube(size)).BuildBoxMesh() },
            new Body { IsKinematic = true },
            new BoxCollider { Size = new(size) },
            new SliceComponent(),
            new ShapeComponent(),
            new Sliceable()
        );

    /// <summary>Across the world's x axis; the part on the right comes first.</summary>
    private IReadOnlyList<SceneObject> Cut(SceneObject thing, float x, object? swipe = null)
    {
        var answers = new List<IReadOnlyList<SceneObject>>();
        var handle = thing.Get<Sliceable>()!;
        using var listening = handle.Sliced.Subscribe(answers.Add);
        kitchen
            .Container.Resolve<SlicingKit>()
            .SliceByTriangle(
                handle,
                [new(x, 0, 0), new(x, 1, 0), new(x, 0, 1)],
                destroy: false,
                swipe
            );
        kitchen.Host.Tick();
        // One answer is expected per cut; a refused cut answers with an empty list.
        return Assert.Single(answers);
    }
}
