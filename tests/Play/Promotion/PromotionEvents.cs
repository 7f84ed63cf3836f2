/*
 * Collects analytics events by listening to the static log from construction until disposal, which
 * must happen or the handler stays attached. Lines are taken only while the world being served is
 * the one the game had at construction.
 */
using System.Text.RegularExpressions;
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Ticks;
using Tav.Base;

namespace Saucepan.Play.Promotion;

/// <summary>The analytics events of the running game, read from its log, each as "Name Key=Value Key=Value".</summary>
internal sealed partial class PromotionEvents : IDisposable
{
    private readonly List<string> events = [];
    private readonly World world;

    public PromotionEvents(PlayedGame play)
    {
        world = play.World;
        TavLogger.Enable(typeof(PromotionEvents));
        Log.Written += Note;
    }

    public List<string> Named(string start) =>
        events.FindAll(sent => sent.StartsWith(start, StringComparison.Ordinal));

    public void Dispose() => Log.Written -= Note;

    [GeneratedRegex(@"EngineAnalyticsManager: Logging .*?Event: (\w+)")]
    private static partial Regex EventName();

    [GeneratedRegex(@"(\w+) = ([^\s,]*)")]
    private static partial Regex Parameter();

    private void Note(LogLine line)
    {
        if (
            World.Served != world
            || EventName().Match(line.PlainText) is not { Success: true } name
        )
            return;
        // A line with GameID = com.moku.owl, TileID = 5 after XP3_Tap gives "XP3_Tap
        // GameID=com.moku.owl TileID=5"; a value ends at the first space or comma.
        var parameters = Parameter().Matches(line.PlainText).Select(pair => pair.Result(" $1=$2"));
        events.Add(name.Groups[1].Value + string.Concat(parameters));
    }
}
