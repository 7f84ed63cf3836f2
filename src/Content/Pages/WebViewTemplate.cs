/*
 * Builds the object tree of the web view in code and wires its parts into one
 * TavBaseWebViewOverlay. Make lays out the screen and calls AddViewer for the scrolling page,
 * AddToolbar once for each orientation, and AddSpinner for the loading card. The toolbars and the
 * spinner's card are built switched off, so whoever drives the overlay has to switch them on. At
 * run time GivesWay keeps watching for other bars and hides the toolbar's picture meanwhile.
 */
using Saucepan.Content.Parents;
using Saucepan.Content.Ui;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pages;
using Saucepan.Engine.Ui;
using Tav.Base;
using Tav.Base.WebView.Core;
using static Saucepan.Content.Ui.Anchors;

namespace Saucepan.Content.Pages;

/// <summary>The web view's overlay: the page, a toolbar for each orientation, and the two loading indicators.</summary>
internal static class WebViewTemplate
{
    public static SceneObject Make()
    {
        var screen = FrameworkScreens.Canvas("WebView", ScreenLayer.WebView);
        var background = screen.Add(new Image());
        var border = Controls.Element(screen, "Border", RectTransform.Filling());
        // The waiting text lies inside the border, and its own object also carries the background
        // indicator, which writes to it through LoadingText.
        var waiting = Controls.Write(border, "", 36, new(Middle, Vector2.Zero, new(600, 60)));
        var page = Controls.Element(screen, "Page", RectTransform.Filling());
        var safeArea = Controls.Element(screen, "SafeArea", RectTransform.Filling());
        screen.Add(
            new TavBaseWebViewOverlay
            {
                Background = background,
                BackgroundLoadingIndicator = waiting.SceneObject.Add(
                    new TavBaseWebViewBackgroundLoadingIndicator { LoadingText = waiting }
                ),
                View = AddViewer(page),
                WebViewRect = page.Add(
                    new TavBaseWebViewRect
                    {
                        WebviewBorder = border.Get<RectTransform>()!,
                        CanvasRect = screen.Get<RectTransform>()!,
                        SafeAreaReference = safeArea.Get<RectTransform>()!,
                    }
                ),
                SafeAreaScaler = screen.Add(
                    new TavSafeAreaScaler { panelList = [safeArea.Get<RectTransform>()] }
                ),
                LandscapeToolbar = AddToolbar(safeArea, "LandscapeToolbar", height: 100),
                PortraitToolbar = AddToolbar(safeArea, "PortraitToolbar", height: 116),
                Spinner = AddSpinner(screen),
            }
        );
        return screen;
    }

    /// <summary>
    /// The scroll view sits on the page itself and moves "Content", which holds the graphic.
    /// PageView comes last, when the scroll view, the mask and the content are in place.
    /// </summary>
    private static PageView AddViewer(SceneObject page)
    {
        page.Add(new Image { Color = Color.Clear });
        page.Add<RectMask>();
        // Anchored from the upper left to the upper right corner, so the content is as wide as the
        // page and starts with no height of its own.
        var top = new RectTransform(new(0, 1), Vector2.Zero, Vector2.Zero)
        {
            AnchorMax = Vector2.One,
        };
        Controls.Element(page, "Content", top).Add<PageGraphic>();
        var scroll = page.Add(new ScrollView { Content = top });
        var thumb = ParentsControls.Field(
            page,
            "Thumb",
            new(Vector2.One, new(-8, 0), new(10, 140)),
            Color.Hex("7A4A2B50")
        );
        // The thumb only shows the position, so it must not catch touches meant for the page
        // beneath it.
        thumb.RaycastTarget = false;
        thumb.SceneObject.Add(new ScrollThumb { View = scroll });
        return page.Add<PageView>();
    }

