using Saucepan.Engine.Drawing;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ticks;

namespace Saucepan.Play.Wandering;

/// <summary>
/// A small child that knows no rule: it taps, drags and presses the back key as it comes, every other time at something
/// that answers.
/// </summary>
internal sealed class Wanderer(World world, Player hand, int seed)
{
    private const int OtherFinger = 1;

    private readonly Random chance = new(seed);
    private bool rests;

    public void Touch()
    {
        switch (chance.Next(100))
        {
            case < 2:
                hand.Press(Key.Escape);
                break;
            case < 5:
                RestOtherFinger(!rests);
                break;
            case < 70:
                hand.Tap(Place());
                break;
            default:
                hand.Drag(Place(), Place(), chance.NextDouble() * 0.4);
                break;
        }
        // Now and then it waits to see what happens.
        if (chance.Next(20) == 0)
            hand.Wait(chance.NextDouble() * 2);
    }

    /// <summary>The other hand leans on the screen, or leaves it.</summary>
    public void RestOtherFinger(bool down)
    {
        if (down)
            world.Pointer.Press(OtherFinger, Place());
        else
            world.Pointer.Release(OtherFinger, Place());
        rests = down;
    }

    private Vector2 Place() =>
        (chance.Next(2) == 0 ? PlaceThatAnswers() : null)
        ?? new(chance.NextSingle() * world.Screen.Width, chance.NextSingle() * Screen.Height);

    private Vector2? PlaceThatAnswers()
    {
        var answering = world
            .Scenes.All<Component>()
            .FindAll(static part => part is IPointerClick or IPointerDrag);
        return answering.Count == 0
            ? null
            : hand.TryPlaceOf(answering[chance.Next(answering.Count)].SceneObject);
    }
}
