using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Dining.Cleaning;

/// <summary>Something that a meal soils: the tablecloth, a used plate.</summary>
public sealed class DirtComponent : ComponentBehaviour
{
    [Persistent]
    public readonly ReactiveValue<bool> IsDirty = new();
}

/// <summary>Marks a spot on the tablecloth, shown or not.</summary>
public sealed class DirtSpotComponent : ComponentBehaviour;
