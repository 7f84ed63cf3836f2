using Saucepan.Content.Serving;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Unlocks;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Recipes;

/// <summary>
/// All of one recipe: its stage list, its items and its systems. One instance serves all running games, so it keeps no
/// state.
/// </summary>
internal abstract class RecipeDefinition(RecipeType type)
{
    public RecipeType Type => type;

    /// <summary>It stands on the island from the first stage on, and in the scene before <see cref="Build"/> runs.</summary>
    public abstract DishwareTemplate Dishware { get; }

    /// <summary>The stages of Step1.</summary>
    public abstract StageEntry[] Preparation { get; }

    /// <summary>Step2, the open kitchen.</summary>
    public virtual StageEntry Fetching => new(CameraTargetTag.Overview);

    /// <summary>The stages of Step3, in which the dishware catches food.</summary>
    public abstract StageEntry[] Finishing { get; }

    /// <summary>Step4, at the table.</summary>
    public virtual StageEntry Serving => new(CameraTargetTag.Feeding);

    /// <summary>False: food becomes part of the dish only when that is served, and the recipe keeps it until then.</summary>
    public virtual bool AddsToDishBetweenViews => true;

    /// <summary>From the order at the table to the feeding.</summary>
    public IEnumerable<(StepStage Position, StageEntry Entry)> Entries =>
        (
            (StageEntry[][])
                [
                    [new(CameraTargetTag.Table)],
                    Preparation,
                    [Fetching],
                    Finishing,
                    [Serving],
                ]
        ).SelectMany(
            static (entries, step) =>
                entries.Select((entry, stage) => (new StepStage((Step)step, (Stage)stage), entry))
        );

    public StagePreference MakeStages() => StageLists.Of(this);

    /// <summary>Templates of what stands on the island while this recipe is cooked.</summary>
    public virtual List<ItemSet> MakeItems() => [];

    /// <summary>Sounds and templates.</summary>
    public virtual void Register(World world) { }

    /// <summary>Makes the meshes, on another thread while the scene loads.</summary>
    public virtual void Prepare() { }

    /// <summary>Adds the recipe's systems and furnishings to the scene that all recipes share.</summary>
    public virtual void Build(Scene scene) { }
}
