using Orrin.Scene;
using Saucepan.Content.Models.Cookware;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Presentation.Ui.Toggles;

namespace Saucepan.Content.Cooking;

/// <summary>Unseen round walls that keep food in. Neither fingers nor sauces meet them.</summary>
internal static class Fences
{
    private static readonly SurfaceMaterial Slippery = new(Friction: 0);

    /// <summary>It is inactive at first.</summary>
    public static SceneObject Add(
        SceneObject parent,
        float footRadius,
        float topRadius,
        float height
    )
    {
        var fence = new SceneObject("Fence", parent) { Layer = LayerUtilities.IgnoreRaycast };
        fence.SetActive(false);
        fence.Add(new Body { IsKinematic = true });
        foreach (var box in Hollow.Round(footRadius, 0, topRadius, height).Wall(12))
            fence.Add(box.ToCollider()).Material = Slippery;
        return fence;
    }

    /// <summary>Makes a vessel's wall higher in the stages that show the toggle of that name.</summary>
    /// <param name="flare">How much farther out its top is.</param>
    public static void AddOnRim(
        Scene scene,
        string name,
        Vector3 foot,
        Hollow vessel,
        float flare,
        float height
    )
    {
        var rim = new SceneObject(name);
        rim.Transform.Position = foot + Vector3.UnitY * vessel.RimHeight;
        Add(rim, vessel.Rim.X, vessel.Rim.X + flare, height).SetActive(true);
        rim.Add<StageToggle>();
        // The stage may be left while food is still falling.
        rim.Add(new ActivatableComponent { DisableDelay = 1.5f });
        rim.Add<EntityBehaviour>();
        scene.Add(rim);
    }
}
