using Saucepan.Content.Cooking;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Rooms;
using Saucepan.Engine.Drawing;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Stations;

/// <summary>Where food is grilled.</summary>
internal sealed class BarbecueStation() : Station(CameraTargetTag.Barbecue, FloorPlan.Barbecue)
{
    public override string ScenePath => House.Barbecue;

    public override Viewpoint View => Look(from: new(0, 1.38f, 1.5f), at: new(0, .82f, .25f));

    public override Bounds TouchBox => Standing(.8f, 1.2f, Cabinet.Depth);

    protected override Prop Furniture => Barbecue.Prop;

    protected override Thing[] Things => [new(Vessels.Of(AbsorbType.BBQ), Barbecue.Rim)];
}
