/*
 * Decides when the consent check runs and tells the game when it may go on. Initialize hooks the
 * connection state and the arrival of the backend's data, and the check needs both: being online
 * and knowing the country. Whichever comes second calls TryToShowPopup on the privacy controller,
 * whose OnGameAccessAllowed is passed on through the event here. An update that is not online
 * allows access at once, without a check.
 */
using Saucepan.Engine.Ticks;
using Tav.Base.Connection;
using Tav.Base.EventAggregator;
using Tav.Base.LegalAgreement.PrivacyPolicy;

namespace Tav.Base.LegalAgreement;

/// <summary>Asks for consent where a country's law wants it. An offline start never asks.</summary>
public sealed class TavBaseLegalAgreementManager
{
    private static readonly PerWorld<TavBaseLegalAgreementManager> instance = new(() => new());

    private TavBasePrivacyPolicyController? privacyPolicy;
    private bool isOnline;
    private bool knowsCountry;

    /// <summary>
    /// Can be raised more than once, for instance by each state update that is not online, so a
    /// subscriber has to cope with repeats.
    /// </summary>
    public event Action? OnGameAccessAllowed;

    public static TavBaseLegalAgreementManager Instance => instance.Value;

    public bool IsAsking => privacyPolicy is { IsShowing: true };

    public void Initialize()
    {
        // The controller doubles as the mark that setup is done. Without this return a second call
        // would subscribe both handlers again.
        if (privacyPolicy != null)
            return;
        TavLogger.Log(nameof(TavBaseLegalAgreementManager), "Initializing!");
        TavBaseConnectionManager.Instance.OnConnectionStatusUpdated +=
            HandleOnConnectionStatusUpdated;
        TavBaseEventAggregator
            .GetEvent<OnAllDataReceivedEvent>()
            .Subscribe(HandleOnAllDataReceived);
        privacyPolicy = new();
        privacyPolicy.OnGameAccessAllowed += () => OnGameAccessAllowed?.Invoke();
    }

    private void HandleOnConnectionStatusUpdated(TavBaseConnectionState state)
    {
        isOnline =
            state
                is TavBaseConnectionState.AllServicesOnline
                    or TavBaseConnectionState.PartiallyOnline;
        if (!isOnline)
            OnGameAccessAllowed?.Invoke();
        else if (knowsCountry)
            privacyPolicy!.TryToShowPopup();
    }

    /// <summary>The country comes with the answer, which is usually handed out after the state is decided.</summary>
    private void HandleOnAllDataReceived()
    {
        TavBaseEventAggregator
            .GetEvent<OnAllDataReceivedEvent>()
            .Unsubscribe(HandleOnAllDataReceived);
        // If the data come while isOnline is still false, nothing is shown from here, and the
        // connection handler finds this flag once an online state arrives.
        knowsCountry = true;
        if (isOnline)
            privacyPolicy!.TryToShowPopup();
    }
}
