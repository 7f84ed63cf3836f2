using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;

namespace Saucepan.Game.Dining.Stars;

/// <summary>What the mascot wears: a hat and a texture for each level.</summary>
public sealed class UniformComponent : ComponentBehaviour
{
    [Persistent]
    public List<Transform> Hats = [];

    [Persistent]
    public List<Renderer> Clothing = [];

    [Persistent]
    public List<Texture> ClothingTextures = [];
}
