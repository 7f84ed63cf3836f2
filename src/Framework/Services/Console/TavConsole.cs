using Saucepan.Engine.Ticks;

namespace Tav.Base;

/// <summary>The developers' console, which test mode makes available. It only ever opens by its button.</summary>
public static class TavConsole
{
    private static readonly PerWorld<State> state = new(() => new());

    public interface ITavConsoleListener
    {
        void HandleOnConsoleToggled(bool isVisible);
    }

    public static ConsoleCommandList Commands => state.Value.Commands;

    /// <summary>The lines since the console was loaded; null before.</summary>
    public static ConsoleHistory? History => state.Value.History;

    public static bool IsVisible => state.Value.Window is { IsOpen: true };

    public static bool IsVisibleAndMaximized =>
        state.Value.Window is { IsOpen: true, IsMaximized: true };

    /// <summary>Once; it stays for the run.</summary>
    public static void Load()
    {
        var console = state.Value;
        if (console.History != null)
            return;
        console.History = new(World.Current);
        console.Window = PersistentObject.TryFrom(nameof(ConsoleWindow))?.Get<ConsoleWindow>();
        console.Window?.OnToggled += TellListeners;
    }

    /// <summary>True offers the button that opens the console; false takes it away and closes the console.</summary>
    public static void Toggle(bool isVisible)
    {
        if (isVisible)
            Load();
        else
            Close();
        state.Value.Window?.SceneObject.SetActive(isVisible);
    }

    public static void Close() => state.Value.Window?.SetOpen(false);

    public static void RegisterListener(ITavConsoleListener listener)
    {
        if (!state.Value.ConsoleListeners.Contains(listener))
            state.Value.ConsoleListeners.Add(listener);
    }

    public static void UnregisterListener(ITavConsoleListener listener) =>
        state.Value.ConsoleListeners.Remove(listener);

    private static void TellListeners(bool isVisible)
    {
        foreach (var listener in Enumerable.Reverse(state.Value.ConsoleListeners))
            listener.HandleOnConsoleToggled(isVisible);
    }

    private sealed class State
    {
        public ConsoleCommandList Commands { get; } = new();

        public List<ITavConsoleListener> ConsoleListeners { get; } = [];

        public ConsoleHistory? History { get; set; }

        public ConsoleWindow? Window { get; set; }
    }
}