    private static TavBaseWebViewToolbarCustomVisual AddToolbar(
        SceneObject parent,
        string name,
        float height
    )
    {
        // The bar spans the safe area's width along its top. Only the height is fixed, and the
        // sizes of the pot and the buttons are fractions of it, so both toolbars share these
        // proportions.
        var bar = Controls.Element(
            parent,
            name,
            new(new(0, 1), Vector2.Zero, new(0, height)) { AnchorMax = Vector2.One }
        );
        // Both toolbars start hidden, as just one of them suits the window's shape.
        bar.SetActive(false);
        var background = bar.Add(new Image { Color = Color.Hex("FBCB90") });
        Controls
            .Element(
                bar,
                "Edge",
                new(Vector2.Zero, new(0, -4), new(0, 4)) { AnchorMax = new(1, 0) }
            )
            .Add(new Image { Color = Color.Hex("7A4A2B38"), RaycastTarget = false });
        var pot = Controls.Picture(
            bar,
            "Pot",
            "pot",
            new(Middle, Vector2.Zero, new(height * 0.8f))
        );
        pot.Get<Image>()!.PreserveAspect = true;
        pot.Add<GivesWay>();
        // The button is 76 high in the bar of 100, and about 88 in the one of 116, while its width
        // stays 190.
        var done = ParentsControls
            .BarButton(bar, "Done", "", new(190, height * 0.76f), isMain: true)
            .At(new(1, 0.5f), new(-119, -2));
        var (back, backArrow) = AddArrow(bar, "Back", "back", height, 0.66f);
        var (forward, forwardArrow) = AddArrow(bar, "Forward", "next", height, 1.62f);
        return bar.Add(
            new TavBaseWebViewToolbarCustomVisual
            {
                ToolbarBackground = background,
                DoneButton = done.Get<Button>()!,
                DoneText = done.Label(),
                BackButton = back,
                BackArrow = backArrow,
                ForwardButton = forward,
                ForwardArrow = forwardArrow,
            }
        );
    }

    /// <param name="place">From the left, in heights of the bar.</param>
    private static (Button, Image) AddArrow(
        SceneObject bar,
        string name,
        string icon,
        float height,
        float place
    )
    {
        // With a bar of 100 the scale is 0.5 and the back button, with place 0.66, stands 66 from
        // the left; the forward button, with 1.62, stands at 162.
        var button = ParentsControls
            .RoundButton(bar, name, icon, height / 200)
            .At(Left, new(height * place, 3));
        button.Get<Button>()!.GreysOut = false;
        // The drawing is white and takes its colour from Color. The image is returned beside the
        // button so that the toolbar's visual can reach the arrow itself.
        var arrow = button.Find("Face/Icon")!.Get<Image>()!;
        (arrow.Artwork, arrow.Color) = (Drawings.Get("icon-" + icon, "#FFFFFF"), Text.Writing);
        return (button.Get<Button>()!, arrow);
    }

    /// <summary>
    /// The spinner's behaviour is added to the screen and not to the card, because the card is
    /// switched off at first. To be seen, the card needs both to be made active and to have its
    /// alpha raised from 0.
    /// </summary>
    private static TavBaseWebViewSpinner AddSpinner(SceneObject screen)
    {
        var card = Controls.Plate(screen, "Spinner", new(Middle, new(0, -30), new(340, 350)));
        card.SetActive(false);
        var pot = Controls.Element(card, "Pot", new(Middle, new(0, 40), new(200)));
        // The first frame is set at once, so the pot has a picture before the animation takes its
        // first step.
        pot.Add(new Image { Artwork = StirringPot.Frames[0] });
        pot.Add(new UILoadingAnimation { sprites = StirringPot.Frames });
        var caption = Controls.Write(card, "", 32, new(Middle, new(0, -98), new(260, 50)));
        caption.IsRichText = true;
        return screen.Add(
            new TavBaseWebViewSpinner
            {
                Card = card.Add(new CanvasGroup { Alpha = 0, BlocksRaycasts = false }),
                Caption = caption,
            }
        );
    }

    /// <summary>Hides the picture while another bar lies over the toolbar.</summary>
    private sealed class GivesWay : Behaviour, ILateUpdated
    {
        /// <summary>
        /// Only the image is switched off. The object and this behaviour stay on, so the check goes
        /// on and the picture returns when the other bar is gone.
        /// </summary>
        void ILateUpdated.OnLateUpdate() => Get<Image>()!.Enabled = !TopBar.IsThere();
    }
}
