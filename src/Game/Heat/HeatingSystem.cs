using Saucepan.Engine.Objects;
using Saucepan.Game.Heat.Stove;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Heat;

/// <summary>A heater takes its intensity from its source, and while it is hot asks its food for heat steps.</summary>
public sealed class HeatingSystem : SystemBehaviour
{
    private Group heaters = null!;

    protected override void OnInitialize() =>
        heaters = CreateGroup(typeof(HeaterComponent), typeof(ViewComponent));

    protected override void OnEnable() => ForEach(heaters, SetUpHeater);

    private void SetUpHeater(IEntity entity)
    {
        var heater = entity.Require<HeaterComponent>();
        heater.Absorbs =
        [
            .. entity
                .ViewTransform()
                .SceneObject.GetAllInChildren<AbsorberComponent>(includeInactive: true),
        ];
        Observable
            .Interval(TimeSpan.FromSeconds(heater.HeatInterval))
            .Subscribe(_ => HeatItems(heater))
            .AddTo(Disposer, heater);

        var following = new SerialDisposable().AddTo(Disposer, heater);
        heater
            .HeatSource.DistinctUntilChanged()
            .Subscribe(source => following.Disposable = FollowSource(heater, source))
            .AddTo(Disposer, heater);
    }

    private static void HeatItems(HeaterComponent heater)
    {
        if (heater.HeatIntensity.Value <= 0)
            return;
        foreach (var absorber in heater.Absorbs)
        {
            if (!absorber.IsAlive() || !absorber.SceneObject.ActiveInHierarchy)
                continue;
            for (var i = 0; i < absorber.Items.Count; i++)
            {
                if (
                    absorber
                        .Items[i]
                        .OrNull()
                        ?.Get<EntityBehaviour>()
                        ?.Entity.GetComponent<HeatableComponent>()
                    is not { } food
                )
                    continue;
                food.Heater.Value = heater;
                // HeatableSystem runs the step at once.
                food.Heating.Value = true;
            }
        }
    }

    private static IDisposable? FollowSource(HeaterComponent heater, Transform? source)
    {
        if (source == null)
            heater.HeatIntensity.Value = 0;
        if (source?.Get<StoveComponent>() is not { } stove)
            return null;
        return Disposable.Combine(
            stove
                .stoveHeat.DistinctUntilChanged()
                .Subscribe(heat => heater.HeatIntensity.Value = heater.HeatConductivity * heat),
            Observable
                .EveryUpdate()
                .Select(_ => heater.Transform.Position)
                .DistinctUntilChanged()
                .Where(place => source.InverseTransformPoint(place).Y > stove.stoveHeatDistance)
                .Subscribe(_ => heater.HeatIntensity.Value = 0)
        );
    }
}
