using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;

namespace Saucepan.Game.Kitchen.Blender.Effects;

/// <summary>What an animation wants of the material of a glass part.</summary>
public sealed class BlenderGlassComponent : ComponentBehaviour
{
    public bool IsOn { get; set; } = true;

    /// <summary>Which of the renderer's materials is meant. A renderer has one, so any other than 0 switches it off.</summary>
    public int Index { get; init; }

    /// <summary>Of the material's texture.</summary>
    public Vector2 Offset { get; set; }

    /// <summary>Begins as the material's own.</summary>
    public float Alpha { get; set; } = 1;
}

/// <summary>Shows each <see cref="BlenderGlassComponent"/> on its material.</summary>
public sealed class BlenderGlassSystem : SystemBehaviour, IUpdated
{
    private Group glasses = null!;

    public void OnUpdate()
    {
        for (var i = 0; i < glasses.Entities.Count; i++)
        {
            var glass = glasses.Entities[i].Require<BlenderGlassComponent>();
            if (
                glass is not { IsOn: true, SceneObject.ActiveSelf: true }
                || MaterialOf(glass) is not { } material
            )
                continue;
            material.TextureOffset = glass.Offset;
            material.Color = material.Color.WithAlpha(glass.Alpha);
        }
    }

    protected override void OnInitialize() =>
        glasses = CreateGroup(
            typeof(BlenderGlassComponent),
            typeof(MeshRenderer),
            typeof(ViewComponent)
        );

    protected override void OnEnable() =>
        ForEach(
            glasses,
            static entity =>
            {
                var glass = entity.Require<BlenderGlassComponent>();
                glass.Alpha = MaterialOf(glass)?.Color.A ?? glass.Alpha;
            }
        );

    private static Material? MaterialOf(BlenderGlassComponent glass) =>
        glass.Index == 0 ? glass.Get<MeshRenderer>()!.Material : null;
}
