using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Physics;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Heat.Oven;

/// <summary>A picture button that puts its <see cref="OvenTool"/> into the oven.</summary>
public sealed class OvenToolComponent : ToolButtonComponent;

/// <summary>A grill, plate or skewer for the oven.</summary>
public sealed class OvenTool : ComponentBehaviour
{
    [Persistent]
    public OvenToolType Type;

    /// <summary>Fingers move food only within this box.</summary>
    [Persistent]
    public BoxCollider? Constrain;

    /// <summary>One for each level, from level 1 on.</summary>
    [Persistent]
    public ParticleSystem[] Smokes = [];

    /// <summary>All of them play at every level.</summary>
    [Persistent]
    public ParticleSystem[] Oils = [];

    /// <summary>Level 0 stops all effects.</summary>
    public void ShowLevel(int level)
    {
        foreach (var effect in Smokes.Concat(Oils))
            effect.Stop();
        if (level == 0)
            return;
        Smokes.ElementAtOrDefault(level - 1)?.Play();
        foreach (var oil in Oils)
            oil.Play();
    }
}

public static class OvenToolUtilities
{
    public static readonly IReadOnlyDictionary<OvenToolType, string> IDStringTable =
        NameTable.Of<OvenToolType>();

    public static string AsString(this OvenToolType type) =>
        IDStringTable.GetValueOrDefault(type) ?? type.ToString();
}
