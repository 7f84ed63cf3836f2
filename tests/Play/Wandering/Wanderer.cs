using Saucepan.Engine.Drawing;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ticks;

namespace Saucepan.Play.Wandering;

/// <summary>
/// A small child that knows no rule. It taps, drags, swipes, shakes and stirs with two fingers, mostly at things that
/// answer, presses the back key and minimises the window.
/// </summary>
internal sealed class Wanderer(World world, Player hand, Random chance)
{
    /// <summary>These end a stage or a meal. Aimed at as often as the rest, they would leave no time to cook.</summary>
    private static readonly string[] WaysOut =
    [
        "Reset",
        "Back",
        "Exit",
        "NextButton",
        "Serving",
        "WaitingDish",
        "BackToOverview",
        "Accept",
    ];

    public void Touch()
    {
        switch (chance.Next(200))
        {
            case < 1:
                hand.Press(Key.Escape);
                break;
            case < 3:
                Minimise();
                break;
            case < 13:
                hand.SecondFinger.LetGo();
                break;
            case < 19:
                // It keeps what it gets, whatever the first finger does next.
                hand.SecondFinger.LetGo();
                hand.SecondFinger.Hold(Place());
                hand.SecondFinger.Carry(Place(), Seconds(.2));
                break;
            case < 27:
                UseBothFingers();
                break;
            case < 42:
                hand.Swipe(Place(), Place(), chance.Next(1200, 6000));
                break;
            case < 57:
                CarryAndMove();
                break;
            case < 110:
                hand.Drag(Place(), Place(), Seconds(.3));
                break;
            default:
                hand.Tap(Place());
                break;
        }
        // Now and then it waits to see what happens.
        if (chance.Next(30) == 0)
            hand.Wait(Seconds(2));
    }

    public void LetGo() => hand.SecondFinger.LetGo();

    /// <summary>With something in its hand.</summary>
    private void Minimise()
    {
        hand.Hold(Place());
        hand.Carry(Place(), Seconds(.2));
        world.ChangeFocus(false);
        world.Pause(true);
        world.ChangeFocus(true);
        world.Pause(false);
        hand.LetGo();
    }

    /// <summary>They come down in the same tick, and lift in the same tick.</summary>
    private void UseBothFingers()
    {
        hand.SecondFinger.LetGo();
        var (first, second) = (Place(), Place());
        world.Pointer.Press(0, first);
        hand.SecondFinger.Hold(second);
        hand.Hold(first);
        if (chance.Next(2) == 0)
        {
            (first, second) = (Place(), Place());
            hand.CarryBoth(first, second, Seconds(.4));
        }
        world.Pointer.Release(1, second);
        hand.LetGo();
    }

    /// <summary>To where vessels and mouths are; there it shakes, stirs or holds still.</summary>
    private void CarryAndMove()
    {
        var middle = NearMiddle();
        hand.Hold(Place());
        hand.Carry(middle, Seconds(.3));
        switch (chance.Next(3))
        {
            case 0:
                hand.Shake(new(chance.Next(80), chance.Next(80)), chance.Next(1, 5), 4);
                break;
            case 1:
                hand.CarryRound(Vector2.Lerp(middle, NearMiddle(), .5f), chance.Next(1, 3), 2);
                break;
            default:
                hand.Wait(Seconds(1.5));
                break;
        }
        hand.LetGo();
    }

    private double Seconds(double atMost) => chance.NextDouble() * atMost;

    private Vector2 Place() =>
        chance.Next(10) switch
        {
            < 1 => Anywhere(),
            < 3 => NearMiddle(),
            _ => PlaceThatAnswers() ?? Anywhere(),
        };

    private Vector2 Anywhere() =>
        new(chance.NextSingle() * world.Screen.Width, chance.NextSingle() * Screen.Height);

    private Vector2 NearMiddle() => Vector2.Lerp(world.Screen.Size.Value / 2, Anywhere(), .45f);

    private Vector2? PlaceThatAnswers()
    {
        var answering = world
            .Scenes.All<Component>()
            .FindAll(static part => part is IPointerClick or IPointerDrag or IPointerDown);
        for (var tries = Math.Min(12, answering.Count); tries > 0; tries--)
        {
            var thing = answering[chance.Next(answering.Count)].SceneObject;
            if (WaysOut.Contains(thing.Name) && chance.Next(8) > 0)
                continue;
            if (hand.TryPlaceOf(thing) is { } place)
                return place;
        }
        return null;
    }
}
