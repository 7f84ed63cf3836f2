using Saucepan.Engine.Animation;
using Saucepan.Engine.Diagnostics;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Animation.Actions;

namespace Saucepan.Game.Dining.Eating;

/// <summary>One chew or gulp, run by the eater's controller. Nothing else lowers a portion's share.</summary>
public sealed class ConsumeDishPartAction : DelegateAction
{
    public float Amount { get; init; } = 1;

    /// <summary>Gets the eater's entity when the portion is used up.</summary>
    public DelegateAction? FinishAction { get; init; }

    public static void Swallow(IEntity entity)
    {
        var animator = entity.GetComponent<Animator>();
        animator?.SetBool(AnimatorParameters.Swallow, true);
        animator?.SetBool(AnimatorParameters.Eat, false);
    }

    public override void Execute(object data)
    {
        if (data is StateMachineActionObject step)
            Execute(step);
    }

    public override void Execute(StateMachineActionObject step)
    {
        var entity = step.Animator.Get<EntityBehaviour>()?.Entity;
        if (EaterOrWarn(entity) is not { } eater)
            return;
        if (eater.CaughtFood is not { } food)
        {
            Swallow(entity!);
            return;
        }
        food.PercentageRemaining.Value -= Amount;
        if (!food.IsUsedUp)
            return;
        Swallow(entity!);
        FinishAction?.Execute(entity!);
    }

    internal static EaterComponent? EaterOrWarn(IEntity? entity)
    {
        var eater = entity?.GetComponent<EaterComponent>();
        if (eater == null)
            Log.Warning("EXPECTED AN EATER COMPONENT. RETURNING.");
        return eater;
    }
}

/// <summary>Hides the portion that is used up.</summary>
public class FinishEatingDishPartAction : DelegateAction
{
    public override void Execute(object data)
    {
        if (data is IEntity entity)
            ConsumeDishPartAction.EaterOrWarn(entity)?.CaughtFood?.SceneObject.SetActive(false);
    }
}

/// <summary>An empty glass goes the same way.</summary>
public sealed class FinishDrinkingDishPartAction : FinishEatingDishPartAction;

/// <summary>Announces that a customer snaps at the food.</summary>
public sealed class TryCatchFood : DelegateAction
{
    public override void Execute(object data)
    {
        if (data is not StateMachineActionObject step)
            Log.Warning("EXPECTED A STATEMACHINE ACTION OBJECT");
        else if (step.Animator.Get<EntityBehaviour>() is { } customer)
            Container
                .Current.Resolve<IEventSystem>()
                .Publish(new TryCatchFoodEvent(customer.Entity));
    }
}
