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
    public override Viewpoint View => Look(new(0, Bin.Height - .02f, -.03f), 48, 1.4f);

    public override Bounds TouchBox => new(Above(Place, .35f), new(.3f, .35f, .28f));

    protected override Prop Furniture => Bin.Prop;

    protected override (AbsorbType Type, string Piece)? BuiltIn => (AbsorbType.TrashCan, "");

    protected override AnimatorController Door => Doors.Bin;

    protected override Workplace Workplace =>
        new(Tag, new(.2f, .1f, .1f), new(0, Bin.Height, 0))
        {
            HasWall = false,
            HasHands = false,
            CarryHeight = Bin.Height - .1f,
            CarryBack = -.25f,
            CarrySide = .48f,
        };
}
