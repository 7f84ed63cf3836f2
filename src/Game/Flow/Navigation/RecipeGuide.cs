using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Flow.Navigation;

/// <summary>
/// Switches one recipe's toggles in two passes, for the camera's flight and for its arrival. A pass that has run is
/// remembered until the position or the kind of viewpoint changes.
/// </summary>
internal sealed class RecipeGuide(
    StageNavigationComponent navigation,
    RecipeType recipe,
    CameraComponent camera,
    StageToggle panel,
    Group cameraTargets,
    StageNavigationEntities recipes,
    StageToggleEntities toggles
) : IDisposable
{
    private readonly CompositeDisposable subscriptions = [];

    // Look-ups of toggles whose scenes have not come yet.
    private readonly CompositeDisposable pending = [];
    private StepStage lastAimed;
    private StepStage lastSwitched;
    private CameraTargetTag lastTag = CameraTargetTag.None;
    private bool switchedMoving;
    private bool switchedResting;

    public void Begin()
    {
        // The camera must know its goal before the position is told: listeners read both.
        navigation.CurrentStage.Subscribe(Aim).AddTo(subscriptions);
        navigation.CurrentStage.Skip(1).Subscribe(_ => Switch()).AddTo(subscriptions);
        camera
            .State.Subscribe(_ =>
            {
                if (navigation.CurrentStage.Value.Step != Step.None)
                    Switch();
            })
            .AddTo(subscriptions);
    }

    public void Dispose()
    {
        subscriptions.Dispose();
        pending.Dispose();
    }

    private void Aim(StepStage position)
    {
        camera.CameraTarget.SetAndNotify(FindTarget(position));
        panel.IsOn = false;
        lastAimed = position;
    }

    private CameraTarget? FindTarget(StepStage position)
    {
        // From the finished dish back to the ingredients the way leads through the kitchen, whoever asks.
        if (lastAimed == new StepStage(Step.Step3, Stage.Stage1) && position.Step < Step.Step3)
            return Candidates(CameraTargetTag.Overview)
                .FirstOrDefault()
                ?.GetComponent<CameraTarget>();
        return Candidates(EntryAt(position)?.Camera.Name ?? CameraTargetTag.Overview)
            .Where(entity => entity.Serves(recipe))
            .Where(entity =>
                entity.GetComponent<StageTagComponent>() is not { } tag
                || tag.State.Contains(position)
            )
            .OrderByDescending(entity => entity.HasComponent<StageTagComponent>())
            .ThenByDescending(entity => entity.HasComponent<RecipeTagComponent>())
            .FirstOrDefault()
            ?.GetComponent<CameraTarget>();
    }

    private IEnumerable<IEntity> Candidates(CameraTargetTag tag) =>
        cameraTargets.Entities.Where(entity => entity.Require<CameraTarget>().Type == tag);

    private StageStep? EntryAt(StepStage position) =>
        navigation.Preference?.Stages.Find(entry => entry.Position == position);

    private void Switch()
    {
        if (camera.CameraTarget.Value.OrNull() is not { } target)
            return;
        var position = navigation.CurrentStage.Value;
        var state = camera.State.Value;
        var told = new StageNavigationEvent(position, recipe, state, target, target.Type);
        recipes.CurrentStageEvent = told;
        recipes.EventSystem.Publish(told);

        if (position != lastSwitched || position.Step == Step.None || target.Type != lastTag)
        {
            switchedMoving = switchedResting = false;
            pending.Clear();
        }
        if (EntryAt(position) is not { } entry || !Carry(entry, target.Type, state))
            return;
        // A position reached at rest has no moving part left to do.
        switchedMoving = true;
        lastSwitched = position;
        lastTag = target.Type;
    }

    /// <summary>False: this was done before.</summary>
    private bool Carry(StageStep entry, CameraTargetTag at, CameraState state)
    {
        foreach (var target in entry.Targets)
        {
            if (target.Camera.Name != at)
                continue;
            foreach (var behaviour in target.Behaviours)
            {
                if (behaviour.State != state)
                    continue;
                if (
                    state == CameraState.Transitioning
                        ? switchedMoving
                        : state == CameraState.Idle && switchedResting
                )
                    return false;
                foreach (var operation in behaviour.Operations)
                    toggles
                        .GetStageToggleAsync(operation.Path, firstOrDefault: true)
                        .Subscribe(toggle => toggle.isOn.SetAndNotify(operation.isOn))
                        .AddTo(pending);
                switchedMoving |= state == CameraState.Transitioning;
                switchedResting |= state == CameraState.Idle;
            }
        }
        return true;
    }
}
