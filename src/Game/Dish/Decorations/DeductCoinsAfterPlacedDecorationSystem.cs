using Saucepan.Game.Dining.Coins;
using Saucepan.Game.Flow.Saving;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Presentation.Effects;
using Saucepan.Game.Presentation.Sound;

namespace Saucepan.Game.Dish.Decorations;

/// <summary>Takes the price of a placed decoration, with a chime and sparkles, and greys what can't be bought.</summary>
public sealed class DeductCoinsAfterPlacedDecorationSystem : SystemBehaviour
{
    public const string DecorationSuccess = "decorationBar/Positive";

    private const double ParticleDuration = 2.8;

    /// <summary>An entry joins its group before it has a price, so all are looked at again after so many seconds.</summary>
    private const double SettlingSeconds = 1;

    private readonly Dictionary<DecorationParticleComponent, IDisposable> puffTimers = [];

    private Group playerCoins = null!;
    private Group decorationItems = null!;
    private Group decorationParticles = null!;
    private Group decorationGroups = null!;

    [Inject]
    public GameDataSystem GameData { get; set; } = null!;

    [Inject]
    public StageToggleEntities StageToggleEntities { get; set; } = null!;

    protected override void OnInitialize()
    {
        playerCoins = CreateGroup(typeof(CoinComponent), typeof(PlayerDataComponent));
        decorationItems = CreateGroup(
            typeof(DesaturatedShaderComponent),
            typeof(DecorationItemComponent),
            typeof(DragComponent)
        );
        decorationParticles = CreateGroup(typeof(DecorationParticleComponent));
        decorationGroups = CreateGroup(typeof(DecorationGroupComponent));
    }

    protected override void OnEnable() =>
        playerCoins
            .OnAdd()
            .CombineLatest(
                StageToggleEntities.GetStageToggleAsync(
                    ShowDecorationPanelSystem.DecorationPanel,
                    firstOrDefault: true
                ),
                static (purse, _) => purse.Require<CoinComponent>()
            )
            .Subscribe(SetUp)
            .AddTo(Disposer);

    private void SetUp(CoinComponent purse)
    {
        ForEach(
                decorationGroups,
                group => WatchPlacing(group.Require<DecorationGroupComponent>(), purse)
            )
            .AddTo(purse);
        ForEach(decorationItems, item => UpdateGrey(item, purse)).AddTo(purse);
        After(SettlingSeconds, UpdateAll).AddTo(purse);
        GameData.MeansChanged(purse).Subscribe(_ => UpdateAll()).AddTo(Disposer, purse);

        void UpdateAll()
        {
            foreach (var item in decorationItems.Entities)
                UpdateGrey(item, purse);
        }
    }

    private void UpdateGrey(IEntity item, CoinComponent purse) =>
        item.Require<DesaturatedShaderComponent>().DesaturationLevel.Value =
            item.Require<DecorationItemComponent>()
                .CanBeBought(GameData.PlayerLevel.Value, purse.Amount.Value)
                ? 0
                : 1;

    private void WatchPlacing(DecorationGroupComponent group, CoinComponent purse) =>
        group
            .ReleasedObject.Pairwise()
            .Where(static change => change.Current != null)
            .Subscribe(change => Charge(purse, change.Current!, change.Previous))
            .AddTo(Disposer, group, purse);

    private void Charge(
        CoinComponent purse,
        DecorationObjectComponent placed,
        DecorationObjectComponent? replaced
    )
    {
        purse.Amount.Value += (replaced?.Price ?? 0) - placed.Price;
        EventSystem.PlaySound(DecorationSuccess);
        var puff = decorationParticles
            .Entities.Select(static entity => entity.Require<DecorationParticleComponent>())
            .LastOrDefault(puff => puff.isWide == (placed.Type == DecorationItemType.Cloth));
        if (puff != null)
            Play(puff, placed.Group!.Transform.Position);
    }

    /// <summary>From its beginning, also if it is still on for the decoration before.</summary>
    private void Play(DecorationParticleComponent puff, Vector3 place)
    {
        puffTimers.GetValueOrDefault(puff)?.Dispose();
        SetActive(puff, false);
        puff.Transform.Position = place;
        SetActive(puff, true);
        puffTimers[puff] = After(ParticleDuration, () => SetActive(puff, false)).AddTo(puff);
    }

    private static void SetActive(DecorationParticleComponent puff, bool active)
    {
        foreach (var particles in puff.puffParticles)
            particles.SetActive(active);
    }
}
