using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Fluids.Water;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Food;

namespace Saucepan.Content.StoveTop.Water;

/// <summary>Water slows what moves in it, and carries only what is below its surface. It lies on the water's object.</summary>
internal sealed class WaterResistance : Behaviour, IUpdated
{
    /// <summary>A piece that floats stands so far out of the water, and has all its weight back so much higher.</summary>
    private const float Freeboard = .014f,
        Fading = .06f;

    public AbsorberComponent Absorber { get; init; } = null!;

    public void OnUpdate()
    {
        var water = Get<WaterComponent>()!;
        foreach (var item in Absorber.Items)
        {
            if (
                item.OrNull()?.Get<BuoyancyComponent>()?.Water.Value != Transform
                || item.Get<Body>() is not { IsKinematic: false } body
            )
                continue;
            var top = item.Get<Renderer>()!.Bounds.Max.Y;
            var dry =
                water.Volume.Value == 0
                    ? 1
                    : Shape.Share((top - water.LevelHeight - Freeboard) / Fading);
            body.AddAcceleration(
                PhysicsWorld.Gravity * (dry * (1 - item.Get<GravityScaleComponent>()!.Scale.Value))
            );
            if (dry == 1 || body.IsAsleep)
                continue;
            // Going round with the spoon lasts longer than a plunge.
            var speed = body.Velocity;
            body.Velocity =
                speed
                / (
                    Vector3.One + new Vector3(1.2f, 3 + 70 * MathF.Abs(speed.Y), 1.2f) * Clock.Delta
                );
        }
    }
}
