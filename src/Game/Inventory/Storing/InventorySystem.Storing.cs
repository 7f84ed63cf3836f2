using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Cutting;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Fluids.Water;
using Saucepan.Game.Interaction.Food;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Effects;
using Saucepan.Game.Presentation.Ui.Toggles;

namespace Saucepan.Game.Inventory.Storing;

// How pieces get into a tray's lists, and in which order and groups they come out again.
public sealed partial class InventorySystem
{
    /// <summary>Cubic centimetres. Anything smaller that a knife has cut is thrown away.</summary>
    private const float SmallestVolume = 5;

    private static readonly Type[] IgnorableTypes =
    [
        typeof(InteractableComponent),
        typeof(BuoyancyComponent),
        typeof(AnimationEvents),
        typeof(ViewComponent),
        typeof(MeshRenderer),
        typeof(GravityScaleComponent),
    ];

    private readonly Dictionary<Color, Texture> blendedPictures = [];

    /// <summary>Draws a blended piece of this colour for the tray's icon.</summary>
    [Persistent]
    public Func<Color, Texture>? DrawBlendedPiece { get; set; }

    /// <summary>The blended pieces whose colours were adjusted in this recipe.</summary>
    public List<IEntity> CreatedPieces { get; } = [];

    /// <summary>Orders a tray by kind of piece, and works out how many each take-out brings.</summary>
    public static void SortInventory(IEntity inventory) =>
        SortTray(inventory.GetComponent<InventoryComponent>());

    /// <summary>Replaces the tray's contents by the entities, or takes them back from its container (null: all).</summary>
    public void MapToInventory(
        IEntity inventory,
        IEntity[]? entities,
        SceneObject? template,
        bool overwrite,
        bool shouldDestroy
    )
    {
        var tray = inventory.Require<InventoryComponent>();
        var pieces = overwrite ? entities : TakeFromContainer(tray, entities);
        if (pieces == null && !overwrite)
            return;
        AddToInventory(inventory, pieces, template, overwrite);
        if (!shouldDestroy)
            return;
        // Crumbs are not listed: they lie in the cache now.
        foreach (var piece in pieces ?? [])
            if (tray.ItemEntities.Contains(piece))
                Park(piece.OwnObject());
    }

    public void AddToInventory(
        IEntity inventory,
        IEntity[]? entities,
        SceneObject? template,
        bool overwrite
    )
    {
        var tray = inventory.Require<InventoryComponent>();
        if (overwrite)
            Discard(tray);
        if (template != null)
            tray.ItemTemplate.Value = template;
        foreach (var piece in entities ?? [])
        {
            if (InventoryComponent.IsBlended(piece))
                AdoptBlendedPiece(tray, piece);
            AddToInventory(inventory, piece);
        }
        // A template without texts stands for a whole food, which crumbs must not turn into.
        if (tray.SerializedItems.Count == 0 && (!overwrite || entities is { Length: > 0 }))
            tray.ItemTemplate.Value = null;
        if (overwrite)
            RecoverItems(tray);
        EventSystem.Publish(new AddToInventoryEvent { Entities = entities });
    }

    /// <summary>Writes one piece into the tray's lists; its object stays where it is.</summary>
    public void AddToInventory(IEntity inventory, IEntity entity)
    {
        if (entity.OwnObject() is not { } piece)
            return;
        var cut = entity.Require<FixedSliceableComponent>();
        if (
            !InventoryComponent.IsBlended(entity)
            && cut.CutKnife is not (KnifeType.Slicer or KnifeType.Grater)
            && entity.Require<SliceComponent>().Volume.Value < SmallestVolume
        )
        {
            EventSystem.Publish(new DestroyIngredientEvent(piece));
            return;
        }
        entity.Require<ShapeComponent>().ShapeMesh = new(entity.Require<MeshRenderer>().SharedMesh);
        if (entity.GetComponent<TransformDataComponent>() is { } pose && pose.LocalScale == default)
            pose.LocalScale = piece.Transform.LocalScale;

        var tray = inventory.Require<InventoryComponent>();
        var text = entity.Serialize(null, IgnorableTypes);
        tray.SerializedItems.Add(text);
        tray.ItemTypes.Add(
            !cut.IsSlice ? SerializedItemType.Piece
            : cut.CutKnife == KnifeType.Slicer ? SerializedItemType.Slice
            : SerializedItemType.Grate
        );
        // The slice machine fills the tray anew, which otherwise means a whole food.
        if (cut.IsSlice)
            tray.Intact.Value = false;
        if (tray.ItemEntities.IndexOf(entity) is >= 0 and var place)
        {
            tray.ItemData[place] = text;
            return;
        }
        tray.ItemEntities.Add(entity);
        tray.ItemData.Add(text);
    }

