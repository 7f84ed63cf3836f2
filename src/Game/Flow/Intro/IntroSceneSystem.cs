/*
 * Runs the title scene from the first fade-in to the request for the kitchen. OnEnable puts up the
 * title for the current language and then subscribes to what drives the rest: the loader's fade
 * starts or skips the intro, and the framework stream leads through WelcomeParents to the Welcome
 * routine, which shows the parents' things and at last wakes the start button. What must outlast
 * the scene, such as whether the intro has played, is kept in GameDataSystem. OpenKitchen only
 * publishes requests; SceneLoadingSystem carries them out.
 */
using System.Collections;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;
using Saucepan.Game.Flow.Loading;
using Saucepan.Game.Flow.Saving;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Sound;
using Tav.Base;
using Tav.Base.Language;
using Tav.CrossPromotion3;
using Tav.Diagnostics;
using Tav.MyCenter;

namespace Saucepan.Game.Flow.Intro;

/// <summary>
/// The title screen: plays its intro once in a run, shows the parents' things when it rests, and opens the kitchen.
/// </summary>
public sealed class IntroSceneSystem : SystemBehaviour
{
    // So long the start button stays dead after the parents' things have come; else children leave at once.
    private const double StartDelay = 2;

    // The server's answer ends the loading overlay, and only once it is read may a question follow.
    private const double PauseBetweenCovers = 0.5;

    private readonly ParentalSettings settings = new();
    private Animator UIAnimator = null!;
    private Button StartButton = null!;

    [Persistent]
    public Button SkipIntroButton { get; set; } = null!;

    /// <summary>Hidden unless there is reason for it.</summary>
    [Persistent]
    public SceneObject UnsavedNote { get; set; } = null!;

    [Persistent]
    public Camera IntroCamera { get; set; } = null!;

    [Persistent]
    public MultiSceneSetup IntroSetup { get; set; } = new();

    [Persistent]
    public MultiSceneSetup OpenKitchenSetup { get; set; } = new();

    /// <summary>They play along with the title's own.</summary>
    [Persistent]
    public List<Animator> IntroAnimators { get; set; } = [];

    [Persistent]
    public List<IntroUIData> IntroUITemplates { get; set; } = [];

    /// <summary>For languages without a title of their own.</summary>
    [Persistent]
    public SceneObject fallbackUITemplate { get; set; } = null!;

    [Inject]
    public GameDataSystem GameDataSystem { get; set; } = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    [Inject]
    public SceneLoadingSystem SceneLoadingSystem { get; set; } = null!;

    /// <summary>Jumps to the end of the intro.</summary>
    public void SkipIntro()
    {
        SetTouchable(SkipIntroButton, false);
        // Play leaves the last hundredth of the entry state to run, so that the title still enters
        // Idle by way of its animator, which is the event that WelcomeParents may be waiting for.
        // At rest nothing is replayed.
        if (!IsResting)
            Play(normalizedTime: 0.99f);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        // The title comes first, because the subscriptions below use the StartButton and
        // UIAnimator that it sets.
        ShowTitle();
        GameDataSystem
            .HasPlayedIntroAnySession.Subscribe(played => SetTouchable(SkipIntroButton, played))
            .AddTo(Disposer);
        SkipIntroButton.Clicked.Subscribe(_ => SkipIntro()).AddTo(Disposer);
        // Take(1) keeps later fades from starting the intro again while this scene stands.
        SceneLoadingSystem
            .FadingState.Where(static state => state == FadeState.FadingIn)
            .Take(1)
            .Subscribe(_ => BeginIntro())
            .AddTo(Disposer);
        StartButton
            .Clicked.Where(static _ => !TavBase.IsOnScreen)
            .Subscribe(_ => OpenKitchen())
            .AddTo(Disposer);
        StreamSystem.UtilitiesAndModulesStream.Subscribe(_ => WelcomeParents()).AddTo(Disposer);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        if (EcsApplication.IsQuitting)
            return;
        TavCrossPromotion3.Instance.AnimateOut();
        settings.Dispose();
    }

    /// <summary>
    /// Only the title's own animator decides; the others that play along are not asked.
    /// </summary>
    private bool IsResting => UIAnimator.State(IntroLayerInts.BaseLayer) == IntroStates.Idle;

    private void ShowTitle()
    {
        var language = TavBaseLanguageManager.Instance.Language;
        var template =
            IntroUITemplates.Find(title => title.Language == language)?.Template
            ?? fallbackUITemplate;
        var title = TemplateFactory.Instantiate(template, SceneObject);
        title.Get<Canvas>()!.Camera = IntroCamera;
        UIAnimator = title.Get<Animator>()!;
        IntroAnimators.Add(UIAnimator);
        StartButton = title.GetInChildren<Button>(includeInactive: true)!;
        SetTouchable(StartButton, false);
    }

