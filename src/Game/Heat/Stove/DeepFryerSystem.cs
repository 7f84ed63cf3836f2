using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Pointing;
using Saucepan.Game.Interaction.Absorbing;

namespace Saucepan.Game.Heat.Stove;

/// <summary>The fryer's basket follows its handle and snaps to one end; food fries only while it is down.</summary>
public sealed class DeepFryerSystem : SystemBehaviour
{
    private const float GlossSeconds = 5;

    public Group DeepFryers { get; private set; } = null!;

    /// <summary>Share of the basket's way for each pixel.</summary>
    public float BasketDragSpeed { get; init; } = 0.01f;

    public float TweenDuration { get; init; } = 0.5f;

    /// <summary>The basket's floor while it is in the oil.</summary>
    public SurfaceMaterial? LowFrictionMaterial { get; init; }

    protected override void OnInitialize() =>
        DeepFryers = CreateGroup(typeof(HeaterComponent), typeof(DeepFryerComponent));

    protected override void OnEnable() => ForEach(DeepFryers, SetUpFryer);

    private void SetUpFryer(IEntity entity)
    {
        var (fryer, heater) = (
            entity.Require<DeepFryerComponent>(),
            entity.Require<HeaterComponent>()
        );
        var basket = new FryerBasket(this, fryer, heater);
        var grip = fryer.Grip!.SceneObject.Pointer();
        Keep(basket);
        Keep(grip.Down.Subscribe(_ => basket.Grab()));
        Keep(grip.Drag.Subscribe(drag => basket.Drag(drag.Delta.Y)));
        Keep(grip.Up.Subscribe(_ => basket.Snap()));
        // A fryer that is put away under the finger never hears it let go.
        Keep(
            fryer
                .SceneObject.Activity()
                .Deactivated.Where(_ => basket.IsHeld)
                .Subscribe(_ => basket.Snap())
        );
        basket.Snap();
        After(TweenDuration + 0.1, basket.Snap).AddTo(fryer);
        Keep(
            heater
                .HeatIntensity.DistinctUntilChanged()
                .Pairwise()
                .Where(heat => heat.Previous == 0 && heater.HeatType.Value == HeatType.DeepfryPot)
                .Subscribe(_ => basket.Move(down: true))
        );

        if (
            fryer.SceneObject.GetInChildren<AbsorberComponent>(includeInactive: true)
            is not { } absorber
        )
            return;
        Keep(
            absorber
                .Items.ObserveAdd()
                .Subscribe(static added =>
                    added.Value.Get<GlossyComponent>()?.RaiseToFull(GlossSeconds)
                )
        );
        if (fryer.OilSmokeParticles is { } smoke)
            Keep(
                OilSmoke.PuffWhereFoodLands(
                    absorber,
                    smoke,
                    () =>
                        heater.HeatIntensity.Value > 0
                        && fryer.Transform.LocalPosition.Y < basket.Top.Y
                )
            );

        void Keep(IDisposable subscription) => subscription.AddTo(Disposer).AddTo(fryer);
    }
}
