/*
 * Puts the flow systems on the kernel object in four separate lists, so that streams, memory care,
 * the main group and the framework setup can be started at different moments. The systems reach
 * each other by injection, as ResourceOptimizationSystem does with SceneLoadingSystem, so a new
 * one has to fit the moment of its list.
 */
using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Languages;
using Saucepan.Game.Flow.Loading;
using Saucepan.Game.Flow.Loading.Sets;
using Saucepan.Game.Flow.Reporting;
using Saucepan.Game.Flow.Saving;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Flow.Unlocks;

namespace Saucepan.Game.Flow;

/// <summary>This folder's systems that live for the whole run. <see cref="KernelSystems"/> says when each list starts.</summary>
internal static class FlowSystems
{
    public static void AddStreams(SceneObject kernel) => kernel.Add<StreamSystem>();

    public static void AddMemory(SceneObject kernel) => kernel.Add<ResourceOptimizationSystem>();

    public static void Add(SceneObject kernel)
    {
        kernel.Add<GameDataSystem>();
        kernel.Add<SceneLoadingSystem>();
        kernel.Add<ActiveSceneSystem>();
        kernel.Add<LanguageSwitchSystem>();
        kernel.Add<AnalyticsSystem>();
        kernel.Add<RecipeProgressionSystem>();
        kernel.Add<UnlockableFXSystem>();
    }

    public static void AddFramework(SceneObject kernel) => kernel.Add<TavFrameworkSetupSystem>();
}
