using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Game.Kitchen.Blender.Processing;
using Saucepan.Game.Presentation.Effects;

namespace Saucepan.Game.Kitchen.Blender.Effects;

/// <summary>Colours all particles of one machine.</summary>
internal sealed class SprayTint(MotorComponent motor)
{
    public static readonly TimeSpan Interval = TimeSpan.FromSeconds(1);

    private readonly List<ParticleSystem> systems =
        motor.Particles.SceneObject.GetAllInChildren<ParticleSystem>(includeInactive: true);
    private readonly Dictionary<Color, Gradient> gradients = [];

    /// <summary>Made once for each colour, so that a run allocates nothing.</summary>
    public Gradient GradientOf(SceneObject food)
    {
        var color = food.Get<ColorComponent>()!.BlenderColor.Value.WithAlpha(1);
        if (!gradients.TryGetValue(color, out var gradient))
            gradients[color] = gradient = Gradient.FadeOut(color);
        return gradient;
    }

    /// <summary>Colours by age and by speed stay off where they are off.</summary>
    public void TakeColorOfAny(IReadOnlyList<SceneObject> food)
    {
        if (food.Count == 0)
            return;
        ColorRange tint = GradientOf(food[motor.World.Looks.Next(food.Count)]);
        foreach (var system in systems)
        {
            system.StartColor = tint;
            if (system.ColorOverLifetime != null)
                system.ColorOverLifetime = tint;
            if (system.ColorBySpeed != null)
                system.ColorBySpeed = tint;
        }
    }
}
