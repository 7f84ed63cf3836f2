/*
 * Drives each blender from two values, the motor's power and the processed amount. SetUpBlender
 * subscribes to both; FollowAmount turns the amount into level and colour, and sets the power to 0
 * when the run is complete. OnPowerChanged ties the lid to the power, so it can be tapped only at
 * exactly 0.
 */
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Game.Fluids.Liquids;
using Saucepan.Game.Kitchen.Blender.Processing;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Kitchen.Blender;

/// <summary>The blender's motor, lid and level. When a run is complete its food is hidden, and stays in the jar.</summary>
public sealed class BlenderSystem : MotorSystem<BlenderComponent>
{
    public const int LiquidLayer = 4;

    protected override void OnEnable() => ForEach(Machines, SetUpBlender);

    protected override void OnPowerChanged(BlenderComponent motor, float power) =>
        motor.InteractiveLid.IsInteractable.Value = power == 0;

    /// <summary>
    /// The motor gets the power only when it differs from the last one passed on, counting from 0.
    /// If it goes to 1 and back to 0 within a tick, both delayed values read 0 and nothing is
    /// passed on.
    /// </summary>
    private void SetUpBlender(IEntity machine)
    {
        var blender = machine.Require<BlenderComponent>();
        var animator = machine.Require<Animator>();
        // The power as it is a tick later: if the camera has left meanwhile, a run would strand its food in the jar.
        SetUpMotor(
            machine,
            blender
                .Power.Skip(1)
                .DelayFrame(1)
                .Select(_ => blender.Power.Value)
                .Prepend(0f)
                .DistinctUntilChanged()
                .Skip(1)
        );
        blender
            .InteractiveLid.Clicks()
            .Subscribe(_ =>
                animator.SetBool(
                    AnimatorParameters.IsOpen,
                    !animator.GetBool(AnimatorParameters.IsOpen)
                )
            )
            .AddTo(Disposer, blender);
        blender.Absorber.Items.ObserveAdd().Subscribe(_ => GuardButtons()).AddTo(Disposer, blender);
        machine
            .Require<FoodProcessorComponent>()
            .ProcessedAmount.Subscribe(amount => FollowAmount(machine, amount))
            .AddTo(Disposer, blender);
    }

    private static void FollowAmount(IEntity machine, float amount)
    {
        var (blender, processor) = (
            machine.Require<BlenderComponent>(),
            machine.Require<FoodProcessorComponent>()
        );
        var (animator, liquid) = (
            machine.Require<Animator>(),
            machine.Require<ProcessedLiquidComponent>()
        );
        // The filled share of the jar: 3 of a MaxAmount of 6 gives 0.5. MaxAmount must be above
        // zero.
        var level = amount / processor.MaxAmount;
        animator.Play(AnimatorParameters.HeightAnimation, LiquidLayer, level);
        animator.SetFloat(AnimatorParameters.ProcessedPercentage, level);
        // The power test matters for an empty jar, where 0 >= 0 holds without any run.
        if (amount >= processor.CurrentAmount.Value && blender.Power.Value > 0)
        {
            foreach (var item in blender.Absorber.Items)
                item.SetActive(false);
            blender.Power.Value = 0;
        }
        liquid.CurrentColor.Value = amount <= 0 ? Color.Clear : liquid.TargetColor.Value;
    }
}
