/*
 * Sets up the frying and boiling station: its sounds and models first, then the objects and
 * systems in the scene. Register files the ambience under the path from which Build later loads
 * it, and Prepare readies the models. Build hangs a cookware object over the burner, with one
 * target on the flame and one at the resting place, and builds the heaters beneath it. The systems
 * come last, because they are handed the heaters' owner, the resting target and the furnished
 * stove's knob.
 */
using Orrin.Scene;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.OpenKitchen;
using Saucepan.Content.Rooms;
using Saucepan.Content.StoveTop;
using Saucepan.Content.StoveTop.Water;
using Saucepan.Content.Touches;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Flow.Loading.Sets;
using Saucepan.Game.Heat;
using Saucepan.Game.Heat.Stove;
using Saucepan.Game.Interaction.Movables;
using Saucepan.Game.Presentation.Ui.Hints;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Stations;

/// <summary>Where food is fried and boiled.</summary>
internal sealed class StoveStation() : Station(CameraTargetTag.Stove, FloorPlan.Stove)
{
    private const string AmbiencePath = "Effects/StoveAmbience";

    /// <summary>From the burner: outside the widest picture, and above whatever lies on the board.</summary>
    private static readonly Vector3 RestingPlace = new(-.95f, .2f, 0);

    public override string ScenePath => House.Stove;

    public override Viewpoint View => Look(Stove.Burner + new Vector3(0, .02f, .03f), 47, .79f);

    public override Bounds TouchBox => Standing(Stove.Width, 1.4f, Cabinet.Depth);

    protected override StationHint Hint => StationHints.PanWiggle;

    protected override Prop Furniture => Stove.Prop;

    /// <summary>
    /// The wall and the fingers keep their defaults, so both are built. Lost food comes back .2
    /// above the burner, and the carrying surface also rises at x = .35.
    /// </summary>
    protected override Workplace Workplace =>
        new(Tag, new(Stove.Width, Cabinet.Height, Cabinet.Depth), Above(Stove.Burner, .2f))
        {
            Solids = [Stove.HotplateBox],
            CarrySide = .35f,
        };

    public override void Register(World world)
    {
        base.Register(world);
        StoveSounds.Register(world.Sounds);
        // Build loads its audio template by this same path, so the maker has to be registered
        // before the station is built.
        world.Resources.Register(AmbiencePath, StoveSounds.MakeAmbience);
    }

    public override void Prepare()
    {
        base.Prepare();
        Prop[] props =
        [
            Pots.Pan.Prop,
            Pots.Wok.Prop,
            Pots.Pot.Prop,
            Pots.Steamer.Prop,
            Pots.DeepFryer.Prop,
            Pots.FryingPot.Prop,
            FryingPan.Oil,
            Spoons.WoodenSpoon,
            Burner.Flames,
        ];
        // The models are prepared side by side in no fixed order, so none may rely on another
        // being ready. The call returns only when all are done, and the water follows.
        Parallel.ForEach(props, static prop => prop.Prepare());
        PotWater.Prepare();
    }

    public override void Build(Scene scene)
    {
        // This has to come first: the stove is looked up by name in the scene further down, and
        // the result is used without a null check.
        base.Build(scene);
        var cookware = new SceneObject("Cookware");
        // The cookware's origin is the burner itself, so a local position of zero is on the flame
        // and RestingPlace is an offset from it.
        cookware.Transform.Position = Place + Stove.Burner;
        var anchor = AddTarget(cookware, "CookerAnchor", Vector3.Zero, isShown: true);
        var origin = AddTarget(cookware, "StoveOrigin", RestingPlace, isShown: false);
        var stove = Burner.Furnish(scene.Find(Stove.Prop.Name)!, anchor);
        var user = cookware.Add(
            new StoveUserComponent
            {
                Stove = stove.Transform,
                Heaters =
                [
                    FryingPan.Build(cookware),
                    BoilingPot.Build(cookware),
                    Fryer.Build(cookware, Pots.DeepFryer, HeatType.Deepfry),
                    Fryer.Build(cookware, Pots.FryingPot, HeatType.DeepfryPot),
                    WokPan.Build(cookware),
                ],
            }
        );
        foreach (var heater in user.Heaters)
        {
            // Every vessel starts where the StoveOrigin target lies, so the burner is empty at
            // first.
            heater.Transform.LocalPosition = RestingPlace;
            DrawnTouchAnswer.AddToVessel(heater.SceneObject);
        }
        scene.Add(CatchingInView(cookware));
        CookwareRack.Build(scene);

        var systems = new SceneObject("StoveSystems");
        systems.Add<StoveSystem>();
        systems.Add<StovePanelSystem>();
        systems.Add(new StoveUserSystem { StoveUser = user, StoveOrigin = origin });
        systems.Add<LidInteractionSystem>();
        systems.Add<PanSystem>();
        systems.Add<CookwareDetailSystem>();
        systems.Add<MovePanSystem>();
        systems.Add(new DeepFryerSystem { LowFrictionMaterial = new(Friction: .1f) });
        systems.Add(KnobHint.Build(scene, stove.Button!));
        systems.Add(
            new StoveAudioSystem
            {
                StoveUser = user,
                AudioTemplate = systems.World.Resources.Load<SceneObject>(AmbiencePath),
            }
        );
        systems.Add<SinkAudioSystem>();
        scene.Add(systems);
    }

    /// <summary>
    /// Makes a place to which cookware jumps. With the numbers below, a vessel leaving the burner
    /// travels from 0 to .35 and the one arriving from .2 to .55, so the two moves overlap by .15.
    /// </summary>
    private static MovableTargetComponent AddTarget(
        SceneObject parent,
        string name,
        Vector3 place,
        bool isShown
    )
    {
        var target = new SceneObject(name, parent);
        target.Transform.LocalPosition = place;
        target.Add<EntityBehaviour>();
        return target.Add(
            new MovableTargetComponent
            {
                TargetTransform = target.Transform,
                SequenceDelegate = new JumpTweenSequence(.12f),
                // What comes waits until what goes has made room.
                SequenceOptions = new() { Duration = .35f, Delay = isShown ? .2f : 0 },
                ActiveOnComplete = isShown,
            }
        );
    }
}
