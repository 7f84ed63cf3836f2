using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Cleaning;
using Saucepan.Game.Dining.Walking;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Dining.Visits;

/// <summary>
/// Lets the next group in once the table is free; everybody comes once before anybody comes again. An entry path stays
/// occupied for the whole meal, so its end is the moment to hand out the way home.
/// </summary>
public sealed class QueueingSystem : SystemBehaviour
{
    private const int FirstAdmissionTicks = 30;
    private static readonly TimeSpan QuietTime = TimeSpan.FromSeconds(0.1);

    private readonly List<IEntity> servedCustomers = [];
    private List<IEntity> targetCustomers = [];
    private Group customers = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    /// <summary>One for each place at the table.</summary>
    [Persistent]
    public List<PathComponent> entryPaths = [];

    /// <summary>The way out for the entry path with the same index.</summary>
    [Persistent]
    public List<PathComponent> exitPaths = [];

    /// <summary>How far ahead of the first waypoint a customer starts.</summary>
    [Persistent]
    public float queueOffset = -0.5f;

    /// <summary>Lets in the nearest of those who are due, along that entry path.</summary>
    public IEntity TryGetCustomer(int index)
    {
        var path = entryPaths[index];
        var entity = targetCustomers.MinBy(customer =>
            Vector3.DistanceSquared(customer.ViewTransform().Position, path.Transform.Position)
        )!;
        var (guest, walker) = (entity.ViewTransform(), entity.Require<WalkerComponent>());
        var state = entity.Require<CharacterComponent>().State;
        // A passer-by would vanish before the child's eyes, so it first walks on: every patrol ends out of sight.
        if (state.Value == CharacterState.Patrolling && walker.Path.Value is { } patrol)
            patrol
                .CurrentOccupant.Where(occupant => occupant != guest)
                .Take(1)
                .Subscribe(_ => PutOnPath(guest, walker, path))
                .AddTo(Disposer, walker);
        else
            PutOnPath(guest, walker, path);
        state.Value = CharacterState.Entering;
        path.CurrentOccupant.Value = guest;
        servedCustomers.Add(entity);
        targetCustomers.Remove(entity);
        return entity;
    }

    protected override void OnInitialize() =>
        customers = CreateGroup(typeof(ViewComponent), typeof(WalkerComponent), typeof(Animator));

    protected override void OnEnable()
    {
        Observable
            .Merge(
                EventSystem.OnEvent<CleaningEvent>().Where(static e => e.IsFinished).AsTrigger(),
                StreamSystem
                    .CameraStream.Where(static rig => rig.RestsAt(CameraTargetTag.Table))
                    .DelayFrame(1)
                    .AsTrigger(),
                Observable.TimerFrame(FirstAdmissionTicks)
            )
            .Debounce(QuietTime)
            .Subscribe(_ => AdmitGroup())
            .AddTo(Disposer);
        customers.OnRemove().Subscribe(gone => servedCustomers.Remove(gone)).AddTo(Disposer);
        foreach (var (entry, exit) in entryPaths.Zip(exitPaths))
            entry
                .CurrentOccupant.Pairwise()
                .Where(static pair => pair.Current == null && pair.Previous.IsAlive())
                .Subscribe(pair => SendHome(pair.Previous!, exit))
                .AddTo(Disposer);
    }

    private void PutOnPath(Transform guest, WalkerComponent walker, PathComponent path)
    {
        if (walker.Path.Value is { } old)
            old.CurrentOccupant.Value = null;
        var start = path.Waypoints[0].Transform;
        guest.Position = start.Position;
        guest.Rotation = start.Rotation;
        guest.LocalPosition += guest.Forward * queueOffset;
        walker.Path.Value = path;
    }

    private void AdmitGroup()
    {
        if (entryPaths.Exists(static path => path.CurrentOccupant.Value.IsAlive()))
            return;
        // The door closes behind the last to leave; before that the next group would walk in without knocking.
        if (customers.Entities.Any(IsLeaving))
        {
            After(QuietTime.TotalSeconds, AdmitGroup);
            return;
        }
        targetCustomers = [.. customers.Entities.Except(servedCustomers)];
        if (targetCustomers.Count == 0)
            StartOver();
        var size = Math.Min(World.Chance.Next(entryPaths.Count) + 1, targetCustomers.Count);
        for (var index = 0; index < size; index++)
            TryGetCustomer(index);
    }

    private static bool IsLeaving(IEntity customer) =>
        customer.Require<CharacterComponent>().State.Value == CharacterState.Leaving;

    private void StartOver()
    {
        servedCustomers.Clear();
        targetCustomers = [.. customers.Entities];
        foreach (var entity in targetCustomers)
        {
            var customer = entity.Require<CustomerComponent>();
            customer.OrderedRecipe = RecipeType.None;
            customer.HasPaid = false;
        }
    }

    private static void SendHome(Transform guest, PathComponent exit)
    {
        guest.Get<WalkerComponent>()!.Path.Value = exit;
        exit.CurrentOccupant.Value = guest;
    }
}
