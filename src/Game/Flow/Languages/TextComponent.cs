using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Flow.Languages;

/// <summary>Lets the text on the same object show what its key says in the player's language.</summary>
public sealed class TextComponent : ComponentBehaviour
{
    [Persistent]
    public ReactiveValue<string> StringKey { get; } = new("");
}
