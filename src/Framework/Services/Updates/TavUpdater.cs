/*
 * Keeps the update alerts that the backend sends and tells the game when one can be shown. After
 * Initialize has subscribed, each block of data arrives in OnDataReceived, which replaces the
 * stored data, works out both flags and raises their events. The game then calls ShowAlert when it
 * suits, and the alert goes through the controller to the popup. The answer comes back through
 * OnAlertClosed, which finds the alert it belongs to and passes both on to HandleButton.
 */
using System.Globalization;
using System.Text.Json;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Tav.Base.Data;
using Tav.Base.EventAggregator;
using static Tav.Base.TavUpdaterAlertController;
using static Tav.Base.TavUpdaterData;

namespace Tav.Base;

/// <summary>Keeps the backend's update alert until the game asks to show it. It compares no versions itself.</summary>
public sealed class TavUpdater : Behaviour
{
    internal const string Tag = "<color=magenta>TavUpdater</color>";

    private static readonly PerWorld<TavUpdater?> instance = new();

    private readonly TavUpdaterAlertController alertController = new(new TavUpdaterPopupAlerter());

    // A later block may replace the data while an alert is on the screen.
    private AlertData? shownAlert;

    public event Action? OnAlertPending;

    public event Action? OnGameCustomisableAlertReceived;

    public static TavUpdater? Instance => instance.Value;

    public static bool IsInitialized => Instance != null;

    public TavUpdaterData data { get; private set; } = new();

    public bool IsAlertPending { get; private set; }

    public bool HasGameCustomisableAlert { get; private set; }

    public AlertData? GameCustomisableAlert => data.gameCustomisable?.Copy();

    private static UpdaterInformationData Section =>
        TavBase.Instance.RuntimeCoreData.updaterInformationData;

    /// <summary>
    /// Needs TavBase.Instance with its core data. A second call only warns, because another
    /// subscription would process each block twice.
    /// </summary>
    public void Initialize()
    {
        if (IsInitialized)
        {
            TavLogger.LogWarning(Tag, "Already initialized. Cannot initialize twice.");
            return;
        }
        Section.apiVersion = TavUpdaterConstants.ApiVersion;
        TavBaseEventAggregator.GetEvent<OnUpdaterReceiveDataEvent>().Subscribe(OnDataReceived);
        instance.Value = this;
        TavLogger.Log(Tag, "Well initialized!");
    }

    public void ShowAlert()
    {
        if (!IsAlertPending)
        {
            TavLogger.LogWarning(Tag, "There is no alert pending.");
            return;
        }
        // Cleared before showing, so one block of data is shown at most once; a further call only
        // warns until new data sets the flag again.
        IsAlertPending = false;
        TavLogger.Log(Tag, "Showing an alert.");
        // The core alert can't be null here: the flag is only set after Validate has found a store
        // address in it, and the two change together. It is remembered so that the answer is
        // matched with the alert that was shown.
        alertController.Show(shownAlert = data.core!);
    }

    /// <param name="alertValue">The number of an <see cref="AlertButton"/>; a text that is no number counts as okay.</param>
    public void OnAlertClosed(string alertValue)
    {
        TavLogger.Log(Tag, "Native alert closed with value: " + alertValue);
        // "0" gives Okay, "1" gives Cancel and "abc" gives Okay. "7" is a number but no button, so
        // the check below drops it.
        var button = int.TryParse(alertValue, CultureInfo.InvariantCulture, out var number)
            ? (AlertButton)number
            : AlertButton.Okay;
        if (Enum.IsDefined(button) && (shownAlert ?? data.core) is { } alert)
            HandleButton(button, alert);
    }

    /// <summary>
    /// Only the store address decides the result; a missing title, message or button text just logs
    /// a warning. A null alert fails, since each text then counts as not set.
    /// </summary>
    private static bool Validate(AlertData? alert, string kind)
    {
        TavLogger.Log(Tag, $"Validating {kind} data.");
        IsSet(alert?.title, "Title is not set.");
        IsSet(alert?.message, "Message text is not set.");
        IsSet(alert?.buttonOkay, "Okay button text is not set.");
        IsSet(alert?.buttonCancel, "Cancel button text is not set.");
        var isValid = IsSet(alert?.appStoreUrl, "App Store URL is missing.");
        TavLogger.Log(Tag, "Validation complete.");
        return isValid;
    }

    internal static bool IsSet(string? text, string warning)
    {
        if (!string.IsNullOrWhiteSpace(text))
            return true;
        TavLogger.LogWarning(Tag, warning);
        return false;
    }

    /// <summary>
    /// Blank or unreadable data returns early and leaves the earlier data and flags as they were.
    /// </summary>
    private void OnDataReceived(string json)
    {
        if (!IsSet(json, "Data is corrupted."))
            return;
        TavLogger.Log(Tag, "Processing data.");
        try
        {
            data = JsonRecord.Parse<TavUpdaterData>(json);
        }
        catch (Exception fault)
            when (fault is JsonException or InvalidOperationException or ArgumentException)
        {
            TavLogger.LogError(Tag, "The data can't be read: " + fault.Message);
            return;
        }
        Section.cmsDataVersion = data.cmsDataVersion;
        // The flag and the data are in place before the event, so a handler may call ShowAlert at
        // once.
        IsAlertPending = Validate(data.core, "core");
        if (IsAlertPending)
            OnAlertPending?.Invoke();
        HasGameCustomisableAlert = Validate(data.gameCustomisable, "game customisable");
        if (HasGameCustomisableAlert)
            OnGameCustomisableAlertReceived?.Invoke();
    }
}
