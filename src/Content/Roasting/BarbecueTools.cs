/*
 * Makes a scene object for a barbecue tool from its model. Make starts each tool in the same way,
 * with a shared slide-in movement; the plate then gets rings that glow with the fire, and the
 * skewer a spit with a crank to turn it by. The grill needs nothing more.
 */
using Orrin.Scene;
using Saucepan.Content.Models.Cookware;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Heat.Barbecue;
using Saucepan.Game.Heat.Skewers;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Content.Roasting;

/// <summary>The templates of the barbecue's grill, plate and skewer.</summary>
internal static class BarbecueTools
{
    public static readonly (BarbecueToolType Type, Vessel Model)[] All =
    [
        (BarbecueToolType.Grill, Trays.BarbecueGrill),
        (BarbecueToolType.Plate, Trays.BarbecuePlate),
        (BarbecueToolType.Skewer, Trays.BarbecueSkewer),
    ];

    private static readonly AnimatorController Slide = RoastingTool.SlideIn(new(.4f, .08f, 0), 0);

    public static SceneObject Make(BarbecueToolType type, Vessel model)
    {
        var tool = RoastingTool.Make(model, Slide);
        // The plate's model must have a piece named Rings. The four tints stand for the levels 0
        // to 3, between which HeatGlow blends.
        if (type == BarbecueToolType.Plate)
            tool.FindDeep("Rings")!
                .Add(
                    new HeatGlow
                    {
                        Source = tool.Get<Animator>()!,
                        Parameter = AnimatorParameters.BBQState,
                        Tints = HeatGlow.Colors("524A58", "A8382C", "E04422", "FF6424"),
                        Light = 1.1f,
                        Flicker = .08f,
                    }
                );
        if (type != BarbecueToolType.Skewer)
            return tool;

        RoastingTool.AddSkewer(tool, model, new(Vector3.Zero, new(.22f, .025f, .04f)));
        var spit = tool.FindDeep("Spit")!;
        // It covers the knob's whole circle.
        var crank = new SceneObject("Crank", spit);
        // On the spit's own axis, with y and z at 0, so the touch box stays around the knob
        // however far the spit has turned.
        crank.Transform.LocalPosition = new(.315f, 0, 0);
        crank.Add(new BoxCollider { IsTrigger = true, Size = new(.12f, .15f, .15f) });
        spit.Add(new SkewerRotateComponent { SkewerRocker = crank });
        spit.Add<EntityBehaviour>();
        return tool;
    }
}
