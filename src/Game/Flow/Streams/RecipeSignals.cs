using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Ordering;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Flow.Streams;

/// <summary>
/// Tells of a recipe's start, completion and restart half-way through the camera move that follows, when a fade covers
/// the screen and things can be exchanged unseen.
/// </summary>
internal sealed class RecipeSignals(StreamSystem hub)
{
    private readonly Pending startedSequence = new(hub);
    private readonly Pending completedSequence = new(hub);
    private readonly Pending restartedSequence = new(hub);

    // Both lag a tick behind, so they still hold what is being left while the change is told.
    private CameraTarget? previousCameraTarget;
    private StepStage previousStepStage;

    public void Begin()
    {
        hub.CameraStream.DelayFrame(1)
            .Subscribe(rig => previousCameraTarget = rig.CameraTarget.Value)
            .AddTo(hub.Disposer);
        hub.StageStream.DelayFrame(1)
            .Subscribe(recipe => previousStepStage = PositionOf(recipe))
            .AddTo(hub.Disposer);

        hub.EventSystem.OnEvent<RecipeOrderedEvent>()
            .Subscribe(ordered =>
                startedSequence.Camera.Disposable = hub
                    .CameraStream.Take(1)
                    .Subscribe(rig =>
                        RaiseHalfWay(
                            rig,
                            startedSequence,
                            () => hub.RecipeStartedAndFaded.SetAndNotify(Navigator(ordered.Recipe))
                        )
                    )
            )
            .AddTo(hub.Disposer);

        hub.StageStream.Where(static recipe => PositionOf(recipe).Step == Step.Step4)
            .Subscribe(recipe =>
                RaiseOnTheWayTo(
                    CameraTargetTag.Feeding,
                    completedSequence,
                    hub.RecipeCompletedAndFaded,
                    recipe
                )
            )
            .AddTo(hub.Disposer);

        // Coming home from Step4 the dish was eaten: that is no restart.
        hub.StageStream.Where(recipe =>
                PositionOf(recipe).Step == Step.None && previousStepStage.Step != Step.Step4
            )
            .Subscribe(recipe =>
                RaiseOnTheWayTo(
                    CameraTargetTag.Table,
                    restartedSequence,
                    hub.RecipeRestartedAndFaded,
                    recipe
                )
            )
            .AddTo(hub.Disposer);
    }

    /// <summary>Calls off what is still to come, and takes back what was told.</summary>
    public void Reset()
    {
        startedSequence.Cancel();
        completedSequence.Cancel();
        restartedSequence.Cancel();
        (previousCameraTarget, previousStepStage) = (null, default);
        hub.RecipeStartedAndFaded.Value = null;
        hub.RecipeCompletedAndFaded.Value = null;
        hub.RecipeRestartedAndFaded.Value = null;
    }

    private static StepStage PositionOf(IEntity recipe) =>
        recipe.GetComponent<StageNavigationComponent>()?.CurrentStage.Value ?? default;

    private IEntity? Navigator(IEntity ordered)
    {
        var name = ordered.GetComponent<RecipeTagComponent>()?.RecipeName;
        foreach (var recipe in hub.StageNavigators.Entities)
            if (recipe.Require<RecipeTagComponent>().RecipeName == name)
                return recipe;
        return null;
    }

    private void RaiseOnTheWayTo(
        CameraTargetTag goal,
        Pending pending,
        EntityReactiveProperty signal,
        IEntity recipe
    ) =>
        pending.Camera.Disposable = hub
            .CameraStream.Where(rig => rig.CameraTarget.Value?.Type == goal)
            .Take(1)
            .Subscribe(rig => RaiseHalfWay(rig, pending, () => signal.SetAndNotify(recipe)));

    private void RaiseHalfWay(CameraComponent rig, Pending pending, Action raise)
    {
        if (rig.CameraTarget.Value is not { } target)
            return;
        var options =
            target.Overrides.Find(way => way.Target == previousCameraTarget)?.Options
            ?? target.SequenceOptions;
        pending.Timer.Disposable = Observable
            .Timer(TimeSpan.FromSeconds(options.HalfWay))
            .Where(_ => rig.CameraTarget.Value == target)
            .Subscribe(_ => raise());
    }

    /// <summary>What a signal still waits for; the next one of its kind takes its place.</summary>
    private sealed class Pending(StreamSystem hub)
    {
        public SerialDisposable Camera { get; } = new SerialDisposable().AddTo(hub.Disposer);

        public SerialDisposable Timer { get; } = new SerialDisposable().AddTo(hub.Disposer);

        public void Cancel() => Camera.Disposable = Timer.Disposable = null;
    }
}
