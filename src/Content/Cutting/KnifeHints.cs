using Saucepan.Content.Hints;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;
using Saucepan.Game.Cutting.Board;
using Saucepan.Game.Presentation.Enablers;

namespace Saucepan.Content.Cutting;

/// <summary>The hands that show a swipe and a tap on the food.</summary>
internal static class KnifeHints
{
    public static CuttingBoardHintSystem Build(Scene scene)
    {
        const EnablableType swipe = EnablableType.KnifeSwipeHint,
            tap = EnablableType.KnifeTapHint;
        var canvas = HintView.MakeCanvas("KnifeHints");
        var system = new CuttingBoardHintSystem
        {
            KnifeSwipeHint = AddHand(swipe, static food => Gesture.Through(food, new(0, -280))),
            KnifeTapHint = AddHand(tap, static food => Gesture.Tap(food)),
            KnifeSwipeHintEnabled = HintHand.Show(swipe, .5f),
            KnifeSwipeHintDisabled = HintHand.Hide(swipe),
            KnifeTapHintEnabled = HintHand.Show(tap, .5f),
            KnifeTapHintDisabled = HintHand.Hide(tap),
        };
        scene.Add(canvas);
        return system;

        // The system puts the hand on the food.
        RectTransform AddHand(EnablableType type, Func<Vector2, Gesture?> cut)
        {
            RectTransform hand = null!;
            hand = HintHand.Add(
                canvas,
                $"{type}",
                HandMovements.Prompt,
                view => KitchenHints.CanCut(view) ? cut(hand.Transform.Position.AsVector2()) : null,
                type
            );
            return hand;
        }
    }
}
