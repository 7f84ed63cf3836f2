using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Presentation.Particles;

/// <summary>Effects that take the colour of what is cut, blended or eaten.</summary>
public sealed class ParticleColorComponent : ComponentBehaviour
{
    public readonly MinMaxGradientReactiveProperty Color = new();

    [Persistent]
    public ParticleSystem[] Particles = [];
}

public sealed class ParticleColorSystem : SystemBehaviour
{
    public Group ParticleColorEntities { get; private set; } = null!;

    protected override void OnInitialize() =>
        ParticleColorEntities = CreateGroup(typeof(ParticleColorComponent));

    protected override void OnEnable() =>
        ForEach(
            ParticleColorEntities,
            entity =>
            {
                var component = entity.Require<ParticleColorComponent>();
                component
                    .Color.Subscribe(color => Recolor(component.Particles, color))
                    .AddTo(Disposer, component);
            }
        );

    /// <summary>Gradients leave the systems as they were authored.</summary>
    private static void Recolor(ParticleSystem[] systems, ColorRange color)
    {
        if (color.Kind is not (ColorRangeKind.Color or ColorRangeKind.TwoColors))
            return;
        foreach (var system in systems)
            system.StartColor = color;
    }
}
