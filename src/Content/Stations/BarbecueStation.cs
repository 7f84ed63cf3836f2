using Saucepan.Content.Cooking;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.OpenKitchen;
using Saucepan.Content.Rooms;
using Saucepan.Engine.Drawing;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Stations;

/// <summary>Where food is grilled.</summary>
internal sealed class BarbecueStation() : Station(CameraTargetTag.Barbecue, FloorPlan.Barbecue)
{
    public override string ScenePath => House.Barbecue;

    public override Viewpoint View => Look(Barbecue.Rim + new Vector3(0, 0, .05f), 47, 1.18f);

    public override Bounds TouchBox => Standing(Barbecue.Width, 1, Barbecue.TubDepth);

    protected override StationHint Hint => StationHints.Puffs;

    protected override Prop Furniture => Barbecue.Prop;

    protected override Thing[] Things => [new(Vessels.Of(AbsorbType.BBQ), Barbecue.Rim)];

    protected override Workplace Workplace =>
        new(Tag, new(Barbecue.Tub, Barbecue.Rim.Y, Barbecue.TubDepth), Above(Barbecue.Rim, .13f))
        {
            HasWall = false,
            Solids = [Barbecue.WindscreenBox],
        };
}
