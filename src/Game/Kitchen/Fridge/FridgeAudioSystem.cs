/*
 * Plays the fridge's sounds from three sources: the camera's target, the dragging of slots and the
 * contents of trays. Hum reacts to the target by creating or destroying the humming copy, and it
 * also sets isAtFridge, which the tray subscription reads to decide whether a change is heard.
 */
using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Inventory;
using Saucepan.Game.Presentation.Sound;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Kitchen.Fridge;

/// <summary>The open fridge hums, and food plops when it is taken and when it is placed.</summary>
public sealed class FridgeAudioSystem : SystemBehaviour
{
    private Group slots = null!;
    private Group trays = null!;
    private bool isAtFridge;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    /// <summary>A copy of it exists while the camera's target is the fridge.</summary>
    public SceneObject FridgeAudioTemplate { get; init; } = null!;

    /// <summary>
    /// Null while the camera's target is something else.
    /// </summary>
    public SceneObject? FridgeAudioInstance { get; private set; }

    protected override void OnInitialize()
    {
        slots = CreateGroup(typeof(InventoryItemComponent), typeof(DragComponent));
        trays = CreateGroup(typeof(InventoryComponent));
    }

    protected override void OnEnable()
    {
        StreamSystem.CameraTargetStream.Subscribe(Hum).AddTo(Disposer);
        // Only the start of a drag is heard; the false at its end is filtered out.
        slots
            .Follow(static slot => slot.Require<DragComponent>().Dragging)
            .Where(static dragging => dragging)
            .Subscribe(_ => EventSystem.PlaySound("fridge/ingredients/pick"))
            .AddTo(Disposer);
        // An emptied tray has no template and stays silent, as does a tray that is filled while
        // the camera is elsewhere.
        trays
            .Follow(static tray =>
                tray.Require<InventoryComponent>().ItemTemplate.DistinctUntilChanged()
            )
            .Where(template => template != null && isAtFridge)
            .Subscribe(_ => EventSystem.PlaySound("fridge/ingredients/place"))
            .AddTo(Disposer);
    }

    private void Hum(CameraTarget target)
    {
        isAtFridge = target.Type == CameraTargetTag.Fridge;
        // A repeated fridge target keeps the present copy, so two hums never overlap.
        if (isAtFridge)
            FridgeAudioInstance ??= TemplateFactory.Instantiate(FridgeAudioTemplate, SceneObject);
        else
        {
            FridgeAudioInstance.OrNull()?.Destroy();
            FridgeAudioInstance = null;
        }
    }
}
