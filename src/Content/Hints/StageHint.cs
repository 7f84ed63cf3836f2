using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Game;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Enablers;
using Saucepan.Game.Presentation.Ui.Hints;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Hints;

/// <summary>A hand that the <see cref="GenericStageHintSystem"/> shows at some stages or stations.</summary>
internal sealed record StageHint(EnablableType Type, Aim Aim, params StageHint.Place[] Places)
{
    private static readonly StageHint[] All = [.. RecipeHints.All, .. KitchenHints.All];

    /// <summary>The way on is open without this work.</summary>
    public bool IsOptional { get; init; }

    public static void Register(World world)
    {
        var system = KernelSystems.Authored<GenericStageHintSystem>(world);
        system.Hints = [.. All.SelectMany(static hint => hint.Places.Select(hint.ShowAt))];
        system.RequiredHintDisablerPreference = Hiding(EnablableType.RequiredHint);
        system.OptionalHintDisablerPreference = Hiding(EnablableType.OptionalHint);
    }

    /// <summary>After the panels, in the scene that has them.</summary>
    public static void Build(Scene scene)
    {
        var canvas = HintView.MakeCanvas("HintCanvas");
        foreach (var hint in All)
            hint.AddHand(canvas);
        WayOnHint.Add(canvas, scene);
        TableHint.Add(canvas);
        OverviewHint.Add(canvas);
        PackageHint.Add(canvas);
        scene.Add(canvas);
    }

    private static HintPreference Hiding(EnablableType kind) =>
        new() { Hint = new() { EnablerPreference = HintHand.Hide(kind) } };

    private HintPreference ShowAt(Place place) =>
        new()
        {
            Hint = new()
            {
                Recipe = place.Recipe,
                Step = place.Step,
                Stage = place.Stage,
                Target = place.Target,
                EnablerPreference = HintHand.Show(Type, delay: 2),
            },
        };

    private void AddHand(SceneObject canvas)
    {
        var (movements, aim, kind) = IsOptional
            ? (HandMovements.Optional, Aim, EnablableType.OptionalHint)
            : (HandMovements.Required, UntilDone, EnablableType.RequiredHint);
        HintHand.Add(canvas, $"{Type}", movements, aim, Type, kind);
    }

    /// <summary>A stage that the child comes back to may have its panel open before its hint is chosen.</summary>
    private Gesture? UntilDone(HintView view) =>
        view.IsOn("RecipeCanvas/StagePanel") ? null : Aim(view);

    public readonly record struct Place(
        RecipeType Recipe,
        Step Step,
        Stage Stage,
        CameraTargetTag Target = CameraTargetTag.Any
    );
}
