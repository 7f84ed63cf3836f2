using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Interaction.Anchors;

namespace Saucepan.Content.Touches;

/// <summary>Wobbles in the picture alone: for what a clip scales, and for vessels, whose food must lie still.</summary>
internal sealed class DrawnTouchAnswer : TouchAnswer
{
    /// <summary>Kept for a whole wobble, so that food that is taken out meanwhile gets its shape back.</summary>
    private List<Renderer>? parts;

    /// <summary>For a vessel that is complete. Its drop points take the presses of fingers that push its food.</summary>
    public static void AddToVessel(SceneObject vessel, string sound = TouchSounds.Clink)
    {
        var dropPoints = vessel.GetAllInChildren<InputAnchorComponent>(includeInactive: true);
        foreach (var area in dropPoints.Select(static point => point.SceneObject).Append(vessel))
            area.Add(
                new DrawnTouchAnswer
                {
                    Sound = sound,
                    Look = vessel.Transform,
                    Squash = .06f,
                }
            );
    }

    protected override void Scale(Vector3 scale)
    {
        parts ??= Look!
            .SceneObject.GetAllInChildren<Renderer>()
            .FindAll(static part => part.Shape != null);
        var box = DrawnScale.BoxAround(parts);
        DrawnScale.Set(parts, scale, box.Center with { Y = box.Min.Y });
        if (scale == Vector3.One)
            parts = null;
    }
}
