using Saucepan.Content.Cooking;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Rooms;
using Saucepan.Engine.Drawing;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Stations;

/// <summary>Where pasta is drained.</summary>
internal sealed class SinkStation() : Station(CameraTargetTag.Sink, FloorPlan.Sink)
{
    public override Viewpoint View => Look(from: new(.05f, 1.34f, 1.2f), at: new(.02f, .96f, .2f));

    public override Bounds TouchBox => Standing(Sink.Width, 1.2f, Cabinet.Depth);

    protected override Prop Furniture => Sink.Prop;

    protected override Thing[] Things => [new(Vessels.Of(AbsorbType.Strainer), Sink.Basin)];
}
