using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Dining.Cleaning;

/// <summary>Something that a meal soils: the tablecloth, a used plate.</summary>
public sealed class DirtComponent : ComponentBehaviour
{
    [Persistent]
    public readonly ReactiveValue<bool> IsDirty = new();
}
