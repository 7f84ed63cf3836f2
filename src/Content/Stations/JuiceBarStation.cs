/*
 * Builds the juice bar, which always stands in the kitchen as it names no scene path. The base
 * class furnishes the blender inside the bar as the vessel, and Build completes it, ties the
 * workplace's drop point to it and starts the toy run. The systems for chopped pieces and sound
 * load templates from the blender's world, so Register must have run there before.
 */
using Saucepan.Content.FoodProcessors;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.OpenKitchen;
using Saucepan.Content.Rooms;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Anchors;
using Saucepan.Game.Kitchen.Blender.Effects;
using Saucepan.Game.Kitchen.Blender.Pieces;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Stations;

/// <summary>Where food is blended.</summary>
internal sealed class JuiceBarStation() : Station(CameraTargetTag.Blender, FloorPlan.JuiceBar)
{
    /// <summary>From low, because the child watches through the glass.</summary>
    public override Viewpoint View => Look(Above(BlenderModel.Prop.At, .225f), 20, .96f);

    public override Bounds TouchBox => Standing(JuiceBar.Width, 1.4f, JuiceBar.Depth);

    protected override StationHint Hint => ToyRun.Hint;

    protected override Prop Furniture => JuiceBar.Prop;

    /// <summary>
    /// The piece is searched for by this name within the bar. If it were not found, the base class
    /// would furnish the whole bar instead.
    /// </summary>
    protected override (AbsorbType Type, string Piece)? BuiltIn => (AbsorbType.Blender, "Blender");

    protected override Workplace Workplace =>
        new(
            Tag,
            new(JuiceBar.Width, JuiceBar.Top, JuiceBar.Depth),
            // Beside the middle, where round food would balance on the blades.
            BlenderModel.Prop.At + new Vector3(.02f, .36f, .02f)
        )
        {
            HasHands = false,
            Mouth = new(BlenderModel.Prop.At + new Vector3(0, .46f, .12f), new(.15f, .09f, .03f)),
            CarrySide = -.39f,
            CarryBack = BlenderModel.Prop.At.Z + .1f,
        };

    public override void Register(World world)
    {
        base.Register(world);
        BlenderSounds.Register(world);
        ChoppedPieces.Register(world);
    }

    /// <summary>
    /// The four may run at the same time and in any order, so none may need another's result. The
    /// call returns when they are all done.
    /// </summary>
    public override void Prepare() =>
        Parallel.Invoke(
            base.Prepare,
            BlenderModel.Blur.Prepare,
            ChoppedPieces.Prepare,
            ToyRun.Prepare
        );

    public override void Build(Scene scene)
    {
        base.Build(scene);
        var blender = scene.Find($"{JuiceBar.Prop.Name}/{BlenderModel.Prop.Name}")!;
        Blender.Furnish(blender);
        // What is let go above the jar lands as if it was let go over it.
        DropPointOf(scene.Find($"{Tag}Workplace")!).InputAction = DropPointOf(blender).InputAction;
        // The hint's animator exists because Hint is ToyRun's own, which the base class has built
        // by now under a name made from the Tag.
        ToyRun.Build(scene, blender, scene.Find($"{Tag}Hint")!.Get<Animator>()!);

        var resources = blender.World.Resources;
        scene
            .Add("BlendedPieces")
            .Add(
                new DragBlenderPieceSystem
                {
                    BlenderPieceTemplate = resources.Load<SceneObject>(ChoppedPieces.Template)!,
                }
            );
        scene
            .Add("BlenderAudio")
            .Add(
                new BlenderAudioSystem
                {
                    AudioTemplate = resources.Load<SceneObject>(BlenderSounds.MotorsPath)!,
                    SplashWetDelay = .15f,
                    SplashImpactDelay = .45f,
                }
            );
    }

    /// <summary>
    /// Takes the first anchor on the owner or below it. Inactive ones count, because a vessel's
    /// drop point is switched off while the camera is elsewhere, as it may be during Build.
    /// </summary>
    private static InputAnchorComponent DropPointOf(SceneObject owner) =>
        owner.GetInChildren<InputAnchorComponent>(includeInactive: true)!;
}
