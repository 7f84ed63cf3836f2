/*
 * Makes the coins that guests leave behind. Make gives each one a physical body, a hull to lie on,
 * a wider trigger for fingers, and the components that let it be collected. Shape builds the mesh,
 * and the hull takes its measures from the same Radius and Half. Settles, attached to each coin,
 * restrains its speed, plays its landing sound, and turns it upright once it is collected.
 */
using Orrin.Scene;
using R3;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Dining.Coins;
using Saucepan.Game.Presentation.Sound;

namespace Saucepan.Content.Dining.Rewards;

/// <summary>A fat golden coin with a star on either side.</summary>
internal static class Coin
{
    private const float Radius = .044f;
    private const float Half = .01f;

    private static readonly Prop Prop = new("Coin", Shape)
    {
        // A heap of eighteen would double its draw calls.
        CastsShadow = false,
        Glow = .1f,
    };

    public static SceneObject Make()
    {
        var coin = Prop.Make();
        coin.Add(
            new Body
            {
                Mass = .03f,
                Drag = 4,
                AngularDrag = 12,
            }
        );
        // The hull is an eight-sided prism of sixteen points, at the coin's full radius and
        // thickness. Its flat top and bottom let coins lie on each other, and the high friction
        // keeps them from sliding.
        coin.Add(
            new HullCollider
            {
                Points =
                [
                    .. from corner in Enumerable.Range(0, 8)
                    from y in (float[])[-Half, Half]
                    select Vector3.Transform(new(0, y, Radius), Turn.Euler(0, 45 * corner, 0)),
                ],
                Material = new(Friction: .9f),
            }
        );
        // For fingers that are not very exact.
        coin.Add(new SphereCollider { Radius = .09f, IsTrigger = true });
        coin.Add(new CoinComponent { Amount = { Value = 1 } });
        coin.Add<CollectableItemComponent>();
        coin.Add<Settles>();
        coin.Add<EntityBehaviour>();
        return coin;
    }

    /// <summary>
    /// The outline runs from the middle of the underside, round the edge, to the middle of the top.
    /// The faces lie at .007 and a ridge near the edge rises to the full .01, so the ridge touches
    /// the table first.
    /// </summary>
    private static Part Shape()
    {
        const float face = Half * .7f;
        // The star is modelled facing forwards; the quarter turn lays it flat on the upper face.
        var star = Stars.Star(.023f, .005f, new("FFF0B0", .5f)).TurnX(-90).At(0, face, 0);
        var blank = Part.Lathe(
                0,
                16,
                new(0, -face),
                new(Radius * .76f, -face),
                new(Radius * .88f, -Half),
                new(Radius, -face),
                new(Radius, face),
                new(Radius * .88f, Half),
                new(Radius * .76f, face),
                new(0, face)
            )
            .Painted(p => new Paint(
                Models.Kit.Shape.Radius(p) > Radius * .95f ? "E8981A"
                    : MathF.Abs(p.Y) > face * 1.1f ? "FFD545"
                    : "FFB823",
                .6f
            ));
        // Half a turn about z carries the same star to the underside, still facing outwards.
        return Part.Join(blank, star, star.TurnZ(180));
    }

    /// <summary>Clinks when it lands. Coins are dropped into each other, and would shoot apart and off the table if they could.</summary>
    private sealed class Settles : ComponentBehaviour, IUpdated
    {
        /// <summary>Metres a second, in every direction but down.</summary>
        private const float TopSpeed = .12f;

        /// <summary>
        /// Each axis is limited on its own, and the lowest float leaves falling free: (1, -2, .05)
        /// becomes (.12, -2, .05). A bounce upwards is held to .12 as well.
        /// </summary>
        public void OnUpdate()
        {
            var body = Get<Body>()!;
            var calm = Vector3.Clamp(
                body.Velocity,
                new(-TopSpeed, float.MinValue, -TopSpeed),
                new(TopSpeed)
            );
            if (calm != body.Velocity)
                body.Velocity = calm;
        }

        protected override void OnStart()
        {
            // Just the first contact sounds; later knocks within the heap stay silent.
            Get<Body>()!
                .Contacts.Entered.Take(1)
                .Subscribe(_ => EventSystem!.PlaySound(RewardSounds.Clink))
                .AddTo(Disposer);
            Get<CollectableItemComponent>()!
                .IsCollected.Where(static collected => collected)
                .Subscribe(_ => StandUp())
                .AddTo(Disposer);
        }

        /// <summary>Edge on, it would hardly be seen on its way to the purse.</summary>
        private void StandUp()
        {
            // A coin that lies flat has its centre close to the table. Turned on edge it reaches a
            // whole radius below its centre, so it is lifted by that much first.
            Transform.Position += new Vector3(0, Radius, 0);
            Transform.Rotation = Turn.Euler(90, 0, 0);
            Transform.ScaleTo(new(1.5f), .15);
        }
    }
}
