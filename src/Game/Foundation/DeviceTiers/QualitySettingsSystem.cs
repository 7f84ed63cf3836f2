using Saucepan.Engine.Objects;

namespace Saucepan.Game.Foundation.DeviceTiers;

/// <summary>
/// Holds the device's tier, which every costly feature follows, and removes objects that are too much for it. They don't
/// come back when the tier rises.
/// </summary>
public sealed class QualitySettingsSystem : SystemBehaviour
{
    [Persistent]
    public DevicePerformanceReactiveProperty Performance { get; } = new();

    public Group DevicePerformanceEntities { get; private set; } = null!;

    protected override void OnInitialize() =>
        DevicePerformanceEntities = CreateGroup(
            typeof(ViewComponent),
            typeof(DevicePerformanceComponent)
        );

    public void OptimizeEntity(IEntity entity, DevicePerformance performance)
    {
        if (entity.Require<DevicePerformanceComponent>().Performance > performance)
            entity.Require<ViewComponent>().Transforms[0].SceneObject.Destroy();
    }

    protected override void OnEnable()
    {
        // Before anybody follows the tier: while it is unknown, every object would be too much.
        Performance.Value = Devices.Performance;
        Performance.Subscribe(Apply).AddTo(Disposer);
        OnEvent<QualityLevelEvent>(Force);
        ForEach(DevicePerformanceEntities, entity => OptimizeEntity(entity, Performance.Value));
    }

    private void Apply(DevicePerformance performance)
    {
        World.Picture.Quality = StaticVariables.QualityLevels[performance];
        World.Picture.TextureLimit = StaticVariables.TextureLimits[performance];
        foreach (var entity in DevicePerformanceEntities.Entities)
            OptimizeEntity(entity, performance);
    }

    private void Force(QualityLevelEvent wanted) =>
        Performance.Value = wanted.Level switch
        {
            0 => DevicePerformance.Low,
            1 => DevicePerformance.Medium,
            2 => DevicePerformance.High,
            _ => Performance.Value,
        };
}
