using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Pointing;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Foundation.Layering;

namespace Saucepan.Game.Dining.Cleaning;

/// <summary>Moves the sponge over the cloth with the finger, and wipes away all spots below it.</summary>
public sealed class SpongeSystem : SystemBehaviour
{
    /// <summary>With this share of the spots left the cloth counts as clean, so that nobody hunts the last one.</summary>
    private const float CleanShare = 0.125f;

    private const float RayLength = 10;
    private const float LiftOffCloth = 0.3f;

    private readonly List<RayHit> below = [];
    private Group tableClothGroup = null!;
    private Group spongeGroup = null!;
    private Group dirtSpotGroup = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    public Camera MainCamera { get; private set; } = null!;

    protected override void OnInitialize()
    {
        tableClothGroup = CreateGroup(typeof(TableclothComponent));
        spongeGroup = CreateGroup(typeof(SpongeComponent), typeof(ViewComponent));
        dirtSpotGroup = CreateGroup(typeof(DirtSpotComponent));
    }

    protected override void OnEnable() =>
        StreamSystem
            .CameraReady.Take(1)
            .Subscribe(rig =>
            {
                MainCamera = rig.Require<Camera>();
                ForEach(spongeGroup, SetUpDrag);
            })
            .AddTo(Disposer);

    private void SetUpDrag(IEntity entity)
    {
        var sponge = entity.Require<SpongeComponent>();
        var pointer = sponge.SceneObject.SinglePointer();
        LevelGrip grip = default;
        TableclothComponent? tablecloth = null;
        Disposable
            .Combine(
                pointer
                    .Down.Where(_ => sponge.IsActive)
                    .Subscribe(finger =>
                    {
                        grip = new(MainCamera, sponge.Transform.Position, finger.Position);
                        tablecloth = ChooseCloth();
                    }),
                pointer
                    .Drag.Where(_ => sponge.IsActive && tablecloth != null)
                    .Subscribe(finger =>
                        Move(
                            sponge,
                            tablecloth!,
                            grip.PlaceFor(finger.Position) ?? sponge.Transform.Position
                        )
                    )
            )
            .AddTo(Disposer, entity.Require<ViewComponent>());
    }

    private TableclothComponent? ChooseCloth()
    {
        var cloth = tableClothGroup.Entities.FirstOrDefault()?.Require<TableclothComponent>();
        cloth?.DirtySpotsPool = [
            .. dirtSpotGroup.Entities.Select(static spot => spot.ViewTransform().SceneObject),
        ];
        return cloth;
    }

    private void Move(SpongeComponent sponge, TableclothComponent cloth, Vector3 target)
    {
        var area = cloth.ConstrainArea!;
        var reach = new Bounds(area.Transform.Position, area.Bounds.Extents);
        World.Physics.RaycastAll(
            target + Vector3.UnitY,
            -Vector3.UnitY,
            RayLength,
            LayerMaskUtilities.SpongeMask,
            below
        );
        if (below is [var nearest, ..])
        {
            target.Y = nearest.Collider.Transform.Position.Y;
            below.RemoveAll(static hit =>
                hit.Collider.SceneObject.Layer != LayerUtilities.SpriteLayer
            );
            if (below.Count > 0)
                Wipe(cloth);
        }
        else
        {
            target.Y += LiftOffCloth;
            foreach (var particles in sponge.SpongeParticles)
                if (particles.IsPlaying)
                    particles.Stop(withChildren: false);
        }
        sponge.Transform.Position = reach.ClosestPoint(target);
    }

    private void Wipe(TableclothComponent cloth)
    {
        foreach (var spot in below)
            spot.Collider.SceneObject.SetActive(false);
        var (all, shown) = (0, 0);
        foreach (var spot in cloth.DirtySpotsPool)
            if (spot.IsAlive())
                (all, shown) = (all + 1, spot.ActiveSelf ? shown + 1 : shown);
        if (shown > all * CleanShare)
            return;
        foreach (var spot in cloth.DirtySpotsPool)
            spot.OrNull()?.SetActive(false);
        cloth.Get<DirtComponent>()!.IsDirty.Value = false;
    }
}
