using Saucepan.Engine.Ticks;

namespace Saucepan.Game.Recipes.Pasta;

/// <summary>Recognises shaking in the places that a thing goes through: three sharp slow-downs within 0.8 s.</summary>
public sealed class ShakeDetector
{
    private const int ShakeJudge = 3;
    private const float ShakeTime = 0.8f;

    private Vector3? lastPlace;
    private float lastSpeed;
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
        var speed = Vector3.Distance(place, before) / Clock.Delta;
        var slowsDown = lastSpeed - speed > 0.5f * speed;
        lastSpeed = speed;
        if (!slowsDown)
            return false;
        if (counter == 0)
            timer = 0;
        return ++counter >= ShakeJudge;
    }

    public void Reset() => (timer, counter) = (0, 0);
}
