/*
 * Keeps one instance of T per world and builds it on first access through Instance or
 * CreateSingleton. DestroySingleton uninitializes it and clears the slot, so the next access
 * builds a new one.
 */
using Saucepan.Engine.Ticks;

namespace Tav.Plazo.Core.Utility;

/// <summary>One plain object for each running game, made when it is first asked for.</summary>
public abstract class Singleton<T>
    where T : Singleton<T>, new()
{
    private static readonly PerWorld<T?> instance = new();

    public static T Instance => CreateSingleton();

    public static bool HasInstance => instance.Value != null;

    public static T CreateSingleton() => instance.Value ??= NewInstance();

    /// <summary>
    /// The slot is filled only after Initialize has returned, so an override of Initialize must not
    /// read Instance: it would find null and build again.
    /// </summary>
    public static T NewInstance()
    {
        var made = new T();
        made.Initialize();
        return made;
    }

    public static void DestroySingleton()
    {
        instance.Value?.Uninitialize();
        instance.Value = null;
    }

    public virtual void Initialize() { }

    public virtual void Uninitialize() { }
}
