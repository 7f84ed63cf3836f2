using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Pointing;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Cutting.Slicing;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Presentation.Ui.Toggles;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Inventory.TakingOut;

/// <summary>
/// The heap that a finger carries out of one tray. A press brings out the next group of pieces; when the drag is over
/// they stay at the station or go back.
/// </summary>
internal sealed class OutsideFood(DragOutsideSystem system, IEntity inventory, IEntity camera)
{
    private readonly InventoryComponent tray = inventory.Require<InventoryComponent>();
    private readonly DragComponent tool = inventory.Require<DragComponent>();
    private readonly List<int> groups = inventory.Require<DragOutsideComponent>().GroupsSize;
    private SceneObject? heap;
    private IEntity[] carried = [];
    private OutsideFoodComponent? container;

    private IEventSystem Events => system.EventSystem;

    public void TakeOut(PointerEvent finger)
    {
        var station = camera.Require<CameraComponent>().CameraTarget.Value?.Type;
        if (
            tray.ItemTemplate.Value is not { } template
            || heap.IsAlive()
            || !tool.Activate.Value
            || tray.IsFinishedAt(station)
        )
            return;
        container = system.ContainerFor(tray);
        heap = system.SceneObject.Scene!.Add(template.Name);
        heap.Transform.Position = tool.Position;

        var texts = TakeTexts(takesAll: station == CameraTargetTag.Blender);
        carried =
            texts.Count == 0
                ? [Create(template, null)]
                : [.. texts.Select(text => Reuse(text) ?? Create(template, text))];
        for (var i = 0; i < carried.Length; i++)
        {
            Arrange(carried[i], i);
            container.Pieces.Add(carried[i]);
        }
        // What the last drag left there must not count for this one.
        tool.Release = false;
        tool.Target.Value = heap;
        // Before it moves, too, or the tray would hide the food.
        finger.Carried = heap;
        if (tray.SerializedItems.Count == 0)
            tray.ItemTemplate.Value = null;
        tray.ItemContainer.Value = container;
    }

    /// <summary>A request may store the pieces from under the finger, as when a second finger leaves the station.</summary>
    public void LetGoIfEmpty()
    {
        if (tool.Target.Value == heap && heap.IsAlive() && !carried.Any(IsOut))
        {
            tool.Release = false;
            tool.Dragging.SetAndNotify(false);
        }
    }

    public void EndDrag()
    {
        if (!heap.IsAlive())
            return;
        var pieces = Array.FindAll(carried, IsOut);
        if (pieces.Length > 0 && tool.Release)
            PutDown(pieces);
        else if (pieces.Length > 0)
            GiveBack(pieces);
        foreach (var leftOver in heap.Children.ToArray())
        {
            // It was undone in this very tick, and its flight begins in the next.
            if (InventoryComponent.FliesHome(leftOver))
            {
                leftOver.SetParent(system.LooseFood);
                continue;
            }
            leftOver.SetActive(false);
            leftOver.SetParent(system.SceneObject);
        }
        heap.Destroy();
        (heap, carried) = (null, []);
    }

    /// <summary>False once the piece was stored, sent flying or destroyed.</summary>
    private bool IsOut(IEntity piece) =>
        container.OrNull()?.Pieces.Contains(piece) == true
        && piece.OwnObject() != null
        && piece.GetComponent<SliceComponent>() is not { IsTweening: true };

    private List<string> TakeTexts(bool takesAll)
    {
        var stored = tray.SerializedItems.Count;
        var count = takesAll ? stored : Math.Min(Math.Max(1, groups.FirstOrDefault()), stored);
        groups.RemoveRange(0, takesAll ? groups.Count : Math.Min(1, groups.Count));
        var texts = tray.SerializedItems.GetRange(0, count);
        tray.SerializedItems.RemoveRange(0, count);
        tray.ItemTypes.RemoveRange(0, count);
        return texts;
    }

    /// <summary>Null: the piece's object is gone.</summary>
    private IEntity? Reuse(string text)
    {
        var entity = tray.ItemEntities.ElementAtOrDefault(tray.ItemData.IndexOf(text));
        if (entity.OwnObject() is not { } piece)
            return null;
        if (entity!.GetComponent<Body>() is { } body)
        {
            body.Drag = 0;
            body.IsKinematic = false;
            body.FrozenAxes = FrozenAxes.None;
        }
        piece.Layer = LayerUtilities.FoodLayer;
        piece.SetParent(heap);
        piece.SetActive(true);
        Prepare(piece, keepsMaterial: InventoryComponent.IsBlended(entity));
        Events.Publish(new DragOutsideStartNonInstantiate(entity));
        return entity;
    }

    /// <summary>Without a text it is a whole food as the template has it.</summary>
    private IEntity Create(SceneObject template, string? text)
    {
        var piece = system.TemplateFactory.Instantiate(template, heap);
        var entity = piece.Get<EntityBehaviour>()!.Entity;
        if (text != null)
        {
            // These name other objects, which belonged to the piece that is gone.
            var (slice, pose) = (piece.Get<SliceComponent>(), piece.Get<TransformDataComponent>());
            var (particles, parent) = (slice?.particles, pose?.Parent.Value);
            entity.Deserialize(text);
            slice?.particles = particles!;
            pose?.Parent.Value = parent;
        }
        Prepare(piece, keepsMaterial: false);
        Events.Publish(new DragOutsideStart(entity));
        return entity;
    }

    private void Prepare(SceneObject piece, bool keepsMaterial)
    {
        piece.Get<SliceComponent>()?.IsTweening = false;
        if (piece.Get<TransformDataComponent>() is { } pose && pose.LocalScale != Vector3.Zero)
            piece.Transform.LocalScale = pose.LocalScale;
        if (!keepsMaterial && tray.ItemMaterial is { } material)
            piece.GetInChildren<Renderer>()?.SharedMaterial = material;
    }

    private void Arrange(IEntity entity, int index)
    {
        var piece = entity.OwnObject()!.Transform;
        piece.Position = tool.Position + HeapRings.Offset(index);
        if (entity.GetComponent<TransformDataComponent>() is not { } pose)
            return;
        // Cameras look along their −z, and things face the camera with their +z.
        var towardsCamera = camera.Require<Camera>().Transform.Forward;
        piece.Rotation = Turn.Look(towardsCamera with { Y = 0 }) * Turn.Euler(pose.DefaultRotation);
        // An egg without its yolk makes no eye.
        if (CutSide.Of(piece) is { } inside)
            piece.Rotation = Turn.FromTo(inside, towardsCamera) * piece.Rotation;
    }

    private void PutDown(IEntity[] pieces)
    {
        foreach (var entity in pieces)
        {
            var piece = entity.OwnObject()!;
            // A vessel may have caught it already.
            if (piece.Parent == heap)
                piece.SetParent(system.LooseFood);
            Events.Publish(new RecordIngredientAdd(container!, entity, piece));
        }
        Events.Publish(new OutsideFoodComponentAdded { OutsideFoodComponent = container });
        Events.Publish(new DragOutsideEnd(inventory));
    }

    private void GiveBack(IEntity[] pieces)
    {
        var food = tray.ItemTemplate.Value;
        if (food == null || food == container!.Template)
        {
            Events.Publish(new ItemReturnedToInventoryEvent(container!, pieces));
            return;
        }
        // Another food has taken the tray meanwhile.
        foreach (var entity in tray.Outside?.Pieces.ToArray() ?? [])
            if (entity.OwnObject() is { } piece)
                Events.Publish(new DestroyIngredientEvent(piece));
        tray.DropContainer();
    }
}
