using Raylib_cs;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ticks;

namespace Saucepan.Desktop;

/// <summary>Hands mouse, touch and keys on to the engine.</summary>
internal sealed class WindowInput(World world)
{
    private static readonly (KeyboardKey From, Key To)[] Keys =
    [
        (KeyboardKey.Escape, Key.Escape),
        (KeyboardKey.Enter, Key.Enter),
        (KeyboardKey.KpEnter, Key.Enter),
        (KeyboardKey.Backspace, Key.Backspace),
        (KeyboardKey.Delete, Key.Delete),
        (KeyboardKey.Left, Key.Left),
        (KeyboardKey.Right, Key.Right),
        (KeyboardKey.Up, Key.Up),
        (KeyboardKey.Down, Key.Down),
        (KeyboardKey.Home, Key.Home),
        (KeyboardKey.End, Key.End),
        (KeyboardKey.Tab, Key.Tab),
    ];

    private readonly Dictionary<int, Vector2> touches = [];
    private readonly List<int> lifted = [];
    private Vector2 mouse;

    public void Feed()
    {
        if (Raylib.GetTouchPointCount() > 0 || touches.Count > 0)
            FeedTouches();
        else
            FeedMouse();
        foreach (var (from, to) in Keys)
            if (Raylib.IsKeyPressed(from) || Raylib.IsKeyPressedRepeat(from))
                world.Keyboard.Press(to);
        for (var sign = Raylib.GetCharPressed(); sign != 0; sign = Raylib.GetCharPressed())
            world.Keyboard.Type(char.ConvertFromUtf32(sign));
    }

    private void FeedMouse()
    {
        var place = ToScreen(Raylib.GetMousePosition());
        if (Raylib.IsMouseButtonPressed(MouseButton.Left))
            world.Pointer.Press(0, place);
        if (place != mouse && Raylib.IsMouseButtonDown(MouseButton.Left))
            world.Pointer.Move(0, place);
        if (Raylib.IsMouseButtonReleased(MouseButton.Left))
            world.Pointer.Release(0, place);
        mouse = place;
    }

    private void FeedTouches()
    {
        lifted.Clear();
        lifted.AddRange(touches.Keys);
        for (var i = 0; i < Raylib.GetTouchPointCount(); i++)
        {
            var finger = Raylib.GetTouchPointId(i);
            var place = ToScreen(Raylib.GetTouchPosition(i));
            if (!lifted.Remove(finger))
                world.Pointer.Press(finger, place);
            else if (touches[finger] != place)
                world.Pointer.Move(finger, place);
            touches[finger] = place;
        }
        foreach (var finger in lifted)
        {
            world.Pointer.Release(finger, touches[finger]);
            touches.Remove(finger);
        }
    }

    // The system counts in its own units, which may hold several pixels.
    private Vector2 ToScreen(Vector2 place)
    {
        var density = (float)Raylib.GetRenderWidth() / Raylib.GetScreenWidth();
        return world.Screen.FromWindow(place * density, Raylib.GetRenderHeight());
    }
}
