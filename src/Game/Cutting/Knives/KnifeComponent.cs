using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Cutting.Knives;

public sealed class KnifeTypeReactiveProperty(KnifeType initial) : ReactiveValue<KnifeType>(initial)
{
    public KnifeTypeReactiveProperty()
        : this(KnifeType.PizzaKnife) { }
}

/// <summary>The knife that the child holds. The toggle beside it opens the rack.</summary>
public sealed class KnifeComponent : ComponentBehaviour
{
    [Persistent]
    public KnifeTypeReactiveProperty Type { get; } = new();
}

/// <summary>A place in the rack, which gives one knife. Its toggle is on while that one is held.</summary>
public sealed class CuttingBoardComponent : ComponentBehaviour
{
    [Persistent]
    public KnifeType Type;
}

/// <summary>Marks the surface that strokes are drawn on, and holds the knife line's stroke as screen points.</summary>
public sealed class LineComponent : ComponentBehaviour
{
    [Persistent]
    public Vector3 Start;

    [Persistent]
    public Vector3 End;
}
