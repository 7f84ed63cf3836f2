using Saucepan.Engine.Drawing;

namespace Saucepan.Game.Presentation.Effects;

/// <summary>Switches renderers and pictures between colours and greys.</summary>
public sealed class DesaturatedShaderSystem : SystemBehaviour
{
    public Group DesaturatedEntities { get; private set; } = null!;

    protected override void OnInitialize() =>
        DesaturatedEntities = CreateGroup(typeof(DesaturatedShaderComponent));

    protected override void OnEnable() => ForEach(DesaturatedEntities, SetUpDesaturation);

    private void SetUpDesaturation(IEntity entity)
    {
        var component = entity.Require<DesaturatedShaderComponent>();
        if (component.AutoAddRenderers)
        {
            var below = component.SceneObject;
            component.Renderers.Clear();
            component.Renderers.AddRange(below.GetAllInChildren<MeshRenderer>(true));
            component.Renderers.AddRange(below.GetAllInChildren<SpriteRenderer>(true));
        }
        TakeOwnMaterials(component.Renderers);
        component
            .DesaturationLevel.Subscribe(level => Show(component, isGrey: level > 0))
            .AddTo(Disposer, component);
    }

    /// <summary>Other objects keep their colours; renderers that shared a material still do.</summary>
    private static void TakeOwnMaterials(List<Renderer> renderers)
    {
        var copies = new Dictionary<Material, Material>();
        foreach (var renderer in renderers)
        {
            if (renderer.SharedMaterial is not { } shared)
                continue;
            if (!copies.TryGetValue(shared, out var copy))
                copies[shared] = copy = shared.Copy();
            renderer.SharedMaterial = copy;
        }
    }

    private static void Show(DesaturatedShaderComponent component, bool isGrey)
    {
        foreach (var renderer in component.Renderers)
            if (renderer.SharedMaterial is { } material)
                material.Shader = isGrey ? component.DesaturatedShader : component.DefaultShader;
        foreach (var graphic in component.Graphics)
            graphic.IsDesaturated = isGrey;
    }
}
