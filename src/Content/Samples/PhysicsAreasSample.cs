/*
 * Builds a worktop with four places that act on food, each paired with food or left free to try
 * out. Ice, honey and the lid of the basket work through trigger boxes made by AddTrigger, the
 * basket also through real colliders, and the bowl through physics layers. Build places
 * everything, and the worktop's interactable is passed on to the honey. The models at the end are
 * for the eye; their measures share constants with the colliders, so that what is seen and what is
 * hit agree.
 */
using Orrin.Scene;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Areas;
using Saucepan.Game.Interaction.Edges;
using Saucepan.Game.Interaction.Fingers;
using Saucepan.Game.Interaction.Food;
using Saucepan.Game.Interaction.Touch;

namespace Saucepan.Content.Samples;

/// <summary>
/// Places that change how food moves. It slides on the ice, sticks in the honey until a finger comes, hops in the
/// basket without ever leaving it, and makes room for more in the bowl.
/// </summary>
public static class PhysicsAreasSample
{
    private const float BasketRadius = .14f;
    private const float BasketHeight = .2f;
    private const int Bars = 18;

    /// <summary>
    /// The height of .1 is that of the trigger above the puddle; the visible puddle takes only X
    /// and Z and is .006 thick.
    /// </summary>
    private static readonly Vector3 IceSize = new(.8f, .1f, .2f);
    private static readonly Vector3 HoneySize = new(.3f, .1f, .2f);

    private static readonly Prop Ice = new("Ice", () => Puddle(IceSize, Palette.Sky));
    private static readonly Prop Honey = new("Honey", () => Puddle(HoneySize, Palette.Yellow));
    private static readonly Prop Basket = new("Basket", BasketModel);
    private static readonly Prop Flag = new("Flag", FlagModel);

    public static readonly SceneDefinition Definition = new(
        "Samples/PhysicsAreas",
        Build,
        HandsSample.Prepare
    );

    private static void Build(Scene scene)
    {
        HandsSample.AddCamera(scene);
        var touched = HandsSample.AddWorktop(scene);
        AddIce(scene, new(-.18f, 0, .24f));
        AddHoney(scene, new(.39f, 0, .24f), touched);
        AddBasket(scene, new(-.36f, 0, -.14f));
        AddBowl(scene, new(.38f, 0, -.14f));
        // Starts right above the basket, whose lid is at .2, so it drops in from the permitted
        // side.
        HandsSample.Put(scene, "Foods/Mushroom", new(-.36f, .35f, -.14f));
        HandsSample.Put(scene, "Foods/Tomato", new(.39f, .06f, .24f));
        HandsSample.Put(scene, "Foods/Onion", new(.02f, .06f, -.1f));
        // Lies at one end of the ice, which reaches from x -.58 to .22, and so has most of its
        // length to slide along.
        var carrot = HandsSample.Put(scene, "Foods/Carrot", new(-.42f, .06f, .24f));
        // The starting place does not matter, as the follower is given the carrot as its target.
        Flag.Make(scene, Vector3.Zero).Add(new FollowerComponent { Target = carrot });
    }

    private static void AddIce(Scene scene, Vector3 place)
    {
        var ice = Ice.Make(scene, place);
        ice.Add(
            new PhysicsMaterialEffectorComponent
            {
                PhysicMaterial = new(Friction: 0),
                Layers = LayerUtilities.CombinedFoodLayer,
                TriggerArea = AddTrigger(ice, IceSize.Y / 2, IceSize),
            }
        );
        ice.Add<EntityBehaviour>();
    }

    private static void AddHoney(Scene scene, Vector3 place, InteractableComponent touched)
    {
        var honey = Honey.Make(scene, place);
        honey.Add(new StageToggle { IsOn = true });
        honey.Add(
            new AreaEffectorComponent
            {
                Drag = 15,
                AngularDrag = 15,
                Layers = LayerUtilities.CombinedFoodLayer,
                TriggerArea = AddTrigger(honey, HoneySize.Y / 2, HoneySize),
                InteractableArea = touched,
            }
        );
        honey.Add<EntityBehaviour>();
    }

    private static void AddBasket(Scene scene, Vector3 place)
    {
        var basket = Basket.Make(scene, place);
        basket.Layer = LayerUtilities.KitchenLayer;
        // The side of the largest square inside the round foot: .14 * 1.414 is about .198, so the
        // corners just touch the circle. The box's top is at .01, where the slope begins.
        var width = BasketRadius * MathF.Sqrt(2);
        basket.Add(new BoxCollider { Size = new(width, .02f, width) });
        // The upward range starts at 3, so each push has a real lift, while X and Z may go either
        // way and add a slight scatter.
        basket.Add(
            new AddCollisionForce
            {
                XForce = new(-.5f, .5f),
                YForce = new(3, 8),
                ZForce = new(-.5f, .5f),
            }
        );
        basket.Add(
            new AddCollisionTorque { XTorque = new(-.01f, .01f), ZTorque = new(-.01f, .01f) }
        );

        // The foot slopes, so that food slides back to the middle.
        var rims = basket.Add<EdgeColliderGroup>();
        // The two profiles share the point at (BasketRadius, .06), so slope and wall meet without
        // a gap. They follow the inside of the foot in BasketModel, and a change to one needs the
        // same change in the other.
        AddRim(rims, new(BasketRadius * .6f, .01f, 0), new(BasketRadius, .06f, 0));
        AddRim(rims, new(BasketRadius, .06f, 0), new(BasketRadius, BasketHeight, 0));

        // An unseen lid that only lets food in.
        var lid = new SceneObject("Lid", basket) { Layer = LayerUtilities.IgnoreRaycast };
        lid.Transform.LocalPosition = new(0, BasketHeight, 0);
        // A square as wide as the basket, so it covers the round opening and overlaps at the
        // corners.
        var slab = new Vector3(2 * BasketRadius, .02f, 2 * BasketRadius);
        // The entry trigger reaches from .03 to .15 above the lid's middle, so food meets it
        // before the slab, whose top is at .01. The exit trigger reaches from -.02 to 0, and so
        // touches food that comes from below.
        lid.Add(
            new SingleSidedCollider
            {
                MainCollider = lid.Add(new BoxCollider { Size = slab }),
                EntryTrigger = AddTrigger(lid, .09f, slab with { Y = .12f }),
                ExitTrigger = AddTrigger(lid, -.01f, slab),
            }
        );
        lid.Add<EntityBehaviour>();
    }

