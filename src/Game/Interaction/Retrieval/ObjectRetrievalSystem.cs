using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Dish;
using Saucepan.Game.Dish.Condiments;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Foundation.Movement;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Anchors;
using Saucepan.Game.Interaction.Fingers;
using Saucepan.Game.Inventory;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Interaction.Retrieval;

/// <summary>Food that fell down goes home, or shrinks away and comes back at the station's drop point.</summary>
public sealed class ObjectRetrievalSystem : SystemBehaviour
{
    public const string ObjectRetrieverTag = "ObjectRetriever";
    private const float ShrinkSeconds = 0.25f;
    private const float LowerSeconds = 0.2f;
    private const float Reach = 10;

    private readonly List<Collider> retrievingObjects = [];
    private Group objectRetrievers = null!;
    private Group physicalFood = null!;
    private Group inputAnchors = null!;
    private CameraComponent camera = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    [Inject]
    public CameraEntities CameraGroup { get; set; } = null!;

    [Inject]
    public InventoryEntities Trays { get; set; } = null!;

    protected override void OnInitialize()
    {
        objectRetrievers = CreateGroup(
            typeof(ObjectRetrieverComponent),
            typeof(CameraTagComponent),
            typeof(ViewComponent)
        );
        physicalFood = CreateGroup(typeof(FoodTypeComponent), typeof(Body));
        inputAnchors = CreateGroup(typeof(InputAnchorComponent));
    }

    protected override void OnEnable() =>
        BeginWithFirst(
            CameraGroup,
            entity =>
            {
                camera = entity.Require<CameraComponent>();
                StreamSystem.CameraStream.Subscribe(SwitchRetrievers).AddTo(Disposer);
                ForEach(objectRetrievers, SetUp);
            }
        );

    /// <summary>Only the station that the camera goes to catches anything.</summary>
    private void SwitchRetrievers(CameraComponent rig)
    {
        if (rig.State.Value != CameraState.Transitioning)
            return;
        foreach (var entity in objectRetrievers.Entities)
            if (entity.GetComponent<ObjectRetrieverComponent>().OrNull() is { } retriever)
                retriever.SceneObject.SetActive(IsSeen(entity.Require<CameraTagComponent>().Tag));
    }

    private bool IsSeen(CameraTargetTag tag) => camera.CameraTarget.Value.OrNull()?.Type == tag;

    private void SetUp(IEntity entity)
    {
        var retriever = entity.Require<ObjectRetrieverComponent>();
        var tag = entity.Require<CameraTagComponent>().Tag;
        retriever.SceneObject.Tag = ObjectRetrieverTag;
        EventSystem
            .OnEvent<ObjectRetrievalEvent>()
            .Where(request => request.CameraTag == tag)
            .Subscribe(request => Retrieve(retriever, request.Collider))
            .AddTo(Disposer, retriever);
        if (retriever.TriggerArea is not { } area)
            return;
        area.SceneObject.Tag = ObjectRetrieverTag;
        // Pasta that has missed its pot falls as a trigger, and goes back into its package.
        area.Visitors.Entered.Where(fallen => IsSeen(tag) && !fallen.IsTrigger)
            .Subscribe(fallen => Retrieve(retriever, fallen))
            .AddTo(Disposer, retriever);
    }

    private void Retrieve(ObjectRetrieverComponent retriever, Collider collider)
    {
        if (retrievingObjects.Contains(collider) || collider.Body is not { } body)
            return;
        if (retriever.SendsHome && FindComeFromHome(body) is { } thing)
            EventSystem.Publish(new FoodMissedDishEvent(thing));
        else if (IsFood(body) && FindAnchor(retriever) is { } anchor)
            Shrink(body, collider, anchor);
    }

    private IEntity? FindComeFromHome(Body body) =>
        body.Get<EntityBehaviour>()?.Entity is { } thing
        && (thing.HasComponent<CondimentComponent>() || Trays.HaveOutside(thing))
            ? thing
            : null;

