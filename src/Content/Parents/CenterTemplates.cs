/*
 * Builds the parents' center: a button in the corner of the title, and a full-screen page with two
 * lists of cards that scroll sideways. Register offers it under the names for both orientations,
 * along with the empty card and the order of the services. In Make, the controlling TavMyCenterUI
 * sits on the outer object, which stays active, while the button and the page hang below "Shown",
 * which starts switched off. The lists start empty, and their controllers are attached here for
 * the services to come.
 */
using Saucepan.Content.Ui;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;
using Tav.Base;
using Tav.Base.Language;
using Tav.MyCenter;
using Tav.MyCenter.Core.UI;

namespace Saucepan.Content.Parents;

/// <summary>The parents' button on the title, and the center with its cards.</summary>
internal static class CenterTemplates
{
    /// <summary>
    /// Pairs a service's name with its number in the order. The gaps let a new service go between
    /// two others without renumbering.
    /// </summary>
    private static readonly TavMyCenterServicesOrderData Order = new([
        new("AboutUs", 10),
        new("TavGameSettings", 20),
        new("Support", 40),
        new("TavAnalyticsPrivacy", 60),
        new("TavDiagnostics", 1000),
    ]);

    public static void Register(Resources resources)
    {
        // The cards follow the window's shape by themselves.
        resources.Register(TavMyCenter.UIObjectLandscapeName, Make);
        resources.Register(TavMyCenter.UIObjectPortraitName, Make);
        resources.Register(
            SecondaryServiceObjectController.DefaultSecondaryServiceButtonName,
            MakeCard
        );
        // This hands out the same data object each time, unlike the templates above, which build a
        // new object per request.
        resources.Register(TavMyCenterServicesLayoutUtils.Path, () => Order);
    }

    /// <summary>An empty card, which sinks a little under the finger. What it shows goes below its "Face".</summary>
    public static SceneObject MakeCard()
    {
        // The outer object keeps its place in the list, while the button moves only the face. A
        // picture put beside the face instead of below it would not sink along.
        var card = new SceneObject("Card");
        card.Add<RectTransform>();
        var face = Controls.Plate(card, "Face", RectTransform.Filling());
        card.Add(new Button { Face = face.Get<RectTransform>(), Travel = 6 });
        return card.Clicking();
    }

    private static SceneObject Make()
    {
        var center = new SceneObject("ParentsCenter");
        var shown = new SceneObject("Shown", center);
        // "Shown" and the page are switched separately. Activating "Shown" brings up the corner
        // button alone, and the page needs a second step.
        shown.SetActive(false);
        AddOpenButton(shown);

        var page = ParentsControls.Page("Center", ScreenLayer.ParentsCenter, "For parents", shown);
        page.Screen.Get<Canvas>()!.Order = 1;
        page.Screen.SetActive(false);
        page.Heading.Localized<TavMyCenterLanguageTextSnippet>();
        // Invisible, but it gives the body a surface for touches, so a drag can also begin between
        // the cards.
        page.Body.Add(new Image { Color = Color.Clear });
        // Starts without a size, at the left edge and a little above the middle. With its pivot at
        // the left, it grows to the right, and equally up and down.
        var cards = Controls.Element(
            page.Body,
            "Cards",
            new(new(0, 0.53f), Vector2.Zero, Vector2.Zero, new(0, 0.5f))
        );
        page.Body.Add(
            new ScrollView
            {
                Content = cards.Get<RectTransform>(),
                Horizontal = true,
                Vertical = false,
            }
        );
        center.Add(
            new TavMyCenterUI
            {
                MyCenterCameraObject = shown,
                FullScreenOverlay = page.Screen,
                CloseButton = page.Close.Styled<TavMyCenterUIButton>(),
                PrimaryServices = List(cards, "Primary").Add<ServiceObjectController>(),
                SecondaryServices = List(cards, "Secondary")
                    .Add<SecondaryServiceObjectController>(),
            }
        );
        // Added after the two lists, since the initializer above creates them. It gets no
        // references to them here.
        cards.Add<ServiceCardsLayout>();
        return center;
    }

    /// <summary>
    /// A list starts with no size and centres its cards. The caller adds the controller that fits.
    /// </summary>
    private static SceneObject List(SceneObject cards, string name)
    {
        var list = Controls.Element(cards, name, new(new(0, 0.5f), Vector2.Zero, Vector2.Zero));
        list.Add(new TavCustomGridLayoutGroup { ChildAlignment = new(0.5f) });
        return list;
    }

    /// <summary>It belongs to the title's picture, and lets every touch beside it through.</summary>
    private static void AddOpenButton(SceneObject parent)
    {
        var screen = new SceneObject("Corner", parent);
        screen.Add<RectTransform>();
        // Matching the height alone keeps the button the same size relative to the window's
        // height, however wide the window is.
        screen.Add(new CanvasScaler { MatchWidthOrHeight = 1 });
        // With the news tile, so that the open drawer of other games dims both.
        screen.Add(new Canvas { Layer = ScreenLayer.CrossPromotion, Order = 1 });
        // The box is placed by its centre, so it ends 12 from the right edge and 11 from the top.
        var holder = Controls.Element(
            screen,
            "OpenButton",
            new(Vector2.One, new(-92, -66), new(160, 110), new(0.5f))
        );
        holder.Add<OpenCenterButton>();
        var button = ParentsControls.RoundButton(holder, "ForParents", "parents", 0.64f);
        button.Get<Button>()!.GreysOut = false;
        // Hangs from the button's lower edge by its own upper edge, raised by 18, so that it
        // overlaps the button a little.
        var sign = Controls.Element(
            button,
            "Sign",
            new(new(0.5f, 0), new(0, 18), new(164, 54), new(0.5f, 1))
        );
        sign.Add(new Image { Artwork = Drawings.Get("pill") });
        Controls
            .Write(sign, "For parents", 22, RectTransform.Filling(14, 11, 14, 4))
            .Localized<TavMyCenterLanguageTextSnippet>();
    }
}
