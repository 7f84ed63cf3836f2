using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Game.Fluids.Pouring;

namespace Saucepan.Game.Fluids.Liquids;

/// <summary>A vessel of cream.</summary>
public sealed class PourCreamComponent : ComponentBehaviour
{
    /// <summary>The amount that one pour adds.</summary>
    [Persistent]
    public float Speed = .1f;
}

/// <summary>Adds cream each time that a can begins to spray.</summary>
public sealed class PourCreamSystem : SystemBehaviour
{
    private static readonly TimeSpan HalfSecond = TimeSpan.FromSeconds(.5);

    private Group pourCreamEntities = null!;
    private Group creamEntities = null!;

    protected override void OnInitialize()
    {
        pourCreamEntities = CreateGroup(typeof(PourCreamComponent), typeof(PourComponent));
        creamEntities = CreateGroup(typeof(CreamComponent), typeof(Animator));
    }

    protected override void OnEnable() => ForEach(pourCreamEntities, WatchCan);

    private void WatchCan(IEntity entity)
    {
        var (can, pour) = (entity.Require<PourCreamComponent>(), entity.Require<PourComponent>());
        pour.State.DistinctUntilChanged()
            .Where(static state => state == PourState.Start)
            .Delay(HalfSecond)
            .Subscribe(_ =>
            {
                foreach (var cream in creamEntities.Entities)
                    cream.Require<CreamComponent>().Percent.Value += can.Speed;
            })
            .AddTo(Disposer, pour);
    }
}
