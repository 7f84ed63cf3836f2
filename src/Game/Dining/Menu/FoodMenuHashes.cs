/*
 * Names the base layer of the book's animator and hashes its states, so that they can be compared
 * as numbers.
 */
using Saucepan.Engine.Animation;

namespace Saucepan.Game.Dining.Menu;

public static class FoodMenuLayerStrings
{
    public const string BaseLayer = "Base Layer";
}

public static class FoodMenuLayerInts
{
    public const int BaseLayer = 0;
}

/// <summary>Where the book's animator can stand.</summary>
public static class FoodMenuHashes
{
    public static readonly int IdleClosed = Hash("IdleClosed");
    public static readonly int Closing = Hash("Closing");
    public static readonly int Opening = Hash("Opening");
    public static readonly int IdleOpen = Hash("IdleOpen");
    public static readonly int NotInteractable = Hash("NotInteractable");

    /// <summary>
    /// The layer is part of the hashed text, as in "Base Layer.IdleOpen", so renaming it changes
    /// each hash.
    /// </summary>
    private static int Hash(string state) =>
        Animator.Hash($"{FoodMenuLayerStrings.BaseLayer}.{state}");
}
