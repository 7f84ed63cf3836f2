using Saucepan.Engine.Ticks;
using Saucepan.Engine.Web;
using Saucepan.SampleServer;
using Tav.Base.EventAggregator;

namespace Saucepan.Play.Backend;

public static class BackendSteps
{
    /// <summary>For a game that talks to this server over the real network.</summary>
    public static WorldOptions GameOptions(
        this SampleBackend server,
        TemporaryFolder? data = null
    ) =>
        new()
        {
            Network = new HttpNetwork(),
            Configuration = server.Configuration,
            DataFolder = data?.Path,
        };

    /// <summary>Call it before the fetch can end. Gives 0 once all blocks are handed out, or else the failure's code.</summary>
    public static int WaitForFetch(this Playthrough play)
    {
        int? outcome = null;
        TavBaseEventAggregator.GetEvent<OnAllDataReceivedEvent>().Subscribe(() => outcome = 0);
        TavBaseEventAggregator
            .GetEvent<OnDataFetchFailureEvent>()
            .Subscribe(code => outcome = code);
        play.Child.WaitUntil(() => outcome != null, "the backend's answer", 60);
        return outcome!.Value;
    }
}
