/*
 * Checks how version texts are compared and how the newest version is read from a change log.
 */
using Tav.Base.Data;

namespace Saucepan.Framework.Tests.Core.Versions;

public sealed class VersionTests
{
    /// <summary>
    /// Parts are compared as numbers, so 1.10 is above 1.9, and a missing part counts as 0, so 1.2
    /// equals 1.2.0. With a part that is no number both answers are false.
    /// </summary>
    [Theory]
    [InlineData("1.2", "1.2.0", true, false)]
    [InlineData("1.10", "1.9", true, true)]
    [InlineData("1.2", "1.3", false, false)]
    [InlineData("2.0", "1.5", true, true)]
    [InlineData("1.x", "1.0", false, false)]
    public void Versions_are_compared_number_by_number(
        string current,
        string target,
        bool equalOrHigher,
        bool higher
    )
    {
        using var game = new FrameworkGame();
        Assert.Equal(
            (equalOrHigher, higher),
            (
                TavBaseVersionChecker.IsVersionEqualOrHigher(current, target),
                TavBaseVersionChecker.IsVersionHigher(current, target)
            )
        );
    }

    /// <summary>
    /// The first version line from the top is taken, without its "v". A text without one gives an
    /// empty string.
    /// </summary>
    [Theory]
    [InlineData("Changes\nv 2.4.1\n- better\nv 2.4.0", "2.4.1")]
    [InlineData("Nothing yet", "")]
    public void The_newest_version_stands_first_in_a_change_log(string text, string version)
    {
        var file = Path.GetTempFileName();
        File.WriteAllText(file, text);
        Assert.Equal(version, TavModuleVersionChecker.GetVersionFromChangelog(file));
        File.Delete(file);
    }
}
