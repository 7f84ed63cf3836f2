using Saucepan.Content.Animators;
using Saucepan.Content.Cooking;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.OpenKitchen;
using Saucepan.Content.Rooms;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Stations;

/// <summary>Where food is baked.</summary>
internal sealed class OvenStation() : Station(CameraTargetTag.Oven, FloorPlan.Oven)
{
    public override string ScenePath => House.Oven;

    /// <summary>Low enough to look under the roof, and over the open door.</summary>
    public override Viewpoint View => Look(Oven.Rack + new Vector3(0, .085f, .04f), 22, 1.14f);

    public override Bounds TouchBox => Standing(Oven.Width, Oven.Height, Cabinet.Depth);

    protected override StationHint Hint => StationHints.OvenWink;

    protected override Prop Furniture => Oven.Prop;

    protected override Thing[] Things =>
        [new(Vessels.Of(AbsorbType.Oven), Oven.Rack + new Vector3(0, .006f, 0))];

    protected override AnimatorController Door => Doors.Oven;

    protected override Workplace Workplace =>
        new(Tag, new(Oven.Width, Oven.Rack.Y, Oven.Body), Above(Oven.Rack, .11f))
        {
            HasHands = false,
            Solids = Oven.Walls,
            CarryHeight = .6f,
            CarryBack = Oven.Body + .07f,
            Mouth = new(new(0, .79f, Oven.Body + .1f), new(.3f, .17f, .04f)),
        };
}
