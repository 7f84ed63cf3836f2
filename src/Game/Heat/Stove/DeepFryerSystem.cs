/*
 * Ties each fryer's grip and heater to a FryerBasket, which moves the basket and sets the heater's
 * HeatDepth: 0 on the way up, its first value on the way down. The finger grabs, drags and snaps
 * it, and heat that is turned on lowers it. Food that is added to the absorber gets its gloss.
 */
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
        // Must be made before anything moves the basket: it takes the current place as the top and
        // the current HeatDepth as the frying depth.
        var basket = new FryerBasket(this, fryer, heater);
        var grip = fryer.Grip!.SceneObject.SinglePointer();
        basket.AddTo(Disposer, fryer);
        grip.Down.Subscribe(_ => basket.Grab()).AddTo(Disposer, fryer);
        // At 0.01 a pixel, 50 pixels up from the bottom take the lowered share from 1 to 0.5.
        grip.Drag.Subscribe(drag => basket.Drag(drag.Delta.Y)).AddTo(Disposer, fryer);
        // Without a drag, Snap goes to the other end, so a tap toggles the basket.
        grip.Up.Subscribe(_ => basket.Snap()).AddTo(Disposer, fryer);
        // A fryer that is put away under the finger never hears it let go.
        fryer
            .SceneObject.Activity()
            .Deactivated.Where(_ => basket.IsHeld)
            .Subscribe(_ => basket.Snap())
            .AddTo(Disposer, fryer);
        // With no drag yet, Snap leaves the top for the bottom. The second call, after 0.5 + 0.1
        // seconds, finds the basket down and brings it up again.
        basket.Snap();
        After(TweenDuration + 0.1, basket.Snap).AddTo(fryer);
        // Only a rise from 0 counts; a change between two other heats leaves the basket alone.
        heater
            .HeatIntensity.DistinctUntilChanged()
            .Pairwise()
            .Where(heat => heat.Previous == 0 && heater.HeatType.Value == HeatType.DeepfryPot)
            .Subscribe(_ => basket.Move(down: true))
            .AddTo(Disposer, fryer);

        if (
            fryer.SceneObject.GetInChildren<AbsorberComponent>(includeInactive: true)
            is not { } absorber
        )
            return;
        absorber
            .Items.ObserveAdd()
            .Subscribe(static added =>
                added.Value.Get<GlossyComponent>()?.RaiseToFull(GlossSeconds)
            )
            .AddTo(Disposer, fryer);
        if (fryer.OilSmokeParticles is { } smoke)
            OilSmoke
                .PuffWhereFoodLands(
                    absorber,
                    smoke,
                    () =>
                        heater.HeatIntensity.Value > 0
                        && fryer.Transform.LocalPosition.Y < basket.Top.Y
                )
                .AddTo(Disposer, fryer);
    }
}
