using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;

namespace Saucepan.Game.Fluids.Sauces;

/// <summary>On a vessel that pours onto sauce surfaces.</summary>
public sealed class FluidSauceComponent : ComponentBehaviour
{
    /// <summary>A particle system, one of which is released in every interval of the pour.</summary>
    [Persistent]
    public SceneObject? SauceParticleTemplate;

    [Persistent]
    public Color SauceColor;

    /// <summary>For the blobs that portions carry.</summary>
    [Persistent]
    public Color MushColor;

    /// <summary>How many particle systems a strong device has of the template.</summary>
    [Persistent]
    public int WarmUpCount = 7;
}
