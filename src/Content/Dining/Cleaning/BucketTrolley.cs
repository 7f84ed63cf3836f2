/*
 * Builds the bucket trolley out of the picture and wires it to the rules that call it. The root
 * carries the movable that rolls between two anchors, one away and one at the table. Below it,
 * "Shown" holds everything visible: trolley, bucket with foam, and sponge. BucketComponent gets
 * the anchors, the sponge and the slots for plates, while TrolleyMotion gets the visible parts to
 * animate.
 */
using Orrin.Scene;
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Rooms;
using Saucepan.Content.Touches;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Dining.Cleaning;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Movables;

namespace Saucepan.Content.Dining.Cleaning;

/// <summary>The bucket on its trolley, with the sponge. It stands right of the table, where no guest walks.</summary>
internal static class BucketTrolley
{
    /// <summary>The rules call it back after half a second.</summary>
    private const float LeaveSeconds = .5f;

    /// <summary>
    /// Becomes the tween's duration on the anchor at the table, so the trolley arrives more slowly
    /// than it leaves.
    /// </summary>
    private const float ComeSeconds = .8f;
    /// <summary>
    /// The height of the table top. Sponge, input anchor and splash are placed from it, so they
    /// follow if the table changes.
    /// </summary>
    private const float Mouth = DiningSet.TableHeight;

    /// <summary>
    /// Away is worked out from AtTable and has to stay below it: static fields are set in the order
    /// they are written, and the other way round it would start from zero.
    /// </summary>
    private static readonly Vector3 AtTable = FloorPlan.Table + new Vector3(.88f, 0, .2f),
        Away = AtTable + new Vector3(1.5f, 0, 0);

    /// <summary>
    /// Shared by both anchors. What differs between coming and leaving, the duration, is kept in
    /// each anchor's own options.
    /// </summary>
    private static readonly MovableTweenSequence Roll = new() { Name = "Trolley" };

    /// <summary>
    /// Returns when all four are done. They may run at the same time, so none may count on another
    /// being ready.
    /// </summary>
    public static void Prepare() =>
        Parallel.Invoke(
            CleaningTools.Trolley.Prepare,
            CleaningTools.Bucket.Prop.Prepare,
            CleaningTools.Foam.Prepare,
            CleaningTools.Sponge.Prepare
        );

    public static void Build(Scene scene)
    {
        // Starts at the same place as the anchor "BucketAway", so that the first roll is the one
        // to the table.
        var root = scene.Add("BucketTrolley");
        root.Transform.Position = Away;
        root.Layer = LayerUtilities.KitchenLayer;
        // On the floor, where it covers nothing. A plate floats above the finger, so one that is seen over the bucket
        // is really well in front of it.
        root.Add(
            new BoxCollider
            {
                Center = new(.08f, 0, .2f),
                Size = new(.84f, .02f, 1.3f),
                IsTrigger = true,
            }
        );
        // Keeps the looks apart from the root, so that they can be moved on their own while the
        // root and its floor collider follow the tween.
        var shown = new SceneObject("Shown", root);
        var trolley = Put(CleaningTools.Trolley.Make(), shown, 0);
        var body = Put(CleaningTools.Bucket.Prop.Make(), shown, CleaningTools.TrolleyHeight);
        // Inside the bucket, so it goes where the bucket goes. Its height counts from the bucket's
        // origin and not from the floor.
        var foam = Put(CleaningTools.Foam.Make(), body, CleaningTools.FoamLevel);
        body.Add(
            new SphereCollider
            {
                Center = new(0, .15f, 0),
                Radius = .24f,
                IsTrigger = true,
            }
        );
        body.Add(new TouchAnswer { Squash = .1f });
        // Made before the anchors, because each of them takes it as the thing to move.
        var movable = root.Add<MovableComponent>();
        // There is one slot for each seat, stacked 3 cm apart from the bucket's origin: .03, .06,
        // .09 and so on.
        var bucket = root.Add(
            new BucketComponent
            {
                Sponge = Put(SpongeTemplate.Make(), shown, Mouth).Get<SpongeComponent>(),
                OriginAnchor = AddAnchor(scene, "BucketAway", Away, LeaveSeconds, movable),
                ActiveAnchor = AddAnchor(scene, "BucketAtTable", AtTable, ComeSeconds, movable),
                InputAnchor = Put(new("InputAnchor"), shown, Mouth + .1f).Transform,
                // Deep enough for the foam to close over a glass.
                PlateContainers =
                [
                    .. Enumerable
                        .Range(0, Seats.Count)
                        .Select(i => Put(new($"Slot{i}"), body, .03f + .03f * i).Transform),
                ],
            }
        );
        // Every direct child of the trolley model is taken for an axle, so any other piece has to
        // go deeper into the model.
        root.Add(
            new TrolleyMotion
            {
                Bucket = bucket,
                Shown = shown.Transform,
                Body = body.Transform,
                Foam = foam.Transform,
                Axles = [.. trolley.Children.Select(static axle => axle.Transform)],
                Splash = AddSplash(shown),
            }
        );
        root.Add<EntityBehaviour>();
    }

    /// <summary>
    /// Drops the pose that the thing had in the world and sets it on its parent's middle axis.
    /// Returns the thing, so calls can be nested.
    /// </summary>
    private static SceneObject Put(SceneObject thing, SceneObject parent, float height)
    {
        thing.SetParent(parent, keepWorldPose: false);
        thing.Transform.LocalPosition = new(0, height, 0);
        return thing;
    }

    /// <summary>
    /// Anchors stand in the scene itself. Below the trolley they would roll along with it, and it
    /// would never reach them.
    /// </summary>
    private static MovableTargetComponent AddAnchor(
        Scene scene,
        string name,
        Vector3 place,
        float seconds,
        MovableComponent movable
    )
    {
        var anchor = scene.Add(name);
        anchor.Transform.Position = place;
        var target = anchor.Add(
            new MovableTargetComponent
            {
                movableComponent = movable,
                TargetTransform = anchor.Transform,
                SequenceDelegate = Roll,
                SequenceOptions = new() { Duration = seconds },
            }
        );
        anchor.Add<EntityBehaviour>();
        return target;
    }

    /// <summary>
    /// Two bursts, nine bubbles and then five, rise from just above the bucket's mouth.
    /// TrolleyMotion receives the system.
    /// </summary>
    private static ParticleSystem AddSplash(SceneObject parent)
    {
        var splash = parent.AddSpray(
            "bubble",
            new(0, Mouth + .04f, 0),
            Vector3.UnitY,
            30,
            new()
            {
                Bursts = [new(.05f, 9), new(.2f, 5)],
                StartLifetime = (.6f, 1.1f),
                StartSpeed = (.25f, .55f),
                StartSize = (.04f, .1f),
                Gravity = .25f,
            }
        );
        splash.EmissionShape.Radius = .2f;
        return splash;
    }
}
