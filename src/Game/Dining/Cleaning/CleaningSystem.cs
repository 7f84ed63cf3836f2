using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Rewards;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Dining.Cleaning;

/// <summary>Begins the cleaning when the guests have paid, and ends it when the bucket leaves a clean table.</summary>
public sealed class CleaningSystem : SystemBehaviour
{
    private Group characters = null!;
    private Group buckets = null!;
    private Group cameraTargets = null!;
    private BucketComponent bucket = null!;
    private CameraComponent cameraComponent = null!;
    private CameraTarget tableTarget = null!;
    private CameraTarget cleanTarget = null!;
    private bool isCollectingCoins;
    private IDisposable? collectionTimer;

    [Inject]
    public CameraEntities Cameras { get; set; } = null!;

    [Inject]
    public DirtyObjects DirtyObjects { get; set; } = null!;

    [Inject]
    public SeatedCustomers SeatedCustomers { get; set; } = null!;

    protected override void OnInitialize()
    {
        characters = CreateGroup(
            typeof(CharacterComponent),
            typeof(CustomerComponent),
            typeof(ViewComponent)
        );
        buckets = CreateGroup(typeof(BucketComponent));
        cameraTargets = CreateGroup(typeof(CameraTarget), typeof(InteractableComponent));
    }

    protected override void OnEnable() =>
        Observable
            .Zip(
                buckets.OnAdd(),
                Cameras.OnAdd(),
                TargetsOf(CameraTargetTag.Table),
                TargetsOf(CameraTargetTag.Cleaning)
            )
            .Take(1)
            .Subscribe(first => SetUp(first[0], first[1], first[2], first[3]))
            .AddTo(Disposer);

    private Observable<IEntity> TargetsOf(CameraTargetTag tag) =>
        cameraTargets.OnAdd().Where(target => target.Require<CameraTarget>().Type == tag);

    private void SetUp(IEntity bucketEntity, IEntity rig, IEntity table, IEntity cleaning)
    {
        bucket = bucketEntity.Require<BucketComponent>();
        cameraComponent = rig.Require<CameraComponent>();
        tableTarget = table.Require<CameraTarget>();
        cleanTarget = cleaning.Require<CameraTarget>();
        (isCollectingCoins, collectionTimer) = (false, null);
        ForEach(characters, WaitForPayment);
        OnEvent<CoinsCollectedEvent>(TimeFlight).AddTo(bucket);
        // The bucket also leaves between the plates and the cloth.
        bucket
            .IsActive.Skip(1)
            .Where(isActive =>
                !isActive && cameraComponent.IsAlive() && DirtyObjects.Entities.Count == 0
            )
            .SelectMany(_ => CoinsArrived())
            .Subscribe(_ => Finish())
            .AddTo(Disposer, bucket);
    }

    private void WaitForPayment(IEntity customer) =>
        EventSystem
            .OnState(customer.Require<Animator>(), AnimatorState.Exit, CharacterStates.Pay)
            .OnQueue()
            .Where(_ => DirtyObjects.Entities.Count > 0 && SeatedCustomers.Entities.Count == 0)
            .Subscribe(_ => Begin())
            .AddTo(Disposer, customer.Require<ViewComponent>());

    private void TimeFlight(CoinsCollectedEvent coins)
    {
        isCollectingCoins = true;
        collectionTimer?.Dispose();
        collectionTimer = After(
            coins.TweenDuration + coins.TweenInterval * (coins.Amount - 1),
            () => isCollectingCoins = false
        );
    }

    /// <summary>Coins fly to where the purse was seen when they started, so the camera must stay until then.</summary>
    private Observable<Unit> CoinsArrived() =>
        Observable.EveryUpdate().Prepend(Unit.Default).Where(_ => !isCollectingCoins).Take(1);

    private void Begin()
    {
        cameraComponent.CameraTarget.Value = cleanTarget;
        bucket.IsActive.Value = true;
        EventSystem.Publish(new CleaningEvent(IsFinished: false));
    }

    private void Finish()
    {
        cameraComponent.CameraTarget.Value = tableTarget;
        EventSystem.Publish(new CleaningEvent(IsFinished: true));
    }
}
