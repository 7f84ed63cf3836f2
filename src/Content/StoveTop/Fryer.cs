/*
 * Assembles a fryer from a given model: a heater root, the pot under it, and the basket taken out
 * of the pot and hung on the root so that it can move by itself. Build reads the basket's lowered
 * place before it moves the basket, then adds walls, absorber, liquid and the DeepFryerComponent
 * that ties them together. The EntityBehaviour goes on last, and the caller gets the heater.
 */
using Orrin.Scene;
using Saucepan.Content.Cooking;
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Touches;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Physics;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Heat;
using Saucepan.Game.Heat.Stove;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Content.StoveTop;

/// <summary>The deep fryer on the stove. The basket is the vessel; the heat belongs to the pot.</summary>
internal static class Fryer
{
    /// <summary>
    /// A copy of the deep fryer's template in which only the model's hollow differs, so that walls
    /// and absorber fit the basket and not the pot.
    /// </summary>
    private static readonly VesselTemplate Basket = Vessels.Of(AbsorbType.DeepFryer) with
    {
        Model = Pots.DeepFryer with
        {
            Hollow = Hollow.Round(.106f, .003f, .11f, Pots.BasketHeight),
        },
    };

    /// <summary>
    /// The model must contain children named "Basket" and "Oil"; without them the build fails at
    /// the first use.
    /// </summary>
    public static HeaterComponent Build(SceneObject parent, Vessel model, HeatType type)
    {
        var heater = Cookware.AddHeater(parent, "Fryer", 1 / 16f, type);
        var root = heater.SceneObject;
        root.Transform.LocalEulerAngles = new(0, 16, 0);
        var pot = Cookware.Attach(model.Prop.Make(), root);
        var (basket, oil) = (pot.Find("Basket")!, pot.Find("Oil")!);
        // Must be read before the basket is attached to the root, which overwrites its local
        // position.
        var lowered = Cookware.Child(root, "Lowered", basket.Transform.LocalPosition.Y).Transform;
        heater.HeatOrigin = Cookware
            .Child(pot, "HeatOrigin", lowered.LocalPosition.Y + .02f)
            .Transform;
        heater.HeatDepth = .14f;

        // The basket starts raised, .022 above the oil's surface.
        Cookware.Attach(basket, root, oil.Transform.LocalPosition.Y + .022f);
        Basket.AddWalls(basket);
        Basket.AddAbsorber(basket, Cookware.Child(basket, "Container"));
        // So that nothing rolls in under the raised basket.
        var side = Cookware.Child(root, "Side");
        side.Layer = LayerUtilities.IgnoreRaycast;
        foreach (var box in Hollow.Round(.13f, 0, .135f, Pots.DeepFryer.Hollow.RimHeight).Boxes(12))
            side.Add(
                new BoxCollider
                {
                    Center = box.Center,
                    Rotation = box.Rotation,
                    Size = box.Size,
                }
            );
        side.Add(new Body { IsKinematic = true, Mass = 1 });
        Cookware
            .AddLiquid(oil, heater, basket.Get<AbsorberComponent>()!, "FFBE2E78", "FFF3C4")
            .Froth = 2;

        // The basket's bottom is a hull of 24 points, two in each of 12 directions: i = 5 lies at
        // 60° and .004 above the middle.
        root.Add(
            new DeepFryerComponent
            {
                Pot = lowered,
                Basket = basket.Transform,
                Grip = Cookware.AddGrip(basket, new(.19f, Pots.BasketHeight + .025f, 0), .11f),
                BasketBottom = basket.Add(new HullCollider { Points = FloorCorners() }),
                OilSmokeParticles = Cookware
                    .Attach(StoveEffects.MakeOilSmoke(), root)
                    .Get<ParticleSystem>(),
            }
        );
        // The grip exists only after AddGrip has run in the initializer above.
        basket.Find("Grip")!.Add(new TouchAnswer { Sound = TouchSounds.Clink, Squash = 0 });
        root.Add<EntityBehaviour>();
        return heater;
    }

    /// <summary>A disc just above the template's floor, which is made of several boxes.</summary>
    private static Vector3[] FloorCorners() =>
        [
            .. Enumerable
                .Range(0, 24)
                .Select(static i =>
                    Vector3.Transform(
                        new(.106f, i % 2 * .008f - .004f, 0),
                        Turn.Euler(0, i / 2 * 30, 0)
                    )
                ),
        ];
}