    private void BeginIntro()
    {
        // The first time in a run the intro plays from its start. Later visits jump to its end,
        // and on that path the framework launch is asked for here.
        if (!GameDataSystem.HasPlayedIntroCurrentSession)
        {
            Play(normalizedTime: 0);
            EventSystem.Publish(new IntroAudioEvent(HasPlayedIntro: false));
            GameDataSystem.HasPlayedIntroCurrentSession = true;
            return;
        }
        SkipIntro();
        EventSystem.Publish(new IntroAudioEvent(HasPlayedIntro: true));
        TavBase.Instance.LaunchUtilitiesAndModules();
    }

    private void Play(float normalizedTime)
    {
        foreach (var animator in IntroAnimators)
            animator.Play(IntroStates.Entry, IntroLayerInts.BaseLayer, normalizedTime);
    }

    /// <summary>The framework is ready: once the intro rests, parents find their things, and the child may start.</summary>
    private void WelcomeParents()
    {
        TavDiagnostics.Instance.Initialize();
        // Two ways lead to Welcome: if the title rests already, it begins now and silently; else
        // it waits for this animator to enter Idle and comes with a sound.
        if (IsResting)
        {
            StartRoutine(Welcome());
            return;
        }
        EventSystem
            .OnEvent<AnimatorStateEvent>()
            .Where(e =>
                e.Animator == UIAnimator
                && e.State == AnimatorState.Enter
                && e.PathHash == IntroStates.Idle
            )
            .Take(1)
            // Others hear of the state first.
            .Subscribe(_ => World.Queue.Post(WelcomeAfterIntro))
            .AddTo(Disposer);
    }

    private void WelcomeAfterIntro()
    {
        // The posted call runs later and is not held by the Disposer, so the scene may have been
        // left in the meantime.
        if (IsActiveAndEnabled)
            StartRoutine(Welcome("moku/Logo/crossPromoButton"));
    }

    private IEnumerator Welcome(string? sound = null)
    {
        // After the pause the loop asks again, so a second cover that follows the first is waited
        // out too. Without a cover there is no pause.
        while (TavBase.IsCovering)
        {
            yield return Wait.Until(static () => !TavBase.IsCovering);
            yield return Wait.ForSeconds(PauseBetweenCovers);
        }
        AnimateTavIn();
        if (sound != null)
            EventSystem.PlaySound(sound);
        LetChildStart();
    }

    private void AnimateTavIn()
    {
        TavMyCenter.Instance.ShowMyCenter();
        TavMyCenter.Instance.AnimateInNewsPage(false);
        TavCrossPromotion3.Instance.AnimateIn();
        LinkPopOut.TryToPopOut();
        settings.SetupTavGameSettings(EventSystem, World.Settings);
        TellIfUnsaved();
    }

    private void TellIfUnsaved()
    {
        // The flag lives in GameDataSystem, so coming back to the title doesn't bring the note up
        // again.
        if (GameDataSystem.HasToldUnsaved || World.Settings.CanSave())
            return;
        GameDataSystem.HasToldUnsaved = true;
        UnsavedNote.SetActive(true);
    }

    private void LetChildStart()
    {
        // Setting this also reaches the subscription in OnEnable, which makes the skip button
        // touchable.
        GameDataSystem.HasPlayedIntroAnySession.Value = true;
        After(StartDelay, () => SetTouchable(StartButton, true));
    }

    private void OpenKitchen()
    {
        TavCrossPromotion3.Instance.AnimateOut();
        TavMyCenter.Instance.CloseMyCenter();
        TavMyCenter.Instance.AnimateOutNewsPage(false);
        TavMyCenter.Instance.UnloadMyCenter();
        EventSystem.PlaySound("uiClick", duringFade: true);
        // With intro scenes A and B and kitchen scenes B and C, A is unloaded and B stays. Only
        // the main scene is asked for, since SceneLoadingSystem requests the rest once it finds
        // the set in it.
        foreach (var path in SceneUtilities.GetScenesToUnload(IntroSetup, OpenKitchenSetup))
            EventSystem.Publish(new UnloadSceneEvent(path, ShouldFade: true));
        EventSystem.Publish(new LoadSceneEvent(OpenKitchenSetup.Main.path, ShouldFade: true));
    }

    /// <summary>
    /// Needs a Graphic on the button's own object. The button stays visible and merely stops
    /// receiving taps.
    /// </summary>
    private static void SetTouchable(Button button, bool touchable) =>
        button.Get<Graphic>()!.RaycastTarget = touchable;
}
