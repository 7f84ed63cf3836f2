/*
 * Holds the data of one character: who it is, what it likes and dislikes, and its state as a value
 * that others can subscribe to. The enums give states and characters their numbers, and the
 * utilities turn an ID into its name and a state into whether the character is seated.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;
using Saucepan.Game.Dish;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Dining.Characters;

/// <summary>What a character does, in the order of a visit. The numbers are compared.</summary>
public enum CharacterState
{
    None = 0,
    Patrolling = 1,
    Entering = 2,
    /// <summary>
    /// IsAtTable takes the numbers from here to Feeding, 3 to 6, as seated. A new state numbered in
    /// between would count as seated too.
    /// </summary>
    Sitting = 3,
    Ordering = 4,
    Waiting = 5,
    Feeding = 6,
    Leaving = 7,
}

public enum CharacterID
{
    None = 0,
    Pim = 100,
    Moku = 200,
    Tumbo = 300,
    Lulo = 400,
    Quessa = 500,
}

public sealed class CharacterStateReactiveProperty(CharacterState initial)
    : ReactiveValue<CharacterState>(initial)
{
    /// <summary>
    /// Without an argument the value starts at None, as CharacterComponent.State does.
    /// </summary>
    public CharacterStateReactiveProperty()
        : this(CharacterState.None) { }
}

public sealed class CharacterIDReactiveProperty(CharacterID initial)
    : ReactiveValue<CharacterID>(initial)
{
    public CharacterIDReactiveProperty()
        : this(CharacterID.None) { }
}

/// <summary>Somebody who walks through the dining room.</summary>
public sealed class CharacterComponent : ComponentBehaviour
{
    /// <summary>
    /// The property object stays the same and only its value changes, so subscriptions hold through
    /// all states.
    /// </summary>
    [Persistent]
    public readonly CharacterStateReactiveProperty State = new();

    [Persistent]
    public CharacterID ID;

    [Persistent]
    public List<FoodType> FoodLikes = [];

    [Persistent]
    public List<FoodType> FoodDislikes = [];

    /// <summary>The voice, while there is one.</summary>
    public SceneObject? AudioInstance;
}

public static class CharacterUtilities
{
    public static readonly IReadOnlyDictionary<CharacterID, string> IDStringTable =
        NameTable.Of<CharacterID>();

    /// <summary>
    /// Throws for an ID that the table doesn't contain, such as a number cast to the enum.
    /// </summary>
    public static string AsString(this CharacterID id) => IDStringTable[id];

    /// <summary>On a chair, whatever it does there.</summary>
    public static bool IsAtTable(this CharacterState state) =>
        state is >= CharacterState.Sitting and <= CharacterState.Feeding;
}
