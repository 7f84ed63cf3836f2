/*
 * Measures two costs of one food object: copying it through the TemplateFactory, and turning its
 * entity into text and back. MakeFood builds the raw object, the factory makes an instance of it,
 * and both figures work on that instance. The copies come first, then one tick of the host, then
 * the text.
 */
using Orrin;
using Orrin.Scene;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;
using Saucepan.Game;

namespace Saucepan.Bench;

/// <summary>A piece of food with 12 components, copied as the knife does it, and stored as an inventory does it.</summary>
internal sealed class EntityCopy
{
    [Figure("copy", "ms", 0.3)]
    [Figure("entity-text", "ms", 0.3)]
    public void Measure()
    {
        using var host = new GameHost();
        var templates = GameStart.Install(host.World).Resolve<TemplateFactory>();
        var food = templates.Instantiate(MakeFood());
        var entity = food.Get<EntityBehaviour>()!.Entity;

        // Making and destroying are timed together, so no copies pile up by design of the work:
        // Median calls it 2,000 times, 1,000 of them unmeasured.
        Figures.Report(
            "copy",
            Median.Milliseconds(1000, () => templates.Instantiate(food).Destroy())
        );
        host.Tick();
        // The entity reads back its own text, so one run covers both directions.
        Figures.Report(
            "entity-text",
            Median.Milliseconds(1000, () => entity.Deserialize(entity.Serialize(null, [])))
        );
    }

    /// <summary>
    /// Eleven closed types of Part&lt;T&gt; and the EntityBehaviour make the twelve components.
    /// </summary>
    private static SceneObject MakeFood()
    {
        var food = new SceneObject("Food");
        food.Add<EntityBehaviour>();
        food.Add<Part<byte>>();
        food.Add<Part<sbyte>>();
        food.Add<Part<short>>();
        food.Add<Part<ushort>>();
        food.Add<Part<int>>();
        food.Add<Part<uint>>();
        food.Add<Part<long>>();
        food.Add<Part<ulong>>();
        food.Add<Part<float>>();
        food.Add<Part<double>>();
        food.Add<Part<char>>();
        return food;
    }

    /// <summary>A component like those of real food; the type only tells one from the other.</summary>
    private sealed class Part<T> : ComponentBehaviour
    {
        [Persistent]
        public readonly ReactiveValue<float> Heat = new(0.5f);

        [Persistent]
        public readonly ReactiveValue<SceneObject?> On = new();

        [Persistent]
        public Vector3 Place = Vector3.One;

        [Persistent]
        public string Kind = "Tomato";

        [Persistent]
        public bool IsPeeled = true;

        /// <summary>
        /// The initialiser builds a new list for each Part, so the eleven parts share none.
        /// </summary>
        [Persistent]
        public List<float> Cuts = [0.25f, 0.5f, 0.75f];
    }
}
