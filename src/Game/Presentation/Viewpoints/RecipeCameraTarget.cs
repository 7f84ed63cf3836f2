using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Stages;

namespace Saucepan.Game.Presentation.Viewpoints;

/// <summary>Authored notes on where the camera stands for a recipe's positions; the four lists run in parallel.</summary>
public sealed class RecipeCameraTarget : ComponentBehaviour
{
    [Persistent]
    public List<RecipeType> recipes = [];

    [Persistent]
    public List<StepStage> states = [];

    [Persistent]
    public List<Transform> targets = [];

    [Persistent]
    public List<float> zooms = [];
}
