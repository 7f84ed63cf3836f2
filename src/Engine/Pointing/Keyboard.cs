using Saucepan.Engine.Values;

namespace Saucepan.Engine.Pointing;

/// <summary>The keys that mean something here; letters and digits come as text.</summary>
public enum Key
{
    Escape,
    Enter,
    Backspace,
    Delete,
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    Tab,
}

/// <summary>Keys and text since the last tick, told in the order in which they came.</summary>
public sealed class Keyboard
{
    private readonly Queue<(Key Key, string? Text)> waiting = new();

    public Signal<Key> Pressed { get; } = new();

    public BackKey Back { get; } = new();

    /// <summary>Letters, digits and signs as they were typed.</summary>
    public Signal<string> Typed { get; } = new();

    public void Press(Key key) => waiting.Enqueue((key, null));

    public void Type(string text) => waiting.Enqueue((default, text));

    internal void Run()
    {
        for (var left = waiting.Count; left > 0; left--)
        {
            var (key, text) = waiting.Dequeue();
            if (text != null)
                Typed.Publish(text);
            else
                Pressed.Publish(key);
            if (text == null && key == Key.Escape)
                Back.Press();
        }
    }
}
