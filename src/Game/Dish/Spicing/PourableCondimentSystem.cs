/*
 * Turns a completed pour into a condiment object on the dish. OnEnable sets a watch on every
 * entity that can both pour and be dragged, and WatchPours keeps those with a taste. When a pour
 * completes, Season picks the dishes by what the vessel points at, and AddCondiment makes the
 * condiment, copies the levels and publishes the record by which DishSpicingSystem counts it.
 */
using Saucepan.Engine.Objects;
using Saucepan.Game.Dish.Condiments;
using Saucepan.Game.Fluids.Pouring;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Tools;

namespace Saucepan.Game.Dish.Spicing;

/// <summary>Each pour of a vessel that has a taste leaves an unseen condiment with that taste on the dish.</summary>
public sealed class PourableCondimentSystem : SystemBehaviour
{
    private Group pourers = null!;

    [Inject]
    public DishEntities Dishes { get; set; } = null!;

    /// <summary>It has all four taste components.</summary>
    [Persistent]
    public SceneObject? PourableCondimentTemplate { get; set; }

    protected override void OnInitialize() =>
        pourers = CreateGroup(typeof(PourComponent), typeof(DragComponent));

    /// <summary>
    /// The look for a taste comes one tick after the entity joins the group, and is not repeated.
    /// </summary>
    protected override void OnEnable() =>
        ForEach(
            pourers,
            entity => NextTick(() => WatchPours(entity)).AddTo(entity.Require<PourComponent>())
        );

    private void WatchPours(IEntity entity)
    {
        var pour = entity.Require<PourComponent>();
        var drag = entity.Require<DragComponent>();
        if (pour.Get<SpiceComponent>() == null)
            return;
        // One pour gives one condiment: Completed counts again only after another state has come
        // between.
        pour.State.DistinctUntilChanged()
            .Where(static state => state == PourState.Completed)
            .Subscribe(_ => Season(drag))
            .AddTo(Disposer, pour);
    }

    private void Season(DragComponent vessel)
    {
        if (vessel.HitObject.Value.OrNull() is not { } hit)
            return;
        // Works on a copy, because making condiments and publishing records may change the group
        // during the loop.
        foreach (var entity in Dishes.Entities.ToArray())
        {
            var dish = entity.Require<DishComponent>();
            // A dish is seasoned if the vessel points at one of its ingredients or at its parent
            // object. A hit on a layer in the vessel's mask is enough for every dish.
            if (
                dish.Ingredients.Contains(hit.Transform)
                || dish.SceneObject.Parent == hit
                || vessel.draggerMask.Contains(hit.Layer)
            )
                AddCondiment(dish, vessel.SceneObject);
        }
    }

    private void AddCondiment(DishComponent dish, SceneObject vessel)
    {
        var condiment = TemplateFactory.Instantiate(PourableCondimentTemplate!, dish.SceneObject);
        // Levels go to the component of the same exact type, Salty to Salty. Tastes that the
        // vessel lacks keep the template's level.
        foreach (var spice in vessel.Components.OfType<SpiceComponent>())
            (condiment.Get(spice.GetType()) as SpiceComponent)?.Level = spice.Level;
        // Must come after the levels are set, because the listener reads them from the condiment.
        EventSystem.Publish(new CondimentAddedRecord(condiment));
    }
}
