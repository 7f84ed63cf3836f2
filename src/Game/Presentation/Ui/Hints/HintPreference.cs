using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Enablers;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Presentation.Ui.Hints;

/// <summary>A hint, and where in the game it belongs. Each place may also be "Any".</summary>
public sealed class Hint
{
    public RecipeType Recipe { get; init; } = RecipeType.Any;

    public Step Step { get; init; } = Step.Any;

    public Stage Stage { get; init; } = Stage.Any;

    public CameraTargetTag Target { get; init; } = CameraTargetTag.Any;

    /// <summary>Shows the hint's objects.</summary>
    public EnablerPreferenceReactiveProperty EnablerPreference { get; init; } = new();

    public bool Suits(StageNavigationEvent place) =>
        (Recipe == place.RecipeName || Recipe == RecipeType.Any)
        && (Stage == place.State.Stage || Stage == Stage.Any)
        && (Step == place.State.Step || Step == Step.Any)
        && (Target == place.CameraTargetTag || Target == CameraTargetTag.Any);
}

public sealed class HintPreference
{
    public Hint Hint { get; init; } = new();
}

/// <summary>The hints that belong to an object, for those who author it.</summary>
public sealed class HintComponent : ComponentBehaviour
{
    [Persistent]
    public List<HintPreference> Preferences = [];
}
