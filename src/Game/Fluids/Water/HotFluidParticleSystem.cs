using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Foundation.DeviceTiers;
using Saucepan.Game.Presentation.Particles;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Fluids.Water;

/// <summary>Lets hot water bubble and steam by its temperature, and foam round the food in it.</summary>
public sealed class HotFluidParticleSystem : SystemBehaviour, IUpdated
{
    private static readonly TimeSpan DisablingInterval = TimeSpan.FromSeconds(0.25);

    private readonly SerialDisposable particleDisablingSequence = new();
    private Group pots = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    [Inject]
    public QualitySettingsSystem QualitySettingsSystem { get; set; } = null!;

    public void OnUpdate()
    {
        if (StreamSystem.Cameras.Rig?.CameraTarget.Value?.Type != CameraTargetTag.Stove)
            return;
        for (var i = 0; i < pots.Entities.Count; i++)
        {
            var pot = pots.Entities[i].Require<HotFluidParticleComponent>();
            if (pot.Temperature!.Temperature.Value > 0)
                foreach (var item in pot.Absorb!.Items)
                    PlaceEffect(pot, item);
        }
    }

    protected override void OnInitialize() => pots = CreateGroup(typeof(HotFluidParticleComponent));

    protected override void OnEnable()
    {
        Disposable.Create(() => particleDisablingSequence.Disposable = null).AddTo(Disposer);
        ForEach(pots, SetUpPot);
    }

    private void SetUpPot(IEntity entity)
    {
        var pot = entity.Require<HotFluidParticleComponent>();
        var (heat, authored) = (pot.Temperature!, (pot.SurfaceParticleNum, pot.BottomParticleNum));
        var rates = Array.ConvertAll(pot.StaticParticles, static effect => effect.EmissionRate);
        var looks = Array.ConvertAll(
            pot.LifeTimeSizeParticles,
            static effect => (effect.StartLifetime, effect.StartSize)
        );

        QualitySettingsSystem
            .Performance.Subscribe(tier =>
                (pot.SurfaceParticleNum, pot.BottomParticleNum) =
                    tier < DevicePerformance.High ? (1, 1) : authored
            )
            .AddTo(Disposer, pot);
        heat.Temperature.Prepend(0)
            .Pairwise()
            .Subscribe(change => Switch(pot, change.Previous, change.Current))
            .AddTo(Disposer, pot);
        heat.Temperature.Subscribe(now => Scale(now / heat.MaxTemperature)).AddTo(Disposer, pot);
        pot.Absorb!.Items.ObserveRemove()
            .Subscribe(removed => FreeEffects(pot, removed.Value))
            .AddTo(Disposer, pot);
        StreamSystem
            .CameraStream.Subscribe(rig => FollowCamera(pot, rig.CameraTarget.Value?.Type))
            .AddTo(Disposer, pot);

        void Scale(float share)
        {
            for (var i = 0; i < rates.Length; i++)
                pot.StaticParticles[i].EmissionRate = rates[i] * share;
            for (var i = 0; i < looks.Length; i++)
            {
                pot.LifeTimeSizeParticles[i].StartLifetime = looks[i].StartLifetime * (2 - share);
                pot.LifeTimeSizeParticles[i].StartSize = looks[i].StartSize * (0.5f + 0.5f * share);
            }
        }
    }

    private void Switch(HotFluidParticleComponent pot, float previousTemperature, float now)
    {
        particleDisablingSequence.Disposable = null;
        if (now > 0 && previousTemperature == 0)
            Array.ForEach(pot.StaticParticles, static effect => effect.Play());
        else if (now == 0 && previousTemperature > 0)
            CalmDown(pot);
    }

    private void CalmDown(HotFluidParticleComponent pot)
    {
        Array.ForEach(pot.StaticParticles, static effect => effect.Stop());
        pot.BottomParticlePool.HideAll();
        particleDisablingSequence.Disposable = Observable
            .Interval(DisablingInterval)
            .Prepend(Unit.Default)
            .Index()
            .Take(pot.SurfaceParticlePool.Effects.Count)
            .Subscribe(pot.SurfaceParticlePool.Hide);
    }

    private void FollowCamera(HotFluidParticleComponent pot, CameraTargetTag? target)
    {
        FillPool(pot.SurfaceParticlePool, pot.SurfaceParticleTemplate, pot.SurfaceParticleNum);
        FillPool(pot.BottomParticlePool, pot.BottomParticleTemplate, pot.BottomParticleNum);

        void FillPool(FoodEffectPool pool, SceneObject? template, int size)
        {
            if (target != CameraTargetTag.Stove)
                pool.HideAll();
            else
                while (template != null && pool.Effects.Count < size)
                    pool.Add(
                        TemplateFactory
                            .Instantiate(template, pot.SceneObject)
                            .Get<ParticleSystem>()!
                    );
        }
    }

    private static void PlaceEffect(HotFluidParticleComponent pot, SceneObject item)
    {
        if (item.OrNull()?.GetInChildren<MeshRenderer>()?.Bounds is not { } box)
            return;
        var (level, half) = (pot.Water!.LevelHeight, box.Extents);
        if (box.Max.Y > level && box.Min.Y < level + half.Y)
        {
            if (pot.SurfaceParticlePool.Show(item, box.Center) is not { } foam)
                return;
            foam.EmissionShape.Radius = MathF.Min(half.X, MathF.Min(half.Y, half.Z));
            pot.BottomParticlePool.Free(item);
        }
        else if (box.Max.Y >= level)
            FreeEffects(pot, item);
        else if (pot.BottomParticlePool.Show(item, box.Center) != null)
            pot.SurfaceParticlePool.Free(item);
    }

    private static void FreeEffects(HotFluidParticleComponent pot, SceneObject item)
    {
        pot.SurfaceParticlePool.Free(item);
        pot.BottomParticlePool.Free(item);
    }
}
