/*
 * Checks three promises of the container that GameStart.Install returns: groups are made anew per
 * request, a system injected by hand gets its events until it is disposed, and members are filled
 * in before Initialize runs. A test has its own host, made with the test class and disposed with
 * it. The nested systems report through a property what they saw.
 */
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;

namespace Saucepan.Game.Tests.Ecs;

public sealed class ServiceTests : IDisposable
{
    private readonly GameHost host = new();
    private readonly Container container;

    public ServiceTests() => container = GameStart.Install(host.World);

    public void Dispose() => host.Dispose();

    [Fact]
    public void Every_requested_group_is_new_and_knows_everybody()
    {
        // The entity exists before either group is asked for, so both have to pick it up from the
        // pool rather than from a later event.
        var entity = container.Resolve<IPoolManager>().GetPool().CreateEntity("pea", null);
        entity.AddComponent(new Pea());
        var (one, other) = (container.Resolve<IGroup>(), container.Resolve<IGroup>());
        Assert.NotSame(one, other);
        Assert.Equal([entity], one.Entities);
        Assert.Equal([entity], other.Entities);
    }

    [Fact]
    public void A_system_without_an_object_listens_until_it_is_disposed()
    {
        var counter = new Counter();
        container.Inject(counter);
        var events = container.Resolve<IEventSystem>();
        events.Publish(new Pea());
        // One Pea is published before disposal and one after: a count of 1 shows that the first
        // was heard and the second not.
        counter.Dispose();
        events.Publish(new Pea());
        Assert.Equal(1, counter.Peas);
    }

    [Fact]
    public void Systems_born_together_have_their_members_before_the_first_is_initialised()
    {
        var thing = new SceneObject("Kitchen");
        var first = thing.Add<First>();
        thing.Add<Second>();
        container.Inject(thing);
        Assert.True(first.FoundSecondReady);
    }

    private sealed class Pea;

    private sealed class First : SystemBehaviour
    {
        public bool FoundSecondReady { get; private set; }

        /// <summary>
        /// First was added before Second. Finding Second's TemplateFactory set at this point shows
        /// that injection had reached both before the first Initialize.
        /// </summary>
        public override void Initialize(
            IEventSystem eventSystem,
            IPoolManager poolManager,
            GroupFactory groupFactory
        ) => FoundSecondReady = Get<Second>()!.TemplateFactory != null;
    }

    private sealed class Second : SystemBehaviour;

    private sealed class Counter : Orrin.Scene.System
    {
        public int Peas { get; private set; }

        public override void Initialize(
            IEventSystem eventSystem,
            IPoolManager poolManager,
            GroupFactory groupFactory
        )
        {
            base.Initialize(eventSystem, poolManager, groupFactory);
            EventSystem.OnEvent<Pea>().Subscribe(_ => Peas++).AddTo(Disposer);
        }
    }
}
