using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Tav.Base;
using Tav.Base.Language;

namespace Saucepan.Content.Ui;

/// <summary>The framework's loading overlay: a spoon stirs a pot, beside or above a line of text.</summary>
internal static class LoadingOverlayTemplate
{
    public static SceneObject Make()
    {
        var overlay = new SceneObject("TavLoadingPopup");
        var controller = overlay.Add<TavLoadingPopupController>();
        controller.landscapeCanvas = Layout(
            controller,
            "Landscape",
            card: new(660, 300),
            spinner: new(-160, 10),
            text: new(130, 6)
        );
        controller.portraitCanvas = Layout(
            controller,
            "Portrait",
            card: new(420, 440),
            spinner: new(0, 56),
            text: new(0, -124)
        );
        return overlay;
    }

    private static SceneObject Layout(
        TavLoadingPopupController controller,
        string name,
        Vector2 card,
        Vector2 spinner,
        Vector2 text
    )
    {
        var screen = FrameworkScreens.Canvas(name, ScreenLayer.Loading, controller.SceneObject);
        // Below the starter's cover and the game's.
        screen.Get<Canvas>()!.Order = -1;
        screen.Add<CanvasGroup>();
        screen.Add<HiddenByStarter>();
        controller.popupBackground.Add(FrameworkScreens.Dim(screen));
        var plate = Controls.Plate(screen, "Card", new(new(0.5f), Vector2.Zero, card));
        var pot = Controls.Element(plate, "Spinner", new(new(0.5f), spinner, new(250)));
        pot.Add(new Image { Artwork = StirringPot.Frames[0] });
        pot.Add(new UILoadingAnimation { sprites = StirringPot.Frames });
        Controls
            .Write(plate, "One moment…", 42, new(new(0.5f), text, new(290, 60)))
            .SceneObject.Add<TavBaseLanguageTextSnippetParentsLock>();
        screen.SetActive(false);
        return screen;
    }
}
