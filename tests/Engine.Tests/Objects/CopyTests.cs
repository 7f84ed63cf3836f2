/*
 * Copies an object tree with a component that holds many kinds of values, and checks both what the
 * copy has and what it doesn't share. Food and Taste mark with Persistent what is to be copied.
 * The last part changes the copy and then looks at the source, which must be as before.
 */
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Values;

namespace Saucepan.Engine.Tests.Objects;

public sealed class CopyTests : IDisposable
{
    private readonly GameHost host = new();

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_copy_has_the_contents_and_its_own_objects()
    {
        var elsewhere = host.World.Scenes.Active.Add("Shelf");
        var tomato = host.World.Scenes.Active.Add("Tomato");
        var slice = new SceneObject("Slice", tomato) { Tag = "Food", Layer = 9 };
        slice.Transform.LocalPosition = Vector3.UnitX;
        slice.SetActive(false);
        var food = tomato.Add<Food>();
        food.Heat.Value = 0.5f;
        food.Parts.Add(slice);
        // One part lies inside the copied tree and one outside it. The copy must point to its own
        // slice but to the same shelf.
        food.Parts.Add(elsewhere);
        // Taste points back to the food that holds it, so copying has to cope with a circle.
        food.Taste = new Taste { Sweet = 3, Best = food };
        food.Prices["plate"] = [4, 5];
        food.Guess = 7;
        food.Enabled = false;
        var told = 0;
        // Subscribing hands over the current value at once, which makes told 1 before anything is
        // copied.
        food.Heat.Subscribe(_ => told++);

        var copy = tomato.Copy();
        var (other, part) = (copy.Get<Food>()!, copy.Children[0]);

        Assert.Equal("Tomato", copy.Name);
        // A copy belongs to no scene yet, and therefore it isn't active whatever its own switch
        // says.
        Assert.Null(copy.Scene);
        Assert.False(copy.ActiveInHierarchy);
        Assert.Equal(
            ("Slice", "Food", 9, false),
            (part.Name, part.Tag, part.Layer, part.ActiveSelf)
        );
        Assert.Equal(Vector3.UnitX, part.Transform.LocalPosition);
        Assert.Equal([part, elsewhere], other.Parts);
        Assert.Equal((3, other), (other.Taste!.Sweet, other.Taste.Best));
        Assert.Equal([4, 5], other.Prices["plate"]);
        // Guess falls back to its default, while Enabled is taken over without a mark in Food.
        Assert.Equal((0, false), (other.Guess, other.Enabled));

        other.Heat.Value = 1;
        other.Parts.Clear();
        other.Prices["plate"][0] = 9;
        // The array inside the dictionary is a new one too, and told is still 1 because
        // subscribers aren't copied.
        Assert.Equal(
            (0.5f, 2, 4, 1),
            (food.Heat.Value, food.Parts.Count, food.Prices["plate"][0], told)
        );
    }

    private sealed class Food : Behaviour
    {
        [Persistent]
        public ReactiveValue<float> Heat { get; } = new();

        [Persistent]
        public ReactiveCollection<SceneObject> Parts { get; } = [];

        [Persistent]
        public Taste? Taste { get; set; }

        [Persistent]
        public Dictionary<string, int[]> Prices { get; } = [];

        /// <summary>Unmarked, so it stays behind.</summary>
        public int Guess { get; set; }
    }

    /// <summary>
    /// Not a component, so the class itself carries the mark besides its fields.
    /// </summary>
    [Persistent]
    private sealed class Taste
    {
        [Persistent]
        public int Sweet;

        [Persistent]
        public Food? Best;
    }
}
