/*
 * Turns the blender's model into a working machine by adding components and touch areas to it.
 * Furnish first lets FoodProcessor do the shared work, which yields the whirl, then adds the dome
 * over the blades, the game component, the look, the animator and the handle. BlenderComponent and
 * BlenderLook are both wired to the whirl and the chopped pieces made here, so these have to exist
 * before them. The model must bring children named Machine, Lid, Jar and Blades, as their absence
 * is not handled.
 */
using Orrin.Scene;
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Touches;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Kitchen.Blender;
using Saucepan.Game.Kitchen.Blender.Effects;
using Saucepan.Game.Kitchen.Blender.Pieces;

namespace Saucepan.Content.FoodProcessors;

/// <summary>Makes the blender on the juice bar work.</summary>
internal static class Blender
{
    /// <summary>At this size the longest food lies flat on the jar's floor.</summary>
    private const float Shrink = .78f;

    /// <summary>The touch areas reach this far towards the child, or the drop points would catch the finger.</summary>
    private const float Reach = .18f;

    /// <summary>
    /// Gives the jar's inner shape to both the shared furnishing and the dome, so the two agree on
    /// where the floor is.
    /// </summary>
    private static Hollow Jar => BlenderModel.Hollow;

    /// <param name="blender">The model, which catches food already.</param>
    public static void Furnish(SceneObject blender)
    {
        var machine = blender.Find("Machine")!;
        var whirl = FoodProcessor.Furnish(blender, Jar, Shrink);
        CoverBlades(blender);
        // The pieces hang under the machine. The component gets their parent, and the look gets
        // the children as a fixed array, so pieces added later would not swim.
        var pieces = ChoppedPieces.Build(machine);
        blender.Add(
            new BlenderComponent
            {
                Absorber = blender.Get<AbsorberComponent>()!,
                PowerButtons = FoodProcessor.AddButtons(blender, 3, new(.078f, .1f, .08f)),
                InteractiveLid = AddLidArea(machine.Find("Lid")!),
                PiecesTransform = pieces.Transform,
                Particles = whirl.Particles,
            }
        );
        // The glass component sits on the jar itself, because BlenderLook reads the clear alpha
        // from the renderer of the same object.
        var glass = machine.Find("Jar")!.Add<BlenderGlassComponent>();
        glass.SceneObject.Add<EntityBehaviour>();
        var blur = BlenderModel.Blur.Make();
        // Without keeping the world pose, the blur takes its place relative to the machine, and
        // moves with it.
        blur.SetParent(machine, keepWorldPose: false);
        blender.Add(
            new BlenderLook
            {
                Whirl = whirl,
                Blades = machine.Find("Blades")!.Transform,
                Blur = blur.Get<MeshRenderer>()!,
                Glass = glass,
                LevelMark = FoodProcessor.AddPoint(blender, MachineMovements.LevelMark, 0),
                ChoppedPieces = [.. pieces.Children],
            }
        );
        blender.Add(new Animator { Controller = MachineMovements.Blender });
        AddHandle(blender);
    }

    /// <summary>Food lies on the blades or beside them: it slides off a dome that reaches so high above the floor.</summary>
    private static void CoverBlades(SceneObject blender)
    {
        // The centre lies .05 below the floor, as .03 - .08 = -.05, so only a flat cap shows: .03
        // high and about .062 in radius where it meets the floor.
        const float radius = .08f,
            height = .03f;
        blender.Add(
            new SphereCollider
            {
                Center = new(0, Jar.FloorHeight + height - radius, 0),
                Radius = radius,
            }
        );
    }

    private static InteractableComponent AddLidArea(SceneObject lid)
    {
        // As a child of the lid, the area goes along when the lid moves.
        var area = new SceneObject("LidArea", lid);
        area.Add(
            new BoxCollider
            {
                IsTrigger = true,
                Center = new(0, .025f, 0),
                Size = new(.28f, .09f, 2 * Reach),
            }
        );
        // A touch on the area moves the lid's look, since the area has nothing to draw.
        area.Add(new DrawnTouchAnswer { Look = lid.Transform });
        var touch = area.Add(new InteractableComponent { TouchAreas = [area.Transform] });
        area.Add<EntityBehaviour>();
        return touch;
    }

    /// <summary>A finger anywhere on the jar takes the blend, in whichever direction it pulls.</summary>
    private static void AddHandle(SceneObject blender)
    {
        var handle = FoodProcessor.AddPoint(blender, "Blend", .28f).SceneObject;
        // The depth is .35 against the lid area's .36, so it reaches half a centimetre less far to
        // either side of its own centre.
        handle.Add(new BoxCollider { IsTrigger = true, Size = new(.26f, .19f, 2 * Reach - .01f) });
        handle.Add<PieceComponent>();
        handle.Add(
            new DrawnTouchAnswer
            {
                Sound = TouchSounds.Clink,
                Look = blender.Transform,
                Squash = .06f,
            }
        );
        handle.Add(
            new DragComponent
            {
                draggerMask = DragMasks.Carry,
                Angle = new(0, 90),
                UseTap = false,
                HoldsOrigin = true,
                BackToOriginAfterReleaseTrue = false,
                DestroyTargetAfterReleaseFalse = false,
                PunchScaleWhenGoBack = false,
            }
        );
        handle.Add<EntityBehaviour>();
    }
}
