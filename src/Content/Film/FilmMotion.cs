namespace Saucepan.Content.Film;

/// <summary>The few movements that everything in the film is made of. Each depends on the time alone.</summary>
internal static class FilmMotion
{
    /// <summary>0 before, 1 after, and evenly between.</summary>
    public static float Share(float time, float from, float to) =>
        Math.Clamp((time - from) / (to - from), 0, 1);

    /// <summary>A thrown thing's height: 0 at both ends and outside, 1 in the middle.</summary>
    public static float Arc(float time, float from, float to)
    {
        var share = Share(time, from, to);
        return 4 * share * (1 - share);
    }

    /// <summary>Swings between 1 and −1 after a bump, and dies away.</summary>
    public static float Wobble(float time, float bump, float hertz = 3.2f, float seconds = .16f) =>
        time < bump
            ? 0
            : MathF.Cos((time - bump) * hertz * MathF.Tau) * MathF.Exp((bump - time) / seconds);

    /// <summary>Lower and wider by this share, or taller and thinner where it is negative.</summary>
    public static Vector3 Squashed(float share) => new(1 + share / 2, 1 - share, 1 + share / 2);
}
