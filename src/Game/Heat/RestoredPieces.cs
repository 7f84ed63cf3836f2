using Saucepan.Game.Inventory;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Recipes.Pizza;

namespace Saucepan.Game.Heat;

internal static class RestoredPieces
{
    /// <summary>Each piece that comes back into play. Its values were written silently, so its look is out of date.</summary>
    public static Observable<IEntity> OnPieceRestored(this IEventSystem events) =>
        Observable.Merge(
            events.OnEvent<DragOutsideStart>().Select(static e => e.Entity),
            events.OnEvent<DragOutsideStartNonInstantiate>().Select(static e => e.Entity),
            events
                .OnEvent<UndoIngredientEvent>()
                .Where(static e => e.Entity != null)
                .Select(static e => e.Entity!),
            events.OnEvent<RecoverIngredientEvent>().Select(static e => e.Entity),
            events.OnEvent<UndoPizzaIngredient>().Select(static e => e.Entity)
        );
}
