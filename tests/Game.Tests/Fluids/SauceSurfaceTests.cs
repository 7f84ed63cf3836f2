/*
 * Checks how drops of sauce raise and colour a surface, how far it counts as covered, and how it
 * is completed, emptied and brought back. The constructor lays a flat strip with a
 * DeformableSauceComponent into a kitchen that runs DeformableSauceSystem; Drop lets sauce fall on
 * one column, and counted ticks let it spread. A drop is finished on its 39th tick, and most of
 * the tick counts build on that. The component reports through State, and the tests write Origin
 * and Previous to the same property to give orders.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Physics;
using Saucepan.Game.Fluids.Sauces;
using Saucepan.Game.Foundation.DeviceTiers;
using Counter = Saucepan.Game.Tests.Interaction.Kitchen;

namespace Saucepan.Game.Tests.Fluids;

/// <summary>On a strip of two rows, one vertex every 2.5 cm along x.</summary>
public sealed class SauceSurfaceTests : IDisposable
{
    /// <summary>
    /// 41 columns make 40 quads and a length of one metre. The second row lies a whole metre away
    /// in z, so the drops never reach it, but its vertices count in the covered share.
    /// </summary>
    private const int Columns = 41;
    private static readonly Color Red = new(1, 0, 0),
        Green = new(0, 1, 0);

    private readonly Counter kitchen;
    private readonly DeformableSauceComponent sauce = new();

    public SauceSurfaceTests()
    {
        kitchen = new(static scene => scene.Add("Sauces").Add<DeformableSauceSystem>());
        var strip = new Mesh
        {
            Vertices = [.. Enumerable.Range(0, 2 * Columns).Select(PlaceOf)],
            Normals = [.. Enumerable.Repeat(Vector3.UnitY, 2 * Columns)],
            Triangles = [.. Enumerable.Range(0, Columns - 1).SelectMany(Quad)],
        };
        Counter.Add(
            "Sauce",
            Vector3.Zero,
            kitchen.Scene,
            new MeshRenderer { SharedMesh = strip },
            new BoxCollider(),
            sauce
        );

        static Vector3 PlaceOf(int v) => new(v % Columns * .025f, 0, v / Columns);
        static int[] Quad(int v) => [v, v + Columns, v + 1, v + 1, v + Columns, v + Columns + 1];
    }

    /// <summary>
    /// The first 41 entries are the row the drops fall on, so an index below 41 is also the column.
    /// </summary>
    private float[] Heights =>
        [.. sauce.CurrentMesh!.vertices!.Select(static v => MathF.Round(v.Y, 4))];

    public void Dispose() => kitchen.Dispose();

    [Fact]
    public void A_drop_lifts_each_vertex_once_and_a_second_sauce_mixes_in_most_at_its_middle()
    {
        Drop(2, Red);
        Assert.Equal(SauceState.Transitioning, sauce.State.Value);
        kitchen.Host.Tick(38);
        // The share is only brought up to date when the drop is finished, one tick later.
        Assert.Equal(0, sauce.CurrentPercentage.Value);
        kitchen.Host.Tick();
        Assert.Equal([0, .0141f, .02f, .0141f, 0], Heights[..5]);
        // Measured against the full .02, the three lifted vertices count .707, 1 and .707,
        // together 1 + √2. Divided by all 82 vertices, that gives about .029.
        Assert.Equal((1 + MathF.Sqrt(2)) / (2 * Columns), sauce.CurrentPercentage.Value, 1e-4f);
        Assert.Equal(SauceState.Idle, sauce.State.Value);

        Drop(3, Green);
        kitchen.Host.Tick(40);
        var colors = sauce.CurrentMesh!.colors!;
        Assert.Equal(
            [Red, Green, Green, Color.Clear],
            [colors[1], colors[3], colors[4], colors[6]]
        );
        // Column 2 was the middle of the red drop and is at the edge of the green one, so it gets
        // a mixture and not pure green.
        Assert.InRange(colors[2].G, .5f, .9f);

        sauce.Interactive = false;
        Drop(20, Red);
        kitchen.Host.Tick(40);
        Assert.Equal(0, Heights[20]);
    }

    [Fact]
    public void A_weak_device_spreads_the_newest_six_drops_first()
    {
        kitchen.Container.Resolve<QualitySettingsSystem>().Performance.Value =
            DevicePerformance.Low;
        // The drops fall on columns 0, 4 and so on up to 36. The newest six begin at column 16, so
        // column 12 has to wait for the second round of 39 ticks.
        for (var i = 0; i < 10; i++)
            Drop(i * 4, Red);
        kitchen.Host.Tick(39);
        Assert.Equal([0, .02f], [Heights[12], Heights[16]]);
        kitchen.Host.Tick(39);
        Assert.Equal(.02f, Heights[12]);
    }

    [Fact]
    public void A_completed_surface_fills_itself_and_can_be_emptied_and_brought_back()
    {
        // A single drop covers about .029, which is more than this limit, so it completes the
        // surface.
        sauce.CompletePercentage = .02f;
        Drop(2, Red);
        // 39 ticks finish the drop, and the other 35 let the filling reach the last vertex.
        kitchen.Host.Tick(39 + 35);
        Assert.Equal((SauceState.Completed, 1), (sauce.State.Value, sauce.CurrentPercentage.Value));
        Assert.All(Heights, static height => Assert.Equal(.02f, height));
        Assert.All(
            sauce.Get<MeshRenderer>()!.Mesh!.Paint,
            static color => Assert.Equal(Red, color)
        );
        // The collider has to rise with the surface, or later hits would land below what is seen.
        Assert.Equal(.02f, sauce.Get<BoxCollider>()!.Center.Y, 1e-5f);

        sauce.State.Value = SauceState.Origin;
        Assert.Equal(0, Heights.Max());
        sauce.State.Value = SauceState.Previous;
        // Previous brings the heights back but not the covered share, which stays at 0.
        Assert.Equal((.02f, 0), (Heights.Min(), sauce.CurrentPercentage.Value));
    }

    [Fact]
    public void A_restore_that_a_finished_drop_causes_ends_the_other_drops_and_the_fill()
    {
        sauce.CompletePercentage = .02f;
        // The order to empty the surface is given from inside the notification of Completed, while
        // the system is still busy with the drop that caused it.
        using var resetting = sauce
            .State.Where(static state => state == SauceState.Completed)
            .Subscribe(_ => sauce.State.Value = SauceState.Origin);
        Drop(2, Red);
        kitchen.Host.Tick(5);
        // This drop starts five ticks after the first and is still spreading when that one
        // completes the surface. The 80 ticks would be enough for it and the filling to leave
        // traces if either went on.
        Drop(20, Red);
        kitchen.Host.Tick(80);
        Assert.Equal((0, 0), (Heights.Max(), sauce.CurrentPercentage.Value));
    }

    private void Drop(int column, Color color)
    {
        // The colour must be set first, because the change of HitPosition is what lets the drop
        // fall.
        sauce.Color.Value = color;
        sauce.HitPosition.Value = new(column * .025f, .1f, 0);
    }
}
