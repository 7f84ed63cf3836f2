/*
 * Measures the real time between updates and turns it into rates. OnUpdate hands each interval to
 * Count, which stores the rate in a ring buffer, works out the lowest, average and highest of the
 * buffer, and passes them to Show for the labels. Outside development builds the object destroys
 * itself on initializing.
 */
using System.Diagnostics;
using System.Globalization;
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;

namespace Saucepan.Game.Debugging;

/// <summary>The colour of a rate that reaches the minimum.</summary>
public readonly record struct FPSColor(Color color, int minimumFPS);

/// <summary>Shows developers how evenly the game runs: its slowest, usual and fastest tick of the last moments.</summary>
public sealed class FpsSystem : SystemBehaviour, IUpdated
{
    /// <summary>
    /// Made once, so that showing a rate in each tick creates no new string. Two digits at least: 7
    /// becomes "07".
    /// </summary>
    private static readonly string[] IntsAsStrings =
    [
        .. Enumerable.Range(0, 260).Select(n => n.ToString("00", CultureInfo.InvariantCulture)),
    ];

    private int[] fpsBuffer = [];
    /// <summary>
    /// The slot to be written next, which holds the oldest rate once the buffer is full.
    /// </summary>
    private int fpsBufferIndex;
    /// <summary>
    /// A Stopwatch timestamp; 0 means that no update has come yet, so the first one only sets the
    /// start.
    /// </summary>
    private long lastTick;

    /// <summary>How many ticks count.</summary>
    [Persistent]
    public int frameRange { get; set; } = 60;

    [Persistent]
    public Text? highestFPSLabel { get; set; }

    [Persistent]
    public Text? averageFPSLabel { get; set; }

    [Persistent]
    public Text? lowestFPSLabel { get; set; }

    /// <summary>The first that fits counts.</summary>
    [Persistent]
    public List<FPSColor> coloring { get; set; } = [];

    public int AverageFPS { get; private set; }

    public int HighestFPS { get; private set; }

    public int LowestFPS { get; private set; }

    protected override void OnInitialize()
    {
        if (!Log.IsDevelopmentBuild)
            SceneObject.Destroy();
    }

    public void OnUpdate()
    {
        var now = Stopwatch.GetTimestamp();
        if (lastTick != 0)
            Count(Stopwatch.GetElapsedTime(lastTick, now).TotalSeconds);
        lastTick = now;
    }

    /// <summary>A tick took that long.</summary>
    public void Count(double seconds)
    {
        // The range is an array length and a divisor below, so it must be at least 1.
        frameRange = Math.Max(1, frameRange);
        // A changed range starts with an empty buffer. Its zeros count as rates until they are
        // overwritten.
        if (fpsBuffer.Length != frameRange)
            (fpsBuffer, fpsBufferIndex) = (new int[frameRange], 0);
        // The fraction is cut off: 0.0167 seconds give 59.
        fpsBuffer[fpsBufferIndex] = (int)(1 / seconds);
        fpsBufferIndex = (fpsBufferIndex + 1) % frameRange;

        var (sum, highest, lowest) = (0L, 0, int.MaxValue);
        foreach (var rate in fpsBuffer)
        {
            sum += rate;
            highest = Math.Max(highest, rate);
            lowest = Math.Min(lowest, rate);
        }
        (AverageFPS, HighestFPS, LowestFPS) = ((int)(sum / frameRange), highest, lowest);
        Show(highestFPSLabel, HighestFPS);
        Show(averageFPSLabel, AverageFPS);
        Show(lowestFPSLabel, LowestFPS);
    }

    private void Show(Text? label, int rate)
    {
        if (label == null)
            return;
        // A rate above 259 is shown as "259", but its colour is still chosen by the true rate.
        label.Content = IntsAsStrings[Math.Clamp(rate, 0, IntsAsStrings.Length - 1)];
        // The list must run from the highest minimum to the lowest. With 50, 30 and 0, a rate of
        // 40 takes the second colour. If none fits, the label keeps its colour.
        foreach (var (color, minimum) in coloring)
            if (rate >= minimum)
            {
                label.Color = color;
                return;
            }
    }
}
