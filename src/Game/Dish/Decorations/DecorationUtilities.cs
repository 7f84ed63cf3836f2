using Saucepan.Engine.Objects;
using Saucepan.Game.Dining.Coins;
using Saucepan.Game.Flow.Saving;
using Saucepan.Game.Flow.Streams;

namespace Saucepan.Game.Dish.Decorations;

public static class DecorationUtilities
{
    /// <summary>How much larger than its template a decoration is made.</summary>
    public const float ScaleFactor = 1.25f;

    /// <summary>A hidden copy at its full size.</summary>
    internal static SceneObject MakeDecoration(
        this TemplateFactory factory,
        SceneObject template,
        SceneObject parent
    )
    {
        var decoration = factory.Instantiate(template, parent);
        decoration.Transform.LocalScale *= ScaleFactor;
        decoration.SetActive(false);
        return decoration;
    }

    /// <summary>Now, and whenever it may have changed what the player can buy.</summary>
    internal static Observable<int> MeansChanged(this GameDataSystem data, CoinComponent purse) =>
        Observable.Merge(purse.Amount, data.PlayerLevel, data.Score);

    /// <summary>The moments at which decorations may be made: a new player needs none before the first dish.</summary>
    internal static Observable<Unit> DecorationsNeeded(
        this StreamSystem streams,
        GameDataSystem data
    ) =>
        Observable.Merge(
            Observable.NextFrame().Where(_ => !data.IsFirstMeal.Value),
            Observable
                .Merge(streams.RecipeCompletedAndFaded, streams.RecipeRestartedAndFaded)
                .Where(static recipe => recipe != null)
                .AsTrigger()
        );
}
