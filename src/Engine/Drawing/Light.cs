using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Drawing;

/// <summary>
/// The sun of a room: shines along its object's +z and throws the soft shadows. Around it, light from the sky fades
/// into light thrown back by the ground. All three are linear strengths and may exceed 1.
/// </summary>
public sealed class Light : Component
{
    [Persistent]
    public Vector3 Sun { get; set; } = new(1.08f, 0.96f, 0.80f);

    [Persistent]
    public Vector3 Sky { get; set; } = new(0.54f, 0.54f, 0.60f);

    [Persistent]
    public Vector3 Ground { get; set; } = new(0.48f, 0.37f, 0.31f);

    [Persistent]
    public bool ThrowsShadows { get; set; } = true;

    protected override void OnEnable() => World.Picture.Add(this);

    protected override void OnDisable() => World.Picture.Remove(this);
}
