using Saucepan.Content.Models;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Rooms;
using Saucepan.Engine.Drawing;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Stations;

/// <summary>The blender and the juicer.</summary>
internal sealed class JuiceBarStation() : Station(CameraTargetTag.Blender, FloorPlan.JuiceBar)
{
    public override Viewpoint View => Look(from: new(0, 1.14f, 1.45f), at: new(0, .78f, .2f));

    public override Bounds TouchBox => Standing(.8f, 1f, .3f);

    protected override Prop Furniture => JuiceBar.Prop;

    protected override (AbsorbType Type, string Piece)? BuiltIn => (AbsorbType.Blender, "Blender");
}
