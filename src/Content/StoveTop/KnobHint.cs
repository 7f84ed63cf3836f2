/*
 * Adds a tapping hand on a canvas of its own and supplies the actions that show and hide such
 * hands. Build adds the stove's hand only; the oven's actions in its result concern a hand of type
 * OvenHeatHint, which takes a separate call of AddHand.
 */
using Saucepan.Content.Hints;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Heat;
using Saucepan.Game.Presentation.Enablers;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.StoveTop;

/// <summary>The hand that taps the stove's knob or the oven's button.</summary>
internal static class KnobHint
{
    public static StoveAndOvenHintSystem Build(Scene scene, Transform knob)
    {
        AddHand(scene, "KnobHint", knob, EnablableType.StoveHeatHint, CameraTargetTag.Stove);
        return new()
        {
            StoveButtonHintEnabled = HintHand.Show(EnablableType.StoveHeatHint, 1),
            StoveButtonHintDisabled = HintHand.Hide(EnablableType.StoveHeatHint),
            OvenButtonHintEnabled = HintHand.Show(EnablableType.OvenHeatHint, 1),
            OvenButtonHintDisabled = HintHand.Hide(EnablableType.OvenHeatHint),
        };
    }

    public static void AddHand(
        Scene scene,
        string name,
        Transform knob,
        EnablableType type,
        CameraTargetTag station
    )
    {
        var canvas = HintView.MakeCanvas($"{name}Canvas");
        // Null means no gesture: the hand taps only while the view rests at the given station and
        // no package hint is wanted. The knob's position is read inside the function, so it is as
        // current as the gesture.
        HintHand.Add(
            canvas,
            name,
            HandMovements.Prompt,
            view =>
                view.RestsAt(station) && !PackageHint.IsWanted(view)
                    ? Gesture.Tap(view.PlaceOf(knob.Position))
                    : null,
            type
        );
        scene.Add(canvas);
    }
}
