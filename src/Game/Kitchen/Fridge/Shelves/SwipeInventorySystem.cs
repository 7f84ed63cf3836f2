using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Game.Flow.Streams;

namespace Saucepan.Game.Kitchen.Fridge.Shelves;

/// <summary>Lets fingers move the fridge's shelves. One container's gesture is told in <see cref="ShelfSwipe"/>.</summary>
public sealed class SwipeInventorySystem : SystemBehaviour, ILateUpdated
{
    private static readonly TimeSpan RestartDelay = TimeSpan.FromSeconds(1);

    private readonly List<ShelfSwipe> swipes = [];

    // Not in the Disposer: the restart must outlive the disabling that it causes.
    private readonly SerialDisposable restart = new();
    private Group containers = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    public Camera? MainCamera { get; private set; }

    public static Vector3 GetPosition(
        PointerEvent pointer,
        Camera camera,
        InventoriesContainerComponent container
    )
    {
        if (container.PointerType == PointerType.worldPosition)
            return pointer.Hit.Point;
        var (lead, ray) = (container.Lead.Transform, camera.ScreenRay(pointer.Position));
        var distance =
            Vector3.Dot(lead.Position - ray.Origin, lead.Forward)
            / Vector3.Dot(ray.Direction, lead.Forward);
        return distance > 0 && float.IsFinite(distance)
            ? ray.Origin + ray.Direction * distance
            : Vector3.Zero;
    }

    /// <summary>What keeps the content over the view box after a move. Smaller content is held at the top left.</summary>
    public static Vector3 CalculateOffset(InventoriesContainerComponent container, Vector3 delta)
    {
        if (container.MovementType is MovementType.Infinite or MovementType.Unrestricted)
            return Vector3.Zero;
        var view = InWorld(container.ViewBounds, container.Transform);
        var content = InWorld(container.Lead.ContentBounds, container.Lead.Transform);
        var (low, high) = (view.Min - content.Min - delta, view.Max - content.Max - delta);
        var offset = Vector3.Zero;
        if (container.Horizontal)
            offset.X = low.X < 0 ? low.X : MathF.Max(high.X, 0);
        if (container.Vertical)
            offset.Y = high.Y > 0 ? high.Y : MathF.Min(low.Y, 0);
        return offset;

        static Bounds InWorld(Bounds box, Transform owner) =>
            box with
            {
                Center = owner.TransformPoint(box.Center),
            };
    }

    /// <summary>How far the content follows a finger that pulls it beyond the edge.</summary>
    public static float RubberDelta(float overStretching, float viewSize) =>
        (1 - 1 / (MathF.Abs(overStretching) * 0.55f / viewSize + 1))
        * viewSize
        * MathF.Sign(overStretching);

    /// <summary>Moves the lead layout, along the axes that the container allows.</summary>
    public static void SetContentAnchoredPosition(
        InventoriesContainerComponent container,
        Vector3 position
    )
    {
        var lead = container.Lead.Transform;
        var now = lead.LocalPosition;
        position = new(
            container.Horizontal ? position.X : now.X,
            container.Vertical ? position.Y : now.Y,
            now.Z
        );
        if (position != now)
            lead.LocalPosition = position;
    }

    public void DisableInventory()
    {
        SceneObject.SetActive(false);
        restart.Disposable = Observable.Timer(RestartDelay).Subscribe(_ => EnableInventory());
    }

    public void EnableInventory() => SceneObject.SetActive(true);

    public void OnLateUpdate()
    {
        foreach (var swipe in swipes)
            swipe.Move();
    }

    public override void Dispose()
    {
        restart.Dispose();
        base.Dispose();
    }

    protected override void OnInitialize()
    {
        containers = CreateGroup(typeof(InventoriesContainerComponent));
        // Setting up anew finds the slots that joined a container late.
        restart.Disposable = Observable.Timer(RestartDelay).Subscribe(_ => DisableInventory());
    }

    protected override void OnEnable()
    {
        ForEach(StreamSystem.Cameras, rig => MainCamera = rig.Require<Camera>());
        ForEach(containers, entity => SetUp(entity.Require<InventoriesContainerComponent>()));
    }

    private void SetUp(InventoriesContainerComponent container)
    {
        if (container.Inventories.Count == 0)
            return;
        var swipe = new ShelfSwipe(this, container);
        swipes.Add(swipe);
        Disposable
            .Combine(swipe, Disposable.Create(() => swipes.Remove(swipe)))
            .AddTo(Disposer, container);
    }
}
