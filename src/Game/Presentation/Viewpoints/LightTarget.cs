using Saucepan.Engine.Objects;
using Saucepan.Game.Foundation.Authoring;

namespace Saucepan.Game.Presentation.Viewpoints;

/// <summary>Where the sun stands while the camera is at certain viewpoints.</summary>
public sealed class LightTarget : ComponentBehaviour
{
    /// <summary>One bit for each viewpoint: see <see cref="MaskOf"/>.</summary>
    [Persistent, EnumMask]
    public CameraTargetTag CameraTargetTag;

    [Persistent]
    public SequenceDelegate? SequenceDelegate;

    /// <summary>Authored, but the light takes the time that the camera takes.</summary>
    [Persistent]
    public SequenceOptions SequenceOptions = new();

    public static CameraTargetTag MaskOf(params ReadOnlySpan<CameraTargetTag> tags)
    {
        var mask = 0;
        foreach (var tag in tags)
            mask |= 1 << (int)tag;
        return (CameraTargetTag)mask;
    }
}
