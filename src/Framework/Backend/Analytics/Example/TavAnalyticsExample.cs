/*
 * Tries out the analytics adapters from a screen with buttons. At start-up it locks the buttons,
 * subscribes to the launch event and starts the launch; EnableButtons unlocks them when that event
 * comes. The public methods then send the same sample to several adapters, each in the form that
 * it takes. The timed pair shares timerStart, so StartTimedEvent has to come before StopTimedEvent
 * for the time to mean anything.
 */
using System.Globalization;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Tav.Base;
using static Tav.Analytics.TavAnalyticsRuntimeUtils;

namespace Tav.Analytics.Example;

/// <summary>Sends sample events to every adapter. The buttons below it wait until the modules are launched.</summary>
public sealed class TavAnalyticsExample : Behaviour
{
    private const string EventWithoutParameters = "TestEventWithoutParameters";
    private const string EventWithParameters = "TestEventWithParameters";
    private const string TimeEvent = "TestTimeEvent";

    /// <summary>
    /// In seconds of the world's clock. A second start overwrites it, and without a start it is 0.
    /// </summary>
    private double timerStart;

    /// <summary>
    /// Looked up at each use, so it follows the instance of the current world.
    /// </summary>
    private static TavAnalytics Analytics => TavAnalytics.Instance;

    public void LogEventWithoutParameters()
    {
        Analytics.Flurry.LogEvent(EventWithoutParameters);
        Analytics.AppsFlyer.LogEvent(EventWithoutParameters);
        Analytics.SensorsData.LogEvent(EventWithoutParameters);
        Analytics.Mixpanel.LogEvent(EventWithoutParameters);
        Analytics.Firebase.LogEvent(EventWithoutParameters);
        Analytics.EngineAnalytics.LogEvent(EventWithoutParameters);
    }

    public void LogEventWithParameters()
    {
        var parameters = new Dictionary<string, object>
        {
            ["String"] = "Soup of the day",
            ["Int"] = 3,
            ["Bool"] = true,
            ["Float"] = 1.5f,
            ["List"] = new List<string> { "salt", "pepper" },
            ["Array"] = new[] { 1, 2 },
            ["Date"] = World.Options.Calendar().DateTime,
        };
        // Flurry and AppsFlyer take only texts, so they get a converted map; the others get the
        // values with their types.
        var texts = GetStringObjectDictAsStringString(parameters);
        Analytics.Flurry.LogEvent(EventWithParameters, texts);
        Analytics.AppsFlyer.LogEvent(EventWithParameters, texts);
        Analytics.SensorsData.LogEvent(EventWithParameters, parameters);
        Analytics.Mixpanel.LogEvent(EventWithParameters, parameters);
        Analytics.Firebase.LogEvent(EventWithParameters, parameters);
        // Last, because it takes the collections out of the map.
        Analytics.EngineAnalytics.LogEvent(EventWithParameters, parameters);
    }

    public void StartTimedEvent()
    {
        timerStart = World.Clock.Seconds;
        Analytics.Flurry.StartTimedEvent(TimeEvent);
        Analytics.SensorsData.StartTimedEvent(TimeEvent);
        Analytics.Mixpanel.StartTimedEvent(TimeEvent);
    }

    public void StopTimedEvent()
    {
        var time = TimeSpan.FromSeconds(World.Clock.Seconds - timerStart);
        // Fractions of a second are cut off: 75.4 seconds give "00:01:15". "hh" is only the hours
        // within a day, so 25 hours give "01:00:00".
        var parameters = new Dictionary<string, object>
        {
            ["TestTimeParameter"] = time.ToString(@"hh\:mm\:ss", CultureInfo.InvariantCulture),
        };
        Analytics.Flurry.StopTimedEvent(TimeEvent, GetStringObjectDictAsStringString(parameters));
        Analytics.SensorsData.StopTimedEvent(TimeEvent, parameters);
        Analytics.Mixpanel.StopTimedEvent(TimeEvent);
    }

    protected override void OnStartUp()
    {
        ToggleButtons(false);
        // Subscribed before the launch, because the event could otherwise come before anyone
        // listens.
        TavBase.Instance.OnUtilitiesAndModulesLaunched += EnableButtons;
        TavBase.Instance.LaunchUtilitiesAndModules();
    }

    private void EnableButtons()
    {
        TavBase.Instance.OnUtilitiesAndModulesLaunched -= EnableButtons;
        ToggleButtons(true);
    }

    private void ToggleButtons(bool enabled)
    {
        // Buttons on hidden parts are included, or they would keep their old state when shown.
        foreach (var button in SceneObject.GetAllInChildren<Button>(includeInactive: true))
            button.Interactable = enabled;
    }
}
