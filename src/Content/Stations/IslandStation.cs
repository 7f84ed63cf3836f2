using Saucepan.Content.Cooking;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Rooms;
using Saucepan.Engine.Drawing;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Stations;

/// <summary>Where every dish is begun and finished.</summary>
internal sealed class IslandStation() : Station(CameraTargetTag.Recipe, FloorPlan.Island)
{
    /// <summary>What the child taps to be called to the table.</summary>
    public static Bounds BellTouchBox =>
        new(FloorPlan.Island + Island.BellAt + new Vector3(0, .08f, 0), new(.1f, .08f, .1f));

    public override Viewpoint View => Look(from: new(0, 1.3f, 1.38f), at: new(0, .84f, .28f));

    public override Bounds TouchBox => Standing(Island.Width, Island.Height, Island.Depth);

    protected override Prop Furniture => Island.Prop;

    protected override Thing[] Things =>
        [
            new(Vessels.Of(AbsorbType.Plate), Island.Board),
            new(Tools.Salt, new(.3f, Island.Height, .2f)),
            new(Tools.Ketchup, new(.42f, Island.Height, .26f)),
        ];

    protected override Workplace Workplace =>
        new(Tag, new(Island.Width, Island.Height, Island.Depth)) { HasWall = false };
}
