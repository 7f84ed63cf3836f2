using Raylib_cs;
using Saucepan.Desktop.Systems;
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;

namespace Saucepan.Desktop;

/// <summary>Hands every mouse event and key press on to the engine, however short it was.</summary>
internal sealed class WindowInput(World world, WindowSystem system)
{
    private const int Finger = 0;

    // Only keys that edit text repeat: a held Escape or Enter would run through every confirmation.
    private static readonly (KeyboardKey From, Key To, bool Repeats)[] Keys =
    [
        (KeyboardKey.Escape, Key.Escape, false),
        (KeyboardKey.Enter, Key.Enter, false),
        (KeyboardKey.KpEnter, Key.Enter, false),
        (KeyboardKey.Backspace, Key.Backspace, true),
        (KeyboardKey.Delete, Key.Delete, true),
        (KeyboardKey.Left, Key.Left, true),
        (KeyboardKey.Right, Key.Right, true),
        (KeyboardKey.Up, Key.Up, true),
        (KeyboardKey.Down, Key.Down, true),
        (KeyboardKey.Home, Key.Home, false),
        (KeyboardKey.End, Key.End, false),
        (KeyboardKey.Tab, Key.Tab, false),
    ];

    private bool isButtonDown;

    /// <summary>Call it after every picture: Raylib forgets its keys with the next one.</summary>
    public void Feed()
    {
        system.Poll();
        while (system.MouseEvents.TryDequeue(out var happened))
            if (happened.Act == MouseAct.Wheel)
                world.Pointer.TurnWheel(ToScreen(happened.Place), happened.Notches);
            else
                FeedMouse(happened.Act, ToScreen(happened.Place));
        for (var key = Raylib.GetKeyPressed(); key != 0; key = Raylib.GetKeyPressed())
            FeedKey((KeyboardKey)key);
        foreach (var (from, to, repeats) in Keys)
            if (repeats && Raylib.IsKeyPressedRepeat(from))
                Press(to);
        for (var sign = Raylib.GetCharPressed(); sign != 0; sign = Raylib.GetCharPressed())
            world.Keyboard.Type(char.ConvertFromUtf32(sign));
    }

    private void FeedMouse(MouseAct act, Vector2 place)
    {
        if (act == MouseAct.Press)
        {
            Log.Info("Mouse: pressed" + (IsGateUp() ? "" : Describe(place)));
            world.Pointer.Press(Finger, place);
            isButtonDown = true;
        }
        else if (act == MouseAct.Release)
        {
            world.Pointer.Release(Finger, place);
            isButtonDown = false;
        }
        else if (isButtonDown)
            world.Pointer.Move(Finger, place);
    }

    /// <summary>Then place and object stay unsaid: they would tell the year of birth that a parent enters there.</summary>
    private bool IsGateUp()
    {
        foreach (var canvas in world.Canvases.FromBottom)
            if (canvas.Layer == ScreenLayer.Gate)
                return true;
        return false;
    }

    private string Describe(Vector2 place) =>
        $" at {place.X:0} {place.Y:0} on {world.Pointer.Look(place).Object?.Path ?? "nothing"}";

    private void FeedKey(KeyboardKey key)
    {
        if (key == KeyboardKey.F11)
            system.IsFullScreen = !system.IsFullScreen;
        foreach (var (from, to, _) in Keys)
            if (from == key)
                Press(to);
    }

    private void Press(Key key)
    {
        // Only this one: what is typed may be private.
        if (key == Key.Escape)
            Log.Info("Keyboard: Escape");
        world.Keyboard.Press(key);
    }

    // On macOS the system's units hold several pixels; elsewhere they are pixels.
    private Vector2 ToScreen(Vector2 place)
    {
        var density = (float)Raylib.GetRenderWidth() / Raylib.GetScreenWidth();
        return world.Screen.FromWindow(place * density, Raylib.GetRenderHeight());
    }
}
