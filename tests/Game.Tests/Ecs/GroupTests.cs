/*
 * Tests groups, which track the entities that hold a set of component types and, if asked, meet
 * predicates. Watch notes a group's events in heard, and Make creates an entity in the default
 * pool and adds its components in one batch. Tests change entities step by step and compare the
 * whole record, so an extra event fails just like a missing one.
 */
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Tests.Ecs;

public sealed class GroupTests : IDisposable
{
    private readonly GameHost host = new();
    private readonly Container container;
    private readonly IPool pool;
    private readonly List<string> heard = [];

    public GroupTests()
    {
        container = GameStart.Install(host.World);
        pool = container.Resolve<IPoolManager>().GetPool();
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void Follows_who_holds_all_its_types()
    {
        // This entity qualifies before the group exists. Its "+early" comes when Watch subscribes,
        // as OnAdd repeats those already inside; OnPreAdd does not, so no "about to add early" is
        // expected.
        var early = Make("early", new Food(), new Hot());
        var group = Watch(container.Resolve<GroupFactory>().Create([typeof(Food), typeof(Hot)]));
        var late = Make("late", new Food());
        late.AddComponent<Hot>();
        // Salt is not among the group's types, so it leaves no trace. Nor does the second Hot
        // further down, because late already holds one.
        late.AddComponent<Salt>();
        late.RemoveComponent<Salt>();
        early.RemoveComponent<Food>();
        late.AddComponents([new Hot()]);
        // A group is not bound to one pool: this entity lives in "other" and still joins.
        container
            .Resolve<IPoolManager>()
            .CreatePool("other")
            .CreateEntity("else", null)
            .AddComponents([new Food(), new Hot()]);
        pool.RemoveEntity(late);

        Assert.Equal(
            [
                "+early",
                "about to add late",
                "+late",
                "-early",
                "about to add else",
                "+else",
                "-late",
            ],
            heard
        );
        // After Dispose the group stops following but keeps its last entities, so "after" stays
        // out and "else" remains.
        group.Dispose();
        Make("after", new Food(), new Hot());
        Assert.Equal(["else"], group.Entities.Select(e => e.Id));
    }

    [Fact]
    public void Follows_its_predicates_once_all_have_spoken()
    {
        var isReady = new Signal<bool>();
        Watch(
            container
                .Resolve<GroupFactory>()
                .WithPredicates(e => e.Require<Food>().IsFresh, _ => isReady)
                .Create([typeof(Food)])
        );
        var food = new Food();
        var entity = Make("food", food);
        // Now both predicates have spoken, but IsFresh is still false, so the entity stays out.
        isReady.Publish(true);
        Assert.Empty(heard);
        food.IsFresh.Value = true;
        // Repeating true changes nothing, so no second "+food" may follow.
        isReady.Publish(true);
        food.IsFresh.Value = false;
        food.IsFresh.Value = true;
        // Losing a required type removes the entity though both predicates still hold. The change
        // of IsFresh after it must not cause another "-food".
        entity.RemoveComponent<Food>();
        food.IsFresh.Value = false;
        Assert.Equal(
            ["about to add food", "+food", "-food", "about to add food", "+food", "-food"],
            heard
        );

        // The next group starts without the predicates of the one before.
        Make("stale", new Food());
        // The new Food is not fresh, so a leftover predicate would keep "stale" out. The entity
        // "food" has lost its Food, which leaves exactly one.
        Assert.Single(container.Resolve<GroupFactory>().Create([typeof(Food)]).Entities);
    }

    private Group Watch(Group group)
    {
        group.OnAdd().Subscribe(e => heard.Add($"+{e.Id}"));
        group.OnRemove().Subscribe(e => heard.Add($"-{e.Id}"));
        group.OnPreAdd.Subscribe(e => heard.Add($"about to add {e.Id}"));
        return group;
    }

    private IEntity Make(string id, params object[] components)
    {
        var entity = pool.CreateEntity(id, null);
        entity.AddComponents(components);
        return entity;
    }

    private sealed class Food
    {
        public ReactiveValue<bool> IsFresh { get; } = new();
    }

    private sealed class Hot;

    private sealed class Salt;
}
