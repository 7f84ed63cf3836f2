using Orrin;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Saucepan.Game.Foundation.DeviceTiers;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Inventory;
using Saucepan.Game.Inventory.Undo;
using Saucepan.Play.Inventory;
using Saucepan.Play.Recipes;

namespace Saucepan.Play.Undo;

/// <summary>What plays do with the undo button and the back button.</summary>
public static class UndoSteps
{
    public const string UndoButton = "UndoPanel/Undo";
    public const string BackButton = "BackPanel/Back";

    public static UndoSystem UndoSystem(this Playthrough play) =>
        play.World.Scenes.All<UndoSystem>().Single();

    public static bool IsRestoring(this Playthrough play) =>
        play.UndoSystem().BackComponent.IsUndoing.Value;

    public static bool AreTraysTouchable(this Playthrough play) =>
        play.Resolve<InventoryEntities>()
            .Entities.All(tray => tray.Require<InteractableComponent>().IsInteractable.Value);

    public static void SetTier(this Playthrough play, DevicePerformance tier) =>
        play.Resolve<QualitySettingsSystem>().Performance.Value = tier;

    /// <summary>Taps a tray, and returns the last piece that came out.</summary>
    public static SceneObject OutAfterTap(this Playthrough play, int tray)
    {
        play.TapTray(tray);
        return play.OutOfTray(tray)[^1];
    }

    /// <summary>Taps the undo button, and waits until the piece is in its tray and the back button takes taps.</summary>
    public static void Undo(this Playthrough play)
    {
        play.Child.TapOnceThere(UndoButton, 2);
        play.Child.Wait(1.5);
    }

    /// <summary>Undoes what the undo button offers, taps the back button in its place, and waits for the trays.</summary>
    public static void GoBack(this Playthrough play)
    {
        for (var taps = 0; taps < 100 && play.CanTouch(UndoButton); taps++)
            play.Undo();
        play.Press(BackButton);
        play.Child.WaitUntil(play.AreTraysTouchable, "the restored trays");
    }

    /// <summary>What a child can tell of each tray: icon, number, and the groups that would come out.</summary>
    public static string[] LookOfTrays(this Playthrough play) =>
        [
            .. Enumerable
                .Range(1, 5)
                .Select(number => play.Tray(number).Get<DragOutsideComponent>()!)
                .Select(tray =>
                    string.Join(
                        ' ',
                        [
                            .. tray.IconParent!.SceneObject.Children.Select(Shown),
                            tray.SceneObject.FindDeep("Amount") is { ActiveSelf: true } amount
                                ? amount.GetInChildren<Text>(includeInactive: true)!.Content
                                : "-",
                            string.Join('+', tray.GroupsSize),
                        ]
                    )
                ),
        ];

    private static string Shown(SceneObject icon) =>
        $"{icon.Name}/{icon.Children.Single(form => form.ActiveSelf).Name}";
}
