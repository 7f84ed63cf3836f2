using Saucepan.Engine.Animation;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Dining.Eating;

/// <summary>Tells a customer that somebody else has bitten into its dish. Its controller clears the flag.</summary>
public sealed class CrossFeedingAnimationSystem : SystemBehaviour
{
    protected override void OnEnable() =>
        OnEvent<FoodEatenEvent>(bite =>
        {
            if (bite.Food.ParentDish?.Customer is { } owner && owner.Id != bite.Character.Id)
                owner.GetComponent<Animator>()?.SetBool(AnimatorParameters.CrossFeeding, true);
        });
}
