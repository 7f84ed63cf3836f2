/*
 * Tests writing an entity's components to text with Serialize and reading them back with
 * Deserialize. Make builds a scene object from the given components and returns its entity; the
 * nested classes supply the data, with [Persistent] on the fields that are written. Scene objects
 * and meshes come back as the same instances, so a text refers to live objects and does not hold
 * their content.
 */
using System.Globalization;
using System.Runtime.CompilerServices;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Tests.Ecs;

public sealed class EntityTextTests : IDisposable
{
    private readonly GameHost host = new();
    private readonly TemplateFactory templates;

    public EntityTextTests() =>
        templates = GameStart.Install(host.World).Resolve<TemplateFactory>();

    public void Dispose() => host.Dispose();

    [Fact]
    public void The_text_has_its_form_and_leaves_out_what_is_no_data()
    {
        var entity = Make("pea", new Note { Text = "a \"b\"" }, new Hidden(), new Camera());
        Assert.Equal(
            "{ \"Id\": \"pea\", \n\"Types\": [\"Saucepan.Game.Tests.Ecs.EntityTextTests+Note\"], \n"
                + "\"Components\": [{\"Text\":\"a \\u0022b\\u0022\"}]}",
            entity.Serialize(null, [typeof(ViewComponent)])
        );
        // An ignored type also covers the types that implement it, so naming IDisposable takes out
        // Note.
        Assert.Equal(
            "{ \"Id\": \"pea\", \n\"Types\": [], \n\"Components\": []}",
            entity.Serialize(null, [typeof(IDisposable)])
        );
    }

    [Fact]
    public void Everything_comes_back_silently_and_in_place()
    {
        var before = CultureInfo.CurrentCulture;
        // A decimal comma is in force while writing and reading, so 1.5 would be spoilt if either
        // side followed the culture. The old culture is put back before the asserts, so a failing
        // one can't leave this behind.
        CultureInfo.CurrentCulture = new CultureInfo("")
        {
            NumberFormat = { NumberDecimalSeparator = "," },
        };
        var mesh = new Mesh();
        var plate = host.World.Scenes.Active.Add("Plate");
        var food = new Food
        {
            Weight = 1.5f,
            Kind = DayOfWeek.Friday,
            Mesh = mesh,
            Tint = Color.Hex("F47C68"),
            Spice = new Spice { Grams = float.PositiveInfinity },
            Cuts = [Vector3.UnitX, Vector3.UnitY],
            Vitamins = new() { ["C"] = [3, 4] },
        };
        food.Heat.Value = 0.25f;
        food.On.Value = plate;
        food.Near.Add(plate);
        var text = Make("pea", food).Serialize(null, []);

        // The target starts with other values to give reading something to overwrite: Under holds
        // a plate where the text has null, and Spice is an object that must be filled and not
        // replaced.
        var other = new Food { Spice = new Spice { Grams = 2 } };
        other.Under.Value = plate;
        var spice = other.Spice;
        var told = 0;
        other.Heat.Subscribe(_ => told++);
        Make("bean", other).Deserialize(text);
        CultureInfo.CurrentCulture = before;

        Assert.Equal((1.5f, DayOfWeek.Friday, food.Tint), (other.Weight, other.Kind, other.Tint));
        Assert.Equal(0.25f, other.Heat.Value);
        // The one call comes from subscribing, which delivers the current value at once. Restoring
        // 0.25 adds no second call.
        Assert.Equal(1, told);
        Assert.Same(mesh, other.Mesh);
        Assert.Same(plate, other.On.Value);
        Assert.Null(other.Under.Value);
        Assert.Equal([plate], other.Near);
        Assert.Same(spice, other.Spice);
        // JSON has no number for infinity, so this value needs its own way through the text.
        Assert.Equal(float.PositiveInfinity, spice.Grams);
        Assert.Equal(food.Cuts, other.Cuts);
        Assert.Equal([3, 4], other.Vitamins["C"]);
    }

    [Fact]
    public void Every_object_that_shows_the_entity_gets_the_data_and_nothing_is_added()
    {
        var text = Make("pea", new Note { Text = "fresh" }, new Food()).Serialize(null, []);
        var (own, stand) = (new Note(), new Note());
        var entity = Make("bean", own);
        // The entity is now shown by two objects, each with its own Note. The second is reached
        // only through its transform in this list.
        entity
            .Require<ViewComponent>()
            .Transforms.Add(host.World.Scenes.Active.Add("Stand").Add(stand).Transform);
        entity.Deserialize(text);
        Assert.Equal(("fresh", "fresh"), (own.Text, stand.Text));
        // The text has data for Food, but the entity holds none, so that data is skipped.
        Assert.False(entity.HasComponent<Food>());

        // The text now says "old", so a read that should not happen would show.
        entity.Deserialize(text.Replace("fresh", "old"), ignoredTypes: [typeof(Note)]);
        Assert.Equal("fresh", own.Text);
        // A text can't name what was never written.
        entity.Deserialize(text.Replace("+Note", "+Hidden").Replace("fresh", "old"));
        Assert.Equal("fresh", own.Text);
    }

