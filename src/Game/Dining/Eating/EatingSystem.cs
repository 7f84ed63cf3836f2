using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dish;
using Saucepan.Game.Foundation.Values;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Particles;

namespace Saucepan.Game.Dining.Eating;

/// <summary>Lets seated customers follow, catch and bite what is held out, and reports each bite and each finished dish.</summary>
public sealed class EatingSystem : SystemBehaviour, IUpdated
{
    private const float CrumbSeconds = 2;

    private readonly List<FoodFollower> followers = [];
    private Group eaters = null!;

    [Persistent]
    public float MouthUpdateSpeed { get; set; } = 10;

    /// <summary>Metres from the food to the mouth, along x, at which the neck is turned all the way.</summary>
    [Persistent]
    public RangedFloat FoodXRange { get; set; }

    /// <summary>The same from the mouth up to the food.</summary>
    [Persistent]
    public RangedFloat FoodYRange { get; set; }

    [Inject]
    public DishEntities Dishes { get; set; } = null!;

    [Inject]
    public SeatedCustomers SeatedCustomers { get; set; } = null!;

    public void OnUpdate()
    {
        for (var i = 0; i < followers.Count; i++)
            followers[i].Update();
    }

    protected override void OnInitialize() =>
        eaters = CreateGroup(
            typeof(ViewComponent),
            typeof(EaterComponent),
            typeof(Animator),
            typeof(CharacterComponent)
        );

    protected override void OnEnable()
    {
        ForEach(SeatedCustomers, ResetEater);
        ForEach(Dishes, dish => WatchDish(dish.Require<DishComponent>()));
        ForEach(eaters, SetUpEater);
    }

    private static void ResetEater(IEntity customer)
    {
        var (eater, animator) = (customer.Require<EaterComponent>(), customer.Require<Animator>());
        eater.FoodEaten.Clear();
        eater.SpicyLevel = eater.PepperLevel = eater.SourLevel = eater.SaltyLevel = 0;
        eater.CurrentAffectionLevel.Value = eater.TotalAffectionLevel.Value = 0;
        WriteVerdict(eater, animator);
        animator.SetInt(AnimatorParameters.TotalAffectionLevel, 0);
        animator.SetBool(AnimatorParameters.Pay, false);
    }

    private static void WriteVerdict(EaterComponent eater, Animator animator)
    {
        animator.SetInt(
            AnimatorParameters.CurrentAffectionLevel,
            eater.CurrentAffectionLevel.Value
        );
        animator.SetInt(AnimatorParameters.SpicyLevel, eater.SpicyLevel);
        animator.SetInt(AnimatorParameters.PepperLevel, eater.PepperLevel);
        animator.SetInt(AnimatorParameters.SourLevel, eater.SourLevel);
        animator.SetInt(AnimatorParameters.SaltyLevel, eater.SaltyLevel);
    }

    private void SetUpEater(IEntity entity)
    {
        var (eater, animator) = (entity.Require<EaterComponent>(), entity.Require<Animator>());
        var follower = new FoodFollower(this, eater, animator);
        followers.Add(follower);
        Disposable
            .Combine(
                eater.TotalAffectionLevel.Subscribe(total =>
                    animator.SetInt(AnimatorParameters.TotalAffectionLevel, total)
                ),
                Entered(CharacterStates.Consume).Subscribe(_ => Bite(entity, eater)),
                Entered(CharacterStates.Swallow)
                    .Subscribe(_ =>
                    {
                        WriteVerdict(eater, animator);
                        animator.SetBool(AnimatorParameters.Swallow, false);
                        eater.IsReady.Value = true;
                    }),
                Entered(CharacterStates.None).Subscribe(_ => eater.IsReady.Value = true),
                eater.SelectedFood.Subscribe(_ => follower.LookAtSelectedFood()),
                eater.IsReady.Subscribe(_ => follower.LookAtSelectedFood()),
                eater.MouthOpenness.Subscribe(open =>
                    animator.SetFloat(AnimatorParameters.Mouth, open)
                ),
                Disposable.Create(() => followers.Remove(follower))
            )
            .AddTo(Disposer, entity.Require<ViewComponent>());

        Observable<AnimatorStateEvent> Entered(int state) =>
            EventSystem.OnState(animator, AnimatorState.Enter, state);
    }

    private void Bite(IEntity entity, EaterComponent eater)
    {
        if (eater.CaughtFood.OrNull() is not { } caught || eater.SelectedFood.Value is not { } held)
            return;
        if (eater.BiteParticle is { } template)
        {
            var crumbs = TemplateFactory.Instantiate(template, SceneObject);
            crumbs.Transform.Position = caught.Transform.Position;
            crumbs.Get<ParticleColorComponent>()?.Color.Value = held.Color;
            crumbs.Destroy(CrumbSeconds);
        }
        EventSystem.Publish(new FoodEatenEvent(entity, held));
    }

    private void WatchDish(DishComponent dish) =>
        dish
            .DishParts.ObserveAdd()
            .SelectMany(static added => added.Value.PercentageRemaining)
            .DelayFrame(1)
            .Do(_ => followers.ForEach(static follower => follower.ForgetEatenFood()))
            .Where(_ => IsEatenUp(dish))
            // Two parts may end in one tick, and a second report would cost the next customer its turn.
            .Take(1)
            .Subscribe(_ => EventSystem.Publish(new FinishedEatingDishEvent(dish)))
            .AddTo(Disposer, dish);

    /// <summary>Portions that got no food are destroyed, but may still be listed.</summary>
    private static bool IsEatenUp(DishComponent dish)
    {
        var hasParts = false;
        for (var i = 0; i < dish.DishParts.Count; i++)
        {
            if (dish.DishParts[i].OrNull() is not { } part)
                continue;
            if (!part.IsUsedUp)
                return false;
            hasParts = true;
        }
        return hasParts;
    }
}
