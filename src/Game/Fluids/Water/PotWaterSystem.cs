using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Fluids.Water;

/// <summary>On the stove a pot's water waves with its heat; at the sink it can be poured out.</summary>
public sealed class PotWaterSystem : SystemBehaviour
{
    private Group pots = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    protected override void OnInitialize() => pots = CreateGroup(typeof(PotWaterComponent));

    protected override void OnEnable() => ForEach(pots, SetUpPot);

    private void SetUpPot(IEntity entity)
    {
        var pot = entity.Require<PotWaterComponent>();
        if (pot is not { Water: { } water, Temperature: { } heat })
            return;
        heat.Temperature.Where(_ => !water.ShapeChangeAvailable)
            .Subscribe(now => SetWaves(water, now / heat.MaxTemperature))
            .AddTo(Disposer, pot);
        StreamSystem
            .ProgressionStream.Subscribe(_ => water.Volume.Value = pot.WaterStartVolume)
            .AddTo(Disposer, pot);
        StreamSystem
            .CameraTargetStream.DistinctUntilChanged()
            .Subscribe(target => FollowCamera(water, target.Type))
            .AddTo(Disposer, pot);
    }

    private static void SetWaves(WaterComponent water, float share)
    {
        water.WaveHeight.Value = share * water.MaxWaveHeight;
        water.WaveSpeed = share * water.MaxWaveSpeed;
    }

    private static void FollowCamera(WaterComponent water, CameraTargetTag target)
    {
        if (target == CameraTargetTag.Stove)
            water.ShapeChangeAvailable = false;
        else if (target == CameraTargetTag.Sink)
        {
            water.ShapeChangeAvailable = true;
            water.RotateSpeed.Value = 0;
            water.WaveHeight.Value = 0;
        }
    }
}
