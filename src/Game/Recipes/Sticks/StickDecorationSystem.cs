using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Fluids.Pouring;
using Saucepan.Game.Foundation;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Foundation.Values;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Game.Recipes.Smoothie;

namespace Saucepan.Game.Recipes.Sticks;

/// <summary>
/// Hands the finger a copy of a stick. Let go in a right place, it falls and sticks in the first thing that it touches.
/// Free copies wait below this system's object.
/// </summary>
public sealed class StickDecorationSystem : SystemBehaviour
{
    private const float LeastFall = .03f;

    /// <summary>The watches that replace destroyed copies.</summary>
    private readonly CompositeDisposable stickDecorationDisposer = [];
    private readonly List<SceneObject> released = [];
    private readonly Dictionary<DragComponent, SceneObject> dragged = [];
    private Group stickDecorationEntities = null!;
    private ParticleSystem? collisionParticle;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    [Inject]
    public StageNavigationEntities StageNavigationEntities { get; set; } = null!;

    /// <summary>Plays where a stick lands.</summary>
    [Persistent]
    public SceneObject? BreadCollisionParticleTemplate { get; set; }

    public TemplatePool Pool { get; } = new();

    /// <summary>Puts a used stick back into its bottle.</summary>
    public static void MakeAvailable(DragComponent stick)
    {
        stick.SceneObject.SetActive(true);
        foreach (var collider in stick.Colliders)
            collider.Enabled = true;
        stick.Activate.Value = true;
    }

    protected override void OnInitialize() =>
        stickDecorationEntities = CreateGroup(
            typeof(StickDecorationComponent),
            typeof(DragComponent)
        );

    protected override void OnEnable()
    {
        Disposable.Create(stickDecorationDisposer.Clear).AddTo(Disposer);
        ForEach(stickDecorationEntities, SetUpStick);
        StageNavigationEntities
            .CurrentStepStage.Pairwise()
            .Where(static move => IsBefore(move.Current, move.Previous))
            .Subscribe(_ => TakeAllBack())
            .AddTo(Disposer);
        // Not every meal is followed by a cleaning.
        Observable
            .Merge(
                StreamSystem
                    .CameraStream.Where(static rig => rig.RestsAt(CameraTargetTag.Cleaning))
                    .AsTrigger(),
                stickDecorationEntities
                    .OnRemove()
                    .Where(_ => stickDecorationEntities.Entities.Count == 0)
                    .AsTrigger()
            )
            .Subscribe(_ => DestroyPool())
            .AddTo(Disposer);
    }

    private static bool IsBefore(StepStage one, StepStage other) =>
        (one.Step, one.Stage).CompareTo((other.Step, other.Stage)) < 0;

    private void SetUpStick(IEntity entity)
    {
        var (stick, drag) = (
            entity.Require<StickDecorationComponent>(),
            entity.Require<DragComponent>()
        );
        if (stick.StickTemplate == null)
            return;
        AddToPool(stick, CreateStickDecoration(stick));
        drag.EndWhenCameraRests(EventSystem).AddTo(Disposer, stick);
        // After the tool drag, which must have let go of the copy before the stick is hidden.
        var ready = drag.IsReady.Where(static isReady => isReady).Take(1);
        ready
            .SelectMany(_ => drag.OnDrag)
            .Subscribe(_ => KeepAboveFood(drag))
            .AddTo(Disposer, stick);
        ready
            .SelectMany(_ => drag.Dragging.DistinctUntilChanged())
            .Subscribe(isDragging =>
            {
                if (isDragging)
                    TakeCopy(stick, drag);
                else if (dragged.Remove(drag, out var copy) && copy.IsAlive())
                    LetGo(stick, drag, copy);
            })
            .AddTo(Disposer, stick);
    }

    private SceneObject CreateStickDecoration(StickDecorationComponent stick)
    {
        var copy = TemplateFactory.Instantiate(stick.StickTemplate!, SceneObject);
        copy.Activity()
            .Destroyed.Where(_ => !EcsApplication.IsQuitting && this.IsAlive())
            .Subscribe(_ => AddToPool(stick, CreateStickDecoration(stick)))
            .AddTo(stickDecorationDisposer)
            .AddTo(stick);
        return copy;
    }

    private void AddToPool(StickDecorationComponent stick, SceneObject copy)
    {
        copy.SetActive(false);
        Pool.Add(stick.StickTemplate!, copy);
    }

    private void TakeCopy(StickDecorationComponent stick, DragComponent drag)
    {
        var copy = dragged[drag] = Pool.Take(stick.StickTemplate!) ?? CreateStickDecoration(stick);
        var touched = (drag.TouchObject ?? stick.SceneObject).Transform;
        copy.SetActive(true);
        drag.StartPosition = copy.Transform.Position = touched.Position;
        copy.Transform.Rotation = touched.Rotation;
        copy.Transform.LocalScale = touched.LocalScale;
        drag.Target.Value = copy;
    }

    /// <summary>Let go inside a tall stack, it would be lost there.</summary>
    private void KeepAboveFood(DragComponent drag)
    {
        if (!drag.Release || drag.Target.Value.OrNull()?.Transform is not { } copy)
            return;
        var sky = copy.Position + Vector3.UnitY;
        if (
            World.Physics.Raycast(
                sky,
                -Vector3.UnitY,
                1,
                LayerUtilities.CombinedFoodLayer,
                out var food
            )
        )
            copy.Position = food.Point + Vector3.UnitY * LeastFall;
    }

    private void LetGo(StickDecorationComponent stick, DragComponent drag, SceneObject copy)
    {
        if (!drag.Release)
        {
            AddToPool(stick, copy);
            return;
        }
        stick.SceneObject.SetActive(false);
        foreach (var collider in drag.Colliders)
            collider.Enabled = false;
        released.Add(copy);
        if (copy.GetInChildren<Body>() is not { } body)
            return;
        body.IsKinematic = false;
        body.Contacts.Entered.Take(1)
            .Subscribe(collision => StickIn(copy, body, collision, stick.DipAngle))
            .AddTo(Disposer, stick);
    }

    private void StickIn(SceneObject copy, Body body, Collision collision, RangedFloat dip)
    {
        var hit = collision.Other.SceneObject;
        copy.SetParent(hit.Get<InteractableComponent>() == null ? hit : hit.Parent);
        // For good: free to fall, it would slide off when its dish is lifted.
        body.IsKinematic = true;
        var chance = World.Chance;
        copy.Transform.Rotation = Turn.Euler(
            dip.Draw(chance),
            45 + 90 * chance.Next(3),
            dip.Draw(chance)
        );
        if (!collisionParticle.IsAlive())
            collisionParticle = TemplateFactory
                .Instantiate(BreadCollisionParticleTemplate!, SceneObject)
                .GetInChildren<ParticleSystem>()!;
        collisionParticle.Transform.Position = collision.Point;
        collisionParticle.Play();
        EventSystem.Publish(new RecordStickDecorationAdd(copy));
    }

    private void TakeAllBack()
    {
        foreach (var copy in released)
            copy.OrNull()?.Destroy();
        released.Clear();
        foreach (var entity in stickDecorationEntities.Entities)
            if (entity.Require<DragComponent>() is { SceneObject.ActiveSelf: false } used)
                MakeAvailable(used);
    }

    private void DestroyPool()
    {
        stickDecorationDisposer.Clear();
        List<SceneObject> copies = [.. Pool.TakeAll(), .. dragged.Values];
        released.Clear();
        dragged.Clear();
        if (IsActiveAndEnabled)
            StartRoutine(DestroyUtilities.Destroy(copies, 0));
    }
}
