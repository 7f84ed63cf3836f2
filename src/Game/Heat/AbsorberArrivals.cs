/*
 * Merges two signs of arriving food into one stream: items added to the absorber, and visitors on
 * a matching layer that enter its area's collider.
 */
using Saucepan.Engine.Physics;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Absorbing;

namespace Saucepan.Game.Heat;

internal static class AbsorberArrivals
{
    /// <summary>Food is added, or falls back in after a hop.</summary>
    public static Observable<Unit> Arrivals(this AbsorberComponent absorber)
    {
        var added = absorber.Items.ObserveAdd().AsUnitObservable();
        // Looked up once, when called: an area that is set later isn't watched.
        if (absorber.InteractionArea.Value?.Get<Collider>() is not { } area)
            return added;
        return added.Merge(
            area.Visitors.Entered.Where(visitor =>
                    absorber.layerMask.Contains(visitor.SceneObject.Layer)
                )
                .AsUnitObservable()
        );
    }
}
