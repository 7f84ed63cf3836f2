/*
 * Builds one heater that serves both boiling and steaming. Build nests the pot in a hinge so that
 * it can tilt, adds water, spoon and a jump target at the sink, then sets a steamer with a working
 * lid on the heater's root. Pot and steamer each have an absorber, but both put their food under
 * the same object. The steam pan component receives the parts of the two uses as separate lists.
 * The lid's motion comes from a single controller, made once and shared.
 */
using Orrin.Scene;
using Saucepan.Content.Animators;
using Saucepan.Content.Cooking;
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Rooms;
using Saucepan.Content.StoveTop.Water;
using Saucepan.Content.Touches;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Physics;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Fluids.Water;
using Saucepan.Game.Heat;
using Saucepan.Game.Heat.Stove;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Movables;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Recipes.Pasta;

namespace Saucepan.Content.StoveTop;

/// <summary>The pot on the stove: with water for boiling, and with a steamer in it for steaming.</summary>
internal static class BoilingPot
{
    /// <summary>
    /// These paths repeat the names given to the objects below: the pivot "Pot", the body renamed
    /// "Container", its child "PotAbsorb", and the sink target under "BoilingPot". Renaming an
    /// object means changing its path too.
    /// </summary>
    public const string Absorb = "Pot/Container/PotAbsorb",
        MoveToSink = "BoilingPot/MoveToSink";

    /// <summary>
    /// Measured from the heater's root, not from the tilting body.
    /// </summary>
    private const float SteamerHeight = .095f;
    /// <summary>
    /// The hinge is raised by this much and the body lowered by as much, so the pot stands on the
    /// root's origin yet turns about a point .08 above its foot. Over the strainer the foot hangs
    /// at .3 - .08 = .22 and the pivot at .3.
    /// </summary>
    private const float PivotHeight = .08f;

    /// <summary>Its foot, from the strainer's. From lower down, or tilted less, much of the pasta misses.</summary>
    private static readonly Vector3 AboveStrainer = new(-.115f, .3f - PivotHeight, 0);

    /// <summary>
    /// Only this copy of the model has its floor moved, to the underside of the water: the water's
    /// height less its depth. The shared model in Pots keeps its own floor.
    /// </summary>
    private static readonly VesselTemplate Pot = Vessels.Of(AbsorbType.Pot) with
    {
        Model = Pots.Pot with
        {
            Hollow = Pots.Pot.Hollow with { FloorHeight = PotWater.Height - WaterModel.Depth },
        },
        Splashes = true,
    };

    private static readonly VesselTemplate Steamer = Vessels.Of(AbsorbType.Pot) with
    {
        Model = Pots.Steamer,
    };

    private static readonly AnimatorController LidMovements = MakeLidMovements();

    public static HeaterComponent Build(SceneObject parent)
    {
        var heater = Cookware.AddHeater(
            parent,
            "BoilingPot",
            1 / 128f,
            HeatType.Boil,
            HeatType.Steam
        );
        var root = heater.SceneObject;
        root.Add(new TemperatureComponent { HeatingSpeed = 8 });

        var body = AddTiltingBody(root);
        // Food may still be on its way home when one of the two absorbers is switched off.
        var food = Cookware.Child(body, "Food");
        // The absorber is added to this object before the water is built, because the water is
        // given the component found on it.
        var boiling = Cookware.Child(body, "PotAbsorb");
        Pot.AddAbsorber(boiling, food);
        var water = PotWater.Build(root, body, boiling.Get<AbsorberComponent>()!);
        PotSpoon.Build(body);
        AddMoveToSink(root);

        // It hangs on the root beside the hinge, so it stays level when the pot turns.
        var steamer = Cookware.Attach(Pots.Steamer.Prop.Make(), root, SteamerHeight);
        var lid = steamer.Find("Lid")!;
        Steamer.AddWalls(steamer);
        // This puts the absorber on the steamer itself, where the lid looks for it below. The food
        // goes under the same object as the pot's, which belongs to the body and not to either
        // absorber.
        Steamer.AddAbsorber(steamer, food);
        // A tap on a tray drops food at the middle of the picture, where the pot's front is.
        steamer
            .Find("InputAnchor")!
            .Add(
                new BoxCollider
                {
                    IsTrigger = true,
                    Center = new(0, -.05f, 0),
                    Size = new(.26f, .1f, .26f),
                }
            );

        root.Add(new PotComponent { Water = water.Transform });
        // Water and pot absorber form one group, the steamer the other. The pot's body is in
        // neither list, since the steamer needs it underneath.
        root.Add(
            new SteamPanComponent
            {
                potComponents = [boiling, water],
                steamPanComponents = [steamer],
                steamParticle = Attach(
                    WaterEffects.MakeSteamerCloud(),
                    Pots.Steamer.Hollow.RimHeight - .02f
                ),
            }
        );
        // The lid reads the steamer's absorber, so it can be furnished only after the steamer has
        // one.
        lid.Add(
            new SteamerLid
            {
                Heater = heater,
                Steamer = steamer.Get<AbsorberComponent>()!,
                Steam = Attach(StoveEffects.MakeLidSteam(), Pots.Steamer.Hollow.RimHeight),
            }
        );
        FurnishLid(lid);
        root.Add<EntityBehaviour>();
        return heater;

        ParticleSystem Attach(SceneObject effect, float height) =>
            Cookware.Attach(effect, steamer, height).Get<ParticleSystem>()!;
    }

