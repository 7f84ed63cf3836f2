using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Flow.Unlocks;

/// <summary>Celebrates the item's unlocking, once, when the child can see it.</summary>
public sealed class UnlockableFXComponent : ComponentBehaviour
{
    /// <summary>Kept from one run to the next under the entity's id.</summary>
    [Persistent]
    public ReactiveValue<bool> HasSeen { get; } = new();

    [Persistent]
    public UnlockableFX? UnlockableFX { get; set; }

    /// <summary>Whoever sees it has seen the item. None: the first one on the item.</summary>
    [Persistent]
    public Renderer? Renderer { get; set; }
}
