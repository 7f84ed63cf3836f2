using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Cutting;
using Saucepan.Game.Flow.Loading;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Kitchen.OpenKitchen;
using Saucepan.Game.Presentation.Enablers;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Presentation.Ui.Hints;

/// <summary>
/// Shows the child what to do next, and takes the hint away while it is doing something: a finger on the screen or a
/// cut under way.
/// </summary>
public sealed class GenericStageHintSystem : SystemBehaviour
{
    private readonly SerialDisposable pointerWatcher = new();
    private HintPreference? current;
    private Group stagePanels = null!;
    private Group openKitchenHints = null!;
    private IDisposable? sliceProgress;
    private bool hintsDisabled;

    // A cut is in progress.
    private bool busy;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    [Inject]
    public SceneLoadingSystem SceneLoadingSystem { get; set; } = null!;

    /// <summary>The first that suits the place is shown.</summary>
    [Persistent]
    public List<HintPreference> Hints { get; set; } = [];

    /// <summary>Hides the hints that stand in the way of going on.</summary>
    [Persistent]
    public HintPreference RequiredHintDisablerPreference { get; set; } = new();

    /// <summary>Hides the others.</summary>
    [Persistent]
    public HintPreference OptionalHintDisablerPreference { get; set; } = new();

    protected override void OnInitialize()
    {
        stagePanels = CreateGroup(typeof(StagePanelComponent), typeof(StageToggle));
        openKitchenHints = CreateGroup(typeof(OpenKitchenHintComponent), typeof(Animator));
    }

    protected override void OnEnable()
    {
        // A recipe's first stage may be reached while its hint is still being loaded, so it is told again afterwards.
        SceneLoadingSystem
            .FadingState.Where(static fade => fade == FadeState.FadedIn)
            .Select(_ => StreamSystem.ProgressionStream)
            .Prepend(StreamSystem.ProgressionStream)
            .Switch()
            .Where(static place => place.CameraState == CameraState.Idle)
            .DebounceTicks(1)
            .DelayFrame(1)
            .Subscribe(Choose)
            .AddTo(Disposer);
        ForEach(stagePanels, StandBackFor);
        openKitchenHints
            .Follow(static entity => entity.Require<OpenKitchenHintComponent>().IsHinting)
            .Where(_ => IsOpenKitchenHinting())
            .Subscribe(_ => DisableHints())
            .AddTo(Disposer);
        StreamSystem
            .RecipeRestartedAndFaded.Where(static recipe => recipe != null)
            .Subscribe(_ => DisableHints())
            .AddTo(Disposer);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        pointerWatcher.Disposable = null;
        sliceProgress = null;
    }

    private void Choose(StageNavigationEvent place)
    {
        pointerWatcher.Disposable = null;
        HideAll();
        current = FindHint(place);
        if (current?.Hint.EnablerPreference.Value == null)
            return;
        ShowCurrent();
        pointerWatcher.Disposable = Observable
            .EveryUpdate()
            .Where(_ => !busy)
            .Subscribe(_ => FollowFinger());
        sliceProgress ??= OnEvent<SliceProgressEvent>(FollowCut);
    }

    // Apart from Choose, whose watcher would share the closure and keep the view's whole scene alive.
    private HintPreference? FindHint(StageNavigationEvent place) =>
        Hints.Find(preference => preference.Hint.Suits(place));

    private void FollowFinger()
    {
        if (World.Pointer.WentDown && !hintsDisabled)
        {
            HideAll();
            hintsDisabled = true;
        }
        else if (World.Pointer.WentUp && hintsDisabled)
        {
            ShowCurrent();
            hintsDisabled = false;
        }
    }

    private void FollowCut(SliceProgressEvent cut)
    {
        var isCutting = cut.Progress < 1;
        if (current == null || isCutting == busy)
            return;
        busy = isCutting;
        if (isCutting)
            HideAll();
        else
            ShowCurrent();
    }

    private void StandBackFor(IEntity panel)
    {
        var toggle = panel.Require<StageToggle>();
        toggle
            .isOn.DistinctUntilChanged()
            .Where(static isOn => isOn)
            .DelayFrame(1)
            .Subscribe(_ =>
            {
                pointerWatcher.Disposable = null;
                Apply(RequiredHintDisablerPreference);
            })
            .AddTo(Disposer, toggle);
    }

    private bool IsOpenKitchenHinting()
    {
        foreach (var entity in openKitchenHints.Entities)
            if (entity.Require<OpenKitchenHintComponent>().IsHinting.Value)
                return true;
        return false;
    }

    private void DisableHints()
    {
        pointerWatcher.Disposable = null;
        HideAll();
        hintsDisabled = true;
    }

    private void HideAll()
    {
        Apply(RequiredHintDisablerPreference);
        Apply(OptionalHintDisablerPreference);
    }

    private void ShowCurrent()
    {
        if (current != null)
            Apply(current);
    }

    private void Apply(HintPreference preference) =>
        EventSystem.Publish(new EnablerPreferenceChangedEvent(preference.Hint.EnablerPreference));
}
