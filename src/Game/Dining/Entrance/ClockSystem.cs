/*
 * Reads the world's calendar once a second into each clock's Hour and Minute, and turns the hands
 * when either changes. The hands depend only on those two values, so the reading and the drawing
 * stay apart. Both subscriptions end with the system or with the clock.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Dining.Entrance;

public sealed class ClockComponent : ComponentBehaviour
{
    /// <summary>From 0 to 11.</summary>
    [Persistent]
    public readonly ReactiveValue<int> Hour = new();

    [Persistent]
    public readonly ReactiveValue<int> Minute = new();

    /// <summary>Turned about their own z.</summary>
    [Persistent]
    public Transform? HourHand,
        MinuteHand;

    /// <summary>Degrees from twelve at which the hand was modelled.</summary>
    [Persistent]
    public float HourOffset,
        MinuteOffset;
}

/// <summary>The clock on the wall shows the real time of day.</summary>
public sealed class ClockSystem : SystemBehaviour
{
    private Group clockEntities = null!;

    protected override void OnInitialize() => clockEntities = CreateGroup(typeof(ClockComponent));

    protected override void OnEnable() =>
        ForEach(clockEntities, entity => SetUpClock(entity.Require<ClockComponent>()));

    private void SetUpClock(ClockComponent clock)
    {
        Observable
            .Interval(TimeSpan.FromSeconds(1))
            .Subscribe(_ =>
            {
                var now = World.Options.Calendar();
                // At 15:30 this gives 3. When the hour and the minute change together, the hands
                // are set for each, and the second time has both new values.
                clock.Hour.Value = now.Hour % 12;
                clock.Minute.Value = now.Minute;
            })
            .AddTo(Disposer, clock);
        Observable
            .Merge(clock.Hour, clock.Minute)
            .Subscribe(_ => SetHands(clock))
            .AddTo(Disposer, clock);
    }

    private static void SetHands(ClockComponent clock)
    {
        var minutes = Math.Clamp(clock.Minute.Value, 0, 59);
        // The hour hand creeps on with the minutes: 3:30 gives 3.5 hours, so 105 degrees, with the
        // minute hand at 180, both before the offset is taken off.
        var hours = Math.Clamp(clock.Hour.Value, 0, 11) + minutes / 60f;
        clock.HourHand!.LocalEulerAngles = new(0, 0, hours * 30 - clock.HourOffset);
        clock.MinuteHand!.LocalEulerAngles = new(0, 0, minutes * 6 - clock.MinuteOffset);
    }
}
