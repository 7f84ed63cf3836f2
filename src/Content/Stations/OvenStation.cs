/*
 * Builds the oven's scene: the oven with its vessel, button, tool rack, hint and systems. Register
 * stores the tools and the ambience under the keys that Build loads, so it must run first. The
 * base class places the oven and the workplace; Build then hangs a vessel and the workplace itself
 * below the oven, and has both switched on again at arrival. Floor is the shared reference for the
 * vessel, the carrying area and the systems.
 */
using Saucepan.Content.Cooking;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.OpenKitchen;
using Saucepan.Content.Roasting;
using Saucepan.Content.Rooms;
using Saucepan.Content.StoveTop;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Heat;
using Saucepan.Game.Heat.Oven;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Fingers;
using Saucepan.Game.Presentation.Enablers;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Stations;

/// <summary>Where food is baked.</summary>
internal sealed class OvenStation() : Station(CameraTargetTag.Oven, FloorPlan.Oven)
{
    /// <summary>
    /// Register and Build both use this key, so the template is found where it was stored.
    /// </summary>
    private const string AmbiencePath = "Effects/OvenAmbience";

    /// <summary>Where food lies, on any tool.</summary>
    public static readonly Vector3 Floor = Above(Oven.Rack, .012f);

    public override string ScenePath => House.Oven;

    /// <summary>Low enough to look under the roof, and over the open door.</summary>
    public override Viewpoint View => Look(Oven.Rack + new Vector3(0, .1f, .04f), 17, .94f);

    public override Bounds TouchBox => Standing(Oven.Width, Oven.Height, Cabinet.Depth);

    protected override StationHint Hint => StationHints.OvenWink;

    protected override Prop Furniture => Oven.Prop;

    protected override Workplace Workplace =>
        new(Tag, new(Oven.Width, Oven.Rack.Y, Oven.Body), Above(Oven.Rack, .11f))
        {
            RetrievesAll = true,
            Solids = Oven.Walls,
            CarryHeight = .6f,
            CarryBack = Oven.Body + .07f,
        };

    public override void Register(World world)
    {
        base.Register(world);
        OvenSounds.Register(world.Sounds);
        world.Resources.Register(AmbiencePath, OvenSounds.MakeAmbience);
        foreach (var (type, model) in OvenTools.All)
            world.Resources.Register($"Tools/Oven{type}", () => OvenTools.Make(type, model));
    }

    public override void Prepare()
    {
        base.Prepare();
        // Runs the tools in parallel and waits for them all, so each must be preparable without
        // the others.
        Parallel.ForEach(OvenTools.All, static tool => tool.Model.Prop.Prepare());
    }

    public override void Build(Scene scene)
    {
        base.Build(scene);
        var oven = scene.Find(Oven.Prop.Name)!;
        var resources = oven.World.Resources;
        // The vessel is lowered by the height of its hollow's floor, which brings that floor to
        // Floor. The collider's centre is written in the station's space, and subtracting Floor
        // makes it relative to there. It spans heights from .76 to .99.
        var absorb = Vessels.Of(AbsorbType.Oven).Furnish(new("Absorb", oven));
        absorb.Transform.LocalPosition = Above(Floor, -Trays.OvenPlate.Hollow.FloorHeight);
        // Food is carried before the oven's mouth. It ends above the open door, which fingers must reach.
        absorb
            .Find("InputAnchor")!
            .Add(
                new BoxCollider
                {
                    IsTrigger = true,
                    Center = new Vector3(0, .875f, Oven.Body + .1f) - Floor,
                    Size = new(.6f, .23f, .08f),
                }
            );
        // The vessel did not exist yet when the base class did this for the oven.
        CatchingInView(absorb);

        // The oven's rules look for the fingers below it.
        var workplace = scene.Find($"{Tag}Workplace")!;
        workplace.SetParent(oven);
        // Picks the ceiling among the workplace's colliders by comparing centres with the last of
        // Oven.Walls. The ceiling must therefore stay last in that list, and its centre must reach
        // the collider unchanged, or First throws.
        workplace.FindDeep("Hands")!.Get<FlipItemComponent>()!.Ceiling = workplace
            .GetAllInChildren<BoxCollider>(includeInactive: true)
            .First(static wall => wall.Center == Oven.Walls[^1].Center);
        // A recipe's own stage at the oven may have switched these off.
        RoastingRack.SwitchOnAtArrival(absorb, Tag);
        RoastingRack.SwitchOnAtArrival(workplace.Find("Fingers")!, Tag);

        var button = OvenFittings.Furnish(oven).OvenButton!;
        RoastingRack.Build(scene, Tag, [.. OvenTools.All.Select(tool => ButtonFor(tool.Type))]);
        // The hint points at the button, so the fittings must be furnished before it.
        KnobHint.AddHand(scene, "OvenHint", button.Transform, EnablableType.OvenHeatHint, Tag);

        var systems = scene.Add("OvenSystems");
        // Floor is relative to the station; Place makes it a world position.
        systems.Transform.Position = Place + Floor;
        systems.Add(
            new OvenAudioSystem { AudioTemplate = resources.Load<SceneObject>(AmbiencePath) }
        );
        systems.Add<OvenSystem>();

        (string, ToolButtonComponent) ButtonFor(OvenToolType type) =>
            (
                type.AsString(),
                new OvenToolComponent
                {
                    ToolTemplate = resources.Load<SceneObject>($"Tools/Oven{type}"),
                }
            );
    }
}
