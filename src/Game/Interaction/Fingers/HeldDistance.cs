namespace Saucepan.Game.Interaction.Fingers;

/// <summary>
/// How far from the child's eye the food of a dish is held. It comes before other food at once, but it goes away over some
/// ticks, or it would seem to shrink.
/// </summary>
public sealed class HeldDistance
{
    /// <summary>Of the way that is left, in each tick.</summary>
    private const float Step = .25f;

    private float distance = float.MaxValue;
    private float goal;

    public bool IsGrowing => distance < goal;

    /// <summary>Where it is held now if it belongs there.</summary>
    public Vector3 Hold(Vector3 place, Vector3 eye)
    {
        goal = Vector3.Distance(place, eye);
        distance = MathF.Min(distance, goal);
        return eye + Vector3.Normalize(place - eye) * distance;
    }

    /// <summary>Where it is held in the next tick.</summary>
    public Vector3 Grow(Vector3 place, Vector3 eye)
    {
        distance = goal - distance < .001f ? goal : float.Lerp(distance, goal, Step);
        return eye + Vector3.Normalize(place - eye) * distance;
    }
}
