using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Presentation.Viewpoints;
using Tav.Analytics;

namespace Saucepan.Game.Flow.Reporting;

/// <summary>Reports what is cooked and which tools are used.</summary>
public sealed class AnalyticsSystem : SystemBehaviour
{
    private const string WORKSTATION_USED = "WorkStation_Used";
    private const string WORKSTATION_NAME = "WorkStation_Name";
    private const string CUTTINGBOARD_TOOLS = "CuttingBoard_Tools";
    private const string OVEN_TOOLS = "Oven_Tools";
    private const string BBQ_TOOLS = "BBQ_Tools";
    private const string STOVE_TOOLS = "Stove_Tools";
    private const string TOOLUSED = "ToolUsed";
    private const string RECIPE_CHOSEN = "Recipe_Chosen";
    private const string RECIPE_RESTARTED = "Recipe_Restarted";
    private const string RECIPE_COMPLETED = "Recipe_Completed";
    private const string RECIPE_NAME = "Recipe_Name";

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    protected override void OnEnable()
    {
        base.OnEnable();
        FollowStations();
        FollowTools();
        Report(RECIPE_CHOSEN, StreamSystem.RecipeStartedAndFaded);
        Report(RECIPE_RESTARTED, StreamSystem.RecipeRestartedAndFaded);
        Report(RECIPE_COMPLETED, StreamSystem.RecipeCompletedAndFaded);
    }

    private void FollowStations()
    {
        var previous = CameraTargetTag.None;
        StreamSystem
            .CameraStream.Where(static rig =>
                rig is { State.Value: CameraState.Idle, CameraTarget.Value: not null }
            )
            .Select(static rig => rig.CameraTarget.Value!.Type)
            .Subscribe(reached =>
            {
                if (previous == CameraTargetTag.Overview && IsStation(reached))
                    Log(WORKSTATION_USED, WORKSTATION_NAME, reached.AsString());
                previous = reached;
            })
            .AddTo(Disposer);
    }

    private static bool IsStation(CameraTargetTag tag) =>
        tag
            is CameraTargetTag.Stove
                or CameraTargetTag.Slice
                or CameraTargetTag.Oven
                or CameraTargetTag.Fridge
                or CameraTargetTag.Blender
                or CameraTargetTag.Barbecue
                or CameraTargetTag.TrashBin;

    /// <summary>Tools count in the open kitchen only.</summary>
    private void FollowTools()
    {
        var step = Step.None;
        StreamSystem.ProgressionStream.Subscribe(at => step = at.State.Step).AddTo(Disposer);
        Follow(CUTTINGBOARD_TOOLS, StreamSystem.KnifeChangingStream.Select(static e => e.Type));
        Follow(OVEN_TOOLS, StreamSystem.OvenToolStream.Select(static e => e.Type));
        Follow(BBQ_TOOLS, StreamSystem.BBQToolStream.Select(static e => e.ToolType));
        Follow(STOVE_TOOLS, StreamSystem.CookerUnitStream.Select(static e => e.HeatType));

        void Follow<TTool>(string name, Observable<TTool> tools)
            where TTool : struct, Enum =>
            tools
                .Select(static tool => tool.ToString())
                .Where(tool => step == Step.Step2 && tool != "None")
                .Subscribe(tool => Log(name, TOOLUSED, tool))
                .AddTo(Disposer);
    }

    private void Report(string name, Observable<IEntity?> recipes) =>
        recipes
            .Where(static recipe => recipe != null)
            .Subscribe(recipe =>
                Log(name, RECIPE_NAME, recipe!.Require<RecipeTagComponent>().RecipeName.AsString())
            )
            .AddTo(Disposer);

    private static void Log(string name, string parameter, string value) =>
        TavAnalytics.Instance.EngineAnalytics.LogEvent(name, new() { [parameter] = value });
}
