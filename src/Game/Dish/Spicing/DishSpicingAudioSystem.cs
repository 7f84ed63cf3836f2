/*
 * Plays a warning sound when one of a dish's taste levels reaches the limit. OnEnable watches the
 * four levels of each dish, and a level that is high enough starts the OnOverspiced routine. All
 * these routines share isAlerting, which silences the others until the drawn interval is over.
 */
using System.Collections;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Foundation.Values;
using Saucepan.Game.Presentation.Sound;

namespace Saucepan.Game.Dish.Spicing;

/// <summary>Warns when a dish has too much of one taste; one warning at a time for all tastes.</summary>
public sealed class DishSpicingAudioSystem : SystemBehaviour
{
    private const int OverspicedLevel = 9;
    private const string EventPrefix = "warnings/",
        SpicyClip = "Spicy",
        PepperClip = "Pepper",
        SourClip = "Sour",
        SaltyClip = "Salty";

    private bool isAlerting;

    [Inject]
    public DishEntities Dishes { get; set; } = null!;

    /// <summary>Seconds after a warning in which no other comes.</summary>
    [Persistent]
    public RangedFloat WarningInterval { get; set; }

    public IEnumerator OnOverspiced(string targetClip)
    {
        // A warning that comes during the interval is dropped, not queued. If Spicy sounds and
        // Sour reaches 9 meanwhile, Sour stays silent until its level reports again after the
        // interval.
        if (isAlerting)
            yield break;
        isAlerting = true;
        EventSystem.PlaySound(EventPrefix + targetClip);
        yield return Wait.ForSeconds(WarningInterval.Draw(World.Looks));
        isAlerting = false;
    }

    protected override void OnEnable()
    {
        // A routine cut off during its wait would leave the flag set and block all later warnings.
        isAlerting = false;
        ForEach(Dishes, WatchLevels);
    }

    private void WatchLevels(IEntity entity)
    {
        var dish = entity.Require<DishComponent>();
        Watch(dish.SpicyLevel, SpicyClip);
        Watch(dish.PepperLevel, PepperClip);
        Watch(dish.SourLevel, SourClip);
        Watch(dish.SaltyLevel, SaltyClip);

        void Watch(Observable<int> level, string clip) =>
            level
                .Where(static value => value >= OverspicedLevel)
                .Subscribe(_ => StartRoutine(OnOverspiced(clip)))
                .AddTo(Disposer, dish);
    }
}
