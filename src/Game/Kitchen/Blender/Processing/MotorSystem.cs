/*
 * Carries a button press through to the processor's speed. Press checks the food and switches the
 * button's toggle on, the toggle sets the motor's Power through SetPower, and FollowPower reacts
 * whenever the stream given to SetUpMotor delivers a value. That stream is chosen by the derived
 * class, which has to call SetUpMotor for a machine before its buttons do anything. While Power is
 * above 0, OnUpdate also blends the liquid's colour. Apart from that, SetUpMotor keeps the food in
 * the jar from colliding with itself.
 */
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Dish;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Fluids.Liquids;
using Saucepan.Game.Inventory;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Kitchen.Blender.Processing;

/// <summary>
/// The power rule of the blender and the juicer: a button starts the motor once all food that is out of the trays lies
/// in the jar, and while it runs the liquid takes the mixture's colour.
/// </summary>
public abstract class MotorSystem<T> : SystemBehaviour, IUpdated
    where T : MotorComponent
{
    private const int GuardTicks = 15;

    /// <summary>
    /// First frame at which presses count again. A guard set at frame 100 ignores them up to frame
    /// 114 and lets them through from 115.
    /// </summary>
    private long guardEnd;

    [Inject]
    public InventoryEntities InventoryEntities { get; set; } = null!;

    protected Group Machines { get; private set; } = null!;

    public void OnUpdate()
    {
        for (var i = 0; i < Machines.Entities.Count; i++)
            if (Machines.Entities[i].Require<T>().Power.Value > 0)
                StepColor(Machines.Entities[i]);
    }

    protected override void OnInitialize() =>
        Machines = CreateGroup(
            typeof(T),
            typeof(StageToggle),
            typeof(Animator),
            typeof(FoodProcessorComponent),
            typeof(ProcessedLiquidComponent)
        );

    /// <summary>No press counts for half a second from now.</summary>
    protected void GuardButtons() => guardEnd = World.Clock.Frame + GuardTicks;

    /// <param name="powerChanges">The motor's power, at the moments when the machine shall react to it.</param>
    protected void SetUpMotor(IEntity machine, Observable<float> powerChanges)
    {
        // The subscriptions below end with this system or with the motor, whichever goes first.
        var motor = machine.Require<T>();
        foreach (var button in motor.PowerButtons)
        {
            button
                .SceneObject.Pointer()
                .Down.Subscribe(_ => Press(motor, button))
                .AddTo(Disposer, motor);
            // The toggle's first state is not a switch, so it is skipped. Afterwards the toggle
            // alone decides the power: turning it off by any means stops the motor.
            button
                .Toggle.isOn.Skip(1)
                .Subscribe(isOn => SetPower(machine, isOn ? button.Power : 0))
                .AddTo(Disposer, motor);
        }
        var items = motor.Absorber.Items;
        // Adding a blended piece switches no collisions off, but other food that is added later
        // passes through the pieces already there.
        items
            .ObserveAdd()
            .Where(static added => added.Value.Get<FoodTypeComponent>()?.Type != FoodType.Piece)
            .Subscribe(added => PassThrough(items, added.Value, true))
            .AddTo(Disposer, motor);
        // What leaves the jar must collide again with the food that stays in it.
        items
            .ObserveRemove()
            .Subscribe(removed => PassThrough(items, removed.Value, false))
            .AddTo(Disposer, motor);
        powerChanges.Subscribe(power => FollowPower(machine, power)).AddTo(Disposer, motor);
    }

    /// <summary>A press came while food was still outside the jar.</summary>
    protected virtual void Refuse(PowerSelectorComponent button) { }

    /// <summary>
    /// The amount is the processor's CurrentAmount, so it includes what earlier runs left, and
    /// isn't reduced when the run was cut short.
    /// </summary>
    protected virtual void AnnounceStop(float amount) =>
        EventSystem.Publish(new FoodProcessingCompleted(amount));

    /// <summary>After the event, and before the run starts or stops.</summary>
    protected virtual void OnPowerChanged(T motor, float power) { }

    private void Press(T motor, PowerSelectorComponent button)
    {
        // A running motor, an empty jar or a guarded moment ignores the press without calling
        // Refuse.
        if (motor.Power.Value != 0 || motor.Absorber.Count == 0 || World.Clock.Frame < guardEnd)
            return;
        // Counts the pieces that lie outside of all trays; a tray with nothing outside adds 0.
        // With 3 pieces from one tray and 2 from another, the jar must hold 5 active items, and
        // with 4 the press is refused.
        var takenOut = InventoryEntities.Entities.Sum(static tray =>
            tray.Require<InventoryComponent>().Outside?.Pieces.Count ?? 0
        );
        if (takenOut >= 1 && takenOut == motor.Absorber.Items.Count(static item => item.ActiveSelf))
            button.Toggle.IsOn = true;
        else
            Refuse(button);
    }

    /// <summary>However much goes in, it all lies on the jar's floor. A cut piece may have a hull and a box.</summary>
    private void PassThrough(IEnumerable<SceneObject> others, SceneObject item, bool passes)
    {
        // Covers every pair of colliders: an item with two, among three others with one each,
        // makes six calls. Colliders that are already destroyed are left out.
        foreach (var own in item.GetAllInChildren<Collider>(includeInactive: true))
        foreach (var other in others.Where(other => other != item))
        foreach (var collider in other.GetAllInChildren<Collider>(includeInactive: true))
            if (own.IsAlive() && collider.IsAlive())
                World.Physics.IgnoreCollision(own, collider, passes);
    }

    private static void SetPower(IEntity machine, int power)
    {
        var animator = machine.Require<Animator>();
        // The lid closes at once here, since FollowPower may hear of the power only later.
        if (power > 0)
            animator.SetBool(AnimatorParameters.IsOpen, false);
        machine.Require<T>().Power.Value = power;
        animator.SetInt(AnimatorParameters.Power, power);
    }

    private void FollowPower(IEntity machine, float power)
    {
        var (motor, processor) = (machine.Require<T>(), machine.Require<FoodProcessorComponent>());
        var animator = machine.Require<Animator>();
        if (power > 0)
        {
            animator.SetBool(AnimatorParameters.IsOpen, false);
            EventSystem.Publish(
                new BlenderSpeedChangedAboveZeroEvent([
                    .. motor.Absorber.Items.Select(static item => item.Transform),
                ])
            );
        }
        else
        {
            // Needed when the power fell to 0 by other means than the button, which would
            // otherwise stay on.
            motor.SwitchButtonsOff();
            AnnounceStop(processor.CurrentAmount.Value);
        }
        // At this point CurrentProcessingSpeed still has its old value, so an override can prepare
        // the machine before the run starts or stops.
        OnPowerChanged(motor, power);
        var maxPower = motor.PowerButtons.Max(static button => button.Power);
        // The strongest button gives the full speed. With buttons of 1, 2 and 3, a power of 2
        // gives 2 / 3 * .2, or about .13. There must be at least one button, as Max throws on an
        // empty array.
        processor.CurrentProcessingSpeed.Value = power / maxPower * processor.MaxProcessingSpeed;
        animator.SetFloat(AnimatorParameters.Power, power);
    }

    private static void StepColor(IEntity machine)
    {
        var processor = machine.Require<FoodProcessorComponent>();
        var liquid = machine.Require<ProcessedLiquidComponent>();
        if (processor.ProcessedAmount.Value > processor.CurrentAmount.Value)
            return;
        // Blending starts from the colour that the first renderer shows now, not from the one at
        // the start of the run. A clear liquid takes the target colour at once; otherwise a
        // ProcessedAmount of .25 goes a quarter of the remaining way, and from 1 on the result is
        // the target itself.
        var shown = Color.From(liquid.LiquidRenderers[0].Values.Get(ShaderValue.MainColor));
        liquid.CurrentColor.Value =
            shown == Color.Clear
                ? liquid.TargetColor.Value
                : Color.Lerp(
                    shown,
                    liquid.TargetColor.Value,
                    Math.Clamp(processor.ProcessedAmount.Value, 0, 1)
                );
    }
}
