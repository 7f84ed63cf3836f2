using Saucepan.Engine.Ui;

namespace Saucepan.Engine.Pointing;

/// <summary>Escape leads back. One press serves only the topmost screen that wants it.</summary>
public sealed class BackKey
{
    // From the bottom up; of equal layers, the newest lies on top.
    private readonly List<Listener> listeners = [];

    /// <summary>For as long as a screen shows; disposing ends it.</summary>
    public IDisposable Serve(ScreenLayer layer, Action goBack)
    {
        var listener = new Listener(this, layer, goBack);
        var place = listeners.FindIndex(other => other.Layer > layer);
        listeners.Insert(place < 0 ? listeners.Count : place, listener);
        return listener;
    }

    internal void Press()
    {
        if (listeners.Count > 0)
            listeners[^1].GoBack();
    }

    private sealed record Listener(BackKey Key, ScreenLayer Layer, Action GoBack) : IDisposable
    {
        public void Dispose() => Key.listeners.Remove(this);
    }
}
