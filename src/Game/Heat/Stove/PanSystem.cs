using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Heat.Stove;

/// <summary>The oil in a pan: it heats up, makes food shine, and smokes where food lands in it.</summary>
public sealed class PanSystem : SystemBehaviour
{
    private const float OilPerIntensity = 33;
    private const double OilSeconds = 2;

    /// <summary>From dull to shining, at the first level.</summary>
    private const float GlossSeconds = 10;

    private Group panGroup = null!;

    protected override void OnInitialize() =>
        panGroup = CreateGroup(typeof(PanComponent), typeof(HeaterComponent));

    protected override void OnEnable() => ForEach(panGroup, SetUpPan);

    private void SetUpPan(IEntity entity)
    {
        var (pan, heater) = (entity.Require<PanComponent>(), entity.Require<HeaterComponent>());
        if (pan.Oil?.Get<Animator>() is not { } oil)
            return;
        var oilTween = new SerialDisposable();
        oilTween.AddTo(Disposer, pan);
        heater
            .HeatIntensity.DistinctUntilChanged()
            .Where(_ => oil.IsActiveAndEnabled)
            .Subscribe(intensity => oilTween.Disposable = HeatOil(oil, intensity))
            .AddTo(Disposer, pan);
        if (
            pan.SceneObject.GetInChildren<AbsorberComponent>(includeInactive: true)
            is not { } absorber
        )
            return;
        absorber
            .Items.ObserveAdd()
            .Subscribe(added => GlossWhileInside(added.Value, absorber, heater))
            .AddTo(Disposer, pan);
        if (pan.OilSmokeParticle is { } smoke)
            OilSmoke
                .PuffWhereFoodLands(absorber, smoke, () => heater.HeatIntensity.Value > 0)
                .AddTo(Disposer, pan);
    }

    private static ValueTween HeatOil(Animator oil, float intensity) =>
        ValueTween.Of(
            oil.GetFloat(AnimatorParameters.Oil),
            OilPerIntensity * intensity,
            OilSeconds,
            level =>
            {
                if (oil.IsAlive() && oil.SceneObject.ActiveInHierarchy)
                    oil.SetFloat(AnimatorParameters.Oil, Math.Clamp(level, 0, 1));
            }
        );

    private void GlossWhileInside(
        SceneObject item,
        AbsorberComponent absorber,
        HeaterComponent heater
    )
    {
        if (item.Get<GlossyComponent>() is not { } gloss)
            return;
        var tween = new SerialDisposable();
        heater
            .HeatIntensity.DistinctUntilChanged()
            .TakeUntil(absorber.Items.ObserveRemove().Where(removed => removed.Value == item))
            .Do(onDispose: tween.Dispose)
            .Subscribe(intensity =>
                tween.Disposable =
                    intensity == 0
                        ? null
                        : gloss.RaiseToFull(GlossSeconds / (intensity / heater.HeatConductivity))
            )
            .AddTo(Disposer, gloss);
    }
}
