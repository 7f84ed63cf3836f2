using Saucepan.Content.Animators;
using Saucepan.Content.Cooking;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Furniture;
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

    public override Viewpoint View => Look(from: new(0, 1.16f, 1.75f), at: new(0, .74f, .45f));

    public override Bounds TouchBox => Standing(Oven.Width, Oven.Height, Cabinet.Depth);

    protected override Prop Furniture => Oven.Prop;

    protected override Thing[] Things =>
        [new(Vessels.Of(AbsorbType.Oven), Oven.Rack + new Vector3(0, .006f, 0))];

    protected override AnimatorController Door => Doors.Oven;
}
