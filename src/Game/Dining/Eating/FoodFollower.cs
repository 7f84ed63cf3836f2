/*
 * Steers one eater's mouth and neck by the distance between the mouth and the selected food.
 * Update measures that distance, catches the food or sets how far the mouth should open, then
 * eases the mouth and turns the neck. LookAtSelectedFood and ForgetEatenFood deal with the
 * selection and with food that is used up. They share their state through the eater's CaughtFood
 * and MouthOpennessTarget and through animator flags, so what one call writes a later one builds
 * on.
 */
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dish;
using Saucepan.Game.Foundation.Values;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Dining.Eating;

/// <summary>One eater's neck and mouth, and whether the held food is within their reach. Reach ignores depth.</summary>
internal sealed class FoodFollower(EatingSystem system, EaterComponent eater, Animator animator)
{
    private static readonly RangedFloat NeckRange = new(-1, 1);

    public void Update()
    {
        var posture = animator.State(CharacterLayers.BaseLayer);
        if (posture != CharacterStates.Follow && posture != CharacterStates.SitIdle)
            return;
        var body = animator.State(CharacterLayers.Body);
        var (way, inX, inY) = (Vector3.Zero, false, false);
        if (eater.SelectedFood.Value.OrNull() is { } food)
        {
            if (!IsCatching(body))
                eater.MouthPosition = eater.Mouth!.Position;
            var box = food.ConsumableBounds;
            way = eater.MouthPosition - food.Transform.TransformPoint(box.Center);
            // Half the food's width adds to the reach: with a minimum of 0.1 and an extent of
            // 0.06, an offset of 0.15 is within it.
            inX = MathF.Abs(way.X) <= eater.XEatRange.MinValue + box.Extents.X;
            inY = MathF.Abs(way.Y) <= eater.YEatRange.MinValue + box.Extents.Y;
            if (inX && inY)
                Catch(food);
            else
                OpenMouthFor(Vector3.Abs(way));
        }
        else
            eater.CaughtFood = null;

        eater.MouthOpenness.Value = MathExtensions.SmoothStep(
            eater.MouthOpenness.Value,
            eater.MouthOpennessTarget,
            Clock.Delta * system.MouthUpdateSpeed
        );
        var isDrinking = body == CharacterStates.DrinkConsume;
        var isConsuming = isDrinking || body == CharacterStates.EatConsume;
        // The neck turns freely on one axis until the other is within reach, and again while the
        // eater consumes. Without food both flags are false and the offset is zero, so the neck
        // eases to its pose for zero.
        TurnNeck(AnimatorParameters.NeckX, way.X, system.FoodXRange, !inY || isConsuming);
        TurnNeck(AnimatorParameters.NeckY, -way.Y, system.FoodYRange, !inX || isConsuming);

        var hasFood = eater.CaughtFood != null;
        // The flag still has its value from before this update, so the test holds only when a
        // catch is new. It has to come before the SetBool below.
        if (hasFood && !animator.GetBool(AnimatorParameters.CatchFood))
            eater.MouthOpennessTarget = 0;
        animator.SetBool(AnimatorParameters.CatchFood, hasFood);
        if (!hasFood && isDrinking)
            animator.SetBool(AnimatorParameters.Swallow, true);
    }

    public void LookAtSelectedFood()
    {
        var food = eater.SelectedFood.Value;
        animator.SetBool(AnimatorParameters.FollowFood, food != null && eater.IsReady.Value);
        if (food == null)
            eater.MouthOpennessTarget = 0;
        else if (eater.IsReady.Value)
            animator.SetInt(AnimatorParameters.FoodAffordance, (int)food.Affordance);
    }

    public void ForgetEatenFood()
    {
        if (eater.CaughtFood is { IsUsedUp: true })
        {
            eater.CaughtFood = null;
            animator.SetBool(AnimatorParameters.Eat, false);
        }
        if (eater.SelectedFood.Value is { IsUsedUp: true })
        {
            eater.SelectedFood.Value = null;
            animator.SetBool(AnimatorParameters.Eat, false);
        }
    }

    /// <summary>The head lunges then, and would lose the food if the mouth were measured.</summary>
    private static bool IsCatching(int body) =>
        body == CharacterStates.StartCatch
        || body == CharacterStates.EatCatch
        || body == CharacterStates.DrinkCatch;

    private void Catch(DishPartComponent food)
    {
        if (eater.CaughtFood == food)
            return;
        eater.CaughtFood = food;
        eater.MouthOpennessTarget = 0;
    }

    private void OpenMouthFor(Vector3 distance)
    {
        var (x, y) = (eater.XEatRange, eater.YEatRange);
        eater.CaughtFood = null;
        // The axis that exceeds its minimum by more decides. With minimums of 0.1 and distances of
        // 0.4 and 0.2, X does; if its share is 0.75, the mouth opens to 0.25.
        eater.MouthOpennessTarget =
            1
            - (
                distance.X - x.MinValue > distance.Y - y.MinValue
                    ? x.ShareOf(distance.X)
                    : y.ShareOf(distance.Y)
            );
        animator.SetBool(AnimatorParameters.Eat, false);
    }

    private void TurnNeck(int parameter, float offset, RangedFloat range, bool always)
    {
        var neck = animator.GetFloat(parameter);
        // Compares the signs first, then the sizes. A neck at 0.5 stays for an offset of 0.2, but
        // turns for -0.2 or 0.6.
        if (!always && offset >= 0 == neck >= 0 && MathF.Abs(offset) <= MathF.Abs(neck))
            return;
        var (min, max) = NeckRange;
        // A share of 0.5 gives 0, the middle of the neck's range; a share of 0.25 is eased to
        // 0.0625 and gives -0.875.
        var goal = float.Lerp(min, max, Ease.InOutCubic.At(range.ShareOf(offset)));
        neck = MathExtensions.SmoothStep(neck, goal, Clock.Delta * eater.FollowSpeed);
        animator.SetFloat(parameter, Math.Clamp(neck, min, max));
    }
}
