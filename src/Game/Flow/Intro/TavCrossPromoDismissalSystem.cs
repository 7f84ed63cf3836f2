using Saucepan.Game.Flow.Streams;
using Tav.CrossPromotion3;

namespace Saucepan.Game.Flow.Intro;

/// <summary>Keeps the makers' other games out of the scene that it stands in.</summary>
public sealed class TavCrossPromoDismissalSystem : SystemBehaviour
{
    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    protected override void OnEnable()
    {
        base.OnEnable();
        StreamSystem
            .UtilitiesAndModulesStream.Subscribe(static _ =>
                TavCrossPromotion3.Instance.AnimateOut()
            )
            .AddTo(Disposer);
    }
}
