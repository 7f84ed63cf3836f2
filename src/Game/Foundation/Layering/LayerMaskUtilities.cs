/*
 * Builds the shared masks once, from layer names and the food mask of LayerUtilities, and offers a
 * test for a single layer.
 */
namespace Saucepan.Game.Foundation.Layering;

/// <summary>Layer masks that several features share.</summary>
public static class LayerMaskUtilities
{
    public static readonly int SpongeMask = Layers.Mask("Sprite", "Static");
    public static readonly int TableclothMask = Layers.Mask("Static", "Kitchenware");
    public static readonly int KitchenwareMask = Layers.Mask("Kitchenware");
    public static readonly int WalkingAvoidanceMask = Layers.Mask("Character", "NavMesh");
    public static readonly int SpawnPastaMask = Layers.Mask("Kitchenware");
    public static readonly int SauceMask = Layers.Mask("Sauce");
    public static readonly int DeformableSauceMask = Layers.Mask("DeformableSauce");
    /// <summary>
    /// CombinedFoodLayer is already a mask. This field must stay above FoodGroundMask, because
    /// static fields are set in the order they are written.
    /// </summary>
    public static readonly int FoodMask = LayerUtilities.CombinedFoodLayer;

    /// <summary>What food can lie on.</summary>
    public static readonly int FoodGroundMask =
        Layers.Mask("Static", "Kitchenware", "Sauce") | FoodMask;
}

public static class LayerMaskExtensions
{
    /// <summary>
    /// Takes a layer's number, not a mask: for layer 3 the bit is 8, which the mask 10 contains.
    /// </summary>
    public static bool Contains(this int mask, int layer) => (mask & 1 << layer) != 0;
}
