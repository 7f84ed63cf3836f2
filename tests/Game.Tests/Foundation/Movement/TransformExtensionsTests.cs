/*
 * Checks the helpers that search for near and far places, measure joined bounds and lift a thing
 * onto what is below it. The searches and measurements start from main, which the constructor puts
 * at the origin. Expected values follow from the positions given to At and, for the bounds, from
 * the size of the meshes made by Box.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Foundation.Movement;

namespace Saucepan.Game.Tests.Foundation.Movement;

public sealed class TransformExtensionsTests : IDisposable
{
    private readonly GameHost host = new();
    private readonly Transform main;

    public TransformExtensionsTests() => main = At(0, 0, 0);

    public void Dispose() => host.Dispose();

    [Fact]
    public void Of_equals_the_first_is_nearest_and_the_last_is_farthest()
    {
        // Distances of 2, 2, 5 and 5: two ties, which only the order can break.
        Transform[] all = [At(0, 0, 2), At(2, 0, 0), At(0, 5, 0), At(5, 0, 0)];

        Assert.Same(all[0], main.FindClosestTransform(all));
        Assert.Same(all[3], main.FindFarthestTransform(all));
        Assert.Null(main.FindClosestTransform([]));
        Assert.Equal(Vector3.Zero, main.FindFarthestPosition([], isLocal: false));
    }

    [Fact]
    public void Positions_are_searched_from_the_local_place_or_from_the_one_in_the_world()
    {
        // With keepWorldPose false, main is at 0 locally but at 10 in the world. From 0 the
        // nearest place is 1, from 10 it is 9.
        main.SceneObject.SetParent(At(10, 0, 0).SceneObject, keepWorldPose: false);
        Vector3[] places = [new(1, 0, 0), new(9, 0, 0)];

        Assert.Equal(places[0], main.FindClosestPosition(places, isLocal: true));
        Assert.Equal(places[1], main.FindClosestPosition(isLocal: false, places));
        Assert.Equal(places[1], main.FindFarthestPosition(places, isLocal: true));
    }

    /// <summary>
    /// Touching is passed on, whatever the order: in the last case the box at 3 (2 to 4) misses the
    /// one at 0 (-1 to 1), but the later one at 1.5 (0.5 to 2.5) joins them, so the right edge is
    /// 4. In the second case 5 and 6.5 touch only each other and are left out.
    /// </summary>
    [Theory]
    // The thing stands in the box at 0; boxes are 2 wide.
    [InlineData(1f, new[] { 0f, 5f })]
    [InlineData(1f, new[] { 0f, 5f, 6.5f })]
    [InlineData(2.5f, new[] { 0f, 5f, 1.5f })]
    [InlineData(4f, new[] { 0f, 3f, 1.5f })]
    public void Only_parts_that_hang_together_count(float right, float[] boxes)
    {
        var renderers = boxes.Select(x => Box(x)).ToArray();

        Assert.Equal(right, main.GetBounds(renderers, onlyIntersects: true).Max.X, 1e-4);
        Assert.Equal(boxes.Max() + 1, main.GetBounds(renderers, onlyIntersects: false).Max.X, 1e-4);
    }

    [Fact]
    public void A_thing_is_lifted_onto_what_lies_below_it()
    {
        var table = At(0, 0.5f, 0).SceneObject;
        table.Layer = 3;
        table.Add(new BoxCollider { Size = new(1, 0.2f, 1) });
        main.Position = new(0, 1, 0);
        var bounds = new Bounds(new(0, 0.1f, 0), new(0.1f));
        host.Tick();

        var offset = main.GetOffset(bounds);
        // The table's top is at 0.5 + 0.1 = 0.6, so 0.3 is raised to it while 2 stays. The mask 1
        // << 4 misses the table on layer 3, and -3 is then raised to 0.
        var sunk = main.GetClampedHeight(1 << 3, bounds, new(0, 0.3f, 0), offset);
        var high = main.GetClampedHeight(1 << 3, bounds, new(0, 2, 0), offset);
        var beside = main.GetClampedHeight(1 << 4, bounds, new(0, -3, 0), offset);

        Assert.Equal(0, offset, 1e-5);
        Assert.Equal((0.6f, 2, 0), (MathF.Round(sunk.Y, 3), high.Y, MathF.Round(beside.Y, 3)));
    }

    private MeshRenderer Box(float x) =>
        At(x, 0, 0)
            .SceneObject.Add(new MeshRenderer { Mesh = new Mesh { Vertices = [new(-1), new(1)] } });

    private Transform At(float x, float y, float z)
    {
        var thing = host.World.Scenes.Active.Add("Thing");
        thing.Transform.Position = new(x, y, z);
        return thing.Transform;
    }
}
