/*
 * Checks which actions are reported to analytics, by reading the log. The constructor starts the
 * game, turns on analytics and its logger, then hooks Note to the log; Note turns matching lines
 * into short entries in reports. Tests move a camera or publish events, then compare reports with
 * the exact list expected.
 */
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Cutting;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Presentation.Viewpoints;
using Tav.Analytics;
using Tav.Base;

namespace Saucepan.Game.Tests.Flow.Reporting;

public sealed class AnalyticsTests : IDisposable
{
    private readonly GameHost host = new();
    private readonly Container container;
    private readonly List<string> reports = [];

    public AnalyticsTests()
    {
        container = GameStart.Run(host.World);
        TavAnalytics.Instance.EngineAnalytics.Initialize();
        TavLogger.Enable(typeof(AnalyticsTests));
        Log.Written += Note;
    }

    public void Dispose()
    {
        // Log.Written is static and would go on calling this test's Note after its end.
        Log.Written -= Note;
        host.Dispose();
    }

    [Fact]
    public void A_station_counts_when_the_child_goes_there_from_the_overview()
    {
        var rig = MakeCamera();
        // Stove and Fridge count, being reached from Overview. Oven is reached from Stove, and
        // Table is not counted as a station, so neither is reported, nor are the returns to
        // Overview.
        foreach (
            var tag in (CameraTargetTag[])
                [
                    CameraTargetTag.Overview,
                    CameraTargetTag.Stove,
                    CameraTargetTag.Oven,
                    CameraTargetTag.Overview,
                    CameraTargetTag.Fridge,
                    CameraTargetTag.Overview,
                    CameraTargetTag.Table,
                ]
        )
        {
            // Idle is set after the new target, as on arrival: by then the target is already the
            // one reached.
            rig.State.Value = CameraState.Transitioning;
            rig.CameraTarget.Value = host
                .World.Scenes.Persistent.Add("Stop")
                .Add(new CameraTarget { Type = tag });
            rig.State.Value = CameraState.Idle;
        }
        Assert.Equal(
            [
                "WorkStation_Used: WorkStation_Name = Stove",
                "WorkStation_Used: WorkStation_Name = Fridge",
            ],
            reports
        );
    }

    [Fact]
    public void Knives_count_in_the_open_kitchen_and_recipes_everywhere()
    {
        var events = container.Resolve<IEventSystem>();
        // Cleaver comes before Step2 has been announced and Slicer after Step3 has, so Grater
        // alone counts among the knives; None is no tool.
        events.Publish(new KnifeChangedEvent(KnifeType.Cleaver));
        events.Publish(At(Step.Step2));
        events.Publish(new KnifeChangedEvent(KnifeType.Grater));
        events.Publish(new KnifeChangedEvent(KnifeType.None));
        events.Publish(At(Step.Step3));
        events.Publish(new KnifeChangedEvent(KnifeType.Slicer));

        var pizza = container.Resolve<IPoolManager>().GetPool().CreateEntity("", null);
        pizza.AddComponent(new RecipeTagComponent { RecipeName = RecipeType.Pizza });
        var hub = container.Resolve<StreamSystem>();
        hub.RecipeStartedAndFaded.SetAndNotify(pizza);
        // SetAndNotify passes on a value equal to the last, so the same recipe counts twice; null
        // is not reported.
        hub.RecipeStartedAndFaded.SetAndNotify(pizza);
        hub.RecipeStartedAndFaded.SetAndNotify(null);
        Assert.Equal(
            [
                "CuttingBoard_Tools: ToolUsed = Grater",
                "Recipe_Chosen: Recipe_Name = Pizza",
                "Recipe_Chosen: Recipe_Name = Pizza",
            ],
            reports
        );
    }

    private static StageNavigationEvent At(Step step) =>
        new(
            new(step, Stage.Stage1),
            RecipeType.Pizza,
            CameraState.Idle,
            new CameraTarget(),
            CameraTargetTag.Overview
        );

    private CameraComponent MakeCamera()
    {
        // The parts are put together before Inject, and the finished object joins the scene last.
        var camera = new SceneObject("Camera");
        camera.Add<Camera>();
        camera.Add<PointerRaycaster>();
        var rig = camera.Add<CameraComponent>();
        camera.Add<EntityBehaviour>();
        container.Inject(camera);
        camera.MoveToScene(host.World.Scenes.Persistent);
        return rig;
    }

    private void Note(LogLine line)
    {
        // The log can carry lines of other worlds, hence the first condition. The pattern asks for
        // exactly one marker: "Logging Event: A Parameters:  - B = C" becomes "A: B = C".
        if (World.Served == host.World && line.Text.Split("Logging Event: ") is [_, var report])
            reports.Add(report.Replace(" Parameters:  -", ":").TrimEnd());
    }
}
