/*
 * Finds a starter proxy by reflection and passes its two events on, so that listeners can
 * subscribe here before any starter is known. Without a proxy the events stay silent and
 * IsShowingIntro answers false.
 */
using Saucepan.Engine.Ticks;

namespace Tav.Base.Starter;

/// <summary>Tells the framework about the start's intro, whichever starter this program has.</summary>
public sealed class TavBaseStarterProxyManager
{
    private static readonly PerWorld<TavBaseStarterProxyManager> instance = new(() => new());

    private IStarterProxy? starterProxy;
    private bool isInitialized;

    public event Action? OnIntroComplete;

    public event Action? OnReleaseStart;

    public static TavBaseStarterProxyManager Instance => instance.Value;

    public void Initialize()
    {
        if (isInitialized)
            return;
        // Set before the search, so a program without a starter is not searched again on the next
        // call.
        isInitialized = true;
        starterProxy = TavBaseReflectionHelper.CreateInstance<IStarterProxy>().FirstOrDefault();
        if (starterProxy == null)
            return;
        TavLogger.Log(
            nameof(TavBaseStarterProxyManager),
            "Selected Starter Proxy: " + starterProxy.GetType().Name
        );
        // Both relays are attached before the proxy's Initialize, so nothing it raises in there is
        // lost.
        starterProxy.OnIntroComplete += () => OnIntroComplete?.Invoke();
        starterProxy.OnReleaseStart += () => OnReleaseStart?.Invoke();
        starterProxy.Initialize();
    }

    public bool IsShowingIntro() => starterProxy?.IsShowingIntro() == true;
}
