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

    public override void Initialize(
        IEventSystem eventSystem,
        IPoolManager poolManager,
        GroupFactory groupFactory
    )
    {
        base.Initialize(eventSystem, poolManager, groupFactory);
        VertexColorEntities = CreateGroup(
            typeof(VertexColorComponent),
            typeof(ViewComponent),
            typeof(MeshRenderer)
        );
    }

    protected override void OnEnable() =>
        VertexColorEntities
            .OnAdd()
            .Subscribe(entity =>
            {
                var component = entity.GetComponent<VertexColorComponent>()!;
                var renderer = entity.GetComponent<MeshRenderer>()!;
                component
                    .color.Subscribe(color => Recolor(renderer, color))
                    .AddTo(Disposer)
                    .AddTo(component);
            })
            .AddTo(Disposer);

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
