using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Ticks;

namespace Saucepan.Engine.Tweens;

/// <summary>The tweens that play, in the order in which they were played.</summary>
public sealed class TweenLine
{
    private readonly List<Tween> playing = [];

    /// <summary>
    /// Whether new tweens play by themselves. Switched off while somebody builds steps that must wait for each other.
    /// </summary>
    public bool PlaysByItself { get; set; } = true;

    internal void Add(Tween tween)
    {
        if (tween.IsInLine)
            return;
        tween.IsInLine = true;
        playing.Add(tween);
    }

    internal void Run()
    {
        var frame = World.Current.Clock.Frame;
        for (var i = 0; i < playing.Count; i++)
        {
            var tween = playing[i];
            if (!tween.RunsByItself || tween.PlayedFrame == frame)
                continue;
            try
            {
                tween.AdvanceTo(tween.Time + 1.0 / Clock.TicksPerSecond);
            }
            catch (Exception fault)
            {
                Log.Fault(tween.Owner as object ?? tween.GetType().Name, fault);
            }
        }
        Close();
    }

    private void Close()
    {
        var kept = 0;
        for (var i = 0; i < playing.Count; i++)
        {
            var tween = playing[i];
            if (tween.IsInLine = tween.RunsByItself)
                playing[kept++] = tween;
        }
        playing.RemoveRange(kept, playing.Count - kept);
    }
}
