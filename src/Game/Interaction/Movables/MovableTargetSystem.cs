using Saucepan.Game.Flow.Stages;

namespace Saucepan.Game.Interaction.Movables;

/// <summary>A target's toggle is a bell: switched on, it sends the movable there and springs back.</summary>
public sealed class MovableTargetSystem : SystemBehaviour
{
    private Group targets = null!;

    protected override void OnInitialize() =>
        targets = CreateGroup(typeof(MovableTargetComponent), typeof(StageToggle));

    protected override void OnEnable() => ForEach(targets, SendMovable);

    private void SendMovable(IEntity entity)
    {
        var target = entity.Require<MovableTargetComponent>();
        var toggle = entity.Require<StageToggle>();
        var sent = toggle.isOn.Where(isOn => isOn && target.movableComponent != null);
        sent.Subscribe(_ => target.movableComponent!.MovableTarget.Value = target)
            .AddTo(Disposer, toggle);
        sent.DelayFrame(1).Subscribe(_ => toggle.IsOn = false).AddTo(Disposer, toggle);
    }
}
