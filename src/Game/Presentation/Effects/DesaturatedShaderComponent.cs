using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Presentation.Effects;

/// <summary>Shows an object in greys while the child can't use it.</summary>
public sealed class DesaturatedShaderComponent : ComponentBehaviour, IUpdated
{
    /// <summary>Above 0 the object is grey.</summary>
    public readonly ReactiveValue<float> DesaturationLevel = new();

    /// <summary>The same level for animations: either one follows the other.</summary>
    [Persistent]
    public float desaturationLevel;

    private float previousDesaturationLevel;

    /// <summary>Takes all renderers at and below the object instead of the listed ones.</summary>
    [Persistent]
    public bool AutoAddRenderers = true;

    [Persistent]
    public List<Renderer> Renderers = [];

    [Persistent]
    public List<Image> Graphics = [];

    [Persistent]
    public Shader DefaultShader = Shader.Clay;

    [Persistent]
    public Shader DesaturatedShader = Shader.Desaturated;

    protected override void OnStart()
    {
        DesaturationLevel.Value = desaturationLevel;
        previousDesaturationLevel = desaturationLevel;
    }

    void IUpdated.OnUpdate()
    {
        if (desaturationLevel != previousDesaturationLevel)
            DesaturationLevel.Value = desaturationLevel;
        desaturationLevel = previousDesaturationLevel = DesaturationLevel.Value;
    }
}
