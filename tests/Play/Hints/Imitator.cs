using Saucepan.Content.Hints;
using Saucepan.Engine.Ui;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Heat.Oven;
using Saucepan.Game.Kitchen.Blender.Processing;
using Saucepan.Play.Recipes;

namespace Saucepan.Play.Hints;

/// <summary>A child who does nothing but what the hand shows. It fails when it sees two hands, or none for too long.</summary>
internal sealed class Imitator(Playthrough play)
{
    /// <summary>Enough for the camera's way, for optional work shown twice, and then the way on.</summary>
    private const double Patience = 8.5;

    private List<HintHand> hands = [];
    private int pictures;
    private bool hasLitFire;

    public HintHand? Seen => hands.SingleOrDefault(static hand => hand.Shown != null);

    /// <summary>Watches a machine that runs; then does nothing until a hand shows.</summary>
    /// <param name="besides">The name of a hand that it doesn't follow.</param>
    public HintHand WaitForHand(string? besides = null, double seconds = Patience)
    {
        hands = play.World.Scenes.All<HintHand>();
        var motors = play.World.Scenes.All<FoodProcessorComponent>();
        var oven = play.Resolve<OvenEntities>().GetOven()?.Get<StageToggle>();
        play.Child.WaitUntil(
            () =>
                Seen != null
                || oven?.IsOn != true
                    && motors.TrueForAll(static motor => motor.CurrentProcessingSpeed.Value == 0),
            "the end of the run"
        );
        // Food that has just begun to sizzle is watched for a while longer.
        if (hasLitFire)
            seconds += 4;
        play.Child.WaitUntil(
            () => Seen is { } hand && hand.Name != besides,
            $"a hand at {play.Position()}",
            seconds
        );
        return Seen!;
    }

    /// <summary>Watches the hand for a moment, then does the same. Returns the path of what the finger came down on.</summary>
    public string Imitate(HintHand hand, string picture)
    {
        play.Child.Wait(hand.Shown!.Value.Kind == GestureKind.Tap ? .5 : .8);
        play.Picture($"{picture}-{++pictures:00}-{hand.Name}");
        var gesture = Assert.NotNull(hand.Shown);
        Assert.True(play.World.Screen.Picture.Contains(gesture.From), $"{hand.Name} is outside");
        Assert.True(play.World.Screen.Picture.Contains(gesture.To), $"{hand.Name} ends outside");
        if (gesture.Kind == GestureKind.Drag)
        {
            var dashes = hand.SceneObject.Find("Dashes")!.Get<RectTransform>()!;
            var end = dashes.Transform.TransformPoint(new(0, dashes.Rect.Top, 0)).AsVector2();
            Assert.InRange(Vector2.Distance(end, gesture.From), 0, 5);
        }
        var touched = play.World.Pointer.Look(gesture.From).Object?.Path ?? "";
        Assert.DoesNotContain("LoadingCover", touched);
        play.Child.Hold(gesture.From);
        Assert.Null(Seen);
        if (gesture.Kind != GestureKind.Tap)
            Carry(gesture);
        play.Child.LetGo();
        hasLitFire =
            touched.Contains("Knob") || touched.Contains("Lever") || touched.Contains("Basket");
        return touched;
    }

    private void Carry(Gesture gesture)
    {
        play.Child.Carry(gesture.To, .5);
        if (gesture.Kind == GestureKind.Shake)
            play.Child.Shake(new(0, 45), 6);
        else if (gesture.Kind == GestureKind.Drag)
            // The slowest guest takes more than a second to bite.
            play.Child.Wait(play.Position().Step == Step.Step4 ? 3 : 1);
        else
            for (var step = 0; step < 36; step++)
            {
                var (sin, cos) = float.SinCosPi(step / 6f);
                play.Child.Carry(gesture.To + gesture.Radius * new Vector2(sin, .7f * cos), .1);
            }
    }
}
