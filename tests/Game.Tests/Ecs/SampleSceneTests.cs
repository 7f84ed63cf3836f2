/*
 * Checks the order in which kernel systems, scene objects and entity events make themselves known.
 * Start registers two watcher systems and a scene, and hands both systems the same Journal; what
 * they notice becomes lines there. A test drives the host, then calls Heard, which returns the
 * lines and empties the journal, so a comparison covers just what happened since the previous
 * call. The longer lists are compared exactly, so an added subscription or component shifts them.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Tests.Ecs;

/// <summary>The whole ground at once: kernel, scene, sleeping entity, copy and text, in the order all rules lean on.</summary>
public class SampleSceneTests
{
    private readonly Journal heard = new();

    // The waiter's group was there before its own subscriptions, and those before the cook's group.
    [Fact]
    public void Everything_is_told_in_its_order()
    {
        using var host = Start(seed: 1);
        // Waiter names Cook before "Cook made" is written, so the injected reference is filled
        // before the second system is initialised.
        Assert.Equal(
            ["Waiter made", "Waiter on, knows Cook", "Cook made", "Cook on, knows Waiter"],
            Heard()
        );

        host.World.Scenes.Load("Kitchen");
        host.Tick();
        Assert.Equal(
            [
                // All are injected before any starts up …
                "created EntityBehaviour of Tomato",
                "created Vegetable of Tomato",
                "created EntityBehaviour of Peeler",
                "created Vegetable of Peeler",
                "entity Tomato",
                "view of Tomato",
                "Waiter sees Tomato",
                "batch of Tomato: Vegetable Camera",
                "Cook sees Tomato",
                // … and the sleeping one is known as soon as its scene has started.
                "entity Peeler",
                "view of Peeler",
                "Waiter sees Peeler",
                "batch of Peeler: Vegetable",
                "Cook sees Peeler",
            ],
            Heard()
        );
        // Peeler was switched off while the scene was built, yet it has an entity and both
        // watchers met it: being inactive does not keep it out of groups.
        Assert.False(host.World.Scenes.FindObject("Peeler")!.ActiveSelf);

        var tomato = host.World.Scenes.FindObject("Tomato")!;
        // The text is taken while Heat is still 0.5, then Heat becomes 1 before copying. The copy
        // therefore starts at 1, and its return to 0.5 can come from the text alone.
        var text = tomato.Get<EntityBehaviour>()!.Entity.Serialize(null, []);
        tomato.Get<Vegetable>()!.Heat.Value = 1;
        var half = Container.Current.Resolve<TemplateFactory>().Instantiate(tomato);
        Assert.Equal(
            [
                "created EntityBehaviour of Tomato",
                "created Vegetable of Tomato",
                "entity Tomato",
                "view of Tomato",
                "Waiter sees Tomato",
                "batch of Tomato: Vegetable Camera",
                "Cook sees Tomato",
            ],
            Heard()
        );
        var restored = half.Get<Vegetable>()!;
        Assert.Equal(1, restored.Heat.Value);
        half.Get<EntityBehaviour>()!.Entity.Deserialize(text);
        Assert.Equal(0.5f, restored.Heat.Value);
        // Reading the text back changes values on the components already present, so no component
        // or entity event may follow.
        Assert.Empty(Heard());

        // The tick comes before the comparison so that the destruction has run. The watchers'
        // group needs Vegetable and ViewComponent, so losing the view, the first of the two to go,
        // makes each watcher miss Tomato, and just once.
        half.Destroy();
        host.Tick();
        Assert.Equal(
            [
                "Waiter misses Tomato",
                "Tomato lost its ViewComponent",
                "Cook misses Tomato",
                "Tomato lost its Vegetable",
                "Tomato lost its Camera",
                "no entity Tomato",
                "destroyed EntityBehaviour of Tomato",
                "destroyed Vegetable of Tomato",
            ],
            Heard()
        );
    }

    /// <summary>
    /// Disabling Cook ends its subscriptions but not its group. Tomato goes meanwhile, unheard by
    /// Cook; on enabling, OnAdd hands over the members present at that time, so just Peeler is
    /// seen.
    /// </summary>
    [Fact]
    public void A_change_of_systems_meets_the_members_again()
    {
        using var host = Start(seed: 1);
        host.World.Scenes.Load("Kitchen");
        host.Tick();
        var cook = host.World.Scenes.FindObject("Cook")!;
        Heard();
        cook.SetActive(false);
        host.World.Scenes.FindObject("Tomato")!.DestroyNow();
        Assert.DoesNotContain("Cook misses Tomato", Heard());
        cook.SetActive(true);
        Assert.Equal(["Cook on, knows Waiter", "Cook sees Peeler"], Heard());
    }

    [Fact]
    public void Equal_seeds_end_in_equal_states()
    {
        // The runs are lazy and happen inside Distinct, one host being disposed before the next
        // starts; enumerating numbers a second time would play the games again.
        var numbers = new[] { 7, 7, 8 }.Select(seed =>
        {
            using var host = Start(seed);
            host.World.Scenes.Load("Kitchen");
            host.Tick(30);
            return host.StateNumber;
        });
        // Seeds 7, 7, 8 should give states a, a, b, hence 2. One would mean that the seed has no
        // influence, three that equal seeds drift apart.
        Assert.Equal(2, numbers.Distinct().Count());
    }

    [Fact]
    public void After_the_notice_of_the_end_nothing_is_torn_down()
    {
        using var host = Start(seed: 1);
        host.World.Scenes.Load("Kitchen");
        host.Tick();
        Heard();
        host.World.Quit();
        host.World.Scenes.FindObject("Tomato")!.DestroyNow();
        Assert.Empty(Heard());
    }

    /// <summary>
    /// Registration comes before Install, which builds the kernel objects from their factories: the
    /// "made" lines are in the journal when Start returns.
    /// </summary>
    private GameHost Start(int seed)
    {
        var host = new GameHost(new WorldOptions { Seed = seed });
        var world = host.World;
        AddKernel("Waiter", new Waiter { Heard = heard });
        AddKernel("Cook", new Cook { Heard = heard });
        world.Scenes.Register(
            new(
                "Kitchen",
                scene =>
                {
                    AddVegetable(scene.Add("Tomato")).Add(new Camera());
                    AddVegetable(scene.Add("Peeler")).SetActive(false);
                }
            )
        );
        GameStart.Install(world);
        return host;

        void AddKernel(string name, SystemBehaviour system) =>
            world.Resources.Register(
                $"Kernel/{name}",
                () => new SceneObject(name).Add(system).SceneObject
            );
    }

    private static SceneObject AddVegetable(SceneObject thing)
    {
        thing.Add(new EntityBehaviour { Id = thing.Name });
        thing.Add(new Vegetable()).Heat.Value = 0.5f;
        return thing;
    }

    private string[] Heard()
    {
        var all = heard.Lines.ToArray();
        heard.Lines.Clear();
        return all;
    }

    /// <summary>Shared by template and copy, unlike a bare list.</summary>
    private sealed class Journal
    {
        public readonly List<string> Lines = [];

        public void Add(string line) => Lines.Add(line);
    }

    private sealed class Vegetable : ComponentBehaviour, IUpdated
    {
        [Persistent]
        public readonly ReactiveValue<float> Heat = new();

        /// <summary>
        /// Draws from the world's random source, which makes the state depend on the seed.
        /// </summary>
        public void OnUpdate() => Heat.Value += World.Chance.NextSingle();
    }

    /// <summary>Tells when it meets, and when it loses, a vegetable.</summary>
    private abstract class Watcher : SystemBehaviour
    {
        /// <summary>
        /// Made in Initialize and kept while the system is disabled, whereas the subscriptions to
        /// it are made anew in OnEnable.
        /// </summary>
        private Group vegetables = null!;

        [Persistent]
        public Journal Heard = new();

        protected abstract Watcher Colleague { get; }

        public override void Initialize(
            IEventSystem eventSystem,
            IPoolManager poolManager,
            GroupFactory groupFactory
        )
        {
            base.Initialize(eventSystem, poolManager, groupFactory);
            vegetables = CreateGroup(typeof(Vegetable), typeof(ViewComponent));
            Heard.Add($"{Name} made");
        }

        protected override void OnEnable()
        {
            Heard.Add($"{Name} on, knows {Colleague.Name}");
            vegetables.OnAdd().Subscribe(e => Heard.Add($"{Name} sees {e.Id}")).AddTo(Disposer);
            vegetables
                .OnRemove()
                .Subscribe(e => Heard.Add($"{Name} misses {e.Id}"))
                .AddTo(Disposer);
        }
    }

    private sealed class Waiter : Watcher
    {
        [Inject]
        public Cook Cook = null!;

        protected override Watcher Colleague => Cook;

        protected override void OnEnable()
        {
            base.OnEnable();
            Tell<ComponentCreated>(e => $"created {NameOf(e.Component)}");
            Tell<ComponentDestroyed>(e => $"destroyed {NameOf(e.Component)}");
            Tell<EntityAddedEvent>(e => $"entity {e.Entity.Id}");
            Tell<EntityRemovedEvent>(e => $"no entity {e.Entity.Id}");
            Tell<ComponentAddedEvent>(e => $"view of {e.Entity.Id}");
            Tell<ComponentsAddedEvent>(e =>
                $"batch of {e.Entity.Id}: {string.Join(' ', e.Components.Select(c => c.GetType().Name))}"
            );
            Tell<ComponentRemovedEvent>(e =>
                $"{e.Entity.Id} lost its {e.Component.GetType().Name}"
            );
        }

        private static string NameOf(object component) =>
            $"{component.GetType().Name} of {((Component)component).Name}";

        /// <summary>
        /// T has to be named by the caller, as a lambda without a parameter type gives nothing to
        /// infer it from. The text is composed when the event arrives, so it shows the state at
        /// that moment.
        /// </summary>
        private void Tell<T>(Func<T, string> text) =>
            EventSystem.OnEvent<T>().Subscribe(e => Heard.Add(text(e))).AddTo(Disposer);
    }

    private sealed class Cook : Watcher
    {
        /// <summary>
        /// Waiter and Cook refer to each other, so neither could be handed over through a
        /// constructor; the container fills the fields, this private one included.
        /// </summary>
        [Inject]
        private readonly Waiter waiter = null!;

        protected override Watcher Colleague => waiter;
    }
}
