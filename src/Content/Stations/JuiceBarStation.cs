using Saucepan.Content.Models;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.OpenKitchen;
using Saucepan.Content.Rooms;
using Saucepan.Engine.Drawing;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Stations;

/// <summary>The blender and the juicer.</summary>
internal sealed class JuiceBarStation() : Station(CameraTargetTag.Blender, FloorPlan.JuiceBar)
{
    /// <summary>From low, because the child watches through the glass.</summary>
    public override Viewpoint View => Look(Above(JuiceBar.Blender.Prop.At, .235f), 22, 1);

    public override Bounds TouchBox => Standing(JuiceBar.Width, 1.4f, JuiceBar.Depth);

    protected override StationHint Hint => StationHints.BlenderShake;

    protected override Prop Furniture => JuiceBar.Prop;

    protected override (AbsorbType Type, string Piece)? BuiltIn => (AbsorbType.Blender, "Blender");

    protected override Workplace Workplace =>
        new(
            Tag,
            new(JuiceBar.Width, JuiceBar.Top, JuiceBar.Depth),
            Above(JuiceBar.Blender.Prop.At, .36f)
        )
        {
            HasHands = false,
            Mouth = new(
                JuiceBar.Blender.Prop.At + new Vector3(0, .46f, .12f),
                new(.15f, .09f, .03f)
            ),
            CarrySide = -.39f,
            CarryBack = JuiceBar.Blender.Prop.At.Z + .1f,
        };
}
