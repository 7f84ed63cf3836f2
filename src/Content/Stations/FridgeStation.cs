using Saucepan.Content.Animators;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Rooms;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Stations;

/// <summary>Where the child fetches food.</summary>
internal sealed class FridgeStation() : Station(CameraTargetTag.Fridge, FloorPlan.Fridge)
{
    public override string ScenePath => House.Fridge;

    /// <summary>The picture ends above and below within the cold room, also with the wider lens of a narrow window.</summary>
    public override Viewpoint View => Look(new(0, 1.1f, Fridge.Body), 0, 1.12f);

    public override Bounds TouchBox => Standing(Fridge.Width, Fridge.Height, Cabinet.Depth);

    protected override Prop Furniture => Fridge.Prop;

    protected override AnimatorController Door => Doors.Fridge;

    protected override Workplace Workplace =>
        new(Tag, new(Fridge.Width, Fridge.Floor, Fridge.Body), new(0, Fridge.Floor + .1f, .4f))
        {
            HasHands = false,
            Solids = [Fridge.RightWall],
            CarryHeight = .3f,
            CarryBack = Fridge.Body + .1f,
        };
}
