using Saucepan.Content.Animators;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Rooms;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Stations;

/// <summary>Where food is thrown away.</summary>
internal sealed class BinStation() : Station(CameraTargetTag.TrashBin, FloorPlan.Bin)
{
    public override Viewpoint View => Look(from: new(0, 1.05f, 1.3f), at: new(0, .38f, 0));

    public override Bounds TouchBox => Standing(.4f, .6f, .4f);

    protected override Prop Furniture => Bin.Prop;

    protected override (AbsorbType Type, string Piece)? BuiltIn => (AbsorbType.TrashCan, "");

    protected override AnimatorController Door => Doors.Bin;
}
