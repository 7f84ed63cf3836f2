/*
 * Eases the rice's model to its seat once the mound has a dish among its parents. Until then each
 * late update stores the position to glide from; afterwards the clock runs through glide and
 * wobble, 1.04 seconds in all, and then stops.
 */
using Orrin.Scene;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Dish.Dishware;

namespace Saucepan.Content.Recipes.Wok;

/// <summary>The rules put a mound on its seat at once. Its model follows from where it was, and wobbles.</summary>
internal sealed class RiceLanding : ComponentBehaviour, ILateUpdated
{
    private const float GlideSeconds = .14f,
        WobbleSeconds = .9f;

    private Vector3 from;
    private float seconds;

    public void OnLateUpdate()
    {
        if (seconds > GlideSeconds + WobbleSeconds)
            return;
        if (SceneObject.GetInParents<DishwareComponent>() == null)
        {
            from = Transform.Position;
            return;
        }
        seconds += Clock.Delta;
        var model = SceneObject.Children[0].Transform;
        model.Position = Vector3.Lerp(
            from,
            Transform.Position,
            Shape.Share(seconds / GlideSeconds)
        );
        var share = Shape.Share((seconds - GlideSeconds) / WobbleSeconds);
        // Three swings that die away. The first peak, at a share of 1/12, is about .22, which
        // makes the mound .78 high and 1.11 wide.
        var squash = .26f * float.SinPi(share * 6) * (1 - share) * (1 - share);
        model.LocalScale = new(1 + squash / 2, 1 - squash, 1 + squash / 2);
    }
}
