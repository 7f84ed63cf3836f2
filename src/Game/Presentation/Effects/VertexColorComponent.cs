using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Presentation.Effects;

/// <summary>One colour for a whole mesh.</summary>
public sealed class VertexColorComponent : ComponentBehaviour
{
    [Persistent]
    public readonly ReactiveValue<Color> color = new(Color.White);
}

public sealed class VertexColorSystem : SystemBehaviour
{
    public Group VertexColorEntities { get; private set; } = null!;

    protected override void OnInitialize() =>
        VertexColorEntities = CreateGroup(
            typeof(VertexColorComponent),
            typeof(ViewComponent),
            typeof(MeshRenderer)
        );

    protected override void OnEnable() =>
        ForEach(
            VertexColorEntities,
            entity =>
            {
                var component = entity.Require<VertexColorComponent>();
                var renderer = entity.Require<MeshRenderer>();
                component
                    .color.Subscribe(color => Recolor(renderer, color))
                    .AddTo(Disposer, component);
            }
        );

    private static void Recolor(MeshRenderer renderer, Color color)
    {
        if (renderer.Mesh is not { } mesh)
            return;
        // The fourth part is the light baked into the mesh, which stays.
        var before = mesh.Colors;
        mesh.Colors = new Color[mesh.Vertices.Length];
        for (var i = 0; i < mesh.Colors.Length; i++)
            mesh.Colors[i] = color.WithAlpha(i < before.Length ? before[i].A : 1);
        mesh.Changed();
    }
}
