using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Flow.Navigation;

/// <summary>One recipe's position and its authored way. Everything that happens on the way follows from writes here.</summary>
public sealed class StageNavigationComponent : ComponentBehaviour
{
    [Persistent]
    public StepStageReactiveProperty CurrentStage { get; } = new();

    [Persistent]
    public StagePreference? Preference;
}

/// <summary>The panel that offers to go on; its own toggle shows it.</summary>
public sealed class StagePanelComponent : ComponentBehaviour
{
    [Persistent]
    public StageToggle? Next;

    [Persistent]
    public StageToggle? Serving;

    /// <summary>While enabled it catches every touch that would reach the panel.</summary>
    [Persistent]
    public Image? InputBlocker;
}

/// <summary>The game's position has changed, because this recipe moved.</summary>
public sealed record StepStageChangedEvent(StepStage State, RecipeType Name);

/// <summary>A recipe in progress has another position, or the camera another state.</summary>
public sealed record StageNavigationEvent(
    StepStage State,
    RecipeType RecipeName,
    CameraState CameraState,
    CameraTarget CameraTarget,
    CameraTargetTag CameraTargetTag
)
{
    /// <summary>The camera has arrived at a target with this tag.</summary>
    public bool RestsAt(CameraTargetTag tag) =>
        CameraState == CameraState.Idle && CameraTargetTag == tag;
}
