/*
 * Looks up layers by name once and keeps the results for the whole run. Most fields hold a layer's
 * number, but the two combined ones hold masks with a bit for each layer. Both kinds are plain
 * ints, so the compiler won't notice if one is used for the other.
 */
namespace Saucepan.Game.Foundation.Layering;

/// <summary>Layer numbers, and the masks of all food.</summary>
public static class LayerUtilities
{
    public static readonly int UILayer = Layers.Find("UI");
    public static readonly int SpriteLayer = Layers.Find("Sprite");
    public static readonly int DecorationLayer = Layers.Find("Decoration");
    public static readonly int DefaultLayer = Layers.Find("Default");

    /// <summary>Meets nothing, and no ray sees it: things that are being carried.</summary>
    public static readonly int IgnorePhysicsLayer = Layers.Find("IgnorePhysics");

    public static readonly int IgnoreRaycast = Layers.Find("Ignore Raycast");
    public static readonly int SauceLayer = Layers.Find("Sauce");
    public static readonly int DeformableSauceLayer = Layers.Find("DeformableSauce");
    public static readonly int WorldUILayer = Layers.Find("WorldUI");
    /// <summary>
    /// The food names come from constants that the masks below use too, so numbers and masks stay
    /// in step.
    /// </summary>
    public static readonly int FoodLayer = Layers.Find(Layers.Food);
    public static readonly int FoodLayer00 = Layers.Find(Layers.Food00);
    public static readonly int FoodLayer01 = Layers.Find(Layers.Food01);
    public static readonly int FoodLayerBase = Layers.Find(Layers.FoodBase);
    public static readonly int KitchenLayer = Layers.Find("Kitchenware");
    public static readonly int InputAnchorLayer = Layers.Find("InputAnchor");

    /// <summary>Unseen surfaces over which tools carry things. Fingers go through them.</summary>
    public static readonly int CarrySurfaceLayer = Layers.Find("CarrySurface");

    /// <summary>
    /// A mask in spite of its name: use it for bit tests, not as an object's layer.
    /// </summary>
    public static readonly int CombinedFoodLayer = Layers.Mask(
        Layers.Food00,
        Layers.Food,
        Layers.Food01,
        Layers.FoodBase
    );

    /// <summary>
    /// Leaves out only FoodBase. A new food layer has to be added to both lists.
    /// </summary>
    public static readonly int CombinedFoodLayerWithoutBase = Layers.Mask(
        Layers.Food00,
        Layers.Food,
        Layers.Food01
    );
}
