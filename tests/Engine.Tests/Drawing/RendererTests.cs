/*
 * Checks what renderers show: whose mesh and material they use, when a camera sees them, where
 * they are drawn between two ticks and how a soft mesh bends. Square makes a new mesh at each
 * call, so that tests may change it freely, and Show hangs one on a new object in the persistent
 * scene. A tick of the host settles what is in view and which poses PoseAt blends, so the tests
 * move things first and tick afterwards.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;

namespace Saucepan.Engine.Tests.Drawing;

public sealed class RendererTests : IDisposable
{
    private readonly GameHost host = new();

    public void Dispose() => host.Dispose();

    [Fact]
    public void The_coarse_twin_shows_the_paint_of_each_copy()
    {
        var shared = Square();
        shared.Coarse = Square();
        // The twin has the same points in reverse order. Paint copied index by index would land on
        // the wrong ones.
        Array.Reverse(shared.Coarse.Vertices);
        var (fried, raw) = (shared.Copy(), shared.Copy());
        fried.Paint = new Color[fried.Vertices.Length];
        fried.Uv = new Vector2[fried.Vertices.Length];
        // The second round makes sure that the twin follows a later change and doesn't keep the
        // paint of the first.
        foreach (var heat in (float[])[.5f, 1])
        {
            fried.Paint[0] = new(0, heat, 0);
            fried.Uv[0] = new(heat, 0);
            fried.PaintAndUvChanged();
            Assert.Equal(Enumerable.Reverse(fried.Paint), fried.CoarseWithPaint()!.Paint);
            Assert.Equal(Enumerable.Reverse(fried.Uv), fried.CoarseWithPaint()!.Uv);
        }
        // Both copies come from one mesh with one twin, and still the paint of fried must not show
        // up on raw.
        Assert.Empty(raw.CoarseWithPaint()!.Paint);
    }

    [Fact]
    public void Shares_until_it_asks_for_its_own_and_so_do_copies()
    {
        var mesh = Square();
        var material = new Material("clay");
        var original = Show("one", mesh, material);
        var sharing = original.SceneObject.Copy().Get<MeshRenderer>()!;
        Assert.Same(mesh, sharing.SharedMesh);
        Assert.Same(material, sharing.SharedMaterial);

        // Asking for Mesh or Material, and not for the shared one, gives the renderer its own. The
        // mesh and material it began with stay as they were.
        original.Mesh!.Vertices[0] = new(9, 9, 9);
        original.Material!.Color = Color.Black;
        original.Values.Set(ShaderValue.Curing, 0.5f);
        var copy = original.SceneObject.Copy().Get<MeshRenderer>()!;
        // Changes made after the copy must not reach it: it keeps the corner at 9, the black and
        // the 0.5.
        original.Mesh!.Vertices[0] = Vector3.Zero;
        original.Material.Color = new(1, 0, 0);
        original.Values.Set(ShaderValue.Curing, 1);

        Assert.Equal(new(9, 9, 9), copy.SharedMesh!.Vertices[0]);
        Assert.Equal(Color.Black, copy.SharedMaterial!.Color);
        Assert.Equal(0.5f, copy.ValueOf(ShaderValue.Curing, default).X);
        Assert.NotEqual(new(9, 9, 9), mesh.Vertices[0]);
        Assert.Equal(Color.White, material.Color);
    }

    [Fact]
    public void Tells_when_a_camera_has_it_in_view()
    {
        var camera = host.World.Scenes.Persistent.Add("Eye").Add<Camera>();
        var plate = Show("plate", Square(), new Material("clay"));
        var seen = new List<bool>();
        plate.IsVisible.Subscribe(seen.Add);

        plate.Transform.Position = new(0, 0, -2);
        host.Tick(2);
        plate.Transform.Position = new(0, 0, 2);
        host.Tick(2);
        plate.Transform.Position = new(0, 0, -2);
        host.Tick();
        camera.CullingMask = 1 << 5;
        host.Tick();
        plate.SceneObject.Layer = 5;
        host.Tick();
        plate.SceneObject.SetActive(false);

        // The first false comes with the subscription, the others with each change. The camera
        // looks along negative z, so the plate is seen at -2 and not at 2. Then the mask leaves it
        // out, layer 5 brings it back, and switching it off is told without a tick.
        Assert.Equal([false, true, false, true, false, true, false], seen);
    }

    [Fact]
    public void A_fault_at_the_sight_of_one_thing_hides_no_other()
    {
        host.World.Scenes.Persistent.Add("Eye").Add<Camera>();
        var things = new[] { "plate", "spoon" }.Select(name =>
            Show(name, Square(), new Material("clay"))
        );
        foreach (var thing in things.ToArray())
        {
            thing.Transform.Position = new(0, 0, -2);
            // Throws only when the thing comes into view, so the false told at the subscription
            // passes and the fault falls into the tick.
            thing.IsVisible.Subscribe(seen => _ = seen ? throw new Exception("burnt") : 0);
        }
        host.Tick();
        Assert.All(
            host.World.Picture.Renderers,
            static thing => Assert.True(thing.IsVisible.Value)
        );
        Assert.NotEmpty(host.TakeFaults());
    }

    [Theory]
    [InlineData(0.4f, 0.2f)]
    [InlineData(3, 3)]
    public void Is_drawn_between_two_ticks_unless_it_jumped(float move, float expected)
    {
        var thing = Show("thing", Square(), new Material("clay"));
        host.Tick();
        thing.Transform.Position = new(move, 0, 0);
        host.Tick();

        // A move of 0.4 is drawn halfway, at 0.2. A move of 3 in one tick counts as a jump, and
        // the thing is drawn at its new place at once.
        Assert.Equal(expected, thing.PoseAt(0.5f).Translation.X, 0.001f);
    }

    [Fact]
    public void What_has_just_appeared_is_not_on_its_way_from_where_it_was_made()
    {
        var puff = Show("puff", Square(), new Material("clay"));
        puff.SceneObject.SetActive(false);
        host.Tick();
        puff.SceneObject.SetActive(true);
        puff.Transform.LocalScale = new(0.01f);
        host.Tick();

        // 0 asks for the start of the step, where the old scale of 1 would show if the pose from
        // before it was hidden still counted.
        Assert.Equal(0.01f, puff.PoseAt(0).M11, 1e-6f);
    }

    [Fact]
    public void Keeps_its_size_while_it_spins()
    {
        var thing = Show("thing", Square(), new Material("clay"));
        host.Tick();
        thing.Transform.Rotation = Turn.Euler(0, 90, 0);
        host.Tick();

        var halfway = Vector3.TransformNormal(Vector3.UnitX, thing.PoseAt(0.5f));
        // Half of a quarter turn is 45 degrees, and x is the root of 0.5. Blending the two
        // matrices number by number would shrink the arrow to about 0.71.
        Assert.Equal(1, halfway.Length(), 0.001f);
        Assert.Equal(MathF.Sqrt(0.5f), halfway.X, 0.001f);
    }

    [Fact]
    public void Blend_shapes_and_bones_bend_a_soft_mesh()
    {
        var rest = Square();
        rest.BlendShapes = [new("high", [new(0, 2, 0), default, default], [])];
        rest.Bones = [BoneWeights.One(0), BoneWeights.One(1), BoneWeights.Two(0, 1, 0.5f)];
        var dough = host.World.Scenes.Persistent.Add("dough");
        dough.Transform.Position = new(5, 0, 0);
        var still = new SceneObject("still", dough);
        var pulled = new SceneObject("pulled", dough);
        pulled.Transform.LocalPosition = new(1, 0, 0);
        var soft = dough.Add(new SkinnedMeshRenderer { SharedMesh = rest });
        // Binding takes the joints as they stand for their rest, so pulled has to be at 1 before
        // it. The later move to 2 then counts as a pull of 1.
        soft.Bind(still.Transform, pulled.Transform);

        soft.SetBlendShape(0, 50);
        pulled.Transform.LocalPosition = new(2, 0, 0);

        // The first corner gets half of the shape's 2, as 50 is half the weight. The second
        // follows pulled from 1 to 2, and the third, held by both joints, goes half the way. The 5
        // of the dough itself doesn't appear in them.
        var expected = new[] { new Vector3(0, 1, 0), new(2, 0, 0), new(0.5f, 0, 1) };
        for (var i = 0; i < 3; i++)
            Assert.Equal(0, Vector3.Distance(expected[i], soft.Baked!.Vertices[i]), 0.001f);
        // Bending works on the baked mesh and leaves the shared one at rest.
        Assert.Equal(new(1, 0, 0), rest.Vertices[1]);
    }

    private MeshRenderer Show(string name, Mesh mesh, Material material) =>
        host
            .World.Scenes.Persistent.Add(name)
            .Add(new MeshRenderer { SharedMesh = mesh, SharedMaterial = material });

    private static Mesh Square() =>
        new()
        {
            Vertices = [default, new(1, 0, 0), new(0, 0, 1)],
            Normals = [Vector3.UnitY, Vector3.UnitY, Vector3.UnitY],
            Triangles = [0, 2, 1],
        };
}
