/*
 * Builds the poster as a dimmed screen with one window, which holds the picture, a line of text,
 * the sign for parents and two buttons. The LinkPopOut added at the end receives the window itself
 * as a button, along with the play and close buttons.
 */
using Saucepan.Content.Parents;
using Saucepan.Content.Ui;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;
using Tav.CrossPromotion3;
using Tav.Plazo.Core.UI;
using static Saucepan.Content.Promotion.PromotionParts;

namespace Saucepan.Content.Promotion;

/// <summary>The sibling app's poster. It covers the whole title, and only the gate lies above it.</summary>
internal static class PosterTemplate
{
    public static void Register(Resources resources) =>
        resources.Register(LinkPopOut.ResourceLocation, Make);

    private static SceneObject Make()
    {
        var screen = FrameworkScreens.Canvas("Poster", ScreenLayer.Service);
        FrameworkScreens.Dim(screen);
        var window = Controls.Plate(screen, "Window", new(new(0.5f), new(0, -12), new(760, 752)));
        // Makes the whole window a button; LinkPopOut gets it below as Image, and that lookup
        // would find nothing without this line.
        window.Add<Button>();
        Controls.Picture(
            window,
            "Picture",
            "plazo-poster",
            new(new(0.5f, 1), new(0, -30), new(696, 470))
        );
        // The snippet is added by hand and not through Localized, because it needs its ModuleKey
        // set.
        Controls
            .Write(
                window,
                "A whole town to play in",
                34,
                new(new(0.5f, 0), new(0, 168), new(620, 64))
            )
            .SceneObject.Add(new PlazoTextSnippet { ModuleKey = TavCrossPromotion3.ModuleKey });
        // Centred 16 below the window's upper edge, the 54 high sign stands out 27 - 16 = 11 above
        // it.
        ParentsSign(window, new(0.5f, 1), new(0, -16));

        var play = Controls
            .BarButton(window, "Play", "", ButtonColor.Green, new(210, 108))
            .At(new(0.5f, 0), new(0, 108));
        // Placed on the button's face, so that it moves with it. This relies on BarButton naming
        // that child "Face".
        Controls.Picture(play.Find("Face")!, "Sign", "play", new(new(0.5f), new(2, 7), new(52)));
        var close = CloseButton(window, 0.62f, Vector2.One, new(-36, -34));
        // They come when the poster may be closed.
        play.SetActive(false);
        close.SceneObject.SetActive(false);
        screen.Add(
            new LinkPopOut
            {
                Image = window.Clicking().Get<Button>()!,
                PlayButton = play.Clicking().Get<Button>()!,
                CloseButton = close,
            }
        );
        return screen;
    }
}
