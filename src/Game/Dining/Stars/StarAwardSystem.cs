using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Values;
using Saucepan.Game.Dining.Eating;
using Saucepan.Game.Dining.Rewards;
using Saucepan.Game.Flow.Saving;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Foundation;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Dining.Stars;

/// <summary>Holds the guests up after a meal that brought a new level, and leads the camera to the mascot's ceremony.</summary>
public sealed class StarAwardSystem : SystemBehaviour
{
    /// <summary>After so many ticks in the restaurant, an award that an earlier run missed is made up for.</summary>
    private const int CatchUpTicks = 60;

    private Group mokus = null!;
    private SerialDisposable sequenceDisposer = new();
    private int previousAmount;
    private Vector3 previousPosition;
    private Quaternion previousRotation;
    private ReactiveValue<bool>? isBlocked;

    [Persistent]
    public CameraComponent? MainCamera { get; set; }

    [Persistent]
    public CameraTarget? StarAwardTarget { get; set; }

    [Persistent]
    public CameraTarget? TableTarget { get; set; }

    /// <summary>Where the mascot stands during the ceremony.</summary>
    [Persistent]
    public Transform? MokuStarAwardTransform { get; set; }

    [Inject]
    public GameDataSystem GameDataSystem { get; set; } = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    private int Level => GameDataSystem.PlayerLevel.Value;

    /// <summary>Does nothing unless the level has changed since the last call.</summary>
    public void TryPlaySequence(ViewComponent view, ReactiveValue<bool> mealIsBlocked)
    {
        if (Level == previousAmount)
            return;
        previousAmount = Level;
        isBlocked = mealIsBlocked;
        isBlocked.Value = true;
        Report(AwardProgress.WaitingForTable);
        GameDataSystem.AwardsSeen.Add(Level);
        sequenceDisposer.Disposable = StreamSystem
            // From the queue: everybody hears of the arrival at the table before the camera is sent on.
            .CameraStream.OnQueue()
            .Where(static rig => rig.RestsAt(CameraTargetTag.Table))
            .Take(1)
            .Do(_ => LeaveTable())
            .SelectMany(_ => MainCamera!.State.Where(static state => state == CameraState.Idle))
            .Take(1)
            .Subscribe(_ => BeginUpgrade(view.Transforms[0]))
            .AddTo(view);
    }

    protected override void OnInitialize() =>
        mokus = CreateGroup(
            typeof(AwardStarComponent),
            typeof(UniformComponent),
            typeof(Animator),
            typeof(ViewComponent)
        );

    protected override void OnEnable()
    {
        sequenceDisposer = new SerialDisposable().AddTo(Disposer);
        if (GameDataSystem.AwardsSeen.Contains(Level))
            previousAmount = Level;
        ForEach(mokus, moku => SetUpMascot(moku.Require<ViewComponent>()));
    }

    private void SetUpMascot(ViewComponent view)
    {
        if (!GameDataSystem.AwardsSeen.Contains(Level))
            Observable
                .TimerFrame(CatchUpTicks)
                .Subscribe(_ => TryPlaySequence(view, new()))
                .AddTo(Disposer, view);
        Disposable
            .Combine(
                EventSystem
                    .OnEvent<FinishedEatingMealEvent>()
                    .Subscribe(meal => TryPlaySequence(view, meal.IsBlocked)),
                EventSystem
                    .OnClipEvent(StaticVariables.StarHit)
                    .Subscribe(_ => Report(AwardProgress.StarHit)),
                EventSystem
                    .OnClipEvent(StaticVariables.FinishedUpgrade)
                    .Subscribe(_ => ReturnToTable(view.Transforms[0]))
            )
            .AddTo(Disposer, view);
    }

    private void LeaveTable()
    {
        Report(AwardProgress.UIExplosion);
        MainCamera!.CameraTarget.Value = StarAwardTarget;
    }

    private void BeginUpgrade(Transform moku)
    {
        Report(AwardProgress.UpgradingMoku);
        (previousPosition, previousRotation) = (moku.Position, moku.Rotation);
        moku.Position = MokuStarAwardTransform!.Position;
        moku.Rotation = MokuStarAwardTransform.Rotation;
    }

    private void ReturnToTable(Transform moku)
    {
        Report(AwardProgress.BackToTable);
        MainCamera!.CameraTarget.Value = TableTarget;
        After(
            TableTarget!.SequenceOptions.HalfWay,
            () =>
            {
                (moku.Position, moku.Rotation) = (previousPosition, previousRotation);
                isBlocked?.Value = false;
            }
        );
    }

    private void Report(AwardProgress step) => EventSystem.Publish(new StarAwardEvent(step));
}
