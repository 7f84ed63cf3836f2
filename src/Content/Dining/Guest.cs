/*
 * Lists the guests and ties each one's model and manner to the foods they like and dislike.
 */
using Saucepan.Content.Animators.Guests.Manners;
using Saucepan.Content.Models.Characters;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dish;
using static Saucepan.Game.Dish.FoodType;

namespace Saucepan.Content.Dining;

/// <summary>Somebody who comes to eat.</summary>
internal sealed record Guest(
    CharacterModel Model,
    Manner Manner,
    FoodType[] Likes,
    FoodType[] Dislikes
)
{
    /// <summary>
    /// No food stands in both lists of one guest, but guests disagree: Quessa likes fish, which Pim
    /// dislikes.
    /// </summary>
    public static readonly IReadOnlyList<Guest> Everyone =
    [
        new(
            Pim.Model,
            Manner.Pim,
            [Corn, Apple, Carrot, Mushroom, Strawberry],
            [Fish, Onion, Kiwi]
        ),
        new(
            Tumbo.Model,
            Manner.Tumbo,
            [Watermelon, Pumpkin, Potato, Dumpling, Banana],
            [Eggplant, Lotus, Pineapple]
        ),
        new(
            Lulo.Model,
            Manner.Lulo,
            [Lettuce, Broccoli, Cucumber, Tofu, Kiwi],
            [Beef, Sausage, Orange]
        ),
        new(
            Quessa.Model,
            Manner.Quessa,
            [Sausage, Egg, Fish, Tomato, Mango],
            [Broccoli, Beans, Banana]
        ),
    ];

    /// <summary>
    /// Taken from the manner, so the two can't drift apart. Each guest therefore needs a manner
    /// with its own identity.
    /// </summary>
    public CharacterID Id => Manner.Temper.Who;
}
