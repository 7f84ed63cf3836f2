using Saucepan.Game.Flow.Stages;

namespace Saucepan.Game.Interaction.Movables;

/// <summary>A target's toggle is a bell: switched on, it sends the movable there and springs back.</summary>
public sealed class MovableTargetSystem : SystemBehaviour
{
    private Group targets = null!;

    public override void Initialize(
        IEventSystem eventSystem,
        IPoolManager poolManager,
        GroupFactory groupFactory
    )
    {
        base.Initialize(eventSystem, poolManager, groupFactory);
        targets = CreateGroup(typeof(MovableTargetComponent), typeof(StageToggle));
    }

    protected override void OnEnable() => targets.OnAdd().Subscribe(Follow).AddTo(Disposer);

    private void Follow(IEntity entity)
    {
        var target = entity.GetComponent<MovableTargetComponent>()!;
        var toggle = entity.GetComponent<StageToggle>()!;
        var sent = toggle.isOn.Where(isOn => isOn && target.movableComponent != null);
        sent.Subscribe(_ => target.movableComponent!.MovableTarget.Value = target)
            .AddTo(Disposer)
            .AddTo(toggle);
        sent.DelayFrame(1).Subscribe(_ => toggle.IsOn = false).AddTo(Disposer).AddTo(toggle);
    }
}
