/*
 * Checks how a device is sorted into a performance tier and a screen shape, and that objects too
 * costly for the tier leave the scene. The first two tests call Devices directly with plain
 * numbers. The last one runs a whole game on a strong device, then lowers its quality by event and
 * looks at what is left.
 */
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Foundation.DeviceTiers;

namespace Saucepan.Game.Tests.Foundation;

public class DeviceTierTests
{
    /// <summary>
    /// A known model settles the tier whatever the memory, and its case matters: in lower case the
    /// Nexus falls through to its 512 of memory and is Low. At 2048 the processors decide, while
    /// 2560 is Medium even with one.
    /// </summary>
    [Theory]
    [InlineData("samsung SM-N9005", 512, 1, DevicePerformance.Medium)]
    [InlineData("samsung SM-T805", 9000, 8, DevicePerformance.Low)]
    [InlineData("Huawei Nexus 6P", 512, 1, DevicePerformance.Medium)]
    [InlineData("huawei nexus 6p", 512, 1, DevicePerformance.Low)]
    [InlineData("", 1535, 8, DevicePerformance.Low)]
    [InlineData("", 2048, 1, DevicePerformance.Low)]
    [InlineData("", 2048, 3, DevicePerformance.Medium)]
    [InlineData("", 2048, 4, DevicePerformance.High)]
    [InlineData("", 2560, 1, DevicePerformance.Medium)]
    [InlineData("", 16000, 8, DevicePerformance.High)]
    public void A_device_is_judged_by_its_model_then_by_its_memory(
        string model,
        int memory,
        int processors,
        DevicePerformance expected
    ) => Assert.Equal(expected, Devices.PerformanceOf(new(model, memory, processors)));

    /// <summary>
    /// 1280 / 736 is 1.74, nearer to 1.78 than to 1.33. An upright screen, 0.575, is not forced
    /// into a shape.
    /// </summary>
    [Theory]
    [InlineData(1280, 736, AspectRatio.SIXTEEN_BY_NINE)]
    [InlineData(1024, 768, AspectRatio.FOUR_BY_THREE)]
    [InlineData(2340, 1080, AspectRatio.SUPER_WIDE)]
    [InlineData(736, 1280, AspectRatio.UNKNOWN)]
    public void The_nearest_known_shape_of_screen_counts(
        float width,
        float height,
        AspectRatio expected
    ) => Assert.Equal(expected, Devices.AspectRatioOf(width / height));

    [Fact]
    public void Only_what_is_too_much_for_the_tier_is_removed_now_and_later()
    {
        using var host = new GameHost(new WorldOptions { Device = new("", 8000, 4) });
        var container = GameStart.Run(host.World);
        host.World.Scenes.Register(
            new(
                "Kitchen",
                scene =>
                {
                    foreach (var tier in Enum.GetValues<DevicePerformance>())
                        AddCostly(scene.Add(tier.ToString()), tier);
                }
            )
        );
        host.World.Scenes.Load("Kitchen");
        host.Tick(2);
        Assert.Equal("Unknown Low Medium High", Left());

        // Level 1 removes what is above Medium. Level 7 changes nothing, so Quality is still 1
        // below.
        container.Resolve<IEventSystem>().Publish(new QualityLevelEvent(1));
        container.Resolve<IEventSystem>().Publish(new QualityLevelEvent(7));
        host.Tick();
        Assert.Equal("Unknown Low Medium", Left());
        Assert.Equal(1, host.World.Picture.Quality);

        string Left() =>
            string.Join(
                ' ',
                host.World.Scenes.All<DevicePerformanceComponent>().Select(left => left.Name)
            );
    }

    private static void AddCostly(SceneObject thing, DevicePerformance tier)
    {
        thing.Add<EntityBehaviour>();
        thing.Add(new DevicePerformanceComponent { Performance = tier });
    }
}
