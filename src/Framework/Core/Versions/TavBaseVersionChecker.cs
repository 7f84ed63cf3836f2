/*
 * Answers version questions through Compare, which splits both texts at the dots and lets the
 * first differing number decide. A text that can't be parsed is logged and gives null, and since
 * null compares as false with any number, both public comparisons then answer false.
 */
using System.Globalization;
using Tav.Base;

/// <summary>Compares versions like 1.10 and 1.9.2, number by number.</summary>
public static class TavBaseVersionChecker
{
    private const string CLASS_NAME = nameof(TavBaseVersionChecker);

    public static bool IsVersionEqualOrHigher(string current, string target) =>
        Compare(current, target) >= 0;

    public static bool IsVersionHigher(string current, string target) =>
        Compare(current, target) > 0;

    /// <summary>This program never runs on iOS.</summary>
    public static bool IsEqualOrHigheriOSVersionThan(string target) => false;

    /// <summary>Nothing when one of the texts is no version.</summary>
    private static int? Compare(string current, string target)
    {
        // Equal texts count as equal even when they are no versions, and nothing is logged.
        if (current == target)
            return 0;
        try
        {
            var (ours, theirs) = (Parse(current), Parse(target));
            for (var i = 0; i < Math.Max(ours.Length, theirs.Length); i++)
            {
                // A missing part counts as 0, so 1.2 equals 1.2.0. For 1.10 and 1.9.2 the second
                // step compares 10 with 9 and decides.
                var order = ours.ElementAtOrDefault(i).CompareTo(theirs.ElementAtOrDefault(i));
                if (order != 0)
                    return order;
            }
            return 0;
        }
        catch (Exception fault) when (fault is FormatException or OverflowException)
        {
            TavLogger.LogError(
                CLASS_NAME,
                $"Exception when comparing versions: Current: {current} Target: {target}\n{fault}"
            );
            return null;
        }
    }

    private static int[] Parse(string version) =>
        [.. version.Split('.').Select(part => int.Parse(part, CultureInfo.InvariantCulture))];
}
