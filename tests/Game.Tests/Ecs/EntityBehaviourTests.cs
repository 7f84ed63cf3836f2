/*
 * Tests how EntityBehaviour ties scene objects to entities, both for copies of a template and for
 * objects placed in a scene directly. The constructor installs the game into the host's world
 * first, because the template factory and the pools come from the container this returns. Life
 * counts the calls its object gets, and Lid is an empty component to look for on an entity.
 */
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;

namespace Saucepan.Game.Tests.Ecs;

public sealed class EntityBehaviourTests : IDisposable
{
    private readonly GameHost host = new();
    private readonly Container container;
    private readonly TemplateFactory templates;

    public EntityBehaviourTests()
    {
        container = GameStart.Install(host.World);
        templates = container.Resolve<TemplateFactory>();
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_stand_in_adds_to_the_others_entity_and_leaves_it_when_it_goes()
    {
        var pot = templates.Instantiate(MakeTemplate("Pot"));
        var own = pot.Get<EntityBehaviour>()!;
        var lid = new SceneObject("Lid");
        // With Proxy set, the lid joins the pot's entity: its transform is listed after the pot's,
        // and its own components are added there.
        lid.Add(new EntityBehaviour { Proxy = own });
        lid.Add<Lid>();
        host.World.Scenes.Active.Add(lid);

        var view = own.Entity.Require<ViewComponent>();
        Assert.Equal([pot.Transform, lid.Transform], view.Transforms);
        Assert.True(own.Entity.HasComponent<Lid>());
        lid.DestroyNow();
        // The pot still shows the entity, so ViewComponent must outlive the lid.
        Assert.True(own.Entity.HasComponent<ViewComponent>());
    }

    [Fact]
    public void A_sleeping_copy_is_known_and_stays_where_it_is()
    {
        var shelf = host.World.Scenes.Active.Add("Shelf");
        // The uneven scale would alter the copy's local position if it were put under the shelf
        // with its world position kept.
        shelf.Transform.LocalScale = new(3, 1, 0.3f);
        shelf.SetActive(false);
        var template = MakeTemplate("Pot");
        template.Transform.LocalPosition = new(0.1f, 0.2f, 0.3f);

        var pot = templates.Instantiate(template, shelf);
        // A second copy makes the sibling index telling: if pot were taken out and put back at the
        // end, its index would be 1 and not 0.
        templates.Instantiate(template, shelf);
        pot.ForceEnable();

        var life = pot.Get<Life>()!;
        // Start-up happens once although the copy is enabled twice. As many disablings as
        // enablings mean it ends asleep under the inactive shelf, while its own ActiveSelf stays
        // true.
        Assert.Equal((1, 2, 2), (life.StartUps, life.Enablings, life.Disablings));
        Assert.Equal((shelf, 0, true), (pot.Parent, pot.SiblingIndex, pot.ActiveSelf));
        Assert.Equal(template.Transform.LocalPosition, pot.Transform.LocalPosition);
        // The second copy was not woken by ForceEnable, yet its entity is in the pool as well.
        Assert.Equal(2, container.Resolve<IPoolManager>().GetPool().Entities.Count);
    }

    [Fact]
    public void A_copy_may_show_an_entity_that_is_there_already()
    {
        var pools = container.Resolve<IPoolManager>();
        var entity = pools.CreatePool("guests").CreateEntity("Pim", null);
        var view = templates.Instantiate(entity, MakeTemplate("Pim"));
        Assert.Same(view.Transform, Assert.Single(entity.Require<ViewComponent>().Transforms));
        // Destroying the view must not take along an entity that existed before it.
        view.DestroyNow();
        Assert.Equal([entity], pools.GetPool("guests").Entities);
        Assert.Throws<InvalidOperationException>(() =>
            templates.Instantiate(entity, new SceneObject("Bare"))
        );

        var named = new SceneObject("Named");
        named.Add(new EntityBehaviour { PoolName = "staff", Id = "Moku" });
        // The test creates no pool "staff"; the object's entry into the scene has to bring about
        // both the pool and the entity.
        host.World.Scenes.Active.Add(named);
        Assert.Equal("Moku", Assert.Single(pools.GetPool("staff").Entities).Id);
    }

    private static SceneObject MakeTemplate(string name)
    {
        var template = new SceneObject(name);
        template.Add<EntityBehaviour>();
        template.Add<Life>();
        return template;
    }

    private sealed class Lid : ComponentBehaviour;

    private sealed class Life : ComponentBehaviour
    {
        public int StartUps;
        public int Enablings;
        public int Disablings;

        protected override void OnStartUp() => StartUps++;

        protected override void OnEnable() => Enablings++;

        protected override void OnDisable() => Disablings++;
    }
}
