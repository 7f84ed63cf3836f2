using System.Diagnostics.CodeAnalysis;

namespace Saucepan.Engine.Objects;

/// <summary>
/// A destroyed object counts as none, also where a list or a reactive value still holds it. Ask with these two, never
/// with a bare null test.
/// </summary>
public static class Existence
{
    public static bool IsAlive([NotNullWhen(true)] this SceneObject? thing) =>
        thing is { IsGone: false };

    public static bool IsAlive([NotNullWhen(true)] this Component? thing) =>
        thing is { IsGone: false };

    /// <summary>The object, or none if it was destroyed: "thing.OrNull()?.Name".</summary>
    public static SceneObject? OrNull(this SceneObject? thing) => thing.IsAlive() ? thing : null;

    public static T? OrNull<T>(this T? thing)
        where T : Component => thing.IsAlive() ? thing : null;
}
