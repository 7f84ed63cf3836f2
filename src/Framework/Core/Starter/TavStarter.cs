using System.Collections;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Sounds;
using Saucepan.Engine.Ticks;
using Tav.Base;
using Tav.Starter2.Core;

namespace Tav.Starter2;

public enum TavStarterState
{
    /// <summary>The game's scene is loaded and lies under the cover.</summary>
    Idle,

    /// <summary>The intro plays, or the game's scene is on its way.</summary>
    Busy,

    Releasing,
}

/// <summary>
/// Covers the start: shows the intro while the framework comes up, loads the game beneath, and fades when the game
/// lets it go.
/// </summary>
public sealed class TavStarter : Behaviour
{
    private const string SceneName = "TavStarter";
    private const float ReleaseSeconds = 1.6f;

    private static readonly PerWorld<TavStarter?> instance = new();
    private static readonly PerWorld<Action?> onStarterLoaded = new();
    private static readonly PerWorld<Action?> onReleaseComplete = new();

    private IDisposable? unloading;

    /// <summary>Once, when the starter has set itself up.</summary>
    public static event Action OnStarterLoaded
    {
        add => onStarterLoaded.Value += value;
        remove => onStarterLoaded.Value -= value;
    }

    /// <summary>Once, when the starter's scene is gone. A handler is held once.</summary>
    public static event Action OnReleaseComplete
    {
        add => onReleaseComplete.Value = onReleaseComplete.Value - value + value;
        remove => onReleaseComplete.Value -= value;
    }

    public event Action? OnIntroComplete;

    /// <summary>The cover begins to fade.</summary>
    public event Action? OnReleaseStart;

    public static TavStarter? Instance => instance.Value;

    public static bool IsPresent => Instance != null;

    /// <summary>Hears the intro; the game brings its own.</summary>
    [Persistent]
    public AudioListener audioListener { get; set; } = null!;

    [Persistent]
    public TavStarterPlayer player { get; set; } = null!;

    /// <summary>Fills the screen until the game is ready.</summary>
    [Persistent]
    public TavStarterFader backgroundFader { get; set; } = null!;

    public TavStarterState state { get; private set; }

    public bool IsReleasePending { get; private set; }

    public bool IsStarterVideoPlaying => player.IsStarterVideoPlaying;

    /// <summary>The game is ready to be seen.</summary>
    public void Release()
    {
        if (IsReleasePending)
        {
            TavStarterLogHelper.Log("Release is already pending.");
            return;
        }
        TavStarterLogHelper.Log("Trying to release.");
        IsReleasePending = true;
        StartRoutine(ReleaseWhenIdle());
    }

    protected override void OnStart()
    {
        if (IsPresent)
            return;
        TavStarterLogHelper.Log("Initializing.");
        instance.Value = this;
        onStarterLoaded.Value?.Invoke();
        state = TavStarterState.Busy;
        player.OnComplete += HandleOnPlayerComplete;
        player.Initialize();

        var proxy =
            TavStarterProxy.Instance
            ?? throw new InvalidOperationException("The starter came up before the framework");
        if (proxy.IsAllModulesInitialized)
            PlayIntro();
        else
            proxy.OnAllModulesInitialized += PlayIntro;
    }

    protected override void OnDestroy()
    {
        if (Instance == this)
            instance.Value = null;
    }

    private void PlayIntro()
    {
        TavStarterProxy.Instance!.OnAllModulesInitialized -= PlayIntro;
        if (TavDeepLinker.HasAccessPointData())
        {
            TavStarterLogHelper.Log("Skipping intro video due to deep links.");
            // The film is being prepared already, and its set would stand in the game's scene.
            player.video.DisableVideo();
            HandleOnPlayerComplete();
        }
        else
        {
            TavStarterLogHelper.Log("Playing intro video.");
            player.Play();
        }
    }

    private void HandleOnPlayerComplete()
    {
        player.OnComplete -= HandleOnPlayerComplete;
        audioListener.Enabled = false;
        OnIntroComplete?.Invoke();
        StartRoutine(LoadNextScene());
    }

    private IEnumerator LoadNextScene()
    {
        TavStarterLogHelper.Log("Loading the next scene.");
        var next = World.Scenes.After(SceneObject.Scene!.Path);
        World.Scenes.Load(next);
        while (World.Scenes.Find(next) == null)
            yield return null;
        state = TavStarterState.Idle;
        TavStarterLogHelper.Log("Loading completed. Waiting to be released.");
    }

    private IEnumerator ReleaseWhenIdle()
    {
        // One frame is enough: whoever releases the starter lives in the scene that it waits for.
        if (state != TavStarterState.Idle)
            yield return null;
        TavStarterLogHelper.Log("Releasing.");
        state = TavStarterState.Releasing;
        backgroundFader.FadeOut(ReleaseSeconds, HandleOnBackgroundFadeOutComplete);
        OnReleaseStart?.Invoke();
    }

    private void HandleOnBackgroundFadeOutComplete()
    {
        TavStarterLogHelper.Log("Background fade out complete.");
        unloading?.Dispose();
        unloading = World.Scenes.OnUnloaded.Subscribe(HandleOnSceneUnloaded);
        World.Scenes.Unload(SceneObject.Scene!.Path);
    }

    private void HandleOnSceneUnloaded(Scene scene)
    {
        if (scene.Name != SceneName)
            return;
        unloading!.Dispose();
        TavStarterLogHelper.Log("Release complete.");
        var told = onReleaseComplete.Value;
        onReleaseComplete.Value = null;
        told?.Invoke();
    }
}
