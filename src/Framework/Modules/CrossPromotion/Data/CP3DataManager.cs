/*
 * Takes a block of promotion data from the cache or from the backend's event, requests a picture
 * for each picked icon and raises OnDataLoaded once the round is over. Initialize comes first, as
 * it reads the cache and subscribes to the event; requests start only from HandleModuleLaunched
 * on. ProcessCPData resets the state of a round, and HandleOnRequestComplete counts its answers
 * down. In a session where canFillPanel is false the pictures are still loaded, but listeners
 * aren't told.
 */
using Saucepan.Engine.Ticks;
using Tav.Base;
using Tav.Base.Data;
using Tav.Base.EventAggregator;
using static Tav.CrossPromotion3.TavCrossPromotion3;

namespace Tav.CrossPromotion3;

/// <summary>Turns the stored or a newly received block into icons with their pictures.</summary>
public sealed class CP3DataManager
{
    private const string Tag = nameof(CP3DataManager);
    private const string FirstSessionKey = "CP3FirstSessionKey";

    private readonly CP3DataRequestProcessor requestProcessor = new();
    private Dictionary<CP3IconData, byte[]> loadedIcons = [];
    /// <summary>
    /// What listeners were given last, kept to tell whether a new round differs.
    /// </summary>
    private Dictionary<CP3IconData, byte[]>? toldIcons;
    private List<CP3IconData>? pickedIcons;
    private CP3Data? data;
    private string cachedText = "";
    /// <summary>
    /// Requests of the current round still without an answer, failed ones included once they report
    /// back.
    /// </summary>
    private int openRequests;
    private bool isLaunched;
    private bool canFillPanel;

    /// <summary>The icons that have a picture, in the order in which they were picked.</summary>
    public event Action<Dictionary<CP3IconData, byte[]>>? OnDataLoaded;

    public void Initialize()
    {
        requestProcessor.OnRequestComplete += HandleOnRequestComplete;
        cachedText = CP3DataPersistence.ReadCPDataFromCache();
        TryParse(cachedText);
        // The key is stored at the first launch, so finding it means an earlier session got that
        // far.
        canFillPanel = World.Current.Settings.Has(FirstSessionKey);
        TavBaseEventAggregator.GetEvent<OnCP3ReceiveDataEvent>().Subscribe(HandleOnReceiveData);
    }

    public void HandleModuleLaunched()
    {
        if (!isLaunched && !canFillPanel)
            BeginFirstSession();
        isLaunched = true;
        // A repeated launch stops here while requests run or when every picked icon has its
        // picture. With 3 of 5 loaded, all 5 are requested again. Before the first round
        // pickedIcons is null, which equals no count, so the round starts.
        if (data == null || IsAProcessOnGoing() || loadedIcons.Count == pickedIcons?.Count)
            return;
        CP3Logger.Log(Tag, "Will try to load/download icons.");
        ProcessCPData(data);
    }

    public bool IsAProcessOnGoing() => openRequests > 0;

    private void BeginFirstSession()
    {
        var setting = TavBase
            .Instance
            .RuntimeCoreData
            .crossPromotion3InformationData
            .CP3FirstSessionNotShowKillSwitch;
        if (setting != null)
            CP3Logger.Log(Tag, $"CP3FirstSessionNotShowKillSwitch: {setting}");
        // True lets the panel fill, whatever the setting's name suggests, and a missing setting
        // counts as true. A false holds for this session only, since the key stored next lets
        // Initialize allow the panel from then on.
        canFillPanel = setting ?? true;
        World.Current.Settings.Set(FirstSessionKey, FirstSessionKey);
    }

    private void HandleOnReceiveData(string text)
    {
        // With something cached, an empty or identical answer changes nothing. With an empty
        // cache, an empty text goes on to TryParse, which rejects it.
        if (cachedText != "" && (text == "" || text == cachedText))
        {
            CP3Logger.Log(
                Tag,
                "Cached data and backend data are the same, will not process backend data."
            );
            return;
        }
        CP3Logger.Log(Tag, "Received backend data: " + text);
        if (!TryParse(text))
            return;
        // Comes after parsing, so an unreadable answer replaces neither the cache nor the data in
        // use.
        CP3DataPersistence.WriteCPDataFromBackend(cachedText = text);
        if (!isLaunched)
        {
            CP3Logger.Log(Tag, "Will process backend data when module is launched.");
            return;
        }
        CP3Logger.Log(Tag, "Will process newly received backend data.");
        ProcessCPData(data!);
    }

    private bool TryParse(string text)
    {
        if (text == "")
            return false;
        try
        {
            data = JsonRecord.Parse<CP3Data>(text);
            return true;
        }
        catch (Exception fault)
        {
            CP3Logger.LogError(Tag, fault.Message);
            return false;
        }
    }

    private void ProcessCPData(CP3Data block)
    {
        // Earlier requests are stopped before the reset, because a late answer would lower the new
        // round's count and end it early.
        requestProcessor.StopAllRequests();
        (openRequests, loadedIcons, pickedIcons) = (0, [], []);
        var config = block.panelConfigData;
        if (config.numberOfIconsToShow <= 0 || block.iconDatas.Length == 0)
        {
            TrySendOnDataLoadedEvent();
            return;
        }
        pickedIcons = CP3DataUtils.GetIconDatasToProcess(
            block.iconDatas,
            config.numberOfIconsToShow,
            config.randomizeIcons
        );
        // Must be set before the first request: an answer that came at once would otherwise find 0
        // and end the round.
        openRequests = pickedIcons.Count;
        pickedIcons.ForEach(requestProcessor.RequestIcon);
    }

    private void HandleOnRequestComplete(CP3IconData icon, byte[]? bytes)
    {
        if (bytes != null)
            loadedIcons[icon] = bytes;
        if (--openRequests > 0)
            return;
        // Answers come in any order, so the pictures are put back into picked order. If A, B and C
        // were picked, B failed and C came before A, the result is A, C. The field keeps the old
        // dictionary until the new one is complete, so the lookups still work.
        loadedIcons = pickedIcons!
            .Where(loadedIcons.ContainsKey)
            .ToDictionary(static picked => picked, picked => loadedIcons[picked]);
        TrySendOnDataLoadedEvent();
    }

    private void TrySendOnDataLoadedEvent()
    {
        if (canFillPanel)
        {
            // A second try may bring nothing new, and the panel would pop in again.
            if (toldIcons?.Keys.SequenceEqual(loadedIcons.Keys) != true)
                OnDataLoaded?.Invoke(toldIcons = loadedIcons);
        }
        else
            CP3Logger.Log(
                Tag,
                "CP3 is disabled for the current session, won't inform module that all data has been loaded."
            );
    }
}
