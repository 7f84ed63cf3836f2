using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Dish;
using Saucepan.Game.Foundation.Values;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Inventory;

public enum SerializedItemType
{
    /// <summary>Whole, or cut freely.</summary>
    Piece = 0,
    Slice = 1,
    Grate = 2,
}

/// <summary>A tray: pieces of one ingredient, kept as texts while their objects are parked.</summary>
public sealed class InventoryComponent : ComponentBehaviour
{
    /// <summary>The ingredient was not cut yet.</summary>
    [Persistent]
    public ReactiveValue<bool> Intact { get; } = new(true);

    /// <summary>The ingredient in the tray. None: the tray is empty.</summary>
    [Persistent]
    public SceneObjectReactiveProperty ItemTemplate { get; } = new();

    [Persistent]
    public SceneObjectReactiveProperty IconTemplate { get; } = new();

    [Persistent]
    public Material? ItemMaterial;

    [Persistent]
    public Transform? IconParent;

    /// <summary>On the game's clock: until then the tray looks as before, because what is stored in it is seen to fly there.</summary>
    public double ShownFrom { get; set; }

    /// <summary>Where pieces fly to. Each flight punches its scale, so it must show nothing.</summary>
    [Persistent]
    public Transform? FlightTarget;

    /// <summary>The pieces now in the tray, in its order.</summary>
    [Persistent]
    public List<string> SerializedItems { get; } = [];

    /// <summary>The kind of each entry of <see cref="SerializedItems"/>, at the same place.</summary>
    [Persistent]
    public List<SerializedItemType> ItemTypes { get; } = [];

    /// <summary>
    /// Every piece stored since the tray was last filled anew, also those taken out again. Null stands for a piece whose
    /// object went to the cache, which hands it out as another food.
    /// </summary>
    public List<IEntity?> ItemEntities { get; } = [];

    /// <summary>The last text of each entry of <see cref="ItemEntities"/>, at the same place.</summary>
    [Persistent]
    public List<string> ItemData { get; } = [];

    /// <summary>Where the pieces are that were taken out.</summary>
    public ReactiveValue<OutsideFoodComponent?> ItemContainer { get; } = new();

    /// <summary>The looks of the blended pieces stored, each once.</summary>
    public List<Texture> ItemTextures { get; } = [];

    /// <summary>The value of <see cref="ItemContainer"/>, unless it was destroyed.</summary>
    public OutsideFoodComponent? Outside => ItemContainer.Value.OrNull();

    /// <summary>Cut food doesn't come out again at the board, nor blended food at the blender.</summary>
    public bool IsFinishedAt(CameraTargetTag? station) =>
        !Intact.Value
        && (
            station == CameraTargetTag.Slice
            || station == CameraTargetTag.Blender && ItemEntities.Exists(IsBlended)
        );

    /// <summary>Stops tracking the pieces that are out, and frees their container for another take-out.</summary>
    public void DropContainer()
    {
        Outside?.SceneObject.SetActive(false);
        ItemContainer.Value = null;
    }

    /// <summary>Stops tracking the pieces that were used. The others still go back.</summary>
    public void Untrack(Func<SceneObject, bool> isUsed)
    {
        if (Outside is not { } outside)
            return;
        var used = outside
            .Pieces.Where(piece => piece.OwnObject() is { } own && isUsed(own))
            .ToArray();
        // A container whose pieces are all used goes on listing them: the blender counts the foods by it.
        if (used.Length > 0 && used.Length == outside.Pieces.Count)
            DropContainer();
        else
            foreach (var piece in used)
                outside.Pieces.Remove(piece);
    }

    /// <summary>Empties the four lists of pieces, which must stay in step.</summary>
    public void ClearItems()
    {
        SerializedItems.Clear();
        ItemTypes.Clear();
        ItemData.Clear();
        ItemEntities.Clear();
    }

    /// <summary>Also true in the ticks before it sets off, while it still lies in its vessel.</summary>
    internal static bool FliesHome(SceneObject piece) =>
        piece.Get<SliceComponent>() is { IsTweening: true };

    internal static bool IsBlended(IEntity? piece) =>
        piece?.GetComponent<FoodTypeComponent>()?.Type == FoodType.Piece;
}

/// <summary>Holds the pieces that are out of one tray.</summary>
public sealed class OutsideFoodComponent : ComponentBehaviour
{
    public SceneObject? Template;

    public ReactiveCollection<IEntity> Pieces { get; } = [];
}
