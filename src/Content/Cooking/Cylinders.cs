using Saucepan.Content.Models.Cookware;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Foundation.Layering;

namespace Saucepan.Content.Cooking;

/// <summary>Round colliders that stand upright on their object's origin.</summary>
internal static class Cylinders
{
    public static HullCollider Trigger(float radius, float bottom, float top) =>
        new()
        {
            IsTrigger = true,
            Points =
            [
                .. Enumerable
                    .Range(0, 32)
                    .Select(i =>
                        Vector3.Transform(
                            new(0, i % 2 == 0 ? bottom : top, radius),
                            Turn.Euler(0, i / 2 * 22.5f, 0)
                        )
                    ),
            ],
        };

    /// <summary>An unseen wall that keeps food in, and that neither fingers nor sauces meet. It is inactive at first.</summary>
    public static SceneObject AddFence(
        SceneObject parent,
        float footRadius,
        float topRadius,
        float height
    )
    {
        var fence = new SceneObject("Fence", parent) { Layer = LayerUtilities.IgnoreRaycast };
        fence.SetActive(false);
        fence.Add(new Body { IsKinematic = true });
        SurfaceMaterial slippery = new(Friction: 0);
        foreach (var box in Hollow.Round(footRadius, 0, topRadius, height).Wall(12))
            fence.Add(box.ToCollider()).Material = slippery;
        return fence;
    }
}
