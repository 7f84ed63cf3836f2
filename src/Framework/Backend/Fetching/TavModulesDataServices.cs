using Tav.Base.EventAggregator;

namespace Tav.Base.ModulesDataServices;

/// <summary>Hands each module its block of the backend's answer.</summary>
public static class TavModulesDataServices
{
    public static void ParseAndSendToModules(string json) =>
        TavBaseThreadManager.QueueOnMainThread(() =>
            TavBaseEventAggregator.GetEvent<OnAllDataReceivedEvent>().Publish()
        );
}
