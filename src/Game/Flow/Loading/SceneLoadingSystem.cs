/*
 * Turns load and unload requests into one batch behind a cover. A request passes through Queue
 * into ScenesToLoad or ScenesToUnload; the add is observed, and its work begins or waits until
 * ReadyToLoad is true, which CoverGame sets when the screen is covered. As the world reports
 * scenes loaded, unloaded or failed, Settle takes their names out, and when both collections are
 * empty ShowGame uncovers the game. A name that is put in must therefore come out some way, or the
 * cover stays.
 */
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Tweens;
using Saucepan.Engine.Ui;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Flow.Loading;

/// <summary>
/// The game's only loader of scenes. It gathers requests, covers the screen if one of them asks for it, and shows the game
/// again when everything asked for is there.
/// </summary>
public sealed class SceneLoadingSystem : SystemBehaviour
{
    private Group SceneSetups = null!;
    /// <summary>
    /// One fade runs at a time. The old one is killed before a new one starts, or its completion
    /// would still set a state that no longer holds.
    /// </summary>
    private Tween? FadingSequence;
    /// <summary>
    /// Loads and unloads share this queue, so what was held back begins in the order it was asked
    /// for.
    /// </summary>
    private readonly Queue<Action> waiting = [];

    /// <summary>Loaded at the start; its main scene takes over whenever the active one goes.</summary>
    [Persistent]
    public MultiSceneSetup DefaultSetup { get; set; } = new();

    /// <summary>The cover.</summary>
    [Persistent]
    public CanvasGroup CanvasRoot { get; set; } = null!;

    /// <summary>Seconds.</summary>
    [Persistent]
    public float FadeTime { get; set; } = 1.25f;

    /// <summary>Seconds that the cover stays after everything has arrived.</summary>
    [Persistent]
    public float FadeDelay { get; set; } = 1;

    /// <summary>Asked for and not there yet.</summary>
    public ReactiveCollection<string> ScenesToLoad { get; } = [];

    /// <summary>Asked to go and still there.</summary>
    public ReactiveCollection<string> ScenesToUnload { get; } = [];

    /// <summary>What has gathered may begin.</summary>
    public ReactiveValue<bool> ReadyToLoad { get; } = new();

    public FadeStateReactiveProperty FadingState { get; } = new();

    /// <summary>The main scene of the set that came last.</summary>
    public Scene? ActiveScene { get; private set; }

    protected override void OnInitialize() =>
        SceneSetups = CreateGroup(typeof(SceneSetupComponent));

    public void SetLoadingScreenActive(bool active) => CanvasRoot.SceneObject.SetActive(active);

    protected override void OnEnable()
    {
        base.OnEnable();
        var scenes = World.Scenes;
        scenes.OnLoaded.Subscribe(scene => Settle(ScenesToLoad, scene.Path)).AddTo(Disposer);
        scenes.OnUnloaded.Subscribe(scene => Settle(ScenesToUnload, scene.Path)).AddTo(Disposer);
        scenes.OnFailed.Subscribe(Drop).AddTo(Disposer);
        ReadyToLoad.Where(static ready => ready).Subscribe(_ => BeginWhatWaits()).AddTo(Disposer);
        ScenesToLoad.ObserveAdd().Subscribe(added => Load(added.Value)).AddTo(Disposer);
        ScenesToUnload.ObserveAdd().Subscribe(added => Unload(added.Value)).AddTo(Disposer);
        ScenesToLoad.ObserveRemove().Subscribe(_ => ShowGame()).AddTo(Disposer);
        ScenesToUnload.ObserveRemove().Subscribe(_ => ShowGame()).AddTo(Disposer);
        ForEach(SceneSetups, BringInSet);
        // A scene that is already there is not awaited; nor, below, is one to unload that isn't
        // there.
        OnEvent<LoadSceneEvent>(request =>
        {
            if (Find(request.SceneName) == null)
                Queue(ScenesToLoad, request.SceneName, request.ShouldFade);
        });
        OnEvent<UnloadSceneEvent>(request =>
        {
            if (Find(request.SceneName) != null)
                Queue(ScenesToUnload, request.SceneName, request.ShouldFade);
        });

        foreach (var scene in DefaultSetup.Setups)
            EventSystem.Publish(new LoadSceneEvent(scene.path, ShouldFade: true));
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        waiting.Clear();
    }