    private static void AddRim(EdgeColliderGroup rims, Vector3 bottom, Vector3 top)
    {
        // A child without an offset of its own, so the points are measured from the basket's
        // middle.
        var rim = new SceneObject("Rim", rims.SceneObject) { Layer = LayerUtilities.KitchenLayer };
        // The inner braces set Value on holders that the component already has; they do not
        // replace the holders.
        rim.Add(
            new EdgeColliderComponent
            {
                BottomPoint = { Value = bottom },
                TopPoint = { Value = top },
                Depth = { Value = .02f },
                Group = rims,
            }
        );
        rim.Add<EntityBehaviour>();
    }

    /// <summary>Every six pieces go to the other of two layers, which pass through each other.</summary>
    private static void AddBowl(Scene scene, Vector3 place)
    {
        var (first, second) = (LayerUtilities.FoodLayer00, LayerUtilities.FoodLayer01);
        // This holds for the whole physics world and not just for the bowl, and nothing here turns
        // it back.
        World.Current.Physics.SetLayersCollide(first, second, false);
        // The loaded bowl is copied first, so the place and the effector go to this scene's bowl
        // and not to the resource.
        var bowl = World.Current.Resources.Load<SceneObject>("Vessels/Bowl")!.Copy();
        bowl.Transform.LocalPosition = place;
        // The layers are numbers, and the effector wants a mask with one bit for each: layers 3
        // and 4, say, would give 8 | 16 = 24.
        bowl.Add(new PhysicsLayerEffectorComponent { Layers = 1 << first | 1 << second });
        scene.Add(bowl);
    }

    /// <summary>
    /// The height is that of the box's middle above the owner, not of its lower side. The trigger
    /// gets a child object so that it can have another layer than its owner.
    /// </summary>
    private static BoxCollider AddTrigger(SceneObject owner, float height, Vector3 size) =>
        new SceneObject("Trigger", owner) { Layer = LayerUtilities.IgnoreRaycast }.Add(
            new BoxCollider
            {
                IsTrigger = true,
                Center = new(0, height, 0),
                Size = size,
            }
        );

    private static Part Puddle(Vector3 size, string color) =>
        Part.Box(size.X, .006f, size.Z, .003f).Painted(new Paint(color, .8f));

    private static Part BasketModel()
    {
        var paint = new Paint(Palette.Coral, .5f);
        var bars = Enumerable
            .Range(0, Bars)
            .Select(bar =>
            {
                // SinCos gives the sine first, so bar 0 stands at z = BasketRadius and the others
                // follow every 360 / 18 = 20 degrees.
                var (x, z) = MathF.SinCos(MathF.Tau * bar / Bars);
                return Part.Tube(
                    6,
                    new(x * BasketRadius, .05f, z * BasketRadius, .003f),
                    new(x * BasketRadius, BasketHeight, z * BasketRadius, .003f)
                );
            });
        // Each point is a radius and a height. The line runs out along the bottom, up the outside
        // and back down the inner slope to the middle.
        var foot = Part.Lathe(
            .003f,
            32,
            new(0, 0),
            new(BasketRadius, 0),
            new(BasketRadius + .008f, .06f),
            new(BasketRadius, .06f),
            new(BasketRadius * .6f, .01f),
            new(0, .01f)
        );
        var ring = Part.Lathe(
            .003f,
            32,
            new(BasketRadius - .006f, 0),
            new(BasketRadius + .006f, 0),
            new(BasketRadius + .006f, .01f),
            new(BasketRadius - .006f, .01f),
            new(BasketRadius - .006f, 0)
        );
        // Joined first and painted once, as all of it has one colour; the flag's two parts are
        // painted before they are joined.
        return Part.Join([foot, ring.At(0, BasketHeight, 0), .. bars]).Painted(paint);
    }

    private static Part FlagModel() =>
        Part.Join(
            Part.Tube(6, new(0, 0, 0, .002f), new(0, .08f, 0, .002f))
                .Painted(new Paint(Palette.Wood, .1f)),
            Part.Box(.04f, .026f, .003f, .001f)
                .Painted(new Paint(Palette.Pink, .1f))
                .At(.02f, .066f, 0)
        );
}
