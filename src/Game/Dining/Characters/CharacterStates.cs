using Saucepan.Engine.Animation;

namespace Saucepan.Game.Dining.Characters;

/// <summary>The layers of a character's animator.</summary>
public static class CharacterLayers
{
    public const string BaseLayer = "Base Layer";
    public const string Movement = "Movement";
    public const string AdditiveMovement = "Additive Movement";
    public const string Neck = "Neck";
    public const string Mouth = "Mouth";
    public const string Body = "Body";
}

/// <summary>The states of a character's animator that rules play or wait for, as hashes of their full paths.</summary>
public static class CharacterStates
{
    public static readonly int Follow = Animator.Hash(CharacterLayers.BaseLayer + ".Follow");
    public static readonly int Sit = Animator.Hash(CharacterLayers.BaseLayer + ".Sit");
    public static readonly int SitIdle = Animator.Hash(CharacterLayers.BaseLayer + ".SitIdle");
    public static readonly int Stand = Animator.Hash(CharacterLayers.BaseLayer + ".Stand");
    public static readonly int Walk = Animator.Hash(CharacterLayers.Movement + ".Walk");
    public static readonly int EatFollow = Animator.Hash(CharacterLayers.Neck + ".Follow.Food");
    public static readonly int DrinkFollow = Animator.Hash(CharacterLayers.Neck + ".Follow.Drink");
    public static readonly int None = InBody("None");
    public static readonly int Catch = InBody("Eat.Catch");
    public static readonly int StartCatch = InBody("Eat.EmptyEntry");
    public static readonly int EatCatch = InBody("Eat.Catch.Eat");
    public static readonly int DrinkCatch = InBody("Eat.Catch.Drink");
    public static readonly int Consume = InBody("Eat.Consume");
    public static readonly int EatConsume = InBody("Eat.Consume.Chew");
    public static readonly int DrinkConsume = InBody("Eat.Consume.Drink");
    public static readonly int Swallow = InBody("Eat.Swallow");
    public static readonly int EatBlend = InBody("Eat.EatBlendTree");
    public static readonly int RandomReactions = InBody("RandomReactions");
    public static readonly int Pay = InBody("AfterMeal.Pay");
    public static readonly int Knock = InBody("Knock");
    public static readonly int ChooseIngredients = InBody("ChooseIngredients");

    private static int InBody(string path) => Animator.Hash($"{CharacterLayers.Body}.{path}");
}
