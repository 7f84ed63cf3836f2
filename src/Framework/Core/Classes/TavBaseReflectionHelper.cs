/*
 * Keeps a list of types and answers a lookup by interface with the matching types, or with new
 * instances of them, in list order. Nothing is cached: a lookup sees what was registered before
 * it, and each creation makes new objects.
 */
using Saucepan.Engine.Ticks;
using Tav.Analytics;
using Tav.Base.Core;
using Tav.CrossPromotion3;
using Tav.GameSettings;
using Tav.GameSettings.Core;
using Tav.MyCenter;
using Tav.Starter2.Core;

namespace Tav.Base;

/// <summary>
/// Which classes fill the framework's interfaces. They stand in a list, in an order that matters where two compete; a
/// game adds its own behind them before the start.
/// </summary>
public static class TavBaseReflectionHelper
{
    private static readonly PerWorld<List<Type>> classes = new(() =>
        [
            typeof(TavUpdaterProxy),
            typeof(TavPermissionHandler),
            typeof(TavMyCenter),
            typeof(TavGameSettings),
            typeof(TavCrossPromotion3),
            typeof(TavAnalytics),
            typeof(TavStarterProxy),
            typeof(TavGameSettingsProxy),
            typeof(TavDeepLinkerTestAccessPoint),
            typeof(TavBaseTestModeListener),
            typeof(TavUpdaterModuleVersionInformation),
            typeof(TavPermissionModuleVersionInformation),
            typeof(TavBaseModuleVersionInformation),
            typeof(TavAnalyticsModuleVersionInformation),
            typeof(TavMyCenterModuleVersion),
            typeof(CP3ModuleVersionInformation),
            typeof(TavGameSettingsModuleVersionInformation),
        ]
    );

    /// <summary>
    /// Duplicates aren't checked, so a class registered twice is found and created twice. The new()
    /// constraint ensures the constructor that CreateInstance needs.
    /// </summary>
    public static void Register<TClass>()
        where TClass : class, new() => classes.Value.Add(typeof(TClass));

    /// <summary>
    /// Gives a new list, empty if nothing fits, which callers may change without touching the
    /// registry.
    /// </summary>
    public static List<Type> GetInterfaceImplementers(Type interfaceType) =>
        classes.Value.FindAll(interfaceType.IsAssignableFrom);

    public static List<T> CreateInstance<T>() =>
        CreateInstance<T>(GetInterfaceImplementers(typeof(T)));

    /// <summary>
    /// The parameter hides the field of that name. A type that isn't a T fails at the cast.
    /// </summary>
    public static List<T> CreateInstance<T>(IEnumerable<Type> classes) =>
        [.. classes.Select(type => (T)Activator.CreateInstance(type)!)];
}
