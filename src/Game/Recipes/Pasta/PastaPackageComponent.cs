using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Recipes.Pasta;

/// <summary>A package of one kind of pasta. Held over a pot, it opens and pours.</summary>
public sealed class PastaPackageComponent : ComponentBehaviour
{
    /// <summary>One piece.</summary>
    [Persistent]
    public SceneObject? Pasta;

    [Persistent]
    public Transform? ClosedModel;

    [Persistent]
    public Transform? OpenedModel;

    /// <summary>A burst has fewer pieces than this.</summary>
    [Persistent]
    public int SpawnNum;

    /// <summary>Seconds between two pieces of a burst.</summary>
    [Persistent]
    public RangedFloat SpawnInterval;

    [Persistent]
    public readonly ReactiveValue<bool> IsOpened = new();
}
