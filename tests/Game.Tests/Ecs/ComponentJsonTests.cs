/*
 * Tests how a component's public properties become JSON and are read back, and how the vector
 * helpers read and fill JSON nodes. Pea has a property for each case: plain values, reactive
 * values, a null and two that must not appear in the text.
 */
using System.Text.Json.Nodes;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Tests.Ecs;

public class ComponentJsonTests
{
    [Fact]
    public void Public_properties_go_to_json_and_back()
    {
        var pea = new Pea
        {
            Count = 3,
            Day = DayOfWeek.Friday,
            Place = new(1, 2.5f, 3),
            Tint = new(0.5f, 0, 1),
            Heat = new(0.25f),
            Empty = null,
        };
        var text = pea.Serialize().ToJsonString();
        // Friday is written as its number, 5, a reactive value as its bare content and the null
        // Empty as 0. LeftOut and ReadOnly don't appear.
        Assert.Equal(
            """{"Count":3,"Day":5,"Place":{"x":1,"y":2.5,"z":3},"Tint":{"r":0.5,"g":0,"b":1,"a":1},"Heat":0.25,"Empty":0}""",
            text
        );

        var other = new Pea();
        // Kept to show that reading puts a new ReactiveValue in place of this one, so a reference
        // taken earlier does not see the restored value.
        var heat = other.Heat;
        other.Deserialize(JsonNode.Parse(text)!);
        Assert.Equal(
            (3, DayOfWeek.Friday, pea.Place, pea.Tint),
            (other.Count, other.Day, other.Place, other.Tint)
        );
        Assert.Equal(0.25f, other.Heat!.Value);
        Assert.NotSame(heat, other.Heat);
    }

    [Fact]
    public void A_vector_may_lie_in_a_text_and_is_written_before_it_is_read()
    {
        Assert.Equal(new(1, 2), JsonValue.Create("""{"x":1,"y":2}""").AsVector2());
        var node = new JsonObject { ["x"] = 9, ["name"] = "pea" };
        // The given vector wins over what the node holds: x goes from 9 to 1 in its place, y, z
        // and w are appended behind name, and the result is read after that.
        Assert.Equal(new(1, 2, 3, 4), node.AsVector4(new Vector4(1, 2, 3, 4)));
        Assert.Equal("""{"x":1,"name":"pea","y":2,"z":3,"w":4}""", node.ToJsonString());
    }

    private sealed class Pea : IComponent
    {
        public int Count { get; set; }
        public DayOfWeek Day { get; set; }
        public Vector3 Place { get; set; }
        public Color Tint { get; set; }
        public ReactiveValue<float>? Heat { get; set; } = new();
        public ReactiveValue<int>? Empty { get; set; } = new();
        public object? LeftOut { get; set; }
        public int ReadOnly => 1;
    }
}
