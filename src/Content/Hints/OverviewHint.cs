using Orrin;
using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Heat;
using Saucepan.Game.Inventory;
using Saucepan.Game.Kitchen.OpenKitchen;
using Saucepan.Game.Presentation.Viewpoints;
using static Saucepan.Content.Hints.Gesture;
using static Saucepan.Content.Hints.KitchenHints;

namespace Saucepan.Content.Hints;

/// <summary>
/// The hand that leads through the open kitchen: to the fridge, to the cutting board, and to the dish. A stage hint
/// would be gone for good once the stations begin to invite the child; this one comes back between their jokes.
/// </summary>
internal static class OverviewHint
{
    public static void Add(SceneObject canvas) =>
        HintHand.Add(canvas, nameof(OverviewHint), HandMovements.Recurring, ShowNext);

    private static Gesture? ShowNext(HintView view)
    {
        if (
            view.Stages.CurrentStageEvent is not { State.Step: Step.Step2 } stage
            || !view.RestsAt(CameraTargetTag.Overview)
            || view.The<OpenKitchenHintSystem>()!.IsInviting
        )
            return null;
        if (view.FindTray(HoldsFood) == null)
            return Tap(view.PlaceOf("Fridge/TouchArea"));
        // The juicer takes whole fruit too.
        var isReady = stage.RecipeName == RecipeType.Smoothie || view.FindTray(IsPrepared) != null;
        return Tap(
            isReady
                ? view.PlaceOf(view.Find("WaitingDish")!.Transform.Position)
                : view.PlaceOf("CuttingBoard")
        );
    }

    /// <summary>Cut, blended or cooked.</summary>
    private static bool IsPrepared(InventoryComponent tray, HintView view) =>
        HoldsFood(tray, view) && (!tray.Intact.Value || tray.ItemEntities.Exists(IsCooked));

    private static bool IsCooked(IEntity? piece) =>
        piece?.GetComponent<HeatableComponent>() is { CookedPercent.Value: > 0 };
}
