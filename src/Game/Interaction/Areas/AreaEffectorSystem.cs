using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Fingers;
using Saucepan.Game.Inventory;

namespace Saucepan.Game.Interaction.Areas;

/// <summary>
/// Calms food on the work surfaces, and holds it still a second after the last finger has gone. A body calmed by one
/// area is left alone by the others.
/// </summary>
public sealed class AreaEffectorSystem : SystemBehaviour
{
    private static readonly TimeSpan KinematicTimer = TimeSpan.FromSeconds(1);

    private readonly Dictionary<Body, (float Drag, float AngularDrag)> cachedValues = [];
    private readonly List<Body> gone = [];
    private Group areaEffectors = null!;

    protected override void OnInitialize() =>
        areaEffectors = CreateGroup(typeof(AreaEffectorComponent), typeof(StageToggle));

    public void TryAddBody(AreaEffectorComponent area, Collider collider)
    {
        if (
            !area.SceneObject.ActiveInHierarchy
            || collider.Body is not { } body
            || !area.Layers.Contains(body.SceneObject.Layer)
            || !cachedValues.TryAdd(body, (body.Drag, body.AngularDrag))
        )
            return;
        Calm(area, body);
        body.SceneObject.Activity()
            .Destroyed.Subscribe(_ => TryRemoveBody(body))
            .AddTo(Disposer, area);
        Observable
            .Timer(KinematicTimer)
            .Where(_ =>
                area.SceneObject.ActiveInHierarchy
                && area.InteractableArea is { IsGone: false, IsSelected.Value: false }
                && body.IsAlive()
                && collider.IsAlive()
                && area.TriggerArea!.Bounds.Intersects(collider.Bounds)
            )
            .Subscribe(_ => body.IsKinematic = true)
            .AddTo(Disposer, area);
    }

    /// <summary>Without a body, forgets those that no longer exist.</summary>
    public void TryRemoveBody(Body? body)
    {
        if (body.IsAlive())
        {
            if (cachedValues.Remove(body, out var own))
                (body.Drag, body.AngularDrag) = own;
            return;
        }
        gone.Clear();
        foreach (var known in cachedValues.Keys)
            if (!known.IsAlive())
                gone.Add(known);
        foreach (var known in gone)
            cachedValues.Remove(known);
    }

    protected override void OnEnable() => ForEach(areaEffectors, SetUp);

    private void SetUp(IEntity entity)
    {
        var area = entity.Require<AreaEffectorComponent>();
        entity
            .Require<StageToggle>()
            .isOn.Subscribe(isOn => area.SceneObject.SetActive(isOn))
            .AddTo(Disposer, area);
        if (area.TriggerArea is { } trigger)
        {
            trigger
                .Visitors.Entered.Subscribe(collider => TryAddBody(area, collider))
                .AddTo(Disposer, area);
            trigger
                .Visitors.Left.Subscribe(collider => TryRemoveBody(collider.Body))
                .AddTo(Disposer, area);
            trigger
                .SceneObject.Activity()
                .Deactivated.Subscribe(_ => FreeAll())
                .AddTo(Disposer, area);
        }
        EventSystem
            .OnEvent<UndoIngredientEvent>()
            .Where(_ => area.SceneObject.ActiveInHierarchy)
            .Subscribe(undo => TryRemoveBody(BodyOf(undo.Entity)))
            .AddTo(Disposer, area);
        if (area.InteractableArea is not { } touched)
            return;
        var fingers = touched.Get<DragItemComponent>();
        var freezing = new SerialDisposable();
        freezing.AddTo(Disposer, area);
        touched
            .IsSelected.Subscribe(isSelected =>
            {
                freezing.Disposable = null;
                if (isSelected)
                    WakeAll(fingers);
                else
                    freezing.Disposable = CalmAll(area);
            })
            .AddTo(Disposer, area);
    }

    private void WakeAll(DragItemComponent? fingers)
    {
        foreach (var (body, own) in cachedValues)
        {
            if (!body.IsAlive())
                continue;
            (body.Drag, body.AngularDrag) = own;
            body.IsKinematic = fingers?.Holds(body) == true;
        }
    }

    private IDisposable CalmAll(AreaEffectorComponent area)
    {
        foreach (var body in cachedValues.Keys)
            if (body.IsAlive())
                Calm(area, body);
        return Observable
            .Timer(KinematicTimer)
            .Subscribe(_ =>
            {
                foreach (var body in cachedValues.Keys)
                    if (body.IsAlive())
                        body.IsKinematic = true;
            });
    }

    private void FreeAll()
    {
        foreach (var (body, own) in cachedValues)
            if (body.IsAlive())
                (body.Drag, body.AngularDrag) = own;
        cachedValues.Clear();
    }

    private static void Calm(AreaEffectorComponent area, Body body) =>
        (body.Drag, body.AngularDrag) = (area.Drag, area.AngularDrag);

    private static Body? BodyOf(IEntity? piece) =>
        piece?.GetComponent<ViewComponent>()?.Transforms is [var view, ..]
            ? view.OrNull()?.SceneObject.GetInChildren<Body>()
            : null;
}
