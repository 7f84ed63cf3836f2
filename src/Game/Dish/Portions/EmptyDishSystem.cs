using Saucepan.Engine.Objects;
using Saucepan.Game.Dining.Eating;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Dish.Portions;

/// <summary>A dish that gave no portion counts as eaten; nothing else would lead away from the table.</summary>
public sealed class EmptyDishSystem : SystemBehaviour
{
    private const double LookSeconds = 2;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    [Inject]
    public DishEntities DishEntities { get; set; } = null!;

    protected override void OnEnable()
    {
        var wait = new SerialDisposable().AddTo(Disposer);
        StreamSystem
            .ProgressionStream.Subscribe(e => wait.Disposable = FinishIfEmpty(e))
            .AddTo(Disposer);
    }

    private IDisposable? FinishIfEmpty(StageNavigationEvent e)
    {
        if (e.State.Step != Step.Step4 || !e.RestsAt(CameraTargetTag.Feeding))
            return null;
        var dish = DishEntities.GetDishAsync().Result;
        return dish?.DishParts.Any(static part => part.IsAlive()) == true
            ? null
            : After(LookSeconds, () => EventSystem.Publish(new FinishedEatingDishEvent(dish)));
    }
}
