using Saucepan.Engine.Values;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Flow.Stages;

// Masks are made of these numbers (bit k stands for value k), so they never change.

public enum Step
{
    None = 0,

    /// <summary>Prepare: knead the dough, boil the pasta.</summary>
    Step1 = 1,

    /// <summary>Fetch: roam the open kitchen, and fill the trays.</summary>
    Step2 = 2,

    /// <summary>Finish: lay out the dish, season it and bake it.</summary>
    Step3 = 3,

    /// <summary>Feed the guests.</summary>
    Step4 = 4,
    Any = 5,
}

public enum Stage
{
    Stage1 = 0,
    Stage2 = 1,
    Stage3 = 2,
    Stage4 = 3,
    Stage5 = 4,
    Any = 5,
}

/// <summary>
/// Where a recipe stands. The default, (None, Stage1), means that it is not being cooked. Read as two masks, it says at
/// which positions something belongs.
/// </summary>
public readonly record struct StepStage(Step Step, Stage Stage)
{
    /// <summary>The masks for every stage of one step.</summary>
    public static StepStage AllOf(Step step) => new(step.AsMask(), (Stage)~0);

    public bool IsBefore(StepStage other) =>
        Step < other.Step || Step == other.Step && Stage < other.Stage;

    public override string ToString() => $"({Step}, {Stage})";
}

public sealed class StepStageReactiveProperty(StepStage initial) : ReactiveValue<StepStage>(initial)
{
    public StepStageReactiveProperty()
        : this(default) { }
}

public static class StepStageExtensions
{
    /// <summary>The mask with nothing but this step's bit.</summary>
    public static Step AsMask(this Step step) => (Step)(1 << (int)step);

    public static Stage AsMask(this Stage stage) => (Stage)(1 << (int)stage);

    /// <summary>Whether the mask has the step's bit. Any is a bit like the others, no wildcard.</summary>
    public static bool Contains(this Step state, Step step) => ((int)state & 1 << (int)step) != 0;

    public static bool Contains(this Stage state, Stage stage) =>
        ((int)state & 1 << (int)stage) != 0;

    /// <summary>Whether both masks have the position's bits.</summary>
    public static bool Contains(this StepStage masks, StepStage position) =>
        masks.Step.Contains(position.Step) && masks.Stage.Contains(position.Stage);
}

public static class StepUtilities
{
    public static readonly IReadOnlyDictionary<Step, string> IDStringTable = NameTable.Of<Step>();

    public static string AsString(this Step step) => IDStringTable[step];
}

public static class StageUtilities
{
    public static readonly IReadOnlyDictionary<Stage, string> IDStringTable = NameTable.Of<Stage>();

    public static string AsString(this Stage stage) => IDStringTable[stage];
}
