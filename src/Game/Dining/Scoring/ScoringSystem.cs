using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Eating;
using Saucepan.Game.Dining.Stars;
using Saucepan.Game.Dish;
using Saucepan.Game.Flow.Saving;
using Saucepan.Game.Heat;
using Saucepan.Game.Presentation.Sound;

namespace Saucepan.Game.Dining.Scoring;

/// <summary>
/// Judges every bite and every finished dish, and turns the verdicts into hearts, the player's score and its level.
/// </summary>
public sealed class ScoringSystem : SystemBehaviour
{
    /// <summary>From this level on a taste is too much.</summary>
    public const int Overseasoned = 8;

    private const float Burnt = .5f;
    private const float SecondsBetweenHearts = .5f;

    private Group awardStars = null!;
    private Group seats = null!;

    /// <summary>The lowest score of each level.</summary>
    [Persistent]
    public int[] MaxScores { get; set; } = [0, 1, 51, 151];

    [Persistent]
    public float LikeModifier { get; set; } = 2;

    /// <summary>Also the score of a dish of which its customer got nothing.</summary>
    [Persistent]
    public float DislikeModifier { get; set; } = -2;

    [Persistent]
    public float BurnedModifier { get; set; } = -2;

    [Persistent]
    public float WellSpicedModifier { get; set; } = 2;

    [Inject]
    public GameDataSystem GameData { get; set; } = null!;

    /// <summary>How many hearts a score is worth.</summary>
    public static int GetStars(float score) => Grade(score, "STARS", 1, 2, 3);

    public static int GetXP(float score) => Grade(score, "ADJUSTED SCORE", 4, 6, 8);

    /// <summary>What the character thinks of the whole dishes to which these portions belong.</summary>
    public int ComputeScore(IEntity characterEntity, IReadOnlyList<IEntity>? dishPartEntities)
    {
        var character = characterEntity.Require<CharacterComponent>();
        if (dishPartEntities is not { Count: > 0 })
        {
            Trace($"{character.Name} NO FOOD EATEN, RETURNING {DislikeModifier}");
            return (int)DislikeModifier;
        }
        var dishes = dishPartEntities
            .Select(static part => part.Require<DishPartComponent>().ParentDish)
            .OfType<DishComponent>()
            .Distinct()
            .ToList();
        var types = Within<FoodTypeComponent>(dishes)
            .Select(static food => food.Type)
            .Concat(Within<FoodTypeCollectionComponent>(dishes).SelectMany(mix => mix.FoodTypes))
            .ToHashSet();
        var burntTypes = Within<HeatableComponent>(dishes)
            .Where(static food => food.BurntPercent.Value >= Burnt)
            .Select(static food => food.Get<FoodTypeComponent>()?.Type)
            .OfType<FoodType>()
            .Distinct();

        var score = 0f;
        foreach (var type in character.FoodLikes.Where(types.Contains))
            Count($"LIKED {type}", LikeModifier);
        foreach (var type in character.FoodDislikes.Where(types.Contains))
            Count($"DISLIKED {type}", DislikeModifier);
        foreach (var _ in burntTypes)
            Count("ATE BURNED FOOD", BurnedModifier);
        foreach (var _ in dishes.Where(IsWellSpiced))
            Count("ATE WELL SPICED FOOD", WellSpicedModifier);
        return (int)score;

        void Count(string reason, float modifier)
        {
            Trace($"{character.Name} {reason}. SCORE = {score} + {modifier} = {score + modifier}");
            score += modifier;
        }
    }

    protected override void OnInitialize()
    {
        awardStars = CreateGroup(typeof(AwardStarComponent));
        seats = CreateGroup(typeof(SeatComponent));
    }

