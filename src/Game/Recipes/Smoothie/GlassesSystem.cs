using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Recipes.Smoothie;

/// <summary>An object whose material depends on the graphics interface.</summary>
public sealed class GlassesComponent : ComponentBehaviour
{
    /// <summary>For OpenGL ES 3.</summary>
    [Persistent]
    public List<string> HighMaterialPaths = [];

    /// <summary>For all others, every desktop among them.</summary>
    [Persistent]
    public List<string> LowMaterialPaths = [];
}

/// <summary>Gives each glass the material that suits the device.</summary>
public sealed class GlassesSystem : SystemBehaviour
{
    private const string RootPath = "Materials/";

    private readonly Dictionary<string, Material?> materialIndex = [];
    private Group glasses = null!;

    /// <summary>Null for a name that loads nothing.</summary>
    public Material?[] GetMaterials(List<string> paths) => [.. paths.Select(GetMaterial)];

    protected override void OnInitialize() =>
        glasses = CreateGroup(typeof(GlassesComponent), typeof(MeshRenderer));

    protected override void OnEnable() => ForEach(glasses, SetMaterial);

    private void SetMaterial(IEntity entity)
    {
        var glass = entity.Require<GlassesComponent>();
        var isHigh = World.Picture.Graphics.Type == "OpenGLES3";
        // A renderer has one material.
        entity.Require<MeshRenderer>().SharedMaterial = GetMaterials(
                isHigh ? glass.HighMaterialPaths : glass.LowMaterialPaths
            )
            .FirstOrDefault();
    }

    private Material? GetMaterial(string path)
    {
        var key = RootPath + path;
        if (!materialIndex.TryGetValue(key, out var material))
            materialIndex[key] = material = World.Resources.Load<Material>(key);
        return material;
    }
}
