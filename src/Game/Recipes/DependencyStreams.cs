using Saucepan.Engine.Values;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Recipes;

internal static class DependencyStreams
{
    /// <summary>Values pass at once while the flag is true; earlier ones pass, in their order, when it becomes true.</summary>
    public static Observable<T> HeldUntil<T>(this Observable<T> values, ReactiveValue<bool> flag) =>
        values.SelectMany(value => flag.Where(static isSet => isSet).Take(1).Select(_ => value));
}
