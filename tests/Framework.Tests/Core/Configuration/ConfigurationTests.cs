/*
 * Checks how the game's JSON configuration becomes runtime data, and what happens to missing,
 * null, unknown or broken parts. Each reading test builds its own game from a text and looks at
 * the data that comes out, either through a new TavBaseData or through the running TavBase. The
 * last test checks the numbers of the country codes and needs no game.
 */
using Tav.Base;
using Tav.Base.Data;

namespace Saucepan.Framework.Tests.Core.Configuration;

public sealed class ConfigurationTests
{
    [Fact]
    public void A_text_changes_only_what_it_names()
    {
        using var game = new FrameworkGame(
            """
            {
              "baseInformationData": { "killOutgoingTraffic": true },
              "gameInformationData": { "countryCode": 5, "unheardOf": 1 },
              "buildInformationData": { "supportedLanguages": ["English", "German"] }
            }
            """
        );
        var data = new TavBaseData().GetRuntimeCoreData();

        // The unknown key "unheardOf" does not stop the reading, as the languages from the section
        // after it arrive. Sections and keys that the text leaves out keep their defaults: false
        // or an empty text.
        Assert.True(data.baseInformationData.killOutgoingTraffic);
        Assert.False(data.baseInformationData.canPlayOffline);
        Assert.Equal(TavBaseCountryCode.US, data.gameInformationData.countryCode);
        Assert.Equal(["English", "German"], data.buildInformationData.supportedLanguages);
        Assert.False(data.tavStarterData.showIntroVideo);
        Assert.Equal("", data.analyticsInformationData.mixpanelToken);
    }

    [Fact]
    public void Null_counts_as_a_missing_key()
    {
        using var game = new FrameworkGame(
            """
            {
              "tavStarterData": null,
              "buildInformationData": { "supportedLanguages": null, "platform": null },
              "gameInformationData": { "regionsEndpoints": [null, { "url": null }], "reviewMode": null },
              "baseInformationData": { "killOutgoingTraffic": true }
            }
            """
        );
        var data = TavBase.Instance.RuntimeCoreData;

        // This key comes last in the text, so it also shows that none of the nulls before it ended
        // the reading.
        Assert.True(data.baseInformationData.killOutgoingTraffic);
        Assert.Empty(data.buildInformationData.supportedLanguages);
        // Of the two endpoints, the null one is dropped, while the one with a null url is kept
        // with an empty text.
        Assert.Equal("", Assert.Single(data.gameInformationData.regionsEndpoints).url);
    }

    [Fact]
    public void A_broken_text_gives_the_defaults()
    {
        using var game = new FrameworkGame("{ \"baseInformationData\": ");
        // Even after a failed read, the sections and texts are there and not null, so callers can
        // use them without a check.
        Assert.Empty(new TavBaseData().GetRuntimeCoreData().buildInformationData.platform);
        Assert.Contains(game.Lines, line => line.Contains("TavBaseRuntimeData can't be read"));
    }

    [Fact]
    public void Countries_have_the_numbers_that_the_backend_uses() =>
        Assert.Equal(
            [(0, "Unknown"), (2, "CN"), (100, "MN"), (247, "IO")],
            new[] { 0, 2, 100, 247 }.Select(i => (i, ((TavBaseCountryCode)i).ToString()))
        );
}
