using Orrin.Scene;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Ui.Toggles;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Touches;

/// <summary>Areas that a finger meets only while the camera rests at their station.</summary>
internal static class TouchAreas
{
    /// <summary>The object is active only while the camera rests at a view with this tag.</summary>
    public static void ActivateInView(SceneObject thing, CameraTargetTag tag)
    {
        thing.Add<StageToggle>();
        thing.Add(new CameraTagComponent { Tag = tag });
        thing.Add<ActivatableComponent>();
    }

    /// <summary>Lets fingers meet a knob or a door only at its station: in the overview it would cover the station's touch box.</summary>
    public static SceneObject Add(SceneObject thing, Collider shape, CameraTargetTag tag)
    {
        var area = new SceneObject("Touch", thing);
        shape.IsTrigger = true;
        area.Add(shape);
        ActivateInView(area, tag);
        area.Add<EntityBehaviour>();
        return area;
    }

    /// <summary>For furniture that no rule listens to: it clinks and wobbles.</summary>
    /// <param name="box">Relative to the thing.</param>
    public static void AddAnswer(
        SceneObject thing,
        Bounds box,
        CameraTargetTag tag,
        float squash
    ) =>
        Add(thing, new BoxCollider { Center = box.Center, Size = box.Size }, tag)
            .Add(
                new DrawnTouchAnswer
                {
                    Sound = TouchSounds.Clink,
                    Look = thing.Transform,
                    Squash = squash,
                }
            );
}
