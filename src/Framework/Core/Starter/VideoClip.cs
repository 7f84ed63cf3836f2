using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Sounds;

namespace Tav.Starter2.Core;

/// <summary>A film that our engine acts out. It is found among the resources by its path.</summary>
/// <param name="Prepare">Makes the models and answers the soundtrack, on another thread and without touching the world.</param>
/// <param name="Build">
/// Sets the film up below an object, for a camera. Answers what poses it at a second; the picture depends on nothing
/// that was shown before.
/// </param>
public sealed record VideoClip(
    double Seconds,
    Func<SoundClip?> Prepare,
    Func<SceneObject, Camera, Action<float>> Build
);
