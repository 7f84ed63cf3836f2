/*
 * Matches the access point name stored in the world's settings with a handler and runs it. The
 * setting is the hand-over: a name under AccessPointKey means that a link waits, the listener's
 * event starts TryToRunAccessPoint, and the name is deleted after the attempt. A name without a
 * handler sets a flag that waits for the backend data; then a popup proposes an update, and
 * accepting it leads through the parents' gate to the store. Initialize has to run first, since it
 * creates the handlers and subscribes to both events.
 */
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Ticks;
using Tav.Base.EventAggregator;
using Tav.Base.GenericPopup;
using Tav.Base.ParentsLock;
using static Tav.Base.TavDeepLinkerMessages;

namespace Tav.Base;

/// <summary>Follows a link that opened the program to the place that it names, or else proposes an update.</summary>
public sealed class TavDeepLinker
{
    public const string AccessPointKey = "AccessPointKey";

    internal const string Tag = "<color=orange>TavDeepLinker</color>";

    private static readonly PerWorld<TavDeepLinker> instance = new(() => new());

    /// <summary>
    /// Empty until Initialize, so before that each name counts as unknown.
    /// </summary>
    private List<ITavDeepLinker> handlers = [];
    private bool isInitialized;
    private bool hasWrongAccessPointRequestPending;
    private bool hasBackendData;

    public static TavDeepLinker Instance => instance.Value;

    public string ImplementedAccessPointsLog =>
        "Implemented AccessPoints:\n"
        + string.Concat(
            handlers.Select(handler =>
                $" Access point: {handler.AccessPoint} |  AccessPointClass: {handler.GetType().Name}\n"
            )
        );

    internal static string StoredAccessPoint => World.Current.Settings.GetString(AccessPointKey);

    /// <summary>A link arrived and was not followed yet.</summary>
    public static bool HasAccessPointData() => World.Current.Settings.Has(AccessPointKey);

    public void Initialize()
    {
        // A second run would subscribe to both events again and create the handlers anew.
        if (isInitialized)
            return;
        isInitialized = true;
        TavLogger.Log(Tag, "Initializing!");
        PersistentObject.With<TavDeepLinkerListener>().OnFindAccessPointParameterData +=
            TryToRunAccessPoint;
        handlers = TavBaseReflectionHelper.CreateInstance<ITavDeepLinker>();
        TavBaseEventAggregator
            .GetEvent<OnAllDataReceivedEvent>()
            .Subscribe(HandleOnAllDataReceived);
        TavLogger.Log(Tag, "\n" + ImplementedAccessPointsLog);
    }

    public void TryToRunAccessPoint()
    {
        if (!HasAccessPointData())
            return;
        try
        {
            Run(StoredAccessPoint);
        }
        finally
        {
            // Also after a handler's exception, or the link would come back at every start.
            World.Current.Settings.Delete(AccessPointKey);
        }
    }

    /// <summary>Only in a development build.</summary>
    public void EditorTestRunAccessPoint(string accessPoint)
    {
        if (!Log.IsDevelopmentBuild)
            return;
        // Takes the same way through the settings as a real link, so lookup and deletion are
        // exercised too.
        World.Current.Settings.Set(AccessPointKey, accessPoint);
        TryToRunAccessPoint();
    }

    private static void HandleProposalClosed(bool isAccepted)
    {
        if (isAccepted)
            TavParentsLockManager.Show(HandleGateClosed);
    }

    private static void HandleGateClosed(bool isPassed)
    {
        if (!isPassed)
            return;
        var configuration = TavBase.Instance.RuntimeCoreData;
        // The game's own store address comes first; if it is null or blank, the default one is
        // opened. The first part of the pair only tells the log which was taken.
        var (source, address) = string.IsNullOrWhiteSpace(
            configuration.gameInformationData.storeURL
        )
            ? ("framework:", configuration.baseInformationData.defaultStoreURL)
            : ("CMS: ", configuration.gameInformationData.storeURL);
        TavLogger.Log(Tag, $" StoreURL set in {source}{address}");
        World.Current.Opener.Open(address);
    }

    private void Run(string name)
    {
        // Case is ignored, so "testaccesspoint" finds "TestAccessPoint". If two handlers share a
        // name, the first in the list runs.
        if (
            handlers.Find(handler =>
                string.Equals(handler.AccessPoint, name, StringComparison.OrdinalIgnoreCase)
            ) is
            { } match
        )
        {
            match.OnAccessPointTriggered();
            TavLogger.Log(Tag, "Found AccessPoint implementation for parameter " + name);
            return;
        }
        // Set before the try: with the backend data already here the popup comes at once,
        // otherwise HandleOnAllDataReceived tries again later.
        hasWrongAccessPointRequestPending = true;
        TryProposeUpdate();
    }

    private void HandleOnAllDataReceived()
    {
        // One arrival is enough, since hasBackendData stays true from then on.
        TavBaseEventAggregator
            .GetEvent<OnAllDataReceivedEvent>()
            .Unsubscribe(HandleOnAllDataReceived);
        hasBackendData = true;
        TryProposeUpdate();
    }

    /// <summary>Waits for the backend, which knows the store's address.</summary>
    private void TryProposeUpdate()
    {
        // The unknown link and the backend data may come in either order. Both call this, and only
        // the call that finds both flags set goes on.
        if (!hasWrongAccessPointRequestPending || !hasBackendData)
            return;
        // Cleared so that one unknown link gives one popup; the next one sets it again.
        hasWrongAccessPointRequestPending = false;
        TavLogger.Log(
            Tag,
            "No AccessPoint implementation was found for parameter " + StoredAccessPoint
        );
        TavGenericPopupManager.ShowPopup(
            new TavGenericPopupConfiguration(
                GetLocalizedMessage(UpdateProposal),
                GetLocalizedMessage(Yes),
                GetLocalizedMessage(No)
            ),
            HandleProposalClosed
        );
    }
}
