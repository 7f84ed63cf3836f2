using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Dining.Eating;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Foundation;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Anchors;
using Saucepan.Game.Interaction.Containers;
using Saucepan.Game.Interaction.Fingers;
using Saucepan.Game.Interaction.Retrieval;
using Saucepan.Game.Inventory;
using Saucepan.Game.Presentation.Ui.Toggles;

namespace Saucepan.Game.Interaction.Absorbing;

/// <summary>
/// Pots, pans, plates and bowls catch what falls into them. What left a vessel stays below this system's object until
/// the next recipe begins.
/// </summary>
public sealed class AbsorbSystem : SystemBehaviour, IUpdated
{
    private readonly List<CaughtItem> caught = [];
    private Group absorbers = null!;
    private SplashPool particlePool = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    protected override void OnInitialize()
    {
        absorbers = CreateGroup(typeof(AbsorberComponent), typeof(StageToggle));
        particlePool = new(TemplateFactory, SceneObject);
    }

    public void TryToAdd(IEntity entity, AbsorberComponent absorber)
    {
        if (entity.OwnObject() is { } item)
            Remember(absorber, item);
    }

    public void TryToRemove(IEntity entity, AbsorberComponent absorber)
    {
        if (entity.OwnObject() is { } item)
            absorber.AllItems.Remove(item);
    }

    public void OnUpdate()
    {
        particlePool.PutAway();
        for (var i = caught.Count - 1; i >= 0; i--)
        {
            if (i >= caught.Count)
                continue;
            var held = caught[i];
            if (!held.Item.IsAlive() || !held.IsInVessel)
                held.Absorber.Items.Remove(held.Item);
            else if (held.HasLeftItsPlace())
                LetPileFall(held);
            else
                held.Settle();
        }
        // Whether food hangs in the air is asked of one piece in each tick: that is soon enough.
        if (caught is [])
            return;
        var asked = caught[(int)(World.Clock.Frame % caught.Count)];
        if (asked.Hangs)
            asked.LetFall();
        else if (
            asked.Absorber.Travel is null or { IsOver: true }
            && asked.HasFallen()
            && asked.Item.GetInChildren<Collider>() is { } fallen
            && LayingOn(asked.Absorber) is (var laying, var anchor)
        )
            laying.TipOver(anchor, fallen);
    }

    protected override void OnEnable()
    {
        ForEach(absorbers, SetUp);
        StreamSystem
            .RecipeStartedAndFaded.Where(static recipe => recipe != null)
            .Subscribe(_ => ClearUp())
            .AddTo(Disposer);
        OnEvent<FinishedEatingDishEvent>(_ => ClearUp());
        // The kitchen is gone, and with it the worktop on which the rest was lying.
        absorbers
            .OnRemove()
            .Where(_ => absorbers.Entities.Count == 0)
            .Subscribe(_ => ClearUp())
            .AddTo(Disposer);
    }

    private void SetUp(IEntity entity)
    {
        var absorber = entity.Require<AbsorberComponent>();
        var toggle = entity.Require<StageToggle>();
        var hasVolume = absorber.Get<ContainerComponent>() != null;
        if (hasVolume)
            FollowTrays(absorber, toggle);
        absorber
            .Items.ObserveAdd()
            .Subscribe(added => Join(absorber, added.Value))
            .AddTo(Disposer, absorber);
        absorber
            .Items.ObserveRemove()
            .Subscribe(removed => Leave(absorber, removed.Value))
            .AddTo(Disposer, absorber);
        absorber
            .Laid.Where(static laid =>
                laid.Food.ActiveInHierarchy && !InventoryComponent.FliesHome(laid.Food)
            )
            .Subscribe(laid =>
            {
                Hold(absorber, laid.Food);
                caught.Find(held => held.Item == laid.Food)?.Lay(laid.Settling);
            })
            .AddTo(Disposer, absorber);
        On<ObjectRetrievalStarted>(e => LetOut(e.Collider)).AddTo(Disposer, absorber);
        if (absorber.InteractionArea.Value.OrNull()?.SceneObject is not { } area)
            return;
        area.Activity()
            .Deactivated.Subscribe(_ => Empty(absorber, hasVolume))
            .AddTo(Disposer, absorber);
        foreach (var component in area.Components)
            if (component is Collider trigger)
            {
                trigger
                    .Visitors.Left.Where(left => !LiesAbove(left))
                    .Subscribe(LetOut)
                    .AddTo(Disposer, absorber);
                trigger.Visitors.Entered.Subscribe(LetIn).AddTo(Disposer, absorber);
                On<ObjectRetrievalCompleted>(e => LookFor(trigger, e.Collider))
                    .AddTo(Disposer, absorber);
            }

        void LetIn(Collider collider)
        {
            if (area.ActiveInHierarchy && Accepts(absorber, collider) && toggle.IsOn)
                Catch(absorber, collider.Body!.SceneObject);
        }

        void LetOut(Collider collider)
        {
            if (Accepts(absorber, collider) && toggle.IsOn)
                absorber.Items.Remove(collider.Body!.SceneObject);
        }

        // High on a heap, it belongs to the dish too.
        bool LiesAbove(Collider collider) =>
            caught.Exists(held =>
                held.IsStillLaid
                && held.Absorber == absorber
                && held.Item == collider.Body?.SceneObject
                && absorber.IsInside(held.Item)
            );

        // Food that was brought back may never have left the area: it counts as entering if it is there now.
        void LookFor(Collider trigger, Collider returned)
        {
            var frame = -1L;
            var watch = new SerialDisposable();
            watch.Disposable = trigger.Visitors.Stayed.Subscribe(visitor =>
            {
                if (frame == -1)
                    frame = World.Clock.Frame;
                if (frame != World.Clock.Frame)
                    watch.Dispose();
                else if (visitor == returned)
                    LetIn(visitor);
            });
        }
    }

