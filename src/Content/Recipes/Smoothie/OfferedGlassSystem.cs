using Orrin;
using Orrin.Scene;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Eating;
using Saucepan.Game.Dish;
using Saucepan.Game.Recipes.Smoothie;

namespace Saucepan.Content.Recipes.Smoothie;

/// <summary>
/// A glass at the lips would hide the face and the straw. So while a guest drinks, it glides to just above that guest's
/// place at the table. Its portion stays with the finger, and decides what is within reach.
/// </summary>
internal sealed class OfferedGlassSystem : SystemBehaviour, ILateUpdated
{
    private const float GlideSeconds = .25f;

    private static readonly Vector3 Lift = new(0, .03f, 0);

    private Group seats = null!;
    private Transform? glass;
    private (Vector3 Position, Quaternion Rotation) inPortion;
    private (Vector3 Position, Quaternion Rotation) atSeat;
    private float progress;
    private bool wasCaught;

    // Late, because the portion has followed the finger by then.
    public void OnLateUpdate()
    {
        var isCaught = false;
        for (var i = 0; i < seats.Entities.Count && !isCaught; i++)
            isCaught = TakeCaughtGlass(seats.Entities[i].Require<SeatComponent>());
        if (glass.OrNull()?.Parent is not { } portion)
            return;
        // Let go, the portion flies home only from the next tick on. Until then its glass waits, or it would hop up to
        // where the finger was.
        if (isCaught || !wasCaught)
            progress = Shape.Share(progress + (isCaught ? 1 : -1) * Clock.Delta / GlideSeconds);
        wasCaught = isCaught;
        var share = Shape.Soft(0, 1, progress);
        glass!.LocalPosition = Vector3.Lerp(
            inPortion.Position,
            portion.InverseTransformPoint(atSeat.Position),
            share
        );
        glass.Rotation = Quaternion.Slerp(
            portion.Rotation * inPortion.Rotation,
            atSeat.Rotation,
            share
        );
        if (progress == 0)
            glass = null;
    }

    protected override void OnInitialize() => seats = CreateGroup(typeof(SeatComponent));

    /// <summary>False unless the guest on this seat has caught a drink.</summary>
    private bool TakeCaughtGlass(SeatComponent seat)
    {
        var eater = seat.CustomerTransform.Value.OrNull()?.SceneObject.Get<EaterComponent>();
        if (eater?.CaughtFood.OrNull() is not { Affordance: FoodAffordance.Drink } drink)
            return false;
        if (!glass.IsAlive())
        {
            glass = drink.SceneObject.GetInChildren<DishwareProxyComponent>()?.Transform;
            if (glass == null)
                return false;
            (inPortion, progress) = ((glass.LocalPosition, glass.LocalRotation), 0);
        }
        var place = seat.PlateAnchor!.Position + Lift;
        atSeat = (place, Turn.Look((eater.Transform.Position - place) with { Y = 0 }));
        return true;
    }
}
