/*
 * Initialize subscribes to the data event, and OnDataReceived parses its payload into Data and
 * reports through dataStatus, whose setter raises OnDataStatusChanged. GenerateShowData combines
 * Data with the kill switch and the country code into a ShowData. The controller then builds the
 * gate from the template named there.
 */
using System.Text.Json;
using Tav.Base.Data;
using Tav.Base.EventAggregator;
using static Tav.Base.ParentsLock.TavParentsLockManager;

namespace Tav.Base.ParentsLock;

/// <summary>Keeps the backend's block and chooses the panel for a request.</summary>
public sealed class TavParentsLockDataManager
{
    public const string YearPanel = "TavParentsLock_Global";
    public const string SliderPanel = "TavParentsLock_CN_Easy";
    public const string ArithmeticPanel = "TavParentsLock_CN_Hard";

    private const string Tag = nameof(TavParentsLockDataManager);

    public event Action<TavParentsLockDataStatus>? OnDataStatusChanged;

    /// <summary>
    /// An empty object until data arrives, so an early request in China finds no easy mode and gets
    /// the arithmetic panel.
    /// </summary>
    public TavParentsLockData Data { get; private set; } = new();

    public TavParentsLockDataStatus dataStatus
    {
        get;
        // Raises the event on each assignment, even of an unchanged value. The initial Pending
        // goes straight into the backing field and raises nothing.
        private set
        {
            field = value;
            OnDataStatusChanged?.Invoke(value);
        }
    } = TavParentsLockDataStatus.Pending;

    public void Initialize()
    {
        TavParentsLockLogger.Log(Tag, "Initializing");
        TavBaseEventAggregator.GetEvent<OnParentsLockDataEvent>().Subscribe(OnDataReceived);
    }

    public ShowData GenerateShowData(string? accessPoint, bool forceShow)
    {
        var configuration = TavBase.Instance.RuntimeCoreData;
        // "IsKilled" stands where a template name would, and the controller makes no gate from it.
        // A forced request skips this check.
        if (!forceShow && configuration.baseInformationData.killParentsLock)
            return new(IsKilled: true, "IsKilled", accessPoint);
        var panel =
            configuration.gameInformationData.countryCode != TavBaseCountryCode.CN ? YearPanel
            : IsEasyModeEnabled(accessPoint) ? SliderPanel
            : ArithmeticPanel;
        return new(IsKilled: false, panel, accessPoint);
    }

    /// <summary>
    /// The first entry with exactly this access point decides, letter case included; no matching
    /// entry means no easy mode.
    /// </summary>
    private bool IsEasyModeEnabled(string? accessPoint) =>
        !string.IsNullOrEmpty(accessPoint)
        && Data.accessPointConfigs.Find(entry => entry.accessPoint == accessPoint)
            is { easyModeEnabled: true };

    private void OnDataReceived(string json)
    {
        TavParentsLockLogger.Log(Tag, "Data received:\n" + json);
        if (string.IsNullOrWhiteSpace(json))
        {
            TavParentsLockLogger.Log(Tag, "No data was found from the backend.");
            dataStatus = TavParentsLockDataStatus.Corrupted;
            return;
        }
        TavParentsLockLogger.Log(Tag, "Processing data.");
        try
        {
            Data = JsonRecord.Parse<TavParentsLockData>(json);
        }
        catch (JsonException fault)
        {
            TavParentsLockLogger.LogError(Tag, "The data can't be read: " + fault.Message);
            return;
        }
        // Set after Data, because TavParentsLockManager's handler reads Data.cmsDataVersion while
        // this assignment is still running.
        dataStatus = TavParentsLockDataStatus.Received;
    }

    /// <summary>One request; the type is the name of the panel's template.</summary>
    public sealed record ShowData(bool IsKilled, string ParentLockType, string? AccessPoint);
}