    /// <summary>Apart from the test, or its closures would be made for every shelf that the fridge swipes past the floor.</summary>
    private void Shrink(Body body, Collider collider, Transform anchor)
    {
        body.IsKinematic = true;
        retrievingObjects.Add(collider);
        EventSystem.Publish(new ObjectRetrievalStarted { Collider = collider });

        var scale = body.Transform.LocalScale;
        var stops = new CompositeDisposable();
        var shrinking = body
            .Transform.ScaleTo(Vector3.Zero, ShrinkSeconds)
            .OnKill(() =>
            {
                // Also when it was parked on the way: it must not come back tiny.
                stops.Dispose();
                retrievingObjects.Remove(collider);
                if (body.IsAlive())
                    body.Transform.LocalScale = scale;
            })
            .OnComplete(() =>
            {
                if (body.IsAlive() && collider.IsAlive())
                {
                    body.Transform.LocalScale = scale;
                    PutBack(body, collider, anchor);
                }
                EventSystem.Publish(new ObjectRetrievalCompleted { Collider = collider });
            });
        collider
            .SceneObject.Activity()
            .Deactivated.Subscribe(_ => retrievingObjects.Remove(collider))
            .AddTo(stops);
        body.SceneObject.Activity().Deactivated.Subscribe(_ => shrinking.Kill()).AddTo(stops);
    }

    private bool IsFood(Body body)
    {
        foreach (var entity in physicalFood.Entities)
            if (entity.GetComponent<Body>() == body)
                return true;
        return false;
    }

    private Transform? FindAnchor(ObjectRetrieverComponent retriever)
    {
        if (retriever.InputAnchor.OrNull() is { } own)
            return own.InputAnchor;
        return retriever.Transform.FindClosestTransform(
            inputAnchors
                .Entities.Select(entity => entity.GetComponent<InputAnchorComponent>()?.InputAnchor)
                .Where(anchor => anchor.IsAlive() && anchor.SceneObject.ActiveInHierarchy)!
        );
    }

    /// <summary>At the drop point, or lowered onto what lies there already.</summary>
    private void PutBack(Body body, Collider collider, Transform anchor)
    {
        if (LayOnDish(body, collider, anchor))
            return;
        var food = LayerMaskUtilities.SauceMask | LayerMaskUtilities.FoodMask;
        var lies = LookDown(anchor.Position, food, out var below);
        body.Place(anchor.Position);
        if (!lies)
        {
            body.IsKinematic = false;
            return;
        }
        var lowest = collider.Bounds.ClosestPoint(below.Point);
        var offset = new Vector3(0, below.Point.Y - lowest.Y, 0);
        body.Transform.MoveTo(anchor.Position + offset, LowerSeconds)
            .OnComplete(() => body.IsKinematic = false);
    }

    /// <summary>Among the food on a dish it needs room on all sides. Straight down, it would hit other food or roll off.</summary>
    private bool LayOnDish(Body body, Collider collider, Transform anchor)
    {
        // A heap may reach higher than the drop point.
        if (
            !LookDown(
                anchor.Position + Vector3.UnitY,
                LayerMaskUtilities.FoodGroundMask,
                out var top
            )
            || OpeningComponent.FindDish(top.Collider.SceneObject)
                is not { Laying: { InputAction: LayingAction laying } dish } opening
            || dish.SceneObject.GetInParents<AbsorberComponent>() is not { Count: > 0 }
        )
            return false;
        var half = collider.Bounds.Extents.Y;
        var height = MathF.Max(anchor.Position.Y, top.Point.Y + half);
        body.Place(World.SamePlaceAt(height, opening.Transform.Position + Vector3.UnitY * half));
        laying.LayBack(dish, collider);
        return true;
    }

    private bool LookDown(Vector3 from, int layers, out RayHit hit) =>
        World.Physics.Raycast(from, -Vector3.UnitY, Reach, layers, out hit);
}