    /// <summary>Parks the objects of the pieces in the tray, and drops all other entries.</summary>
    public void RecoverItems(InventoryComponent tray)
    {
        for (var i = 0; i < tray.ItemData.Count; i++)
        {
            var piece = tray.ItemEntities[i].OwnObject();
            if (piece != null && tray.SerializedItems.Contains(tray.ItemData[i]))
            {
                Park(piece);
                continue;
            }
            tray.ItemData.RemoveAt(i);
            tray.ItemEntities.RemoveAt(i--);
            if (piece != null)
                EventSystem.Publish(new DestroyIngredientEvent(piece));
        }
    }

    private static void SortTray(InventoryComponent? tray)
    {
        if (tray.OrNull()?.Get<DragOutsideComponent>() is not { } takeOut)
            return;
        var sorted = tray!
            .ItemTypes.Zip(tray.SerializedItems)
            .OrderBy(item => item.First)
            .ToArray();
        for (var i = 0; i < sorted.Length; i++)
            (tray.ItemTypes[i], tray.SerializedItems[i]) = sorted[i];

        var pieces = tray.ItemTypes.Count(static kind => kind == SerializedItemType.Piece);
        takeOut.GroupsSize.Clear();
        AddGroups(pieces, Math.Max(takeOut.GroupThreshold, 2));
        AddGroups(sorted.Length - pieces, 2);

        void AddGroups(int count, int halvedFrom) =>
            takeOut.GroupsSize.AddRange(
                count < halvedFrom ? Enumerable.Repeat(1, count) : [count / 2, count - count / 2]
            );
    }

    /// <summary>Null: nothing is out.</summary>
    private static IEntity[]? TakeFromContainer(InventoryComponent tray, IEntity[]? wanted)
    {
        if (tray.Outside is not { Pieces.Count: > 0 } outside)
        {
            tray.DropContainer();
            return null;
        }
        var pieces = outside.Pieces.Where(piece => wanted?.Contains(piece) != false).ToArray();
        tray.ItemTemplate.Value = outside.Template;
        Untrack(tray, pieces);
        return Array.FindAll(pieces, static piece => piece.OwnObject() != null);
    }

    private static void Untrack(InventoryComponent tray, IEntity[] pieces)
    {
        if (tray.Outside is not { } outside)
            return;
        foreach (var piece in pieces)
            outside.Pieces.Remove(piece);
        if (outside.Pieces.All(static piece => piece.OwnObject() == null))
            tray.DropContainer();
    }

    /// <summary>The old contents go to the cache, also those that are out: they must not come back later.</summary>
    private void Discard(InventoryComponent tray)
    {
        var pieces = tray.ItemEntities.OfType<IEntity>().ToArray();
        foreach (var piece in pieces)
            if (piece.OwnObject() is { } old)
                EventSystem.Publish(new DestroyIngredientEvent(old));
        Untrack(tray, pieces);
        tray.Intact.Value = true;
        tray.ItemTextures.Clear();
        tray.ClearItems();
    }

    /// <summary>Once for each piece: it cooks towards its own colour, and the icon shows that colour.</summary>
    private void AdoptBlendedPiece(InventoryComponent tray, IEntity piece)
    {
        if (CreatedPieces.Contains(piece) || piece.GetComponent<ColorComponent>() is not { } color)
            return;
        var blend = color.BlenderColor.Value;
        color.BoiledOverlayColor = Color.Lerp(color.BoiledOverlayColor, blend, 0.5f);
        color.SteamedOverlayColor = Color.Lerp(color.SteamedOverlayColor, blend, 0.5f);
        color.GrilledOverlayColor = Color.Lerp(color.GrilledOverlayColor, blend, 0.5f);
        color.FriedOverlayColor = Color.Lerp(color.FriedOverlayColor, blend, 0.5f);
        color.BurntOverlayColor = Color.Lerp(color.BurntOverlayColor, blend, 0.5f);
        if (DrawBlendedPiece != null)
        {
            if (!blendedPictures.TryGetValue(blend, out var picture))
                blendedPictures[blend] = picture = DrawBlendedPiece(blend);
            if (!tray.ItemTextures.Contains(picture))
                tray.ItemTextures.Add(picture);
        }
        tray.Intact.Value = false;
        CreatedPieces.Add(piece);
    }

    private void Park(SceneObject? piece)
    {
        piece?.SetActive(false);
        piece?.SetParent(SceneObject);
    }
}
