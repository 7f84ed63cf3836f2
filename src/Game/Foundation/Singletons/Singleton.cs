/*
 * Gives each world one instance of T, looked up on demand and kept in a per-world field. Instance
 * returns the kept one while it is alive; otherwise FindOrMake searches the scenes and, if there
 * is none, adds a new object to the persistent scene. OnInit is the hook for subclasses to set
 * themselves up.
 */
using System.Runtime.CompilerServices;
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;

namespace Saucepan.Game.Foundation.Singletons;

/// <summary>A behaviour of which a running game has one: found in its scenes, or made when it is first asked for.</summary>
public abstract class Singleton<T> : Behaviour
    where T : Singleton<T>, new()
{
    private static readonly PerWorld<T?> _instance = new();

    /// <summary>None once the program is ending.</summary>
    public static T? Instance
    {
        get
        {
            // Checked first, so that a late call during the shutdown neither searches nor creates
            // anything.
            if (applicationIsQuitting)
            {
                Log.Warning(
                    $"[Singleton] Instance '{typeof(T)}' already destroyed on application quit. Won't create again - returning null."
                );
                return null;
            }
            // Covers the first call as well as an instance that has been destroyed since; both
            // lead to a new search.
            if (!_instance.Value.IsAlive())
                _instance.Value = FindOrMake();
            return _instance.Value;
        }
    }

    private static bool applicationIsQuitting => World.Current.IsQuitting;

    /// <summary>Once, before anybody gets to see the instance.</summary>
    protected virtual void OnInit() => Log.Info($"Singleton<T>.OnInit - Type={typeof(T)}");

    protected override void OnQuit() =>
        Log.Info(
            $"Singleton.OnQuitNotice - Name={Name} ; ID={RuntimeHelpers.GetHashCode(SceneObject)}"
        );

    private static T FindOrMake()
    {
        var scenes = World.Current.Scenes;
        var present = scenes.All<T>();
        if (present.Count > 1)
        {
            Log.Error(
                "[Singleton] Something went really wrong  - there should never be more than 1 singleton! Reopenning the scene might fix it."
            );
            return present[0];
        }
        T instance;
        if (present.Count == 1)
        {
            instance = present[0];
            Log.Info($"[Singleton] Using instance already created: {instance.Name}");
        }
        else
        {
            // Put in the persistent scene, so that the instance doesn't depend on the scene that
            // happened to ask for it.
            instance = scenes.Persistent.Add($"(singleton) {typeof(T).FullName}").Add<T>();
            Log.Info(
                $"[Singleton] An instance of {typeof(T)} is needed in the scene, so '{instance.SceneObject}' was created with KeepOnSceneChange."
            );
        }
        // The field is filled only after this method returns. An OnInit that asks for Instance
        // would therefore come back in here, so it must use this instead.
        instance.OnInit();
        return instance;
    }
}
