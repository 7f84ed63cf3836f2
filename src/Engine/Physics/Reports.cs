using Saucepan.Engine.Values;

namespace Saucepan.Engine.Physics;

/// <summary>
/// What begins, goes on and ends between colliders. Told after physics is done, never inside it. Whoever is switched
/// off goes silently: nothing is told to have ended.
/// </summary>
public sealed class Reports<T>
{
    public Signal<T> Entered { get; } = new();

    /// <summary>Every tick.</summary>
    public Signal<T> Stayed { get; } = new();

    public Signal<T> Left { get; } = new();
}
