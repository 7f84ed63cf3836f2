/*
 * Tests how an entity stores components by exact type and how the event system routes messages by
 * type. The subscriptions in the constructor turn changes into lines in heard: + for one
 * component, +[...] for a batch and - for a removal. They are made before a test touches the
 * entity, so its first change is recorded too.
 */
namespace Saucepan.Game.Tests.Ecs;

public class EntityTests
{
    private readonly EventSystem events = new(new MessageBroker());
    private readonly List<string> heard = [];
    private readonly Entity entity;

    public EntityTests()
    {
        entity = new Entity("pan", events);
        events.OnEvent<ComponentAddedEvent>().Subscribe(e => heard.Add($"+{e.Component}"));
        events
            .OnEvent<ComponentsAddedEvent>()
            .Subscribe(e => heard.Add($"+[{string.Join<object>(' ', e.Components)}]"));
        events.OnEvent<ComponentRemovedEvent>().Subscribe(e => heard.Add($"-{e.Component}"));
    }

    [Fact]
    public void Holds_one_component_of_each_exact_type()
    {
        var (old, egg) = (new Oil("old"), new Egg("egg"));
        Assert.Same(old, entity.AddComponent(old));
        // The type is taken, so the Oil already held is returned and no event is published.
        Assert.Same(old, entity.AddComponent(new Oil("new")));
        object[] batch = [new Oil("newer"), egg, new Egg("second egg")];
        // The array is corrected in place: a duplicate is replaced by the component the entity
        // holds. The second egg loses to the one before it in the same batch.
        entity.AddComponents(batch);
        Assert.Equal([old, egg, egg], batch);
        // Unlike a single add, a batch is announced even when it brings nothing new, hence
        // "+[old]".
        entity.AddComponents([new Oil("again")]);

        Assert.False(entity.HasComponent<Ingredient>());
        Assert.Equal(["+old", "+[old egg egg]", "+[old]"], heard);
    }

    [Fact]
    public void Removing_ends_what_was_given_and_frees_the_place()
    {
        entity.AddComponents([new Oil("oil"), new Egg("egg"), new Salt("salt")]);
        var other = new Egg("other egg");
        // This egg was never added, but removal goes by type: it is disposed, and the held egg
        // goes too, or "fresh egg" could not get in below. The second call finds no Egg and must
        // do no harm.
        entity.RemoveComponent(other);
        entity.RemoveComponent(other);
        Assert.True(other.IsDisposed);
        entity.RemoveComponent<Oil>();
        entity.AddComponent(new Oil("fresh oil"));
        entity.AddComponent(new Egg("fresh egg"));
        // Freed places are used again, so both fresh components stand ahead of salt.
        Assert.Equal("fresh oil fresh egg salt", string.Join(' ', entity.Components));

        heard.Clear();
        entity.RemoveAllComponents();
        Assert.Equal(["-fresh oil", "-fresh egg", "-salt"], heard);
        // Asking the emptied entity for no types at all gives false, though "all of none" might
        // suggest true.
        Assert.False(entity.HasComponents(Array.Empty<Type>()));
    }

    [Fact]
    public void A_message_goes_to_its_exact_type_also_when_that_is_only_known_at_run_time()
    {
        events.OnEvent<Ingredient>().Subscribe(i => heard.Add($"ingredient {i}"));
        events.OnEvent<Egg>().Subscribe(e => heard.Add($"egg {e}"));
        events.Publish(new Egg("one"));
        // The declared type decides here, so the subscriber to Egg hears nothing. With object as
        // the declared type, the run-time type is used.
        events.Publish<Ingredient>(new Egg("two"));
        events.Publish<object>(new Egg("three"));
        Assert.Equal(["egg one", "ingredient two", "egg three"], heard);
    }

    private abstract class Ingredient(string name) : IDisposable
    {
        public bool IsDisposed { get; private set; }

        public void Dispose() => IsDisposed = true;

        public override string ToString() => name;
    }

    private sealed class Oil(string name) : Ingredient(name);

    private sealed class Egg(string name) : Ingredient(name);

    private sealed class Salt(string name) : Ingredient(name);
}
