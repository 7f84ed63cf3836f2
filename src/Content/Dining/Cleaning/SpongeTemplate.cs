/*
 * Makes the sponge that wipes the cloth. The root carries the collider, the bubbles and the rules'
 * component, and the visible model hangs below it. Scrubbing works out each tick how fast the root
 * moves and bends just the model, so the place and the collider that the rules use stay
 * undisturbed.
 */
using Orrin.Scene;
using Saucepan.Content.Models.Cookware;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Dining.Cleaning;

namespace Saucepan.Content.Dining.Cleaning;

/// <summary>The sponge, with its origin on its underside.</summary>
internal static class SpongeTemplate
{
    public static SceneObject Make()
    {
        var sponge = new SceneObject("Sponge");
        var model = CleaningTools.Sponge.Make();
        model.Name = "Model";
        model.SetParent(sponge, keepWorldPose: false);
        // Larger than it looks, and higher than coins and the menu's foot.
        sponge.Add(
            new BoxCollider
            {
                Center = new(0, .1f, 0),
                Size = new(.3f, .2f, .26f),
                IsTrigger = true,
            }
        );
        // One run gives about seven bubbles, .15 * 45. Scrubbing starts it anew while the sponge
        // moves, so the foam ends soon after the finger rests.
        var bubbles = sponge.AddSpray(
            "bubble",
            new(0, .03f, 0),
            Vector3.UnitY,
            40,
            new()
            {
                Duration = .15f,
                EmissionRate = 45,
                StartLifetime = (.5f, 1),
                StartSpeed = (.02f, .14f),
                StartSize = (.025f, .07f),
            }
        );
        bubbles.EmissionShape.Radius = .1f;
        sponge.Add(new SpongeComponent { SpongeParticles = [bubbles] });
        sponge.Add(new Scrubbing { Model = model.Transform, Bubbles = bubbles });
        sponge.Add<EntityBehaviour>();
        return sponge;
    }

    /// <summary>Squashes the sponge and has it foam while it is pushed. Left alone on the cloth, it asks for a finger.</summary>
    private sealed class Scrubbing : Behaviour, IUpdated
    {
        /// <summary>Metres a second at which it is squashed flattest.</summary>
        private const float BriskSpeed = .6f;

        /// <summary>
        /// Counted from the moment the sponge came to rest; the hop takes up the end of this time.
        /// </summary>
        private const float SecondsBetweenHops = 2.5f;
        private const float HopSeconds = .4f;
        private const float RestingDegrees = 14;

        /// <summary>
        /// The local position at the last tick, from which the speed is worked out.
        /// </summary>
        private Vector3 before;
        /// <summary>
        /// The smoothed speed, as a share of BriskSpeed along each axis.
        /// </summary>
        private Vector3 push;
        private float restSeconds;

        public required Transform Model { get; init; }

        public required ParticleSystem Bubbles { get; init; }

        public void OnUpdate()
        {
            // On the trolley it only rides along.
            var velocity = (Transform.LocalPosition - before) / Clock.Delta;
            before = Transform.LocalPosition;
            // The squared speed is compared, so the limit is one centimetre a second.
            var isMoving = velocity.LengthSquared() > 1e-4f;
            if (isMoving && !Bubbles.IsEmitting)
                Bubbles.Play(withChildren: false);
            restSeconds = isMoving ? 0 : restSeconds + Clock.Delta;
            // Covers 40 percent of what is missing each tick: .4, .64, .784 on the way to 1. This
            // softens jerky strokes.
            push = Vector3.Lerp(
                push,
                Vector3.Clamp(velocity / BriskSpeed, -Vector3.One, Vector3.One),
                .4f
            );
            // Each axis is limited on its own, so a diagonal push can be 1.41 long and has to be
            // cut to 1.
            var squash = MathF.Min(push.Length(), 1);
            // Stays 0 for the first 2.1 seconds of rest, then climbs to 1 at 2.5 and begins again.
            // After 2.3 seconds it is .5.
            var hop =
                MathF.Max(0, restSeconds % SecondsBetweenHops - SecondsBetweenHops + HopSeconds)
                / HopSeconds;
            // Flattest at .64 of its height, and wider by .14 to make up for some of that.
            Model.LocalScale = new(1 + .14f * squash, 1 - .36f * squash, 1 + .14f * squash);
            Model.LocalEulerAngles = new(5 * push.Z, RestingDegrees + 14 * push.X, -5 * push.X);
            // A parabola that is 0 at both ends of the hop and 4 cm high in its middle.
            Model.LocalPosition = new(0, .16f * hop * (1 - hop), 0);
        }

        /// <summary>
        /// Forgets where it was before. A sponge that was put elsewhere while disabled would
        /// otherwise seem to race there in the first tick.
        /// </summary>
        protected override void OnEnable() => (before, restSeconds) = (Transform.LocalPosition, 0);
    }
}
