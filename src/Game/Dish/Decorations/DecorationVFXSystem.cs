using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Dining.Coins;
using Saucepan.Game.Flow.Saving;
using Saucepan.Game.Foundation.Values;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Dish.Decorations;

/// <summary>Lets the entries that can be bought move, and has cleared decorations vanish in a puff.</summary>
public sealed class DecorationVFXSystem : SystemBehaviour
{
    /// <summary>The parameter that tells a refusing entry whether stars are missing, rather than coins.</summary>
    public const string IsLocked = "IsLocked";

    private Group decorationItems = null!;
    private Group playerCoins = null!;

    [Persistent]
    public ParticleSystem? DismissParticleTemplate { get; set; }

    [Inject]
    public GameDataSystem GameData { get; set; } = null!;

    protected override void OnInitialize()
    {
        decorationItems = CreateGroup(typeof(DecorationItemComponent), typeof(Animator));
        playerCoins = CreateGroup(typeof(CoinComponent), typeof(PlayerDataComponent));
    }

    protected override void OnEnable()
    {
        ForEach(playerCoins, purse => WatchItems(purse.Require<CoinComponent>()));
        if (DismissParticleTemplate is { } template)
            OnEvent<DismissDecorationEvent>(dismissed => Puff(template, dismissed.Target));
    }

    private void WatchItems(CoinComponent purse) =>
        ForEach(decorationItems, item => Animate(item, purse)).AddTo(purse);

    private void Animate(IEntity entity, CoinComponent purse)
    {
        var item = entity.Require<DecorationItemComponent>();
        var animator = entity.Require<Animator>();
        Observable
            .Merge(
                item.SceneObject.Activity().Activated,
                GameData.PlayerLevel.AsTrigger(),
                purse.Amount.AsTrigger()
            )
            .Where(_ => animator.SceneObject.ActiveInHierarchy)
            .Subscribe(_ =>
            {
                var level = GameData.PlayerLevel.Value;
                animator.SetBool(Animator.Hash(IsLocked), item.IsLocked(level));
                animator.Play(
                    item.CanBeBought(level, purse.Amount.Value)
                        ? AnimatorParameters.Afford
                        : AnimatorParameters.CannotAfford,
                    layer: 0
                );
            })
            .AddTo(Disposer, item, purse);
    }

    private void Puff(ParticleSystem template, DecorationObjectComponent decoration)
    {
        if (decoration.State.Value != DecorationState.Released)
            return;
        var puff = template.SceneObject.Copy();
        puff.Transform.Position = decoration.Transform.Position;
        puff.SetParent(SceneObject);
        puff.Destroy(template.Duration);
    }
}
