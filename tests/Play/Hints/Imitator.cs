using Saucepan.Content.Hints;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Menu;
using Saucepan.Game.Flow.Loading;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Heat;
using Saucepan.Game.Heat.Oven;
using Saucepan.Game.Kitchen.Blender.Processing;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Dining;
using Saucepan.Play.Recipes;

namespace Saucepan.Play.Hints;

/// <summary>
/// A child who sees where the hand goes and which gesture it shows, and does the same; it knows nothing else. Only from the
/// menu it orders what it likes. It fails when it sees two hands, one that leaves the window, or none for too long.
/// </summary>
internal sealed class Imitator
{
    /// <summary>In seconds without a hand, while there is something to do.</summary>
    private const int Patience = 10;

    private readonly Playthrough play;
    private List<HintHand> hands = [];
    private int ticksWithoutHand;
    private int pictures;

    public Imitator(Playthrough play)
    {
        this.play = play;
        play.Ticked += LookForHand;
    }

    public HintHand? Seen => hands.SingleOrDefault(static hand => hand.Shown != null);

    /// <summary>The dish that it orders.</summary>
    public string Favourite { get; set; } = "Salad";

    public HintHand WaitForHand(double seconds = 30)
    {
        play.Child.WaitUntil(() => Seen != null, $"a hand at {play.Position()}", seconds);
        return Seen!;
    }

    /// <summary>Does whatever the hand shows until that is true. The act gets the path of what the finger came down on.</summary>
    public void ImitateUntil(Func<bool> isDone, string picture, Action<string> act)
    {
        for (; ; act(Imitate(picture)))
        {
            play.Child.WaitUntil(() => isDone() || Seen != null, $"a hand at {play.Position()}");
            if (isDone())
                return;
        }
    }

    /// <summary>The path of what the next hand points at first.</summary>
    public string NextTarget() =>
        play.World.Pointer.Look(WaitForHand().Shown!.Value.From).Object?.Path ?? "";

    /// <summary>
    /// Watches the next hand that stays for a moment, and does what it shows. Returns the path of what the finger came
    /// down on.
    /// </summary>
    public string Imitate(string picture)
    {
        HintHand hand;
        do
        {
            hand = WaitForHand();
            play.Child.Wait(hand.Shown!.Value.Kind == GestureKind.Tap ? .5 : .8);
        } while (Seen != hand);
        play.Picture($"{picture}-{++pictures:00}-{hand.Name}");
        var gesture = hand.Shown!.Value;
        if (gesture.Kind == GestureKind.Drag)
        {
            var dashes = hand.SceneObject.Find("Dashes")!.Get<RectTransform>()!;
            var end = dashes.Transform.TransformPoint(new(0, dashes.Rect.Top, 0)).AsVector2();
            Assert.InRange(Vector2.Distance(end, gesture.From), 0, 5);
        }
        var touched = play.World.Pointer.Look(gesture.From).Object?.Path ?? "";
        Assert.DoesNotContain("LoadingCover", touched);
        if (play.Find("FoodMenu").Get<FoodMenuComponent>()!.IsOrdering.Value)
        {
            play.Order(Favourite);
            return touched;
        }
        play.Child.Hold(gesture.From);
        if (gesture.Kind != GestureKind.Tap)
            Carry(gesture);
        play.Child.LetGo();
        return touched;
    }

    private void LookForHand()
    {
        hands = play.World.Scenes.All<HintHand>();
        if (hands is [])
            return;
        if (Seen is { } hand)
            CheckPlace(hand);
        var isBusy = Seen != null || play.World.Pointer.Fingers.Count > 0 || HasSomethingToWatch();
        ticksWithoutHand = isBusy ? 0 : ticksWithoutHand + 1;
        Assert.True(
            ticksWithoutHand < Patience * Clock.TicksPerSecond,
            $"There was no hand for {Patience} s at {play.Position()}"
        );
    }

    /// <summary>The game moves by itself, and there is nothing to do before it stops.</summary>
    private bool HasSomethingToWatch() =>
        play.Resolve<CameraEntities>().Rig?.State.Value != CameraState.Idle
        || play.Resolve<SceneLoadingSystem>().FadingState.Value != FadeState.FadedIn
        || play.Resolve<OvenEntities>().GetOven()?.Get<StageToggle>()!.IsOn == true
        || play.World.Scenes.All<HeatableComponent>()
            .Exists(static food =>
                food is { CookedPercent.Value: < .5f, Heater.Value.HeatIntensity.Value: > 0 }
            )
        || play.World.Scenes.All<FoodProcessorComponent>()
            .Exists(static motor => motor.CurrentProcessingSpeed.Value > 0)
        || play.Guests()
            .Exists(static guest =>
                guest.State.Value is CharacterState.Entering or CharacterState.Leaving
            );

    private void CheckPlace(HintHand hand)
    {
        // It is invisible in its first tick, in which it still lies where it was last.
        if (hand.Get<CanvasGroup>()!.Alpha == 0)
            return;
        var picture = hand.SceneObject.Find("Finger/Lean/Hand")!.Get<RectTransform>()!;
        var (area, screen) = (picture.Rect, play.World.Screen.Picture);
        Vector2[] corners =
        [
            new(area.X, area.Y),
            new(area.X, area.Top),
            new(area.Right, area.Y),
            new(area.Right, area.Top),
        ];
        foreach (var corner in corners)
            Assert.True(
                screen.Contains(picture.Transform.TransformPoint(new(corner, 0)).AsVector2()),
                $"{hand.Name} leaves the window"
            );
    }

    private void Carry(Gesture gesture)
    {
        play.Child.Carry(gesture.To, .5);
        if (gesture.Kind == GestureKind.Shake)
            play.Child.Shake(new(0, 45), 6);
        else if (gesture.Kind == GestureKind.Drag)
            play.Child.Wait(1);
        else
            for (var step = 0; step < 36; step++)
            {
                var (sin, cos) = float.SinCosPi(step / 6f);
                play.Child.Carry(gesture.To + gesture.Radius * new Vector2(sin, .7f * cos), .1);
            }
    }
}
