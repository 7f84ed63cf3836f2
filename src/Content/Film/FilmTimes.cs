using Tav.Starter2.Core;

namespace Saucepan.Content.Film;

/// <summary>When what happens, in seconds: picture and sound both go by it.</summary>
internal static class FilmTimes
{
    public const float Hop = .45f;
    public const float LidOpens = 2.1f;
    public const float LidShuts = 5.1f;
    public const float Rattle = 5.3f;
    public const float Pop = 5.9f;

    /// <summary>The pot jumps after its lid, and comes down again as the logo.</summary>
    public const float TakeOff = 6.5f;

    public const float LogoLands = TavStarterVideo.VideoSkipTargetTime;
    public const float Bow = 8.2f;
    public const float End = 9;

    public static readonly float[] PotLandings = [.6f, 1.05f, 1.5f];

    /// <summary>One for each vegetable, faster and faster.</summary>
    public static readonly float[] Splashes = [2.9f, 3.35f, 3.8f, 4.15f, 4.45f, 4.7f];

    /// <summary>When a vegetable is back on the table, beside the logo.</summary>
    public static float Return(int vegetable) => 7.2f + .1f * vegetable;
}
