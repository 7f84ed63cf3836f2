/*
 * Checks small helpers for digits, limits, colours, bounds, screen positions, ordering, lists and
 * maps. The tests are independent of each other, and only the one for the camera needs a running
 * host. The private classes at the end serve the ordering test, which sees nothing but their
 * Priority attributes.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Hosting;
using Saucepan.Game.Foundation.DeviceTiers;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Tests.Foundation.Values;

public class ValueTests
{
    /// <summary>
    /// The index counts digits only, from 0: in 9, 1, 0 the index 1 gives 1. Past the end the
    /// answer is 0, before the start -1.
    /// </summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(5, 0)]
    [InlineData(-1, -1)]
    public void A_model_s_digits_are_counted_one_by_one(int index, int digit) =>
        Assert.Equal(digit, Devices.GetIndexOfNumber("SM-N910", index));

    /// <summary>
    /// Below 1 gives -100 and above 5 gives 100, so the replacements are not the limits themselves.
    /// </summary>
    [Theory]
    [InlineData(5, 5)]
    [InlineData(5.1f, 100)]
    [InlineData(1, 1)]
    [InlineData(0.9f, -100)]
    public void A_value_at_a_limit_stays(float value, float expected) =>
        Assert.Equal(expected, value.ClampValue(1, -100, 5, 100));

    [Fact]
    public void Blending_colours_alone_adds_up_what_they_cover()
    {
        var (red, blue) = (new Color(1, 0, 0, 0.75f), new Color(0, 0, 1, 0.5f));
        // The amount is the first colour's share: 0.25 of red leaves 0.75 of blue. An amount of 2
        // counts as all red.
        Assert.Equal(new(0.25f, 0, 0.75f, 1), red.BlendRGB(blue, 0.25f));
        Assert.Equal(red with { A = 1 }, red.BlendRGB(blue, 2));
    }

    [Fact]
    public void Bounds_without_a_place_or_a_size_are_not_initialized()
    {
        Assert.True(new Bounds(Vector3.One, Vector3.One).Initialized());
        Assert.False(new Bounds(Vector3.One, Vector3.Zero).Initialized());
        // A centre this close to zero counts as no place, whatever the size.
        Assert.False(new Bounds(new(1e-6f), Vector3.One).Initialized());
    }

    [Fact]
    public void What_lies_behind_the_camera_is_mirrored_on_the_screen()
    {
        using var host = new GameHost();
        var camera = host.World.Scenes.Active.Add("Eye").Add<Camera>();
        var thing = host.World.Scenes.Active.Add("Thing").Transform;
        thing.Position = new(1, 0, -5);
        var before = camera.GetScreenPosition(thing);
        thing.Position = new(1, 0, 5);
        var behind = camera.GetScreenPosition(thing);
        // The depth is 5 both times, without a sign, so Z alone can't tell front from behind.
        Assert.Equal((5, 5), (before.Z, behind.Z));
        Assert.True(before.X > 0);
    }

    [Fact]
    public void Classes_with_a_priority_come_first_unless_it_is_negative()
    {
        object[] mixed = [new Late(), new Plain(), new Fifth(), new Later(), new First()];
        Assert.Equal(
            [typeof(First), typeof(Fifth), typeof(Plain), typeof(Late), typeof(Later)],
            mixed.OrderByPriority().Select(item => item.GetType())
        );
    }

    [Fact]
    public void Elements_are_removed_as_often_as_they_are_given()
    {
        List<string> list = ["a", "b", "a", "a"];
        list.RemoveAllFrom(["a", "a"]);
        // The first matches go, one for each element given; taking them from the end would leave
        // a, b.
        Assert.Equal(["b", "a"], list);
    }

    [Fact]
    public void A_map_takes_only_arrays_that_fit()
    {
        var stored = new SerializableDictionary<string, int> { ["egg"] = 2, ["pea"] = 9 };
        stored.OnBeforeSerialize();
        var map = new SerializableDictionary<string, int>
        {
            ["bean"] = 1,
            m_keys = stored.m_keys,
            m_values = [7],
        };
        // Two keys against one value: the map keeps its bean, and also m_keys, which the second
        // try uses. When the arrays fit, they replace the old content and m_keys is cleared.
        map.OnAfterDeserialize();
        Assert.Equal(["bean"], map.Keys);
        map.m_values = stored.m_values;
        map.OnAfterDeserialize();
        Assert.Equal(stored, map);
        Assert.Null(map.m_keys);
    }

    private sealed class Plain;

    [Priority(0)]
    private sealed class First;

    [Priority(5)]
    private sealed class Fifth;

    [Priority(-1)]
    private sealed class Late;

    [Priority(-2)]
    private sealed class Later;
}
