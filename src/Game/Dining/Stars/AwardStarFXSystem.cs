using Saucepan.Engine.Animation;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Dining.Menu;
using Saucepan.Game.Dining.Rewards;
using Saucepan.Game.Flow.Saving;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Dining.Stars;

/// <summary>The states of a star display.</summary>
public static class AwardStars
{
    /// <summary>By the number of stars.</summary>
    public static readonly IReadOnlyList<string> Names =
    [
        "ZeroStars",
        "OneStar",
        "TwoStars",
        "ThreeStars",
    ];

    /// <summary>The hashes of their full paths.</summary>
    public static readonly IReadOnlyList<int> Level =
    [
        .. Names.Select(static name => Animator.Hash($"Base Layer.{name}")),
    ];
}

/// <summary>Star displays show the stars awarded so far, and gain the new one each at its own step of the award.</summary>
public sealed class AwardStarFXSystem : SystemBehaviour
{
    private static readonly int InteractableHash = Animator.Hash(
        $"{FoodMenuLayerStrings.BaseLayer}.{nameof(AnimatorCommands.Interactable)}"
    );

    private Group awardStarFX = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    [Inject]
    public GameDataSystem GameDataSystem { get; set; } = null!;

    public void OnFXEnabled(Animator animator, AwardStarComponent awardStar)
    {
        var shown = Math.Clamp(awardStar.ShownLevel(GameDataSystem), 0, AwardStars.Level.Count - 1);
        animator.Play(AwardStars.Level[shown], layer: 0);
        animator.SetInt(AnimatorParameters.Stars, shown);
        Triggers(awardStar)
            .Subscribe(_ => animator.SetInt(AnimatorParameters.Stars, awardStar.Amount.Value))
            .AddTo(Disposer, awardStar);
    }

    protected override void OnInitialize() =>
        awardStarFX = CreateGroup(typeof(Animator), typeof(AwardStarComponent));

    protected override void OnEnable() => ForEach(awardStarFX, SetUpOnceActive);

    private void SetUpOnceActive(IEntity display)
    {
        var (animator, stars) = (
            display.Require<Animator>(),
            display.Require<AwardStarComponent>()
        );
        display
            .WaitForPredicateMet(_ => animator.IsActiveAndEnabled)
            .Subscribe(_ => OnFXEnabled(animator, stars))
            .AddTo(Disposer, stars);
    }

    /// <summary>A display without a trigger lies on the menu, and waits until that is offered again.</summary>
    private Observable<Unit> Triggers(AwardStarComponent display)
    {
        if (display.FXTrigger != AwardProgress.None)
            return Steps(display.FXTrigger);
        if (display.SceneObject.Parent?.GetInParents<Animator>() is not { } book)
            return Steps(AwardProgress.BackToTable);
        return Steps(AwardProgress.BackToTable)
            .SelectMany(_ =>
                EventSystem.OnState(book, AnimatorState.Enter, InteractableHash).Take(1)
            )
            .OnQueue()
            .AsUnitObservable();
    }

    private Observable<Unit> Steps(AwardProgress step) =>
        StreamSystem.StarAwardStream.Where(award => award.Progress == step).AsUnitObservable();
}
