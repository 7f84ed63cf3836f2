using Saucepan.Content.Cooking;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Models.Kit;
using Saucepan.Content.Rooms;
using Saucepan.Engine.Drawing;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Stations;

/// <summary>Where food is cut.</summary>
internal sealed class CuttingBoardStation() : Station(CameraTargetTag.Slice, FloorPlan.CuttingBoard)
{
    private const float Width = .84f;

    private static readonly Vector3 Board = new(0, Cabinet.Height, .38f);

    public override string ScenePath => House.CuttingBoard;

    public override Viewpoint View => Look(Board + new Vector3(0, .022f, -.025f), 46, .865f);

    public override Bounds TouchBox => Standing(Width, 1.4f, Cabinet.Depth);

    protected override Prop Furniture { get; } = new("Worktop", Worktop);

    protected override Thing[] Things => [new(Vessels.Of(AbsorbType.CuttingBoard), Board)];

    protected override Workplace Workplace =>
        new(Tag, new(Width, Cabinet.Height, Cabinet.Depth), Above(Board, .14f));

    private static Part Worktop() =>
        Part.Join(Cabinet.Base(Width, 2, Palette.Teal, Palette.Mint), Cabinet.Worktop(Width));
}
