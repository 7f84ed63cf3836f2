/*
 * Builds the sink, which always stands in the kitchen as it names no scene path. The base class
 * places the basin's furniture, the strainer and the workplace; Build then finds the tap, the soap
 * and the landing place by name and makes each answer a touch.
 */
using Saucepan.Content.Cooking;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Rooms;
using Saucepan.Content.Touches;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Stations;

/// <summary>Where pasta is drained.</summary>
internal sealed class SinkStation() : Station(CameraTargetTag.Sink, FloorPlan.Sink)
{
    public override Viewpoint View => Look(Above(Sink.Basin, .185f), 48, .755f);

    public override Bounds TouchBox => Standing(Sink.Width, 1.2f, Cabinet.Depth);

    protected override Prop Furniture => Sink.Prop;

    /// <summary>
    /// A loose thing of its own, not a piece of the sink, so Build finds it directly in the scene.
    /// </summary>
    protected override Thing[] Things => [new(Vessels.Of(AbsorbType.Strainer), Sink.Basin)];

    /// <summary>
    /// The mouth lies over the basin but at the cabinet's height, moved .04 to the front.
    /// </summary>
    protected override Workplace Workplace =>
        new(Tag, new(Sink.Width, Sink.Basin.Y, Cabinet.Depth), Above(Sink.Basin, .13f))
        {
            Solids = Sink.Sides,
            CarryHeight = Cabinet.Height + .05f,
            CarryBack = .19f,
            CarrySide = -.32f,
            Mouth = new(
                Sink.Basin with
                {
                    Y = Cabinet.Height,
                    Z = Sink.Basin.Z + .04f,
                },
                new(.19f, .06f, .19f)
            ),
        };

    public override void Build(Scene scene)
    {
        base.Build(scene);
        // Also round its two handles, which a child presses first.
        var tap = new Bounds(new(0, .11f, .04f), new(.07f, .11f, .14f));
        // The box is relative to the tap and reaches from 0 to .22 in height.
        TouchAreas.AddAnswer(scene.Find($"{Sink.Prop.Name}/Tap")!, tap, Tag, squash: .15f);
        // Half as high again as its centre suggests: from .01 below the soap's origin to .19 above
        // it.
        var soap = new Bounds(new(0, .09f, 0), new(.05f, .1f, .05f));
        TouchAreas.AddAnswer(scene.Find($"{Sink.Prop.Name}/Soap")!, soap, Tag, squash: .15f);
        // The landing place covers the strainer.
        scene
            .Find($"{Tag}Workplace/DropPoint")!
            .Add(
                new DrawnTouchAnswer
                {
                    Sound = TouchSounds.Clink,
                    Look = scene.Find(Pots.Strainer.Prop.Name)!.Transform,
                    Squash = .06f,
                }
            );
    }
}
