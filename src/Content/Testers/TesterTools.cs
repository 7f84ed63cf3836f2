using Saucepan.Content.Ui;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;
using Tav.Base;

namespace Saucepan.Content.Testers;

/// <summary>The control bar and the console. They are square and slate, so that nobody takes them for the game.</summary>
internal static class TesterTools
{
    public static readonly Color Slate = Color.Hex("4A5568");
    public static readonly Color Red = Color.Hex("D92D3A");

    public static void Register(Resources resources)
    {
        resources.Register(nameof(TavBaseTestModeControls), ControlBarTemplate.Make);
        resources.Register(nameof(ConsoleWindow), ConsoleTemplate.Make);
    }

    /// <summary>Lets through every touch that hits none of its elements.</summary>
    public static SceneObject Screen(string name, ScreenLayer layer)
    {
        var screen = FrameworkScreens.Canvas(name, layer);
        screen.Get<Canvas>()!.CoversInput = false;
        return screen;
    }

    /// <summary>The looks of a button: a key in the image's colour, with white writing.</summary>
    public static SceneObject Key(
        SceneObject parent,
        string name,
        string label,
        Color color,
        RectTransform rect
    )
    {
        var key = Controls.Element(parent, name, rect);
        key.Add(new Image { Artwork = Drawings.Get("tester-key"), Color = color });
        Controls.Write(key, label, 18, RectTransform.Filling(9, 9, 9, 4), Color.White);
        return key;
    }
}
