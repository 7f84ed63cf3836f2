using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Presentation.Effects;

/// <summary>Shows an object in greys while the child can't use it.</summary>
public sealed class DesaturatedShaderComponent : ComponentBehaviour
{
    /// <summary>Above 0 the object is grey.</summary>
    public readonly ReactiveValue<float> DesaturationLevel = new();

    /// <summary>The same level, as it is authored, copied and animated.</summary>
    [Persistent]
    public float desaturationLevel
    {
        get => DesaturationLevel.Value;
        set => DesaturationLevel.Value = value;
    }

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
}
