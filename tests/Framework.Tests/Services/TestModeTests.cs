/*
 * Runs the framework's test mode inside a FrameworkGame, from its two inputs: a phrase fetched
 * from a server, which decides whether the device is allowed, and an action file in the data
 * folder. Touching TavBase.Instance starts the framework, so each test prepares the network or the
 * file before that.
 */
using Saucepan.Engine.Hosting;
using Tav.Base;

namespace Saucepan.Framework.Tests.Services;

public sealed class TestModeTests : IDisposable
{
    private readonly string data = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(data, recursive: true);

    /// <param name="answer">Null: the server stays silent.</param>
    [Theory]
    [InlineData("soup", "soup", 200, true)]
    [InlineData("soup", "soup\n", 200, false)]
    [InlineData("soup", "soup", 404, false)]
    [InlineData("soup", null, 0, false)]
    [InlineData("", "", 200, false)]
    public void Only_the_exact_phrase_allows_the_device(
        string phrase,
        string? answer,
        int status,
        bool isAllowed
    )
    {
        var network = new ScriptedNetwork(connection =>
        {
            if (answer != null)
                connection.Answer(answer, status);
        });
        using var game = new FrameworkGame(
            $$"""{ "baseInformationData": { "TestModeUrl": "http://team.invalid/?no_cache=", "TestModePhrase": "{{phrase}}" } }""",
            new() { Network = network }
        );
        _ = TavBase.Instance;
        game.RunFor(6.2);

        Assert.Equal(isAllowed, TavBaseTestMode.Instance.IsAllowed);
        // Being allowed does not switch the mode on; even the matching phrase leaves it disabled.
        Assert.False(TavBaseTestMode.Instance.IsEnabled);
        // With an empty phrase no request goes out, so the equally empty answer in that case
        // cannot count as a match.
        Assert.Equal(phrase == "" ? 0 : 1, network.Connections.Count);
        Assert.All(
            network.Connections,
            connection => Assert.Matches(@"no_cache=\d{18}$", connection.Request.Url)
        );
        Assert.All(network.Connections, connection => Assert.True(connection.IsClosed));
    }

    [Fact]
    public void The_action_file_is_read_at_the_start_and_at_every_return()
    {
        File.WriteAllText(Path.Combine(data, "test-mode-action.txt"), "ShareActionData");
        using var game = new FrameworkGame(options: new() { DataFolder = data });
        _ = TavBase.Instance;
        Assert.Equal(
            "ShareLogs;ShareCmsBackendData;ClearCachedBackendDataRequestUrl;",
            File.ReadAllText(Path.Combine(data, "test-mode-actions.txt"))
        );

        // None of these counts as an action: the empty text, names without the TestMode/ prefix,
        // and a text of 1030 characters.
        foreach (
            var useless in new[] { "", "enable", "ShareLogs", "Enable" + new string(' ', 1024) }
        )
            Ask(useless);
        Assert.Null(TavConsole.History);
        Assert.False(Directory.Exists(Path.Combine(data, "shared")));

        // The trailing line break is accepted here, unlike in the server's phrase.
        Ask("TestMode/Enable\n");
        Ask("TestMode/ShareLogs");
        Assert.Contains(
            "Test mode is enabled.",
            File.ReadAllText(Assert.Single(Directory.GetFiles(Path.Combine(data, "shared"))))
        );
        // The device was refused in this run; the stored flag allows it at the next start.
        Assert.False(TavBaseTestMode.Instance.IsEnabled);
        Assert.True(new TavBaseTestModeDataManager().Data.IsTestModeEnabled);

        void Ask(string action)
        {
            // The file must be written before the pause and resume, since the return is what makes
            // the framework read it.
            File.WriteAllText(Path.Combine(data, "test-mode-action.txt"), action);
            game.World.Pause(true);
            game.World.Pause(false);
        }
    }
}
