/*
 * Starts the framework with analytics switched on against a temporary folder and a scripted
 * network, and reads back what the adapters wrote. The constructor fixes the order: create the
 * game, let the test prepare the world, launch the modules, then feed in the backend's answer with
 * country and endpoint, and run a little so that it reaches them. The modules are reached through
 * static instances, so a test works with the game it has just built.
 */
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Ticks;
using Tav.Analytics;
using Tav.Base;
using Tav.Base.ModulesDataServices;

namespace Saucepan.Framework.Tests.Backend.Analytics;

/// <summary>The analytics module with every adapter switched on, a data folder, and a network that the test answers.</summary>
internal sealed class CountingGame : IDisposable
{
    /// <summary>
    /// The ampersand in the project's id is there for the opt-out test, which expects it escaped in
    /// the query.
    /// </summary>
    private const string Configuration = """
        {
          "buildInformationData": { "platform": "Google" },
          "baseInformationData": { "killOutgoingTraffic": true, "canPlayOffline": true },
          "analyticsInformationData": {
            "enabled": true, "engineAnalyticsEnabled": true, "firebaseEnabled": true,
            "engineCloudProjectId": "a&b", "enginePrivacyPageURL": "https://e.invalid/page",
            "engineOptOutStatusURL": "https://e.invalid/player/opt_out",
            "appsFlyerEnabled": true, "appsFlyerAppId": "app", "appsFlyerAPIKey": "key",
            "mixpanelEnable": true, "mixpanelToken": "token",
            "sensorsDataEnabled": true, "sensorsDataAppName": "app", "sensorsDataProductionServerURL": "https://s.invalid"
          }
        }
        """;

    private static readonly JsonSerializerOptions Readable = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    public CountingGame(
        string country = "US",
        Action<World>? prepare = null,
        string backend = "https://us.invalid"
    )
    {
        // Folder and Network are set by their initialisers, which run before this body.
        Game = new(Configuration, new() { DataFolder = Folder, Network = Network });
        // Settings and files that the modules should find at their start have to be made here,
        // before the launch.
        prepare?.Invoke(World);
        TavBase.Instance.LaunchUtilitiesAndModules();
        Game.RunFor(0.1);
        // The test gives the backend's answer itself, but what the modules ask for then is sent.
        TavBase.Instance.RuntimeCoreData.baseInformationData.killOutgoingTraffic = false;
        // With two dollar signs single braces are plain JSON, and the doubled ones insert country
        // and backend.
        TavModulesDataServices.ParseAndSendToModules(
            $$"""
            { "gameData": { "countryCode": "{{country}}", "region": "Global",
              "regionsEndpoints": [{ "region": "Global", "url": "{{backend}}" }] } }
            """
        );
        Game.RunFor(0.2);
    }

    public string Folder { get; } = Directory.CreateTempSubdirectory("saucepan").FullName;

    public ScriptedNetwork Network { get; } = new();

    public FrameworkGame Game { get; }

    public World World => Game.World;

    public TavAnalytics Analytics => TavAnalytics.Instance;

    /// <summary>Pauses the game, and gives name and parameters of all lines after the first.</summary>
    public List<string> Recorded(string service)
    {
        // The pause makes the adapters write what they hold. The game stays paused afterwards, and
        // a service without a file makes the read below throw.
        World.Pause(true);
        return
        [
            .. File.ReadLines(Path.Combine(Folder, "analytics", service + ".jsonl"))
                .Skip(1)
                .Select(line => JsonNode.Parse(line)!)
                .Select(line => $"{line["name"]} {line["parameters"]!.ToJsonString(Readable)}"),
        ];
    }

    public void Dispose()
    {
        // The game goes first, so that it is done with its files when the folder is deleted.
        Game.Dispose();
        Directory.Delete(Folder, recursive: true);
    }
}
