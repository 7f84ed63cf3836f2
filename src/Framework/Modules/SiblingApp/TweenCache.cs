using Saucepan.Engine.Tweens;

namespace Tav.Plazo.Core;

/// <summary>Tweens that are killed together. Those that have ended stay in it until it is emptied.</summary>
public sealed class TweenCache
{
    private readonly List<TweenObject> entries = [];

    public void Add(params ReadOnlySpan<Tween> tweens) => AddWithTarget(null, tweens);

    public void AddWithTarget(object? target, params ReadOnlySpan<Tween> tweens)
    {
        foreach (var tween in tweens)
            entries.Add(new(tween, target));
    }

    /// <summary>Forgets the tween and lets it play on.</summary>
    public void Remove(Tween tween)
    {
        var index = entries.FindIndex(entry => entry.Tween == tween);
        if (index >= 0)
            entries.RemoveAt(index);
    }

    public void KillAndRemove(Tween tween, bool complete)
    {
        tween.Kill(complete);
        Remove(tween);
    }

    public void KillAndRemoveByTarget(object target, bool complete)
    {
        for (var i = entries.Count - 1; i >= 0; i--)
        {
            var entry = entries[i];
            if (!ReferenceEquals(entry.Target, target))
                continue;
            entries.RemoveAt(i);
            entry.Tween.Kill(complete);
        }
    }

    public void KillAll(bool complete)
    {
        // A tween that completes may add its successor.
        foreach (var entry in entries.ToArray())
            entry.Tween.Kill(complete);
        entries.Clear();
    }

    private readonly record struct TweenObject(Tween Tween, object? Target);
}
