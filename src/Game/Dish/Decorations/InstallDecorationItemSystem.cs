using Saucepan.Game.Dining.Coins;
using Saucepan.Game.Flow.Saving;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Dish.Decorations;

/// <summary>Makes an entry in each slot of the decoration tray. A locked one shows the stars that it takes.</summary>
public sealed class InstallDecorationItemSystem : SystemBehaviour
{
    private Group slots = null!;
    private Group items = null!;
    private Group playerCoins = null!;

    [Inject]
    public GameDataSystem GameData { get; set; } = null!;

    protected override void OnInitialize()
    {
        slots = CreateGroup(typeof(InstallDecorationItemComponent));
        items = CreateGroup(typeof(DecorationItemComponent));
        playerCoins = CreateGroup(typeof(CoinComponent), typeof(PlayerDataComponent));
    }

    protected override void OnEnable()
    {
        ForEach(slots, slot => Install(slot.Require<InstallDecorationItemComponent>()));
        ForEach(playerCoins, purse => FollowLevel(purse.Require<CoinComponent>()));
    }

    private void Install(InstallDecorationItemComponent slot)
    {
        var item = TemplateFactory
            .Instantiate(slot.InstallTemplate!, slot.SceneObject)
            .Get<DecorationItemComponent>()!;
        (item.ItemLevel, item.Price, item.ItemTemplate) = (
            slot.ItemLevel,
            slot.Price,
            slot.ItemTemplate
        );
        item.ItemIcon!.Artwork = slot.IconSprite;
        item.CoinPrice!.Content = slot.Price.AsString();
        if (item.ItemLevel % 2 == 0)
            CenterTwoStars(item);
        ShowStars(item);
    }

    private static void CenterTwoStars(DecorationItemComponent item)
    {
        for (var i = 0; i < 2; i++)
            item.Stars[i].Transform.LocalPosition =
                (item.Stars[i].Transform.LocalPosition + item.Stars[i + 1].Transform.LocalPosition)
                / 2;
    }

    private void FollowLevel(CoinComponent purse) =>
        GameData
            .MeansChanged(purse)
            .Subscribe(_ =>
            {
                foreach (var item in items.Entities)
                    ShowStars(item.Require<DecorationItemComponent>());
            })
            .AddTo(Disposer, purse);

    private void ShowStars(DecorationItemComponent item)
    {
        var isLocked = item.IsLocked(GameData.PlayerLevel.Value);
        for (var i = 0; i < item.Stars.Length; i++)
            item.Stars[i]
                .SetActive(
                    isLocked
                        && item.ItemLevel switch
                        {
                            1 => i == 1,
                            2 => i < 2,
                            _ => true,
                        }
                );
    }
}
