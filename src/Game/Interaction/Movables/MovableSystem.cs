namespace Saucepan.Game.Interaction.Movables;

/// <summary>Sends each movable to the target it is given, from wherever it is.</summary>
public sealed class MovableSystem : SystemBehaviour
{
    private Group movables = null!;

    protected override void OnInitialize() => movables = CreateGroup(typeof(MovableComponent));

    protected override void OnEnable() => ForEach(movables, MoveToTargets);

    private void MoveToTargets(IEntity entity)
    {
        var movable = entity.Require<MovableComponent>();
        MovableTargetComponent? previousTarget = null;
        movable
            .MovableTarget.Subscribe(target =>
            {
                if (target == null || target == previousTarget)
                    return;
                if (previousTarget != null)
                    Stop();
                movable.Sequence = target.SequenceDelegate?.GetSequence(
                    this,
                    movable.Sequence,
                    entity,
                    target.Get<EntityBehaviour>()!.Entity,
                    target.SequenceOptions
                );
                previousTarget = target;
            })
            .AddTo(Disposer, movable);
        Disposable.Create(Stop).AddTo(movable);

        void Stop() =>
            movable.Sequence?.Kill(previousTarget?.SequenceOptions.CompleteOnKill == true);
    }
}
