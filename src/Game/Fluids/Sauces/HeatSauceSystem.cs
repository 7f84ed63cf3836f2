using Saucepan.Game.Heat;
using Saucepan.Game.Heat.Stove;

namespace Saucepan.Game.Fluids.Sauces;

/// <summary>Every turn of a stove's knob cooks a heatable sauce a little, wherever that is.</summary>
public sealed class HeatSauceSystem : SystemBehaviour
{
    private const float CookedPerHeat = .01f;

    private Group stoves = null!;
    private Group surfaces = null!;

    protected override void OnInitialize()
    {
        stoves = CreateGroup(typeof(StoveComponent));
        surfaces = CreateGroup(typeof(DeformableSauceComponent), typeof(HeatableComponent));
    }

    protected override void OnEnable() => ForEach(surfaces, FollowStoves);

    private void FollowStoves(IEntity surface)
    {
        var sauce = surface.Require<HeatableComponent>();
        ForEach(stoves, stove => FollowKnob(sauce, stove.Require<StoveComponent>())).AddTo(sauce);
    }

    private void FollowKnob(HeatableComponent sauce, StoveComponent stove)
    {
        var cooked = sauce.CookedPercent;
        stove
            .stoveHeat.DistinctUntilChanged()
            .Where(static heat => heat > 0)
            .Subscribe(heat => cooked.Value = Math.Clamp(cooked.Value + CookedPerHeat * heat, 0, 1))
            .AddTo(Disposer, sauce, stove);
    }
}
