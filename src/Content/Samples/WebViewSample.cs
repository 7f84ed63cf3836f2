using Saucepan.Content.Parents;
using Saucepan.Content.Ui;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;
using Tav.Base.WebView.Example;

namespace Saucepan.Content.Samples;

/// <summary>Opens the terms in the web view, asking for each orientation.</summary>
internal static class WebViewSample
{
    public static readonly SceneDefinition Definition = new("Samples/WebView", Build);

    private static void Build(Scene scene)
    {
        var screen = scene.Add(FrameworkScreens.Canvas("Sample", ScreenLayer.Game));
        FrameworkScreens.Backdrop(screen);
        var example = screen.Add<WebViewOrientationExample>();
        var plate = Controls.Plate(screen, "Buttons", new(new(0.5f), Vector2.Zero, new(500, 420)));
        Add("Follow the game", 110, example.OpenWebViewFollowApp);
        Add("Landscape", 5, example.OpenWebViewLandscape);
        Add("Portrait", -100, example.OpenWebViewPortrait);

        void Add(string name, float y, Action open) =>
            ParentsControls
                .BarButton(plate, name, name, new(380, 88))
                .At(new(0.5f), new(0, y))
                .Get<Button>()!
                .Clicked.Subscribe(_ => open());
    }
}
