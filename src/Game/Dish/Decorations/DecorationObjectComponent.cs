using Saucepan.Engine.Values;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Dish.Decorations;

public enum DecorationState
{
    /// <summary>Not set up, like the copies that the finger carries.</summary>
    Default = 0,

    /// <summary>Hidden, and ready to be placed.</summary>
    NormalHint = 1,
    PlaceHint = 2,
    ReplaceHint = 3,

    /// <summary>It stands on the table.</summary>
    Released = 4,
}

/// <summary>One decoration at one seat. It is made once, and then only shown and hidden.</summary>
public sealed class DecorationObjectComponent : ComponentBehaviour
{
    public readonly DecorationStateReactiveProperty State = new();
    public readonly SceneObjectReactiveProperty ItemTemplate = new();

    public DecorationPoint Point { get; set; }
    public DecorationItemType Type { get; set; }
    public DecorationGroupComponent? Group { get; set; }

    /// <summary>That of the tray entry which sells it.</summary>
    public int Price { get; set; }
}

public sealed class DecorationObjectReactiveProperty(DecorationObjectComponent? initial)
    : ReactiveValue<DecorationObjectComponent?>(initial)
{
    public DecorationObjectReactiveProperty()
        : this(null) { }
}

public sealed class DecorationStateReactiveProperty(DecorationState initial)
    : ReactiveValue<DecorationState>(initial)
{
    public DecorationStateReactiveProperty()
        : this(DecorationState.Default) { }
}

/// <summary>A decoration is about to be cleared away; it still has its old state.</summary>
public sealed record DismissDecorationEvent(DecorationObjectComponent Target);
