using Saucepan.Game.Dining.Rewards;

namespace Saucepan.Game.Presentation.Sound;

/// <summary>Coins jingle until the last one has arrived.</summary>
public sealed class CoinAudioSystem : SystemBehaviour
{
    private const string Coins = "coins";

    private int flights;

    protected override void OnEnable()
    {
        flights = 0;
        EventSystem
            .OnEvent<CoinsCollectedEvent>()
            .Do(_ =>
            {
                flights++;
                EventSystem.PlaySound(Coins, duringFade: true);
            })
            .SelectMany(static coins =>
                Observable.Timer(
                    TimeSpan.FromSeconds(
                        coins.TweenDuration + coins.TweenInterval * (coins.Amount - 1)
                    )
                )
            )
            // A second guest may have paid meanwhile.
            .Where(_ => --flights == 0)
            .Subscribe(_ => EventSystem.StopSound(Coins))
            .AddTo(Disposer);
    }
}
