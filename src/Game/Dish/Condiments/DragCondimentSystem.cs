using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Dish.Dishware;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Fluids.Dots;
using Saucepan.Game.Fluids.Pouring;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Anchors;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Inventory;
using Saucepan.Game.Presentation.Sound;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Dish.Condiments;

/// <summary>A source from which the finger takes a copy of a condiment. It hides once that lies on the dish.</summary>
public sealed class DragCondimentComponent : ComponentBehaviour
{
    [Persistent]
    public SceneObject? Condiment;
}

/// <summary>Hands the finger a copy from a source. On the dish the copy stays, or is sprinkled if the source has a stream.</summary>
public sealed class DragCondimentSystem : RecipePoolSystem
{
    private const float HomeSeconds = .3f;

    private Group dragCondimentEntities = null!;

    /// <summary>Seconds for which a pinch is sprinkled.</summary>
    [Persistent]
    public float MaxLifeTime { get; set; } = 1;

    protected override Observable<Unit> MealOver => StreamSystem.FeedingCompleted.AsTrigger();

    protected override void OnInitialize()
    {
        base.OnInitialize();
        dragCondimentEntities = CreateGroup(typeof(DragCondimentComponent), typeof(DragComponent));
    }

    protected override void Begin() =>
        ForEach(
            dragCondimentEntities,
            // After the tool drag, which takes a source up a tick after it joins.
            entity =>
                Observable
                    .TimerFrame(2)
                    .Subscribe(_ => SetUp(entity))
                    .AddTo(Disposer, entity.Require<DragComponent>())
        );

    protected override void WarmUp(RecipeType recipe) =>
        ForEachOfRecipe(
            dragCondimentEntities,
            recipe,
            entity =>
            {
                var source = entity.Require<DragCondimentComponent>();
                if (source.Condiment is not { } template)
                    return;
                source.SceneObject.SetActive(true);
                if (
                    Pool.Count(template)
                    < dragCondimentEntities.Entities.Count(other => other.Serves(recipe))
                )
                    AddCopy(template);
                foreach (var copy in Pool.Free(template))
                    copy.SetActive(false);
            }
        );

    protected override void CleanUp()
    {
        // What no vessel has caught would lie on the worktop for ever.
        foreach (var stray in SceneObject.Children)
            if (stray.ActiveSelf)
                stray.Destroy();
    }

    private void AddCopy(SceneObject template)
    {
        var copy = TemplateFactory.Instantiate(template, SceneObject);
        copy.SetActive(false);
        Pool.Add(template, copy);
    }

    private void SetUp(IEntity entity)
    {
        var source = entity.Require<DragCondimentComponent>();
        var drag = entity.Require<DragComponent>();
        drag.UseTap = false;
        drag.EndWhenCameraRests(EventSystem).AddTo(Disposer, drag);
        drag.Dragging.Where(dragging => dragging && drag.Target.Value == null)
            .Subscribe(_ => TakeCopy(source, drag))
            .AddTo(Disposer, drag);
        drag.Target.Pairwise()
            .Where(static target => target.Current == null && target.Previous.IsAlive())
            .Subscribe(target => LetGo(source, drag, target.Previous!))
            .AddTo(Disposer, drag);
    }

    private void TakeCopy(DragCondimentComponent source, DragComponent drag)
    {
        if (source.Condiment is not { } template || Pool.Take(template) is not { } copy)
            return;
        drag.StartPosition = copy.Transform.Position = source.Transform.Position;
        copy.Transform.Rotation = source.Transform.Rotation;
        drag.Target.Value = copy;
        copy.SetActive(true);
    }

    private void LetGo(DragCondimentComponent source, DragComponent drag, SceneObject copy)
    {
        if (!drag.Release)
        {
            Pool.Add(source.Condiment!, copy);
            return;
        }
        source.SceneObject.SetActive(false);
        if (
            source.Get<SauceParticleComponent>() is { } dots
            && source.Get<PourableParticlesComponent>() is { } pourable
        )
        {
            if (pourable.DripdownParticle != null && dots.Template != null)
                Sprinkle(pourable, copy.Transform);
            copy.SetActive(false);
            Pool.Add(source.Condiment!, copy);
        }
        // Rice has a seat on its plate.
        else if (source.SceneObject.GetInParents<CondimentBoxComponent>() != null)
        {
            LayOnDish(copy, drag.HitObject.Value.OrNull());
            SendHomeIfMissed(copy, source);
        }
        copy.Activity()
            .Destroyed.Subscribe(_ => Restock(source))
            .AddTo(RecipeDisposer)
            .AddTo(source);
        EventSystem.Publish(new CondimentAddedRecord(copy));
    }

    /// <summary>On a dish it stays where it was let go, like food from a tray.</summary>
    private static void LayOnDish(SceneObject copy, SceneObject? below)
    {
        var dishware = below?.GetInParents<DishwareComponent>()?.SceneObject;
        if (dishware?.GetInChildren<AbsorberComponent>() is not { } dish)
            return;
        copy.Get<Collider>()!.Lower();
        dish.Laid.Publish(new(copy));
    }

    /// <summary>What rolls off the dish goes back into its bowl, at the latest when the child goes on.</summary>
    private void SendHomeIfMissed(SceneObject copy, DragCondimentComponent source) =>
        Observable
            .Merge(
                EventSystem
                    .OnEvent<FoodMissedDishEvent>()
                    .Where(missed => missed.Piece.OwnObject() == copy)
                    .AsUnitObservable(),
                EventSystem
                    .OnEvent<StageNavigationEvent>()
                    .Where(stage =>
                        stage.CameraState == CameraState.Idle
                        && copy.GetInParents<DishwareComponent>() == null
                    )
                    .AsUnitObservable()
            )
            .Take(1)
            .Subscribe(_ =>
            {
                EventSystem.PlaySound("inventory/undo");
                copy.SetParent(SceneObject);
                copy.Layer = LayerUtilities.IgnorePhysicsLayer;
                copy.Get<Body>()?.IsKinematic = true;
                copy.Transform.MoveTo(source.Transform.Position, HomeSeconds)
                    .OnComplete(() => copy.Destroy());
            })
            .AddTo(RecipeDisposer)
            .AddTo(copy.Get<CondimentComponent>()!);

    private void Sprinkle(PourableParticlesComponent pourable, Transform from)
    {
        // PourSauceSystem starts a stream there at once.
        pourable.Target.Value = from;
        After(
                MaxLifeTime,
                () =>
                {
                    if (pourable.Target.Value == from)
                        pourable.Target.Value = null;
                }
            )
            .AddTo(pourable);
    }

    private void Restock(DragCondimentComponent source)
    {
        if (EcsApplication.IsQuitting || !this.IsAlive())
            return;
        // A pinch that is undone may still be sprinkling.
        source.Get<PourableParticlesComponent>()?.Target.Value = null;
        AddCopy(source.Condiment!);
        source.SceneObject.SetActive(true);
    }
}
