using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;
using Saucepan.Game.Dish;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Dining.Eating;

/// <summary>A customer's mouth, what it is after, and what it thinks of the meal.</summary>
public sealed class EaterComponent : ComponentBehaviour
{
    /// <summary>What was ordered for this table.</summary>
    public Transform? CurrentDish;

    /// <summary>Authored. No rule reads it.</summary>
    [Persistent]
    public float EatTime = 2;

    /// <summary>How quickly the neck follows food.</summary>
    [Persistent]
    public float FollowSpeed = 20;

    /// <summary>What the child holds out.</summary>
    [Persistent]
    public readonly DishPartReactiveProperty SelectedFood = new();

    /// <summary>Drinks turn towards this point.</summary>
    [Persistent]
    public Transform? Lips;

    [Persistent]
    public Transform? Mouth;

    /// <summary>Where the mouth was when it was last looked at; it stands still during a catch.</summary>
    public Vector3 MouthPosition;

    /// <summary>How far to the side food is caught, and from how far the mouth begins to open.</summary>
    [Persistent]
    public RangedFloat XEatRange;

    /// <summary>The same up and down.</summary>
    [Persistent]
    public RangedFloat YEatRange;

    [Persistent]
    public SceneObject? BiteParticle;

    /// <summary>The score of the dish last bitten into.</summary>
    [Persistent]
    public readonly ReactiveValue<int> CurrentAffectionLevel = new();

    /// <summary>The scores of all dishes finished during this visit.</summary>
    [Persistent]
    public readonly ReactiveValue<int> TotalAffectionLevel = new();

    public int SpicyLevel;

    public int PepperLevel;

    public int SourLevel;

    public int SaltyLevel;

    /// <summary>What was bitten of the dish that is not finished yet.</summary>
    public List<IEntity> FoodEaten { get; } = [];

    /// <summary>Within reach of the mouth.</summary>
    public DishPartComponent? CaughtFood;

    /// <summary>From 0, closed, to 1.</summary>
    [Persistent]
    public readonly ReactiveValue<float> MouthOpenness = new();

    public float MouthOpennessTarget;

    /// <summary>It follows food only while this is set.</summary>
    [Persistent]
    public readonly ReactiveValue<bool> IsReady = new();
}