    protected override void OnEnable()
    {
        var level = GameData.PlayerLevel;
        level.Value = Math.Clamp(level.Value, 0, MaxScores.Length - 1);
        // No meal gives such a score, so it is damaged; the level still tells how far the child was.
        var isDamaged = GameData.Score.Value < 0 || GameData.Score.Value > MaxScores[^1];
        // Not at initialisation: the game data compares the versions when it is enabled.
        if (isDamaged || (GameData.IsNewAppVersion && !GameData.HasRemappedScores))
        {
            GameData.Score.Value = MaxScores[level.Value];
            GameData.HasRemappedScores = true;
        }
        GameData.Score.Subscribe(FollowScore).AddTo(Disposer);
        ForEach(awardStars, ShowLevel);
        level
            .Subscribe(_ =>
            {
                foreach (var display in awardStars.Entities)
                    ShowLevel(display);
            })
            .AddTo(Disposer);
        OnEvent<FoodEatenEvent>(ScoreBite);
        OnEvent<FinishedEatingDishEvent>(finished => ScoreDish(finished.Dish?.Customer));
    }

    private void ShowLevel(IEntity display) =>
        display.Require<AwardStarComponent>().Amount.Value = GameData.PlayerLevel.Value;

    private void FollowScore(int score)
    {
        if (Array.FindLastIndex(MaxScores, lowest => score >= lowest) is >= 0 and var level)
            GameData.PlayerLevel.Value = level;
    }

    private void ScoreBite(FoodEatenEvent bite)
    {
        var part = bite.Food.Get<EntityBehaviour>()!.Entity;
        var eater = bite.Character.Require<EaterComponent>();
        var dish = bite.Food.ParentDish!;
        Trace($"FOOD EATEN");
        eater.CurrentAffectionLevel.Value = ComputeScore(bite.Character, [part]);
        eater.SpicyLevel = dish.SpicyLevel.Value;
        eater.PepperLevel = dish.PepperLevel.Value;
        eater.SourLevel = dish.SourLevel.Value;
        eater.SaltyLevel = dish.SaltyLevel.Value;
        Trace(
            $"SPICY LEVEL: {eater.SpicyLevel}\nPEPPER LEVEL: {eater.PepperLevel}\nSOUR LEVEL: {eater.SourLevel}\nSALTY LEVEL: {eater.SaltyLevel}"
        );
        eater.FoodEaten.Add(part);
    }

    private void ScoreDish(IEntity? customer)
    {
        Trace($"FINISHED DISH");
        if (customer?.GetComponent<EaterComponent>() is not { } eater)
            return;
        eater.FoodEaten.RemoveAll(static part => !part.HasComponent<DishPartComponent>());
        var own = eater.FoodEaten.FindAll(part =>
            part.Require<DishPartComponent>().ParentDish?.Customer == customer
        );
        var score = ComputeScore(customer, own);
        eater.TotalAffectionLevel.Value += score;
        if (seats.SeatOf(eater.Transform)?.HeartParticles is { } hearts)
            ShowHearts(hearts, GetStars(score));
        EventSystem.PlaySound("starXP");
        Trace($"TOTAL SCORE = {score}");
        var experience = GetXP(score);
        Trace($"XP = {experience}");
        GameData.Score.Value = Math.Clamp(
            GameData.Score.Value + experience,
            MaxScores[1],
            MaxScores[^1]
        );
        eater.FoodEaten.RemoveAll(own.Contains);
    }

    private static void ShowHearts(ParticleSystem hearts, int count)
    {
        hearts.Bursts =
        [
            .. Enumerable.Range(0, count).Select(i => new Burst(SecondsBetweenHearts * i, 1)),
        ];
        hearts.Play();
    }

    private static IEnumerable<T> Within<T>(List<DishComponent> dishes)
        where T : Component =>
        dishes
            .SelectMany(static dish => dish.Ingredients)
            .Where(static food => food.IsAlive())
            .SelectMany(static food => food.SceneObject.GetAllInChildren<T>(includeInactive: true));

    private static bool IsWellSpiced(DishComponent dish) =>
        new[] { dish.SpicyLevel, dish.PepperLevel, dish.SourLevel, dish.SaltyLevel }.Max(
            static level => level.Value
        )
            is >= 1
                and < Overseasoned;

    private static int Grade(float score, string label, int poor, int fair, int good)
    {
        var grade =
            score < -1 ? poor
            : score <= 1 ? fair
            : good;
        Trace($"UNADJUSTED SCORE {score}");
        Trace($"{label} {grade}");
        return grade;
    }

    private static void Trace(FormattableString line)
    {
        if (Log.IsDevelopmentBuild)
            Log.Info(FormattableString.Invariant(line));
    }
}
