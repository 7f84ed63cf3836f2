using Saucepan.Content.Cooking;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.OpenKitchen;
using Saucepan.Content.Rooms;
using Saucepan.Engine.Drawing;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Stations;

/// <summary>Where food is fried and boiled.</summary>
internal sealed class StoveStation() : Station(CameraTargetTag.Stove, FloorPlan.Stove)
{
    public override string ScenePath => House.Stove;

    public override Viewpoint View => Look(Stove.Burner + new Vector3(0, .02f, .03f), 47, .79f);

    public override Bounds TouchBox => Standing(Stove.Width, 1.4f, Cabinet.Depth);

    protected override StationHint Hint => StationHints.PanWiggle;

    protected override Prop Furniture => Stove.Prop;

    protected override Thing[] Things => [new(Vessels.Of(AbsorbType.Pan), Stove.Burner, 24)];

    protected override Workplace Workplace =>
        new(Tag, new(Stove.Width, Cabinet.Height, Cabinet.Depth), Above(Stove.Burner, .14f))
        {
            Solids = [Stove.HotplateBox],
            CarrySide = .35f,
        };
}
