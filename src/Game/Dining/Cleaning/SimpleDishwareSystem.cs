using Saucepan.Engine.Drawing;
using Saucepan.Game.Dish.Dishware;
using Saucepan.Game.Flow.Streams;

namespace Saucepan.Game.Dining.Cleaning;

/// <summary>Lets the child carry the used dishware to the bucket, and takes the stains off what is clean.</summary>
public sealed class SimpleDishwareSystem : SystemBehaviour
{
    private Group simpleDishware = null!;
    private Group buckets = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    public Camera MainCamera { get; private set; } = null!;

    internal bool IsBucketThere =>
        buckets.Entities.FirstOrDefault()?.Require<BucketComponent>().IsActive.Value == true;

    protected override void OnInitialize()
    {
        simpleDishware = CreateGroup(typeof(SimpleDishwareComponent), typeof(DirtComponent));
        buckets = CreateGroup(typeof(BucketComponent));
    }

    protected override void OnEnable() =>
        StreamSystem
            .CameraReady.Take(1)
            .Subscribe(rig =>
            {
                MainCamera = rig.Require<Camera>();
                ForEach(simpleDishware, SetUpPlate);
            })
            .AddTo(Disposer);

    private void SetUpPlate(IEntity entity)
    {
        var plate = entity.Require<SimpleDishwareComponent>();
        Disposable
            .Combine(
                entity
                    .Require<DirtComponent>()
                    .IsDirty.Where(static dirty => !dirty)
                    .Subscribe(_ => Wash(plate)),
                new PlateDrag(this, plate.Transform)
            )
            .AddTo(Disposer, entity.Require<ViewComponent>());
    }

    /// <summary>A copy that was never used has no paint, and needs no mesh of its own yet.</summary>
    private static void Wash(SimpleDishwareComponent plate)
    {
        if (plate.MeshRenderer?.SharedMesh?.Paint.Length > 0)
            Stains.Wash(plate.MeshRenderer.Mesh!);
    }
}
