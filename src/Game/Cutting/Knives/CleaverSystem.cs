using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Cutting.Knives;

/// <summary>The cleaver: a tap is a long, steep stroke through the tapped place.</summary>
public sealed class CleaverSystem : KnifeSystem
{
    /// <summary>How far a chop reaches on the screen.</summary>
    [Persistent]
    public Vector2 Vector { get; set; } = new(300, 1500);

    protected override void Begin() =>
        ForEachSurface(surface => OnPointer(surface, static pointer => pointer.Click, Chop));

    private void Chop(PointerEvent tap)
    {
        if (Knife != KnifeType.Cleaver)
            return;
        EventSystem.Publish(
            SliceData.Between(Camera, tap.Position + Vector / 2, tap.Position - Vector / 2, Knife)
        );
        EventSystem.Publish(new CameraVFXEvent { VFX = CameraVFX.Shake });
    }
}
