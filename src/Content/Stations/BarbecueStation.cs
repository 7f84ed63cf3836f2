/*
 * Builds the grill as a scene of its own that a recipe loads over the room: cart, vessel, lever,
 * embers, smoke, tool rack and the systems that run them. Register must come first, because it
 * stores the tool templates under the keys that Build loads; Prepare makes the meshes ahead of
 * Build. Build lets the base class place the cart and the workplace, finds both again by name, and
 * hands the fire's smoke and drips on to the effects and the audio. The properties are relative to
 * the station, so Place is added where a world position is needed.
 */
using Orrin.Scene;
using Saucepan.Content.Cooking;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.OpenKitchen;
using Saucepan.Content.Roasting;
using Saucepan.Content.Rooms;
using Saucepan.Content.Touches;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Heat;
using Saucepan.Game.Heat.Barbecue;
using Saucepan.Game.Heat.Skewers;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Stations;

/// <summary>Where food is grilled.</summary>
internal sealed class BarbecueStation() : Station(CameraTargetTag.Barbecue, FloorPlan.Barbecue)
{
    /// <summary>Where food lies, on any tool.</summary>
    private static readonly Vector3 Floor = Above(Barbecue.Rim, .012f);

    /// <summary>Only carries the level and the drips' ratio to the <see cref="BarbecueFire"/>.</summary>
    private static readonly AnimatorController Burning = MakeBurning();

    public override string ScenePath => House.Barbecue;

    /// <summary>
    /// At 45 degrees the distance of 1.12 puts the camera about .79 above and .79 in front of the
    /// point it looks at.
    /// </summary>
    public override Viewpoint View => Look(Barbecue.Rim + new Vector3(0, 0, .035f), 45, 1.12f);

    public override Bounds TouchBox => Standing(Barbecue.Width, 1, Barbecue.TubDepth);

    protected override StationHint Hint => StationHints.Puffs;

    protected override Prop Furniture => Barbecue.Prop;

    protected override Workplace Workplace =>
        new(Tag, new(Barbecue.Tub, Barbecue.Rim.Y, Barbecue.TubDepth), Above(Barbecue.Rim, .13f))
        {
            HasWall = false,
            RetrievesAll = true,
            Solids = [Barbecue.WindscreenBox],
        };

    public override void Register(World world)
    {
        base.Register(world);
        BarbecueSounds.Register(world.Sounds);
        // Each pass has its own type and model, so each stored function keeps making the tool it
        // was registered for. ButtonFor spells the same key; change both together.
        foreach (var (type, model) in BarbecueTools.All)
            world.Resources.Register(
                $"Tools/Barbecue{type}",
                () => BarbecueTools.Make(type, model)
            );
    }

    public override void Prepare()
    {
        base.Prepare();
        // The tools are prepared side by side, so none may rely on another being ready. The call
        // returns when the last is done.
        Parallel.ForEach(BarbecueTools.All, static tool => tool.Model.Prop.Prepare());
    }

    public override void Build(Scene scene)
    {
        base.Build(scene);
        var cart = scene.Find(Barbecue.Prop.Name)!;
        var absorb = Vessels.Of(AbsorbType.BBQ).Furnish(new("Absorb", cart));
        // Lowers the vessel by the height of its hollow's floor, so that this floor, not the
        // vessel's origin, lies at Floor. With a floor height of .01 the origin would sit .002
        // above the rim.
        absorb.Transform.LocalPosition = Above(Floor, -Trays.BarbecuePlate.Hollow.FloorHeight);
        // The base class did this for the cart before Absorb hung from it, so the new vessel needs
        // its own call.
        CatchingInView(absorb);
        scene.Find($"{Tag}Workplace")!.FindDeep("Hands")!.Add<BarbecueTapComponent>();

        var barbecue = Furnish(cart);
        var effects = new SceneObject("Effects", cart);
        // Goes on before BarbecueFire.Build is handed this object.
        effects.Add(new Animator { Controller = Burning });
        var fire = BarbecueFire.Build(barbecue, absorb.Get<AbsorberComponent>()!, effects);
        effects.Add(new BarbecueVFXComponent { SmokeParticle = fire.Smoke });
        effects.Add<EntityBehaviour>();
        RoastingRack.Build(scene, Tag, [.. BarbecueTools.All.Select(tool => ButtonFor(tool.Type))]);

        var systems = scene.Add("BarbecueSystems");
        // This object stands at the root of the scene, while Floor is relative to the station.
        systems.Transform.Position = Place + Floor;
        systems.Add<SwitchBarbequeLevelSystem>();
        systems.Add<SwitchBarbequeToolSystem>();
        systems.Add<SkewerRotateSystem>();
        systems.Add<BarbecueVFXSystem>();
        systems.Add(new BarbecueAudioSystem { ParticleSystem = fire.Drips });

        (string, ToolButtonComponent) ButtonFor(BarbecueToolType type) =>
            (
                type.AsString(),
                new BarbecueToolComponent
                {
                    ToolType = type,
                    ToolTemplate = cart.World.Resources.Load<SceneObject>($"Tools/Barbecue{type}"),
                }
            );
    }

    /// <summary>
    /// Turns the bare cart into a working grill and returns the component from which the fire is
    /// built. Lever and Embers are looked up by name, so those pieces must keep their names in the
    /// model.
    /// </summary>
    private static BarbecueComponent Furnish(SceneObject cart)
    {
        var lever = cart.FindDeep("Lever")!;
        TouchAreas.Add(
            lever,
            new SphereCollider { Center = new(.02f, .045f, 0), Radius = .085f },
            CameraTargetTag.Barbecue
        );
        // Below the rim, where no food lies.
        var tub = Bounds.FromMinMax(
            new(-Barbecue.Tub / 2, Barbecue.Rim.Y - .24f, 0),
            new(Barbecue.Tub / 2, Barbecue.Rim.Y - .03f, Barbecue.TubDepth)
        );
        TouchAreas.AddAnswer(cart, tub, CameraTargetTag.Barbecue, squash: .015f);
        // The glow follows the level in an animator on the cart, a second one on the same
        // controller as that of the effects.
        cart.Find("Embers")!
            .Add(
                new HeatGlow
                {
                    Source = cart.Add(new Animator { Controller = Burning }),
                    Parameter = AnimatorParameters.BBQState,
                    Tints = HeatGlow.Colors("A098B0", "D8482A", "FA5E22", "FF8428"),
                    Light = 1.5f,
                    Flicker = .2f,
                }
            );
        // Puts the heater's origin where the food lies instead of at the foot of the cart.
        var origin = new SceneObject("HeatOrigin", cart).Transform;
        origin.LocalPosition = Floor;
        // The same times as in the pan.
        cart.Add(
            new HeaterComponent
            {
                HeatType = { Value = HeatType.Grill },
                SupportedHeatTypes = [HeatType.Grill],
                HeatOrigin = origin,
                HeatInterval = .1f,
                HeatDepth = .04f,
                HeatConductivity = 1 / 16f,
            }
        );
        cart.Add<StageToggle>();
        var barbecue = cart.Add(
            new BarbecueComponent { BBQHandle = lever.Transform, BBQHandleRotation = new(45, 0, 0) }
        );
        cart.Add<EntityBehaviour>();
        return barbecue;
    }

    /// <summary>
    /// Declares parameters but no states: the animators that use it merely hold values.
    /// </summary>
    private static AnimatorController MakeBurning()
    {
        var fire = new AnimatorController("Barbecue");
        fire.Int("State");
        fire.Float("fallOilRatio");
        return fire;
    }
}
