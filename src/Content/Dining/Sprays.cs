using Saucepan.Content.Ui;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;

namespace Saucepan.Content.Dining;

/// <summary>Particle systems that wait to be played, and then spray one drawing along a direction.</summary>
internal static class Sprays
{
    /// <summary>Pops up, and shrinks away at the end.</summary>
    public static readonly float[] Pop = [.2f, 1.15f, 1, 1, .95f, .8f, 0];

    /// <summary>Swells all the way, like a cloud.</summary>
    public static readonly float[] Billow = [.25f, .6f, .85f, 1, 1.1f, 0];

    /// <param name="spread">Degrees to either side of the direction.</param>
    /// <param name="spray">Its own values; what all sprays share is set here.</param>
    public static ParticleSystem AddSpray(
        this SceneObject parent,
        string drawing,
        Vector3 at,
        Vector3 direction,
        float spread,
        ParticleSystem spray
    )
    {
        var nozzle = new SceneObject("Spray", parent);
        nozzle.Transform.LocalPosition = at;
        nozzle.Transform.LocalRotation = Turn.Look(direction);
        (spray.PlaysOnEnable, spray.Loops) = (false, false);
        (spray.EmissionShape.Kind, spray.EmissionShape.Angle) = (EmissionKind.Cone, spread);
        if (spray.Bursts.Length > 0)
            (spray.EmissionRate, spray.Duration) = (0, spray.Bursts[^1].Seconds + .1f);
        if (spray.SizeOverLifetime.Length == 0)
            spray.SizeOverLifetime = Pop;
        spray.SharedMaterial = new(drawing, Shader.Flat)
        {
            Texture = Drawings.Get(drawing, "#FFFFFF").At(96, 96, 1),
            IsTransparent = true,
        };
        return nozzle.Add(spray);
    }

    /// <summary>Each particle gets a colour between the two.</summary>
    public static ColorRange Between(string one, string other) =>
        new(Color.Hex(one), Color.Hex(other));
}