    [Fact]
    public void A_mesh_lives_as_long_as_a_text_names_it_and_no_longer()
    {
        var food = new Food();
        var entity = Make("pea", food);
        var tray = new List<string>();
        // Each call leaves a text in the tray. Removing the first drops the last reference to it,
        // while the second stays reachable.
        var (replaced, stored) = (Store(), Store());
        tray.RemoveAt(0);

        GC.Collect();

        // Food points at neither mesh any more, so the texts alone decide: a mesh stays alive
        // through the string that names it and is freed with it.
        Assert.Equal((false, true), (replaced.IsAlive, stored.IsAlive));
        entity.Deserialize(tray[0]);
        Assert.Same(stored.Target, food.Mesh);

        // NoInlining keeps the strong reference to the mesh in a stack frame that is gone before
        // the collection. Inlined, a leftover local could keep the mesh alive and fail the test.
        [MethodImpl(MethodImplOptions.NoInlining)]
        WeakReference Store()
        {
            var mesh = new WeakReference(food.Mesh = new());
            tray.Add(entity.Serialize(null, []));
            food.Mesh = null;
            return mesh;
        }
    }

    [Fact]
    public void A_list_of_reactive_values_comes_back_and_keeps_its_subscribers()
    {
        var text = Make("pea", new Food { Sides = { new(0.25f), new(0.5f) } }).Serialize(null, []);
        // One entry exists and the text has two, so the first is refilled in place and the second
        // is created.
        var other = new Food { Sides = { new(1) } };
        var told = new List<float>();
        other.Sides[0].Subscribe(told.Add);

        Make("bean", other).Deserialize(text);

        Assert.Equal([0.25f, 0.5f], other.Sides.Select(side => side.Value));
        other.Sides[0].Value = 0.75f;
        // The 1 came on subscribing and 0.75 from the assignment after reading. The restored 0.25
        // is missing because reading is silent, and 0.75 arrives because the entry is still the
        // same object.
        Assert.Equal([1, 0.75f], told);
    }

    [Fact]
    public void A_list_is_wrapped_in_items() =>
        Assert.Equal(
            ("{\"Items\":[1,2,3]}", 6),
            (JsonHelper.ToJson([1, 2, 3]), JsonHelper.FromJson<int>("{\"Items\":[1,2,3]}").Sum())
        );

    private IEntity Make(string id, params Component[] components)
    {
        var thing = new SceneObject(id);
        thing.Add(new EntityBehaviour { Id = id });
        foreach (var component in components)
            thing.Add(component);
        // Components are attached and injected before the object enters the scene, and the entity
        // is read only after that.
        templates.Inject(thing);
        host.World.Scenes.Active.Add(thing);
        return thing.Get<EntityBehaviour>()!.Entity;
    }

    private sealed class Note : ComponentBehaviour
    {
        [Persistent]
        public string Text = "";
    }

    /// <summary>
    /// Its Text is marked persistent like the one in Note, so the class attribute is what keeps
    /// Hidden out of the text.
    /// </summary>
    [NonSerializableData]
    private sealed class Hidden : ComponentBehaviour
    {
        [Persistent]
        public string Text = "";
    }

    private sealed class Food : ComponentBehaviour
    {
        [Persistent]
        public float Weight;

        [Persistent]
        public DayOfWeek Kind;

        [Persistent]
        public Mesh? Mesh;

        [Persistent]
        public Color Tint;

        [Persistent]
        public Spice Spice = new();

        [Persistent]
        public Vector3[] Cuts = [];

        [Persistent]
        public Table Vitamins = [];

        [Persistent]
        public readonly List<ReactiveValue<float>> Sides = [];

        [Persistent]
        public readonly ReactiveValue<float> Heat = new();

        [Persistent]
        public readonly ReactiveValue<SceneObject?> On = new();

        [Persistent]
        public readonly ReactiveValue<SceneObject?> Under = new();

        [Persistent]
        public readonly ReactiveCollection<SceneObject> Near = [];
    }

    /// <summary>
    /// The values are lists themselves, so the key "C" with 3 and 4 has to survive two levels.
    /// </summary>
    private sealed class Table : SerializableDictionary<string, Row>;

    private sealed class Row : List<int>;

    [Persistent]
    private sealed class Spice
    {
        [Persistent]
        public float Grams;
    }
}
