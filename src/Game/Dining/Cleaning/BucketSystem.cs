using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Interaction.Movables;

namespace Saucepan.Game.Dining.Cleaning;

/// <summary>The bucket comes for the dirty plates, takes them away, and comes again with the sponge for the cloth.</summary>
public sealed class BucketSystem : SystemBehaviour
{
    private const float bucketDisableDelay = 0.25f;
    private const float bucketEnableDelay = 0.5f;
    private const float spongeJumpToTableDelay = 0.2f;
    private const float spongeJumpToBucketDelay = 0.25f;
    private const float spongeJumpPower = 0.3f;
    private const int numberOfJumps = 1;
    private const float spongeTweenTime = 0.25f;
    private const float SinkSeconds = 0.5f;

    private Group buckets = null!;

    [Inject]
    public DirtyTablecloths DirtyTablecloths { get; set; } = null!;

    [Inject]
    public DirtyDishware DirtyPlates { get; set; } = null!;

    private bool IsAnyPlateDirty => DirtyPlates.Entities.Count > 0;

    private bool IsAnyClothDirty => DirtyTablecloths.Entities.Count > 0;

    private bool IsTimeForSponge => IsAnyClothDirty && !IsAnyPlateDirty;

    protected override void OnInitialize() =>
        buckets = CreateGroup(
            typeof(BucketComponent),
            typeof(MovableComponent),
            typeof(ViewComponent)
        );

    protected override void OnEnable() => ForEach(buckets, SetUp);

    private void SetUp(IEntity entity)
    {
        var bucket = entity.Require<BucketComponent>();
        var target = entity.Require<MovableComponent>().MovableTarget;
        var sponge = bucket.Sponge!;
        Disposable
            .Combine(
                bucket.Dishware.ObserveAdd().Subscribe(added => TakePlate(bucket, added.Value)),
                sponge
                    .SceneObject.Pointer()
                    .Up.Where(_ => sponge.IsActive && !IsAnyPlateDirty && !IsAnyClothDirty)
                    .Subscribe(_ => TakeSpongeBack(bucket)),
                bucket
                    .IsActive.Skip(1)
                    .Subscribe(isActive =>
                    {
                        target.Value = isActive ? bucket.ActiveAnchor : bucket.OriginAnchor;
                        if (isActive)
                            OfferSponge(bucket);
                        else
                            After(bucketEnableDelay, () => Empty(bucket));
                    })
            )
            .AddTo(Disposer, entity.Require<ViewComponent>());
    }

    private void TakePlate(BucketComponent bucket, Transform plate)
    {
        var slot = bucket.PlateContainers.FirstOrDefault(static slot =>
            !slot.SceneObject.Children.Any(static child => child.ActiveSelf)
        );
        if (slot == null)
            return;
        var thing = plate.SceneObject;
        var collider = thing.GetInChildren<BoxCollider>()!;
        collider.Enabled = false;
        ReleaseWhenUsedAgain(bucket, plate, collider);
        thing.SetParent(slot.SceneObject);
        if (bucket.IsActive.Value)
        {
            plate.MoveLocalTo(Vector3.Zero, SinkSeconds);
            plate.TurnLocalTo(Quaternion.Identity, SinkSeconds);
        }
        else
            (plate.LocalPosition, plate.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
        thing.Get<DirtComponent>()!.IsDirty.Value = false;
        if (!IsAnyPlateDirty)
            SendAway(bucket);
    }

    /// <summary>Back to its present parent: left in the slot, it would block that and ride off with the bucket.</summary>
    private void ReleaseWhenUsedAgain(BucketComponent bucket, Transform plate, Collider collider)
    {
        var (thing, home) = (plate.SceneObject, plate.SceneObject.Parent);
        Observable
            .EveryValueChanged(thing, static thing => (thing.IsGone, thing.ActiveSelf))
            .Skip(1)
            .Where(static now => now.IsGone || now.ActiveSelf)
            .Take(1)
            .Subscribe(now =>
            {
                bucket.Dishware.Remove(plate);
                if (now.IsGone)
                    return;
                thing.SetParent(home.OrNull());
                collider.Enabled = true;
            })
            .AddTo(Disposer);
    }

    private void SendAway(BucketComponent bucket) =>
        After(bucketDisableDelay, () => bucket.IsActive.Value = false);

    private void Empty(BucketComponent bucket)
    {
        foreach (var plate in bucket.PlateContainers.SelectMany(slot => slot.SceneObject.Children))
        {
            plate.SetActive(false);
            plate.Get<DirtComponent>()?.IsDirty.Value = false;
        }
        bucket.IsActive.Value = IsTimeForSponge;
    }

    private void OfferSponge(BucketComponent bucket)
    {
        var sponge = bucket.Sponge!;
        sponge.SceneObject.SetActive(IsTimeForSponge);
        if (!IsTimeForSponge)
            return;
        sponge.IsActive = true;
        var spongeCollider = sponge.Get<BoxCollider>()!;
        spongeCollider.Enabled = false;
        var jumpTarget = DirtyTablecloths.Entities.First().ViewTransform().Position;
        After(
            bucket.ActiveAnchor!.SequenceOptions.Duration + spongeJumpToTableDelay,
            () =>
            {
                bucket.OriginalSpongePosition = sponge.Transform.Position;
                Jump(sponge, jumpTarget).OnComplete(() => spongeCollider.Enabled = true);
            }
        );
    }

    private void TakeSpongeBack(BucketComponent bucket)
    {
        var sponge = bucket.Sponge!;
        sponge.IsActive = false;
        Jump(sponge, bucket.OriginalSpongePosition)
            .After(spongeJumpToBucketDelay)
            .OnComplete(() =>
            {
                sponge.Transform.Position = bucket.OriginalSpongePosition;
                SendAway(bucket);
            });
    }

    private static ValueTween Jump(SpongeComponent sponge, Vector3 to) =>
        sponge.Transform.JumpTo(to, spongeJumpPower, numberOfJumps, spongeTweenTime);
}
