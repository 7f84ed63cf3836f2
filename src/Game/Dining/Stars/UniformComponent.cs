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

/// <summary>What the mascot's upgrade clips must call out.</summary>
public static class UpgradeEvents
{
    public const string StarHit = "StarHit";
    public const string UpgradeUniform = "UpgradeUniform";
    public const string UpgradeHat = "UpgradeHat";

    /// <summary>The guests wait for this one.</summary>
    public const string FinishedUpgrade = "FinishedUpgrade";
}
