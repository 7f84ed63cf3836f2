using System.Collections.Concurrent;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Ui;
using SkiaSharp;

namespace Saucepan.Content.Ui;

/// <summary>The screen's drawings and letters, as they lie in the folders beside this file.</summary>
public static class Drawings
{
    private static readonly ConcurrentDictionary<(string Name, string Color), Artwork> Read = new();
    private static readonly ConcurrentDictionary<(string Icon, string Rim), Artwork> Signs = new();

    private static readonly Lazy<SKTypeface[]> Typefaces = new(() =>
        [
            SKTypeface.FromStream(Open("Fredoka-SemiBold.ttf")),
            SKTypeface.FromStream(Open("ZcoolKuaiLe-Regular.ttf")),
        ]
    );

    private static readonly Lazy<SKTypeface> Light = new(() =>
        SKTypeface.FromStream(Open("Fredoka-Regular.ttf"))
    );

    public static bool Has(string name) =>
        typeof(Drawings).Assembly.GetManifestResourceInfo(name + ".svg") != null;

    /// <summary>A drawing by its file name. Icons and faces come in any colour.</summary>
    public static Artwork Get(string name, string color = ButtonColor.Icon) =>
        Read.GetOrAdd(
            (name, color),
            static key =>
            {
                using var reader = new StreamReader(Open(key.Name + ".svg"));
                return Artwork.Svg(reader.ReadToEnd(), key.Color);
            }
        );

    /// <summary>The cream sign on a button, with a rim as dark as the button's lip: without it, it is lost on a bright face.</summary>
    public static Artwork Sign(string icon, ButtonColor button) =>
        Signs.GetOrAdd(
            (icon, button.Lip),
            static key => Get("icon-" + key.Icon).Rimmed(Color.Hex(key.Rim), 4)
        );

    /// <summary>Reads the fonts now; on any thread.</summary>
    public static void PrepareFonts() => _ = (Typefaces.Value, Light.Value);

    public static void AddTo(Fonts fonts)
    {
        foreach (var typeface in Typefaces.Value)
            fonts.Add(typeface);
        fonts.Light = Light.Value;
    }

    private static Stream Open(string file) =>
        typeof(Drawings).Assembly.GetManifestResourceStream(file)
        ?? throw new FileNotFoundException($"There is no {file} among the screen's drawings");
}
