using Saucepan.Engine.Objects;
using Saucepan.Engine.Tweens;
using Saucepan.Engine.Ui;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Presentation.Viewpoints;

public enum CameraVFX
{
    None = 0,
    Shake = 1,

    /// <summary>Covers the screen.</summary>
    FadeIn = 2,

    /// <summary>Uncovers it.</summary>
    FadeOut = 3,
}

public sealed class CameraVFXReactiveProperty(CameraVFX initial) : ReactiveValue<CameraVFX>(initial)
{
    public CameraVFXReactiveProperty()
        : this(CameraVFX.None) { }
}

/// <summary>Asks for an effect on the camera.</summary>
public sealed class CameraVFXEvent
{
    public CameraVFX VFX { get; init; }
}

public sealed class CameraVFXComponent : ComponentBehaviour
{
    /// <summary>The effect that plays.</summary>
    [Persistent]
    public CameraVFXReactiveProperty VFX { get; } = new();

    [Persistent]
    public float ShakeDuration = 0.2f;

    [Persistent]
    public float ShakeStrength = 1;

    /// <summary>Covers the whole screen.</summary>
    [Persistent]
    public Image? CameraMask;

    [Persistent]
    public float FadeDuration = 0.5f;

    /// <summary>Takes the mask away after a move that was cut short.</summary>
    internal Tween? Uncovering { get; set; }
}

public static class ImageFades
{
    /// <summary>Makes an image more or less opaque.</summary>
    public static ValueTween FadeTo(this Image image, float alpha, double seconds) =>
        ValueTween
            .Of(() => image.Color.A, alpha, seconds, a => image.Color = image.Color.WithAlpha(a))
            .EndingWith(image);
}
