using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Tweens;
using Saucepan.Engine.Ui;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Rewards;
using Saucepan.Game.Dish.Decorations;
using Saucepan.Game.Flow.Saving;
using Saucepan.Game.Foundation.Movement;
using Saucepan.Game.Foundation.Values;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Dining.Coins;

/// <summary>Collects the coins on the table into the purse, saves the player's total, and counts it up and down.</summary>
public sealed class CoinSystem : SystemBehaviour
{
    /// <summary>Seconds from a coin's arrival to its end.</summary>
    private const float Linger = 1;

    /// <summary>No child earns as many. More can only be a damaged number, and might overflow with the next coin.</summary>
    private const int MostSavedCoins = 999_999;

    private Group collectableCoins = null!;
    private Group savedCoins = null!;
    private Group decorationSpots = null!;
    private Tween? textTween;

    /// <summary>
    /// Guests have eaten and paid at what is on the table: its price is spent. That goes for all of it, because nothing can be
    /// bought until it is cleared away: the panel only comes when the next guests are ready to order.
    /// </summary>
    private bool haveDecorationsServed;

    [Persistent]
    public Text? CoinText { get; set; }

    /// <summary>Seconds for each coin that is counted down.</summary>
    [Persistent]
    public float TextUpdateSpeed { get; set; } = .05f;

    /// <summary>Where on the screen the coins fly.</summary>
    [Persistent]
    public RectTransform? TweenTarget { get; set; }

    /// <summary>Seconds between two flights, and for each coin that is counted up.</summary>
    [Persistent]
    public float TweenInterval { get; set; } = .1f;

    [Persistent]
    public float TweenDuration { get; set; } = .4f;

    public float DisplayScore { get; private set; }

    [Inject]
    public CameraEntities Cameras { get; set; } = null!;

    /// <summary>Without those that are on their way to the purse.</summary>
    private IEnumerable<IEntity> CoinsOnTable =>
        collectableCoins.Entities.Where(static coin =>
            !coin.Require<CollectableItemComponent>().IsCollected.Value
        );

    /// <summary>All that lie there, the highest first. Two guests who come in together ask for it twice.</summary>
    public void CollectCoins()
    {
        var coins = CoinsOnTable.ToArray();
        if (coins.Length == 0)
            return;
        foreach (
            var coin in coins.OrderByDescending(static coin => coin.ViewTransform().Position.Y)
        )
            coin.Require<CollectableItemComponent>().IsCollected.Value = true;
        coins.DOMove(
            TweenTarget!.Transform,
            TweenDuration,
            TweenInterval,
            null,
            Disposer,
            Linger,
            isDestroy: true
        );
        for (var i = 0; i < coins.Length; i++)
            coins[i]
                .ViewTransform()
                .TurnBy(new(360, 0, 0), TweenDuration / 2)
                .After(TweenDuration * i);
        EventSystem.Publish(new CoinsCollectedEvent(coins.Length, TweenDuration, TweenInterval));
    }

    protected override void OnInitialize()
    {
        collectableCoins = CreateGroup(typeof(CollectableItemComponent), typeof(CoinComponent));
        // The recipes have player data too, but no coins.
        savedCoins = CreateGroup(typeof(PlayerDataComponent), typeof(CoinComponent));
        decorationSpots = CreateGroup(typeof(DecorationGroupComponent));
    }

    protected override void OnEnable()
    {
        ForEach(savedCoins, LoadTotal);
        ForEach(collectableCoins, SetUpCoin);
        ForEach(decorationSpots, WatchDecorations);
        OnEvent<CharacterEnteredRestaurantEvent>(_ => CollectCoins());
        OnEvent<ResetDataEvent>(_ => ChangeTotals(static _ => 0));
    }

    private static string KeyOf(IEntity record) =>
        record.Require<PlayerDataComponent>().PlayerID + PlayerKeys.Coins;

    private void LoadTotal(IEntity record)
    {
        var purse = record.Require<CoinComponent>();
        purse.Amount.Value = Math.Clamp(World.Settings.GetInt(KeyOf(record)), 0, MostSavedCoins);
        Show(purse.Amount.Value);
        purse
            .Amount.Pairwise()
            .Subscribe(total =>
            {
                SaveTotals();
                ReportChange(total.Current, total.Current - total.Previous);
            })
            .AddTo(Disposer, purse);
    }

    /// <summary>
    /// With the coins on the table, and with what the decorations there have cost: however the program ends or the child
    /// leaves, guests have paid, and what has served nobody is paid back.
    /// </summary>
    private void SaveTotals()
    {
        var onTable = CoinsOnTable.Sum(static coin => coin.Require<CoinComponent>().Amount.Value);
        var unserved = haveDecorationsServed
            ? 0
            : decorationSpots.Entities.Sum(static spot =>
                spot.Require<DecorationGroupComponent>().ReleasedObject.Value?.Price ?? 0
            );
        foreach (var record in savedCoins.Entities)
            World.Settings.Set(
                KeyOf(record),
                record.Require<CoinComponent>().Amount.Value + onTable + unserved
            );
    }

    private void WatchDecorations(IEntity entity)
    {
        var spot = entity.Require<DecorationGroupComponent>();
        spot.ReleasedObject.Skip(1)
            .Subscribe(placed =>
            {
                haveDecorationsServed &= placed == null;
                SaveTotals();
            })
            .AddTo(Disposer, spot);
    }

    private void ReportChange(int total, int change)
    {
        if (change < 0)
            EventSystem.Publish(new CoinsRemovedEvent(-change));
        else if (change > 0)
            EventSystem.Publish(new CoinsAddedEvent(change));
        var seconds =
            MathF.Abs(DisplayScore - total) * (change < 0 ? TextUpdateSpeed : TweenInterval);
        // An older run could end last, and leave its own total on the counter.
        textTween?.Kill();
        textTween = ValueTween
            .Of(DisplayScore, total, seconds, Show)
            .Eased(Ease.Linear)
            .EndingWith(this);
    }

    private void Show(float total)
    {
        DisplayScore = total;
        CoinText?.Content = ((int)total).AsString();
    }

    private void SetUpCoin(IEntity coin)
    {
        var view = coin.Require<ViewComponent>();
        var isCollected = coin.Require<CollectableItemComponent>().IsCollected;
        var worth = coin.Require<CoinComponent>().Amount;
        coin.ViewTransform()
            .SceneObject.Pointer()
            .Click.Where(_ => !isCollected.Value && Cameras.Rig?.State.Value == CameraState.Idle)
            .Subscribe(_ => CollectCoins())
            .AddTo(Disposer, view);
        isCollected
            .Where(static collected => collected)
            .Take(1)
            .Subscribe(_ => ChangeTotals(total => total + worth.Value))
            .AddTo(Disposer, view);
        haveDecorationsServed = true;
        SaveTotals();
    }

    private void ChangeTotals(Func<int, int> change)
    {
        foreach (var record in savedCoins.Entities)
        {
            var total = record.Require<CoinComponent>().Amount;
            total.Value = change(total.Value);
        }
    }
}
