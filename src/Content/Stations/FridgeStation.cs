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

    public override Viewpoint View => Look(from: new(.02f, 1.28f, 2.3f), at: new(0, 1.08f, .4f));

    public override Bounds TouchBox => Standing(Fridge.Width, Fridge.Height, Cabinet.Depth);

    protected override Prop Furniture => Fridge.Prop;

    protected override AnimatorController Door => Doors.Fridge;
}
