using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Ticks;

namespace Saucepan.Game.Interaction.Areas;

/// <summary>A wall that lets things in but not out.</summary>
public sealed class SingleSidedCollider : ComponentBehaviour
{
    [Persistent]
    public Collider? MainCollider;

    /// <summary>On the side from which things may pass.</summary>
    [Persistent]
    public Collider? EntryTrigger;

    /// <summary>Beyond the wall: whoever leaves it is inside.</summary>
    [Persistent]
    public Collider? ExitTrigger;
}

public sealed class SingleSidedColliderSystem : SystemBehaviour
{
    private Group singleSidedColliders = null!;

    protected override void OnInitialize() =>
        singleSidedColliders = CreateGroup(typeof(SingleSidedCollider));

    protected override void OnEnable() => ForEach(singleSidedColliders, SetUp);

    private void SetUp(IEntity entity)
    {
        var side = entity.Require<SingleSidedCollider>();
        if (side is not { MainCollider: { } wall, EntryTrigger: { } entry, ExitTrigger: { } exit })
            return;
        entry
            .Visitors.Entered.Where(_ => side.SceneObject.ActiveInHierarchy)
            .Subscribe(visitor => World.Physics.IgnoreCollision(wall, visitor))
            .AddTo(Disposer, side);
        exit.Visitors.Left.Subscribe(visitor =>
            {
                World.Physics.IgnoreCollision(wall, visitor, ignore: false);
                LetThroughIfStillAtTheEntry(wall, entry, visitor);
            })
            .AddTo(Disposer, side);
    }

    /// <summary>It turned back on the way: the entry still reports it in this tick.</summary>
    private void LetThroughIfStillAtTheEntry(Collider wall, Collider entry, Collider visitor)
    {
        var left = World.Clock.Frame;
        var watch = new SerialDisposable();
        watch.Disposable = entry.Visitors.Stayed.Subscribe(staying =>
        {
            var isInTime = World.Clock.Frame == left;
            if (isInTime && staying != visitor)
                return;
            watch.Dispose();
            if (isInTime)
                World.Physics.IgnoreCollision(wall, visitor);
        });
    }
}
