using Saucepan.Content.Cameras;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Flow.Stages;

namespace Saucepan.Content.Hints;

/// <summary>
/// The hand at the button that leads on from a stage or a station. It follows the buttons' panels and no stage hint,
/// because those stop listening to the finger just when the stage panel opens.
/// </summary>
internal static class WayOnHint
{
    public static void Add(SceneObject canvas, Scene scene)
    {
        (StageToggle Panel, SceneObject Button)[] ways =
        [
            Way("RecipeCanvas/StagePanel/NextButton"),
            Way("RecipeCanvas/StagePanel/Serving"),
            Way("AcceptCanvas/AcceptPanel/Accept"),
            Way($"KitchenCanvas/{OverviewButton.Panel}/BackToOverview"),
            Way($"KitchenCanvas/{OverviewButton.FridgePanel}/BackToOverview"),
        ];
        HintHand.Add(canvas, nameof(WayOnHint), HandMovements.Inviting, TapOffered);

        Gesture? TapOffered(HintView view)
        {
            foreach (var (panel, button) in ways)
                if (panel.IsOn && button.ActiveInHierarchy && !view.IsOvenOn)
                    return Gesture.Tap(view.PlaceOf(button));
            return null;
        }

        (StageToggle, SceneObject) Way(string path) =>
            (scene.Find(path)!.Parent!.Get<StageToggle>()!, scene.Find(path)!);
    }
}
