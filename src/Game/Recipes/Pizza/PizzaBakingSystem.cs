using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Heat.Oven;

namespace Saucepan.Game.Recipes.Pizza;

/// <summary>While the oven runs, the dough rises and browns, the sauce darkens and the cheese melts.</summary>
public sealed class PizzaBakingSystem : PizzaPartSystem
{
    private const double BakeSeconds = 9.5;
    private const float EarliestMelt = 2,
        LatestMelt = 5;

    private Group ovenEntities = null!;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        ovenEntities = CreateGroup(typeof(OvenComponent), typeof(StageToggle));
    }

    protected override void SetUpPizza(PizzaComponent pizza) =>
        ForEach(ovenEntities, oven => WatchOven(pizza, oven.Require<StageToggle>())).AddTo(pizza);

    private void WatchOven(PizzaComponent pizza, StageToggle oven)
    {
        var bake = new SerialDisposable().AddTo(Disposer, pizza, oven);
        oven.isOn.DistinctUntilChanged()
            .Where(isOn => isOn && pizza.State.Value == PizzaState.GoIntoOven)
            .Subscribe(_ => bake.Disposable = Bake(pizza, oven))
            .AddTo(Disposer, pizza, oven);
        // Every other state has a look of its own, which the bake must not overwrite.
        OnState(pizza, oven, _ => bake.Disposable = null);
    }

    private CompositeDisposable Bake(PizzaComponent pizza, StageToggle oven)
    {
        var (dough, sauce) = (pizza.PizzaDough!, pizza.PizzaSauce!);
        Color[] colors = [.. sauce.Mesh.Paint];
        CompositeDisposable bake =
        [
            ValueTween.Of(Color.White, DoughComponent.BakedPaint, BakeSeconds, dough.Paint),
            ValueTween.Of(0, 100, BakeSeconds, risen => dough.SetWeights(100 - risen, risen)),
            ValueTween.Of(
                1,
                sauce.BakedColorChangeValue,
                BakeSeconds,
                factor => sauce.Darken(colors, factor)
            ),
        ];
        foreach (var shred in sauce.SceneObject.GetAllInChildren<Animator>())
            Observable
                .Timer(
                    TimeSpan.FromSeconds(
                        float.Lerp(EarliestMelt, LatestMelt, World.Looks.NextSingle())
                    )
                )
                .Where(_ => oven.IsOn)
                .Subscribe(_ => shred.SetBool(PizzaCheeseComponent.Melt, true))
                .AddTo(bake);
        return bake;
    }
}
