using Saucepan.Game.Kitchen.Blender.Juicer;
using Saucepan.Game.Kitchen.Blender.Processing;

namespace Saucepan.Game.Kitchen.Blender.Effects;

/// <summary>Once a second a machine's spray takes the colour of one of the foods in its jar.</summary>
public abstract class SprayColorSystem<T> : SystemBehaviour
    where T : MotorComponent
{
    private Group machines = null!;

    protected override void OnInitialize() =>
        machines = CreateGroup(typeof(T), typeof(FoodProcessorComponent));

    protected override void OnEnable() =>
        ForEach(machines, entity => SetUpSpray(entity.Require<T>()));

    private void SetUpSpray(T motor)
    {
        var (tint, food) = (new SprayTint(motor), motor.Absorber.Items);
        food.ObserveAdd().Subscribe(added => tint.GradientOf(added.Value)).AddTo(Disposer, motor);
        Observable
            .Interval(SprayTint.Interval)
            .Subscribe(_ => tint.TakeColorOfAny(food))
            .AddTo(Disposer, motor);
    }
}

public sealed class BlenderParticlesSystem : SprayColorSystem<BlenderComponent>;

public sealed class JuicerParticlesSystem : SprayColorSystem<JuicerComponent>;
