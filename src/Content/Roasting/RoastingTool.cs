using Orrin.Scene;
using Saucepan.Content.Animators;
using Saucepan.Content.Cooking;
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.StoveTop;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Heat.Skewers;

namespace Saucepan.Content.Roasting;

/// <summary>
/// What the tools of oven and barbecue have in common. They are only seen: food lies on the unseen floor of the station's
/// absorber, which is at a tool's origin.
/// </summary>
internal static class RoastingTool
{
    /// <summary>Inactive. Its animator slides the model in whenever it is activated.</summary>
    public static SceneObject Make(Vessel vessel, AnimatorController slide)
    {
        var tool = new SceneObject($"{vessel.Prop.Name}Tool");
        var model = Cookware.Child(tool, "Slide");
        Cookware.Attach(vessel.Prop.Make(), model, -vessel.Hollow.FloorHeight);
        tool.Add(new Animator { Controller = slide });
        tool.Add(new GrowsAndShrinks { GrowSeconds = 0 });
        tool.SetActive(false);
        return tool;
    }

    /// <param name="from">Where the model comes from.</param>
    /// <param name="delay">Seconds until it appears.</param>
    public static AnimatorController SlideIn(Vector3 from, float delay)
    {
        var tool = new AnimatorController("Roasting tool");
        tool.Int("State");
        tool.Layer("Base Layer")
            .State(
                "SlidingIn",
                new Clip("SlidingIn", delay + .7f).Pose(p =>
                {
                    var time = p.Time - delay;
                    var way = from * (1 - Rhythm.Rise(time, 0, .3f));
                    var size = MathF.Max(Rhythm.Rise(time, 0, .12f), .001f);
                    p.Move("Slide", way.X, way.Y, way.Z);
                    p.Scale("Slide", size, size, size);
                    p.Turn("Slide", 0, 0, 1.6f * Rhythm.Shake(time, .26f, .65f, 3));
                })
            );
        return tool;
    }

    /// <summary>The line that threads. It doesn't slide or turn with the model.</summary>
    /// <param name="target">Relative to the line: food that is carried over this box snaps on.</param>
    public static void AddSkewer(SceneObject tool, Vessel vessel, Bounds target)
    {
        var line = Cookware.Child(tool, "Skewer", Trays.SkewerHeight - vessel.Hollow.FloorHeight);
        line.Layer = LayerUtilities.CarrySurfaceLayer;
        line.Add(
            new BoxCollider
            {
                IsTrigger = true,
                Center = target.Center,
                Size = target.Size,
            }
        );
        line.Add<SkewerComponent>();
        line.Add<EntityBehaviour>();
    }
}