    /// <summary>A drainer tilts about its parent's x axis, so the hinge is turned: then the pot pours to the right.</summary>
    private static SceneObject AddTiltingBody(SceneObject root)
    {
        // The quarter turn here and the opposite one on the body cancel out, so the pot looks
        // unturned at rest while the pivot between them has its x axis along the depth of the
        // room.
        var hinge = Cookware.Child(root, "Hinge", PivotHeight);
        hinge.Transform.LocalEulerAngles = new(0, 90, 0);
        var pivot = Cookware.Child(hinge, "Pot");
        var body = Cookware.Attach(Pots.Pot.Prop.Make(), pivot, -PivotHeight);
        body.Name = "Container";
        body.Transform.LocalEulerAngles = new(0, -90, 0);
        // The pot's own lid stays hidden; the one that opens and closes belongs to the steamer.
        body.Find("Lid")!.SetActive(false);

        var hollow = Pot.Model.Hollow;
        var floor = Cookware.Child(body, "Floor");
        // Food falls through it. The spoon aims at it, and at the sink it keeps the finger off the food.
        var top = Cookware.Child(body, "Top", hollow.RimHeight - hollow.FloorHeight);
        // A thin disc at the rim: the object sits at rim height less floor height, so adding the
        // floor height brings the disc's top to the rim and its underside .004 below.
        top.Add(Cylinders.Trigger(hollow.Rim.X, hollow.FloorHeight - .004f, hollow.FloorHeight));
        Pot.AddWalls(body, floor);
        // It is wet: the pasta slides out with the last of the water.
        SurfaceMaterial wet = new(Friction: .02f);
        // This runs after the walls are added, so that they become slippery too. Colliders added
        // to the body later, such as the absorber's, are not covered.
        foreach (var wall in body.GetAllInChildren<Collider>(includeInactive: true))
            wall.Material = wet;
        root.Add<StageToggle>();
        // The drainer turns the pivot, not the root, so the steamer and the sink target keep their
        // angle. At 125 degrees the pot is 35 past lying on its side, and its mouth points
        // downwards.
        root.Add(
            new DrainerComponent
            {
                RotationTarget = pivot.Transform,
                RotationSpeed = 1 / 240f,
                MaxAngle = 125,
                TopCollider = top.Transform,
                BottomCollider = floor.Transform,
                Particles = Cookware
                    .Attach(WaterEffects.MakeWisps(), body, hollow.RimHeight)
                    .Get<ParticleSystem>(),
            }
        );
        return body;
    }

    private static void AddMoveToSink(SceneObject root)
    {
        // The place is a sibling of the pot, not its child; otherwise it would move away with the
        // pot that is jumping to it. Its position is set in world space, as the sink belongs to
        // another station.
        var place = new SceneObject("AboveStrainer", root.Parent).Transform;
        place.Position = FloorPlan.Sink + Sink.Basin + AboveStrainer;
        var target = Cookware.Child(root, nameof(MoveToSink));
        target.Add(
            new MovableTargetComponent
            {
                movableComponent = root.Get<MovableComponent>(),
                TargetTransform = place,
                SequenceDelegate = new JumpTweenSequence(.08f),
                // As long as the camera's glide.
                SequenceOptions = new() { Duration = .9f },
            }
        );
        target.Add<StageToggle>();
        target.Add<EntityBehaviour>();
    }

    private static void FurnishLid(SceneObject lid)
    {
        // The hull follows the lid's own mesh, so a touch has to meet its shape. As a trigger it
        // does not push food about.
        lid.Add(
            new HullCollider
            {
                IsTrigger = true,
                Points = HullCollider.Outermost(lid.Get<MeshRenderer>()!.SharedMesh!.Vertices),
            }
        );
        lid.Add(new InteractableComponent { TouchAreas = [lid.Transform] });
        lid.Add(new Animator { Controller = LidMovements });
        lid.Add<AnimationEvents>();
        lid.Add<LidComponent>();
        lid.Add(new TouchAnswer { Squash = 0 });
        lid.Add<EntityBehaviour>();
    }

    /// <summary>Open, it leans against the pot's left side.</summary>
    private static AnimatorController MakeLidMovements()
    {
        // There is no closed state: the end of "Closing" serves as one, and the lid waits there
        // until IsOpen is set. A change during a swing takes effect once that swing is over.
        // Nothing is blended, because each clip starts in the pose in which the one before it
        // ended.
        var lid = new AnimatorController("Lid");
        var isOpen = lid.Bool("IsOpen");
        lid.Float(SteamerLid.Height);
        var layer = lid.Layer("Base Layer");
        var open = layer.State("Open", Swing("Open", 1, 1));
        var closing = layer.State(
            "Closing",
            Swing("Closing", 1, 0).Event(.36f, nameof(AnimationEvents.PlayAudio), "stove/lid")
        );
        var opening = layer.State(
            "Opening",
            Swing("Opening", 0, 1).Event(.36f, nameof(AnimationEvents.PlayAudio), "stove/lid")
        );
        open.To(closing, isOpen.IsOff).Blending(0);
        closing.To(opening, isOpen.IsOn).After(1).Blending(0);
        opening.To(open).Blending(0);
        return lid;

        static Clip Swing(string name, float from, float to) =>
            new Clip(name, .4f).Pose(p =>
            {
                // Zero is closed and one is fully open. Halfway, the lid is .096 to the left,
                // turned by 31 degrees, and lifted by .36 * .25 = .09, which carries it over the
                // rim. The height parameter counts in full only when closed and fades out towards
                // open.
                var away = float.Lerp(from, to, Rhythm.Rise(p.Share, 0, 1));
                var height = p[SteamerLid.Height] * (1 - away);
                p.Move(
                    "",
                    -.192f * away,
                    height - .115f * away + .36f * away * (1 - away),
                    -.01f * away
                );
                p.Turn("", 0, 0, 62 * away);
            });
    }
}
