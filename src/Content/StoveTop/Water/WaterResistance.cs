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
    /// <summary>A piece floats with this share of its upper half under water, and has all its weight back so many metres higher.</summary>
    private const float Submerged = .3f,
        Fading = .06f;

    /// <summary>A faint current leads there, away from the front wall, behind which food isn't seen.</summary>
    private static readonly Vector3 InView = new(0, 0, -.02f);

    public AbsorberComponent Absorber { get; init; } = null!;

    public void OnUpdate()
    {
        var water = Get<WaterComponent>()!;
        // A full pot would pile up.
        var current = Clock.Delta / MathF.Max(1, Absorber.Items.Count / 4f);
        foreach (var item in Absorber.Items)
        {
            if (
                item.OrNull()?.Get<BuoyancyComponent>()?.Water.Value != Transform
                || item.Get<Body>() is not { IsKinematic: false } body
            )
                continue;
            var box = item.Get<Renderer>()!.Bounds;
            var top = box.Center.Y + box.Extents.Y * Submerged;
            var dry = water.Volume.Value == 0 ? 1 : Shape.Share((top - water.LevelHeight) / Fading);
            body.AddAcceleration(
                PhysicsWorld.Gravity * (dry * (1 - item.Get<GravityScaleComponent>()!.Scale.Value))
            );
            if (dry == 1 || body.IsAsleep)
                continue;
            // Going round with the spoon lasts longer than a plunge.
            var speed =
                body.Velocity + (Transform.Position + InView - box.Center) with { Y = 0 } * current;
            body.Velocity =
                speed
                / (
                    Vector3.One + new Vector3(1.2f, 3 + 70 * MathF.Abs(speed.Y), 1.2f) * Clock.Delta
                );
        }
    }
}
