using Saucepan.Engine.Ticks;
using Tav.Analytics.Core.Platforms.EngineSDK;
using Tav.Base;

namespace Tav.Analytics;

/// <summary>Where game and framework report what happens.</summary>
public sealed class TavAnalytics() : ScreenlessModuleProxy("TavAnalytics")
{
    private static readonly PerWorld<TavAnalytics> instance = new(() => new());

    public static TavAnalytics Instance => instance.Value;

    public EngineAnalyticsManager EngineAnalytics { get; } = new();

    public SensorsDataManager SensorsData { get; } = new();

    public FlurryManager Flurry { get; } = new();

    public override void Initialize()
    {
        instance.Value = this;
        base.Initialize();
    }
}
