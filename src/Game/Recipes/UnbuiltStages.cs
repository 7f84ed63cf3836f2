using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Recipes;

/// <summary>
/// The stages whose cooking doesn't exist yet: the way on is offered as soon as the camera rests there. A recipe
/// that gets its own rules loses its row here.
/// </summary>
public sealed class UnbuiltStages : SystemBehaviour
{
    private static readonly Dictionary<RecipeType, Step[]> Rows = new()
    {
    };

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    [Inject]
    public StageToggleEntities StageToggleEntities { get; set; } = null!;

    [Inject]
    public StageNavigationEntities StageNavigationEntities { get; set; } = null!;

    protected override void OnEnable()
    {
        OfferWayOutOfFridge();
        StreamSystem
            .ProgressionStream.Subscribe(e =>
            {
                if (!RestsAtItsStage(e))
                    return;
                if (
                    e.State.Step != Step.Step2
                    && Rows.GetValueOrDefault(e.RecipeName, []).Contains(e.State.Step)
                )
                    StageToggleEntities.GetStageToggle("StagePanel")!.IsOn = true;
            })
            .AddTo(Disposer);
    }

    /// <summary>The open kitchen has no next button: a tap on the waiting dish ends it.</summary>
    private void OfferWayOutOfFridge() =>
        StreamSystem
            .ProgressionStream.Where(static e =>
                e.State.Step == Step.Step2
                && e.RestsAt(CameraTargetTag.Fridge)
                && Rows.GetValueOrDefault(e.RecipeName, []).Contains(Step.Step2)
            )
            .Subscribe(_ => StageToggleEntities.GetStageToggle("OverviewPanel")!.IsOn = true)
            .AddTo(Disposer);

    private bool RestsAtItsStage(StageNavigationEvent e) =>
        e.CameraState == CameraState.Idle
        && StageNavigationEntities.CurrentStageNavigationComponent?.Preference is { } way
        && way.Stages.Exists(entry =>
            entry.Position == e.State && entry.Camera.Name == e.CameraTargetTag
        );
}
