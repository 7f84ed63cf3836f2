using Saucepan.Engine.Drawing;

namespace Saucepan.Content.Ui;

/// <summary>The pot with its lid, for title bar and task bar.</summary>
public static class AppIcon
{
    private const int Pixels = 128;

    public static Task<Texture> Draw() =>
        Task.Run(() => Drawings.Get("app-icon").At(Pixels, Pixels, 1));
}
