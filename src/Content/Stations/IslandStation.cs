using Saucepan.Content.Models;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.OpenKitchen;
using Saucepan.Content.Rooms;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Stations;

/// <summary>Where every dish is begun and finished.</summary>
internal sealed class IslandStation() : Station(CameraTargetTag.Recipe, FloorPlan.Island)
{
    /// <summary>What the child taps to be called to the table.</summary>
    public static Bounds BellTouchBox =>
        new(FloorPlan.Island + Island.BellAt + new Vector3(0, .08f, 0), new(.1f, .08f, .1f));

    /// <summary>The dish stands a little below the middle; behind it is room for the condiments' box and for boards.</summary>
    public override Viewpoint View => Look(Island.Board + new Vector3(0, .02f, -.035f), 45, .86f);

    /// <summary>For a stage that has a view of its own. The focus is measured from the foot of the dishware.</summary>
    public static Viewpoint ViewOfDish(Vector3 focus, float downDegrees, float distance) =>
        new IslandStation().Look(Island.Board + focus, downDegrees, distance);

    public override Bounds TouchBox => Standing(Island.Width, Island.Height, Island.Depth);

    protected override StationHint Hint => StationHints.DishHop;

    protected override Prop Furniture => Island.Prop;

    protected override Workplace Workplace =>
        new(Tag, new(Island.Width, Island.Height, Island.Depth), Above(Island.Board, .16f))
        {
            HasWall = false,
            HandsRecipe = RecipeType.Pizza,
            RetrievesAll = true,
            SendsHome = true,
            Solids = [Island.UpstandBox],
            CarryBack = .1f,
        };

    public override void Build(Scene scene)
    {
        base.Build(scene);
        scene
            .Find($"{Island.Prop.Name}/Bell")!
            .Add(new OutOfThePicture(Tag) { AlsoAt = CameraTargetTag.TrashBin });
    }
}