    private void FollowTrays(AbsorberComponent absorber, StageToggle toggle)
    {
        On<OutsideFoodComponentAdded>(e =>
            {
                foreach (var piece in e.OutsideFoodComponent?.Pieces ?? [])
                    TryToAdd(piece, absorber);
            })
            .AddTo(Disposer, absorber);
        On<UndoIngredientEvent>(e =>
            {
                if (e.Entity == null)
                    return;
                TryToRemove(e.Entity, absorber);
                if (LayingOn(absorber) is (var laying, var anchor))
                    laying.GoBack(anchor, e.Entity.OwnObject());
            })
            .AddTo(Disposer, absorber);
        On<AddToInventoryEvent>(e =>
            {
                foreach (var entity in e.Entities ?? [])
                    TryToRemove(entity, absorber);
            })
            .AddTo(Disposer, absorber);
        On<UndoInventoryEvent>(e =>
            {
                foreach (
                    var piece in e.inventoryComponent.OrNull()?.ItemContainer.Value?.Pieces ?? []
                )
                    TryToRemove(piece, absorber);
            })
            .AddTo(Disposer, absorber);

        IDisposable On<T>(Action<T> react) =>
            this.On<T>(e =>
            {
                if (toggle.IsOn)
                    react(e);
            });
    }

    private IDisposable On<T>(Action<T> react) => EventSystem.OnEvent<T>().Subscribe(react);

    private static bool Accepts(AbsorberComponent absorber, Collider collider) =>
        absorber.Container.Value.IsAlive()
        && collider.IsAlive()
        && collider.Enabled
        && absorber.layerMask.Contains(collider.SceneObject.Layer)
        && collider.Body is { } body
        && absorber.layerMask.Contains(body.SceneObject.Layer);

    private static void Remember(AbsorberComponent absorber, SceneObject item)
    {
        // A station's vessel outlives many meals, and through one eaten piece it would keep the whole dish in memory.
        absorber.AllItems.RemoveAll(static old => !old.IsAlive());
        if (!absorber.AllItems.Contains(item))
            absorber.AllItems.Add(item);
    }

    private static void Hold(AbsorberComponent absorber, SceneObject item)
    {
        if (!absorber.Items.Contains(item))
            absorber.Items.Add(item);
        Remember(absorber, item);
    }

    private void Catch(AbsorberComponent absorber, SceneObject item)
    {
        Hold(absorber, item);
        if (absorber.Particles.OrNull() is { } template)
            particlePool.Play(template, item.Transform.Position);
    }

    private void Join(AbsorberComponent absorber, SceneObject item)
    {
        if (absorber.Container.Value.OrNull() is { } holder)
            item.SetParent(holder.SceneObject);
        if (
            item.Layer != LayerUtilities.FoodLayerBase
            && item.Get<TransformDataComponent>() is { } stored
            && stored.LocalScale != Vector3.Zero
        )
            item.Transform.LocalScale = stored.LocalScale * absorber.Scale.Value;
        caught.Add(new(absorber, item));
    }

    private void Leave(AbsorberComponent absorber, SceneObject item)
    {
        var place = caught.FindIndex(held => held.Absorber == absorber && held.Item == item);
        if (place < 0)
            return;
        var left = caught[place];
        caught.RemoveAt(place);
        left.EndLaying();
        LetPileFall(left);
        if (!item.IsAlive())
            return;
        // Somebody else may have taken it over already, and keeps it.
        if (left.IsInVessel)
            item.SetParent(SceneObject);
        left.Halt();
    }

    /// <summary>What lay on a piece must not hang in the air when that piece is gone.</summary>
    private void LetPileFall(CaughtItem gone)
    {
        List<CaughtItem> pile = [.. caught.Where(held => held.CanFallFrom(gone))];
        for (var i = 0; i < pile.Count; i++)
            pile.AddRange(caught.Where(held => held.CanFallFrom(pile[i]) && !pile.Contains(held)));
        pile.Remove(gone);
        if (pile is [])
            return;
        var pulled = World.Pointer.Carries(gone.Item) ? gone.Item.GetInChildren<Collider>() : null;
        foreach (var held in pile)
            held.LetFall(pulled);
        if (pulled != null && LayingOn(gone.Absorber) is (var laying, var anchor))
            laying.LowerPile(
                anchor,
                [.. pile.Select(static held => held.Item.GetInChildren<Collider>()!)],
                pulled
            );
    }

    /// <summary>How food is laid there, if it is a dish.</summary>
    private static (LayingAction, InputAnchorComponent)? LayingOn(AbsorberComponent absorber) =>
        absorber.SceneObject.GetInParents<OpeningComponent>()?.Laying
            is { InputAction: LayingAction laying } anchor
            ? (laying, anchor)
            : null;

    private void Empty(AbsorberComponent absorber, bool hasVolume)
    {
        foreach (var held in caught)
            if (held.Absorber == absorber)
                held.EndLaying();
        caught.RemoveAll(held => held.Absorber == absorber);
        absorber.Items.Clear();
        absorber.PulledFrom.Clear();
        absorber.EarlierArrangements.Clear();
        if (!hasVolume)
            return;
        absorber.OutsideItems.Clear();
        absorber.AllItems.Clear();
    }

    private void ClearUp() =>
        StartRoutine(DestroyUtilities.Destroy(SceneObject.Children.ToList(), 0));
}