    /// <summary>By path, or else by its bare name.</summary>
    private Scene? Find(string name) =>
        World.Scenes.Find(name) ?? World.Scenes.Loaded.FirstOrDefault(scene => scene.Name == name);

    private void Queue(ReactiveCollection<string> scenes, string name, bool shouldFade)
    {
        if (scenes.Contains(name))
            return;
        // The gate opens before the name is added, because the add calls Load or Unload, which
        // look at it. For a covered request it is closed first for the same reason.
        if (!shouldFade || FadingState.Value == FadeState.FadedOut)
        {
            ReadyToLoad.Value = true;
            scenes.Add(name);
            return;
        }
        ReadyToLoad.Value = false;
        scenes.Add(name);
        // While the cover is still coming, a new request just joins the batch; while the game is
        // being shown again, it turns the fade back.
        if (FadingState.Value != FadeState.FadingOut)
            CoverGame();
    }

    private void CoverGame()
    {
        FadingSequence?.Kill();
        FadingState.Value = FadeState.FadingOut;
        SetLoadingScreenActive(true);
        FadingSequence = Fade(to: 1)
            .OnComplete(() =>
            {
                ReadyToLoad.Value = true;
                FadingState.Value = FadeState.FadedOut;
            });
    }

    /// <summary>Once nothing is awaited any more, whether the batch was covered or not.</summary>
    private void ShowGame()
    {
        if (ScenesToLoad.Count > 0 || ScenesToUnload.Count > 0)
            return;
        ReadyToLoad.Value = false;
        if (ActiveScene is { IsLive: true } scene)
            World.Scenes.Active = scene;
        // Announced before the delay, so listeners act while a covered screen is still covered.
        // With the defaults, FadedIn follows 2.25 seconds later: a delay of 1 and a fade of 1.25.
        FadingState.Value = FadeState.FadingIn;
        FadingSequence?.Kill();
        FadingSequence = Fade(to: 0)
            .After(FadeDelay)
            .OnComplete(() =>
            {
                SetLoadingScreenActive(false);
                FadingState.Value = FadeState.FadedIn;
            });
    }

    /// <summary>
    /// Starts from the present alpha, so a fade turned back at 0.4 goes on from 0.4 without a jump,
    /// though it still takes the full FadeTime.
    /// </summary>
    private ValueTween Fade(float to) =>
        ValueTween.Of(CanvasRoot.Alpha, to, FadeTime, alpha => CanvasRoot.Alpha = alpha);

    private void Load(string name) =>
        WhenReady(() =>
        {
            if (!World.Scenes.Load(name))
                Drop(name);
        });

    private void Unload(string name)
    {
        var scene = Find(name);
        if (scene == ActiveScene && DefaultSetup.Setups.Length > 0)
            World.Scenes.Active = Find(DefaultSetup.Main.path) ?? World.Scenes.Active;
        WhenReady(() =>
        {
            // If the scene went while this waited, or its unloading can't begin, the name is
            // settled here instead of waiting for a report.
            if (scene is not { IsLive: true } || !World.Scenes.Unload(scene.Path))
                Settle(ScenesToUnload, name);
        });
    }

    private void WhenReady(Action begin)
    {
        if (ReadyToLoad.Value)
            begin();
        else
            waiting.Enqueue(begin);
    }

    private void BeginWhatWaits()
    {
        while (waiting.TryDequeue(out var begin))
            begin();
    }

    /// <summary>A scene that can't come must not keep the cover up for ever.</summary>
    private void Drop(string name)
    {
        Log.Error($"Loading: \"{name}\" never arrived and is left out");
        Settle(ScenesToLoad, name);
    }

    private static void Settle(ReactiveCollection<string> scenes, string path)
    {
        // The collection holds the name as it was asked for, while the world reports a path: for
        // "Rooms/Kitchen" the second try removes "Kitchen". Without a slash the index is -1 and
        // the whole text is tried again.
        if (!scenes.Remove(path))
            scenes.Remove(path[(path.LastIndexOf('/') + 1)..]);
    }

    private void BringInSet(IEntity entity)
    {
        var setup = entity.Require<SceneSetupComponent>().MultiSceneSetup;
        // Only noted here; ShowGame makes it active once the batch is complete. The main scene is
        // skipped below because it is what brought the set.
        ActiveScene = World.Scenes.Find(setup.Main.path);
        foreach (var scene in setup.Setups.Skip(1))
            EventSystem.Publish(new LoadSceneEvent(scene.path, ShouldFade: true));
    }
}
