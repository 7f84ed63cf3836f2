/*
 * Prepares durations in seconds for reporting, by capping them or naming their range.
 */
namespace Tav.Base.Connection;

public static class TavBaseConnectionUtilities
{
    public static int GetClampedDuration(int seconds) => Math.Min(seconds, 45);

    /// <summary>
    /// Upper bounds are inclusive: 3 gives "0s - 3s", 4 gives "3s - 6s".
    /// </summary>
    public static string GetDurationSegment(int seconds) =>
        seconds switch
        {
            <= 3 => "0s - 3s",
            <= 6 => "3s - 6s",
            <= 10 => "6s - 10s",
            <= 15 => "10s - 15s",
            <= 20 => "15s - 20s",
            <= 30 => "20s - 30s",
            <= 45 => "30s - 45s",
            _ => "45s+",
        };
}
