/*
 * Checks which parents' lock panel is chosen and how failed attempts are reported. The first test
 * publishes blocks of settings to the data manager and then asks it for a panel; the second
 * triggers the analytics event and reads what was recorded.
 */
using Saucepan.Framework.Tests.Backend.Analytics;
using Tav.Base;
using Tav.Base.Data;
using Tav.Base.EventAggregator;
using Tav.Base.ParentsLock;
using Tav.Base.ParentsLock.Core;

namespace Saucepan.Framework.Tests.Modules.ParentsLock;

public sealed class GateDataTests
{
    /// <summary>
    /// Holds a null entry, an entry with an empty access point and "Easy" twice. The first "Easy"
    /// has to count, as the second one does not switch easy mode on.
    /// </summary>
    private const string Block = """
        { "cmsDataVersion": "7", "accessPointConfigs": [
            null, { "accessPoint": "", "easyModeEnabled": true },
            { "accessPoint": "Easy", "easyModeEnabled": true }, { "accessPoint": "Easy" } ] }
        """;

    /// <summary>
    /// The name must match in upper and lower case. An empty access point gets the hard panel
    /// although the block has an easy entry for it, and outside CN the rows expect the global panel
    /// even for "Easy".
    /// </summary>
    [Theory]
    [InlineData(TavBaseCountryCode.CN, "Easy", "TavParentsLock_CN_Easy")]
    [InlineData(TavBaseCountryCode.CN, "easy", "TavParentsLock_CN_Hard")]
    [InlineData(TavBaseCountryCode.CN, "", "TavParentsLock_CN_Hard")]
    [InlineData(TavBaseCountryCode.CN, null, "TavParentsLock_CN_Hard")]
    [InlineData(TavBaseCountryCode.US, "Easy", "TavParentsLock_Global")]
    public void Country_and_the_last_readable_block_choose_the_panel(
        TavBaseCountryCode country,
        string? accessPoint,
        string panel
    )
    {
        using var game = new FrameworkGame();
        var configuration = TavBase.Instance.RuntimeCoreData;
        configuration.gameInformationData.countryCode = country;
        var data = new TavParentsLockDataManager();
        data.Initialize();
        // The three texts after the good block are blank, broken and a JSON null. They leave the
        // status at Corrupted, but the settings and version 7 of the good block stay in use.
        foreach (var block in new[] { Block, " ", "{ broken", "null" })
            TavBaseEventAggregator.GetEvent<OnParentsLockDataEvent>().Publish(block);

        Assert.Equal(panel, data.GenerateShowData(accessPoint, forceShow: false).ParentLockType);
        Assert.Equal(TavParentsLockDataStatus.Corrupted, data.dataStatus);
        Assert.Equal("7", configuration.parentsLockInformationData.cmsDataVersion);
    }

    /// <summary>
    /// The event carries a range instead of the number: 3 is the top of 1-3, 4 begins 4-6, and from
    /// 10 on it is "10+".
    /// </summary>
    [Theory]
    [InlineData(0, "0")]
    [InlineData(3, "1-3")]
    [InlineData(4, "4-6")]
    [InlineData(9, "7-9")]
    [InlineData(10, "10+")]
    public void Wrong_slides_are_reported_in_ranges(uint slides, string label)
    {
        using var game = new CountingGame("CN");
        new TavParentsLockAnalyticsCnEasy().TriggerAnalyticsFailedEvent(slides);
        Assert.Equal(
            $$"""ParentLockE_Failed {"ParentsLockE_FailedTime":"{{label}}"}""",
            game.Recorded("SensorsData")[0]
        );
    }
}
