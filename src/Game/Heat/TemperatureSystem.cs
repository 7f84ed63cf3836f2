using Saucepan.Engine.Tweens;

namespace Saucepan.Game.Heat;

/// <summary>Water warms up to what its heater's level gives, and cools when that is off.</summary>
public sealed class TemperatureSystem : SystemBehaviour
{
    private Group pots = null!;

    protected override void OnInitialize() =>
        pots = CreateGroup(typeof(TemperatureComponent), typeof(HeaterComponent));

    protected override void OnEnable() => ForEach(pots, FollowIntensity);

    private void FollowIntensity(IEntity entity)
    {
        var heater = entity.Require<HeaterComponent>();
        var water = entity.Require<TemperatureComponent>();
        var change = new SerialDisposable().AddTo(Disposer, heater);
        heater
            .HeatIntensity.DistinctUntilChanged()
            .Subscribe(intensity => change.Disposable = Approach(water, heater, intensity))
            .AddTo(Disposer, heater);
    }

    private static ValueTween Approach(
        TemperatureComponent water,
        HeaterComponent heater,
        float intensity
    )
    {
        var now = water.Temperature.Value;
        var (target, seconds) =
            intensity == 0
                ? (0, now / water.CoolingSpeed)
                : (
                    1 - 0.15f * Math.Clamp(3 - intensity / heater.HeatConductivity, 0, 2),
                    (1 - now) / (water.HeatingSpeed * intensity)
                );
        return ValueTween.Of(
            now,
            target,
            seconds,
            value => water.Temperature.Value = Math.Clamp(value, 0, water.MaxTemperature)
        );
    }
}
