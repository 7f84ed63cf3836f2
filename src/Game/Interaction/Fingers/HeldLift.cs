using Saucepan.Engine.Drawing;

namespace Saucepan.Game.Interaction.Fingers;

/// <summary>
/// How much nearer to the child the food of a dish is held than at the level of the table. It comes before other food at
/// once, but it goes away over some ticks, or it would seem to shrink.
/// </summary>
/// <param name="level">Metres above the floor.</param>
public sealed class HeldLift(float level)
{
    /// <summary>Of the way that is left, in each tick.</summary>
    private const float Step = .25f;

    private float lift;
    private float goal;

    public bool IsSinking => lift > goal;

    /// <summary>Where it is held now if it belongs there.</summary>
    public Vector3 Hold(Vector3 place, Vector3 eye)
    {
        var away = Vector3.Normalize(place - eye);
        var behind = new Ray(eye, away).Meet(new(0, level, 0), Vector3.UnitY) ?? place;
        goal = Vector3.Distance(eye, behind) - Vector3.Distance(eye, place);
        lift = MathF.Max(lift, goal);
        return place + away * (goal - lift);
    }

    /// <summary>Where it is held in the next tick.</summary>
    public Vector3 Sink(Vector3 place, Vector3 eye)
    {
        var step = lift - goal < .001f ? lift - goal : (lift - goal) * Step;
        lift -= step;
        return place + Vector3.Normalize(place - eye) * step;
    }
}
