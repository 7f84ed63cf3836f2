using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Flow.Stages;

/// <summary>
/// A recipe's way from the order to the table, entry by entry: where the camera looks, what is switched there, and how
/// far the back button leads back. Authored, and never changed while the game runs.
/// </summary>
public sealed class StagePreference
{
    public List<StageStep> Stages { get; init; } = [];

    /// <summary>The first entry for a position; -1 when it has none.</summary>
    public int IndexOf(StepStage position) => Stages.FindIndex(entry => entry.Position == position);
}

public sealed class StageStep(Step step, Stage stage)
{
    public Step Step { get; } = step;

    public Stage Stage { get; } = stage;

    public StepStage Position => new(Step, Stage);

    public StageCamera Camera { get; init; } = new(CameraTargetTag.Overview);

    public List<StageTarget> Targets { get; init; } = [new(new(CameraTargetTag.Overview))];

    /// <summary>The back button leads so many entries up the list.</summary>
    public int UndoStages { get; init; } = 1;
}

public readonly record struct StageCamera(CameraTargetTag Name);

/// <summary>What is switched while the camera is at, or on its way to, one kind of viewpoint.</summary>
public sealed class StageTarget(StageCamera camera)
{
    public StageCamera Camera { get; } = camera;

    public List<StageBehaviour> Behaviours { get; init; } =
    [new(CameraState.Transitioning), new(CameraState.Idle)];
}

public sealed class StageBehaviour(CameraState state)
{
    public CameraState State { get; } = state;

    /// <summary>Carried out in this order.</summary>
    public List<StageElement> Operations { get; init; } = [];
}

/// <summary>Switches one toggle: a standard panel, or a custom one by its object path.</summary>
public readonly record struct StageElement(bool isOn, PanelTags Name, string customName = "")
{
    public string Path => Name == PanelTags.Custom ? customName : Name.AsString();
}
