using Orrin;
using Saucepan.Content.Cameras;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Heat;

namespace Saucepan.Content.Hints;

/// <summary>
/// The hand at the button that leads on from a stage or a station. It follows the buttons' panels and no stage hint,
/// because those stop listening to the finger just when the stage panel opens.
/// </summary>
internal static class WayOnHint
{
    /// <summary>A <see cref="HeatableComponent.CookedPercent"/> that a child can see. Done is 0.5.</summary>
    private const float VisiblyCooked = .125f;

    /// <summary>Large food on a small flame takes longer than a child will watch.</summary>
    private const int MostTicksOnHeat = 8 * Clock.TicksPerSecond;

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
        var ticksOnHeat = 0;
        HintHand.Add(canvas, nameof(WayOnHint), HandMovements.Inviting, TapOffered);

        Gesture? TapOffered(HintView view)
        {
            var isCooking = view.OffersAccept && view.AnyPiece(IsRawOnHeat);
            ticksOnHeat = isCooking ? ticksOnHeat + 1 : 0;
            if (view.IsOvenOn || isCooking && ticksOnHeat < MostTicksOnHeat)
                return null;
            foreach (var (panel, button) in ways)
                if (panel.IsOn && button.ActiveInHierarchy)
                    return Gesture.Tap(view.PlaceOf(button));
            return null;
        }

        (StageToggle, SceneObject) Way(string path) =>
            (scene.Find(path)!.Parent!.Get<StageToggle>()!, scene.Find(path)!);
    }

    /// <summary>Accept is offered with the first heat.</summary>
    private static bool IsRawOnHeat(IEntity piece, HintView _) =>
        piece.GetComponent<HeatableComponent>()
            is { CookedPercent.Value: < VisiblyCooked, Heater.Value.HeatIntensity.Value: > 0 };
}
