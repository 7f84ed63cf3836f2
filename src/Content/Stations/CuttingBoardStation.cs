/*
 * Builds the cutting board's scene: worktop, board, knife rack, slicing machine and the systems
 * that cut food and look after the pieces. The base class places the worktop and the board, then
 * Build lays a knife surface above them. That surface links the parts: its trail goes to the
 * swiping system and its touch area to the slicing machine. Register must have run for the same
 * world before Build, which takes the cut effects from there.
 */
using Saucepan.Content.Cooking;
using Saucepan.Content.Cutting;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Models.Kit;
using Saucepan.Content.OpenKitchen;
using Saucepan.Content.Rooms;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Cutting.Board;
using Saucepan.Game.Cutting.Knives;
using Saucepan.Game.Cutting.Slices;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Anchors;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Stations;

/// <summary>Where food is cut.</summary>
internal sealed class CuttingBoardStation() : Station(CameraTargetTag.Slice, FloorPlan.CuttingBoard)
{
    /// <summary>
    /// Shared by the worktop's mesh, the touch box and the workplace, so that they change together.
    /// </summary>
    private const float Width = .84f;

    private static readonly Vector3 Board = new(0, Cabinet.Height, .38f);

    /// <summary>Behind the board, clear of the rack.</summary>
    private static readonly Vector3 Machine = new(.06f, Cabinet.Height, .155f);

    public override string ScenePath => House.CuttingBoard;

    public override Viewpoint View => Look(Board + new Vector3(0, .022f, -.025f), 46, .76f);

    public override Bounds TouchBox => Standing(Width, 1.4f, Cabinet.Depth);

    protected override StationHint Hint => StationHints.KnifeHop;

    /// <summary>
    /// Made once for the station, not at each read, so that Build gets the very Prop that Prepare
    /// worked on.
    /// </summary>
    protected override Prop Furniture { get; } = new("Worktop", Worktop);

    protected override Thing[] Things => [new(Vessels.Of(AbsorbType.CuttingBoard), Board)];

    /// <summary>
    /// The machine's box is relative to the machine. Adding Machine to its centre moves it into the
    /// station's space; the extents stay as they are.
    /// </summary>
    protected override Workplace Workplace =>
        new(Tag, new(Width, Cabinet.Height, Cabinet.Depth), Above(Board, .14f))
        {
            Solids = [new(Machine + SliceMachine.Box.Center, SliceMachine.Box.Extents)],
        };

    public override void Register(World world)
    {
        base.Register(world);
        CutEffects.Register(world);
        CuttingSounds.Register(world.Sounds);
    }

    public override void Prepare()
    {
        base.Prepare();
        KnifeRack.Prepare();
        SliceMachine.Prepare();
    }

    public override void Build(Scene scene)
    {
        base.Build(scene);
        // Food lands near the middle, so that its halves have room to fall open.
        scene.Find("CuttingBoard/InputAnchor")!.Get<InputAnchorComponent>()!.Radius = .04f;
        KnifeRack.Build(scene);
        // Above the tallest food, and wider than the picture.
        var surface = KnifeSurface.Make(new(Place + Above(Board, .32f), new(.7f, .005f, .5f)));
        // Stays outside the scene until its systems have their references, and joins it after the
        // surface that holds the trail.
        var systems = new SceneObject("CuttingSystems");
        systems.Add<SwitchKnifeSystem>();
        systems.Add<LineSystem>();
        systems.Add(new SwipingCutSystem { TrailRenderer = KnifeSurface.AddTrail(surface) });
        systems.Add<CleaverSystem>();
        systems.Add<FixedSliceSystem>();
        systems.Add(new SliceDropSystem { Middle = Place + Board });
        systems.Add<SliceDoneSystem>();
        // Reaches from the top of the board to .3 above it, just below the knife surface at .32.
        systems.Add(
            new BoardPiecesSystem
            {
                Area = new(Place + Above(Board, .15f), new(.175f, .15f, .105f)),
            }
        );
        systems.Add(HeldKnives.Build(scene));
        systems.Add(KnifeHints.Build(scene));
        new SceneObject("CutEffects", systems).Add(
            new SliceVFXSystem { WarmupParticles = CutEffects.All(systems.World) }
        );
        scene.Add(surface);
        scene.Add(systems);
        SliceMachine.Build(scene, Place + Machine, surface.Find("TouchArea")!.Get<BoxCollider>()!);
    }

    private static Part Worktop() =>
        Part.Join(Cabinet.Base(Width, 2, Palette.Teal, Palette.Mint), Cabinet.Worktop(Width));
}
