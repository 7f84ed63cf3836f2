/*
 * Checks the list of installed programs that games share through a JSON file. Write puts a list in
 * a temporary shared folder, and Start runs a whole game against it and returns the programs it
 * found. Every start builds and disposes its own game, so only the file carries anything from one
 * start to the next.
 */
using Tav.Base.AppGroup;

namespace Saucepan.Framework.Tests.Core.AppGroup;

public sealed class AppGroupTests : IDisposable
{
    private const string Configuration =
        "{\"buildInformationData\": { \"bundleIdentifier\": \"us\" } }";

    private readonly string folder = Directory.CreateTempSubdirectory().FullName;

    /// <summary>
    /// Must match the place that the manager derives from SharedFolder, or the tests would write
    /// and read a file that the game never touches.
    /// </summary>
    private string ListFile =>
        Path.Combine(folder, "group.com.moku.games", "TavGamesGroupData.json");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Programs_that_are_gone_leave_the_list_and_this_one_joins_it()
    {
        // An entry stays if its dataPath exists: "there" points to the temporary folder, "gone" to
        // a path that doesn't exist.
        Write(
            $$"""{"appDatas":[{"bundleID":"there","dataPath":"{{folder}}"},{"bundleID":"gone","dataPath":"/no/such"}]}"""
        );
        Assert.Equal(["there", "us"], Start());
        Assert.Equal(
            $$"""{"appDatas":[{"bundleID":"there","dataPath":"{{folder}}"},{"bundleID":"us","dataPath":"{{folder}}"}]}""",
            File.ReadAllText(ListFile)
        );

        // The second start finds itself in the list.
        Assert.Equal(["there", "us"], Start());
    }

    [Theory]
    [InlineData("not a list")]
    [InlineData("")]
    [InlineData("""{"appDatas":null}""")]
    [InlineData("""{"appDatas":[null]}""")]
    public void A_list_that_makes_no_sense_is_begun_anew(string text)
    {
        Write(text);
        Assert.Equal(["us"], Start());
    }

    [Fact]
    public void On_Android_programs_share_nothing()
    {
        Assert.Empty(Start(new FakePhone()));
        Assert.False(File.Exists(ListFile));
    }

    private void Write(string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(ListFile)!);
        File.WriteAllText(ListFile, text);
    }

    private List<string> Start(FakePhone? phone = null)
    {
        using var game = new FrameworkGame(
            Configuration,
            // The list must get the full path all the same.
            new() { DataFolder = Path.GetRelativePath(".", folder), SharedFolder = folder }
        );
        // The phone must be in place before TavBase is first touched, because that is when the
        // platform matters for the list.
        phone?.Install();
        // Only the side effect is wanted: the first access starts the framework.
        _ = Tav.Base.TavBase.Instance;
        return TavBaseAppGroupManager.Instance.GetInstalledAppsList();
    }
}
