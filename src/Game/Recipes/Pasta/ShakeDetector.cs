using Saucepan.Engine.Ticks;

namespace Saucepan.Game.Recipes.Pasta;

/// <summary>
/// Recognises shaking in the places that a thing goes through: three sharp slow-downs within 0.8 s. Whatever turns back has
/// slowed down too, even if no place shows it, because a slow window moves the finger only every few ticks.
/// </summary>
public sealed class ShakeDetector
{
    private const int ShakeJudge = 3;
    private const float ShakeTime = 0.8f;

    private Vector3? lastPlace;
    private Vector3 lastVelocity;
    private float timer;
    private int counter;

    /// <summary>Call it once a tick. True at the slow-down that makes a shake, and at further ones until it is reset.</summary>
    public bool Follow(Vector3 place)
    {
        timer += Clock.Delta;
        if (timer > ShakeTime)
            Reset();
        var before = lastPlace ?? place;
        lastPlace = place;
        if (place == before)
            return false;
        var velocity = (place - before) / Clock.Delta;
        var slowsDown =
            lastVelocity.Length() > 1.5f * velocity.Length()
            || Vector3.Dot(lastVelocity, velocity) < 0;
        lastVelocity = velocity;
        if (!slowsDown)
            return false;
        if (counter == 0)
            timer = 0;
        return ++counter >= ShakeJudge;
    }

    public void Reset() => (timer, counter) = (0, 0);
}
