using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;

namespace Saucepan.Game.Fluids.Liquids;

/// <summary>Lets cream grow to its amount, hides it when there is none, and keeps it on top of its drink.</summary>
public sealed class CreamSystem : SystemBehaviour, ILateUpdated
{
    private const double GrowthSeconds = 1.5;

    private Group creamEntities = null!;

    // Late, because the drink's animator has moved its top by then.
    public void OnLateUpdate()
    {
        for (var i = 0; i < creamEntities.Entities.Count; i++)
        {
            var cream = creamEntities.Entities[i].Require<CreamComponent>();
            if (cream.Liquid.OrNull()?.Top is { } top)
                cream.Transform.Position = cream.Transform.Position with { Y = top.Position.Y };
        }
    }

    protected override void OnInitialize() =>
        creamEntities = CreateGroup(typeof(CreamComponent), typeof(Animator), typeof(BoxCollider));

    protected override void OnEnable() => ForEach(creamEntities, SetUpCream);

    private void SetUpCream(IEntity entity)
    {
        var cream = entity.Require<CreamComponent>();
        var animator = entity.Require<Animator>();
        var collider = entity.Require<BoxCollider>();
        var growth = new LevelGlide(animator, GrowthSeconds, () => collider.Enabled = true).AddTo(
            Disposer,
            cream
        );
        cream.Percent.DistinctUntilChanged().Subscribe(GrowTo).AddTo(Disposer, cream);

        void GrowTo(float amount)
        {
            if (amount > 0)
                growth.GoTo(amount);
            else
            {
                growth.Empty();
                collider.Enabled = false;
            }
            cream.SceneObject.SetActive(amount > 0);
        }
    }
}
