using Orrin.Scene;
using R3;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Dish;

namespace Saucepan.Content.Serving;

/// <summary>A portion gets smaller with every chew, so that one sees what is left of it.</summary>
internal sealed class ShrinksWhenBitten : ComponentBehaviour
{
    private const float Smallest = .4f;

    protected override void OnStart() =>
        Get<DishPartComponent>()!
            .PercentageRemaining.Where(static share => share is > 0 and < 1)
            .Subscribe(share => Transform.ScaleTo(new(float.Lerp(Smallest, 1, share)), .1))
            .AddTo(Disposer);
}
