using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Dish.Portions;

/// <summary>Lets the child take the portions off the served dish and hold them out.</summary>
public sealed class DishPartSelectionSystem : SystemBehaviour, IUpdated
{
    /// <summary>After a bite, until the portion is as small as it gets.</summary>
    private static readonly TimeSpan ShrinkTime = TimeSpan.FromSeconds(.15);

    private readonly List<PortionDrag> drags = [];
    private Group dishParts = null!;
    private Group dishes = null!;

    /// <summary>A bite was taken off a portion, and what lay on it hangs in the air.</summary>
    private bool hasGap;

    /// <summary>Metres a second, for a portion that was let go.</summary>
    [Persistent]
    public float BackSpeed { get; set; } = 3;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    [Inject]
    public CameraEntities CameraEntities { get; set; } = null!;

    public void OnUpdate()
    {
        for (var i = 0; i < drags.Count; i++)
            drags[i].Follow();
        if (!hasGap || !drags.TrueForAll(static drag => drag.IsAtRest))
            return;
        hasGap = false;
        // A glass or a sandwich lies on nothing but its own place.
        if (drags.Count > 1)
            Heap.ComeDown(drags.FindAll(static drag => !drag.Part.IsUsedUp));
    }

    /// <summary>What a finger takes at this place of the screen if it meets no food there.</summary>
    public DishPartComponent? FindNearest(Vector2 place) =>
        drags.Where(static drag => drag.IsFree).MinBy(drag => drag.DistanceTo(place))?.Part;

    protected override void OnInitialize()
    {
        dishParts = CreateGroup(
            typeof(ViewComponent),
            typeof(DishPartComponent),
            typeof(InteractableComponent)
        );
        dishes = CreateGroup(typeof(DivideDishComponent));
    }

    protected override void OnEnable()
    {
        BeginWithFirst(
            CameraEntities,
            camera => ForEach(dishParts, part => ArmOnceReady(part, camera))
        );
        ForEach(dishes, entity => ListenTo(entity.Require<DivideDishComponent>()));
    }

    private void ListenTo(DivideDishComponent dish)
    {
        if (dish.TouchArea?.Pointer() is not { } relay)
            return;
        relay
            .Down.Subscribe(finger =>
            {
                var nearest = FindNearest(finger.Position);
                drags.Find(drag => drag.Part == nearest)?.Press(finger);
            })
            .AddTo(Disposer, dish);
        relay.Drag.Subscribe(finger => HeldBy(finger)?.Move(finger)).AddTo(Disposer, dish);
        relay.Up.Subscribe(finger => HeldBy(finger)?.Release()).AddTo(Disposer, dish);

        PortionDrag? HeldBy(PointerEvent finger) => drags.Find(drag => drag.IsHeldBy(finger));
    }

    private void ArmOnceReady(IEntity entity, IEntity camera)
    {
        var part = entity.Require<DishPartComponent>();
        // A tick later the division is over, and portions without food are gone.
        part.IsReady.Where(static isReady => isReady)
            .Take(1)
            .DelayFrame(1)
            .Subscribe(_ => Arm(entity, camera))
            .AddTo(Disposer, part);
    }

    private void Arm(IEntity entity, IEntity camera)
    {
        var drag = new PortionDrag(this, entity, camera);
        drags.Add(drag);
        Disposable
            .Combine(
                drag,
                drag.Part.PercentageRemaining.Skip(1)
                    .Debounce(ShrinkTime)
                    .Subscribe(_ => hasGap = true),
                Disposable.Create(() => drags.Remove(drag))
            )
            .AddTo(Disposer, drag.Part);
    }
}
