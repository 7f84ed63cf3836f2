/*
 * Builds the cards of about and help for the parents' center, and the about page with its links
 * and version popup. Register stores factories by name, so nothing is built until a resource is
 * asked for. MakePage puts the badge and the column of links into the page's body, hands their
 * buttons and texts to AboutUsOverlay, and adds the hidden popup. The places given there are
 * provisional: AboutLayout moves the badge and the links when it is enabled and whenever the body
 * is resized.
 */
using Saucepan.Content.Ui;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;
using Tav.Base.Language;
using Tav.MyCenter.Core.UI;
using Tav.MyCenter.SubServices.About;
using Tav.MyCenter.SubServices.About.UI;
using Tav.MyCenter.SubServices.Support;
using static Saucepan.Content.Ui.Anchors;

namespace Saucepan.Content.Parents;

/// <summary>The cards of about and help, the about page and its version popup.</summary>
internal static class AboutTemplates
{
    /// <summary>
    /// The distance from one row to the next. Rows are 4 higher than this, so neighbours overlap a
    /// little.
    /// </summary>
    private const float RowHeight = 124;

    public static void Register(Resources resources)
    {
        resources.Register("AppIcon", () => Drawings.Get("app-icon"));
        resources.Register(
            TavMyCenterAboutUsSubService.AboutUsButtonContentName,
            () => Card("AboutCard", "card-about", "About")
        );
        resources.Register(
            TavMyCenterSupportSubService.SupportButtonName,
            () => Card("SupportCard", "card-support", "Help")
        );
        // The page follows the window's shape by itself.
        resources.Register(TavMyCenterAboutUsSubService.UIObjectLandscapeName, MakePage);
        // One factory serves both names, since AboutLayout and not the name decides how the page
        // is arranged.
        resources.Register(TavMyCenterAboutUsSubService.UIObjectPortraitName, MakePage);
    }

    private static SceneObject Card(string name, string drawing, string caption)
    {
        var content = ParentsControls.CardContent(name, drawing, caption);
        content.Label().Localized<TavMyCenterLanguageTextSnippet>();
        return content;
    }

    private static SceneObject MakePage()
    {
        var page = ParentsControls.Page("About", ScreenLayer.Service, "About");
        page.Heading.Localized<TavMyCenterLanguageTextSnippet>();
        var badge = Controls.Element(page.Body, "Badge", new(Middle, Vector2.Zero, new(340)));
        var icon = Controls
            .Element(badge, "Icon", new(Middle, new(0, 44), new(250)))
            .Add(new Image { PreserveAspect = true });
        var version = ParentsControls
            .BarButton(badge, "Version", "", new(190, 68))
            .At(Middle, new(0, -130));
        // The height has room for five rows, 620 in all. Another link needs a larger count here,
        // and new positions in AboutLayout, which are worked out for this height.
        var links = Controls.Element(
            page.Body,
            "Links",
            new(Middle, Vector2.Zero, new(620, 5 * RowHeight))
        );
        page.Body.Add(
            new AboutLayout
            {
                Badge = badge.Get<RectTransform>()!,
                Links = links.Get<RectTransform>()!,
            }
        );
        // The AddLink calls run in the order in which they are written, and a row's place depends
        // on how many came before. Reordering these assignments therefore reorders the links on
        // the page.
        page.Screen.Add(
            new AboutUsOverlay
            {
                CloseButton = page.Close.Styled<TavMyCenterUIButton>(),
                AppIcon = icon,
                VersionButton = version.Get<Button>()!,
                VersionText = version.Label(),
                PrivacyPolicyButton = AddLink(links, "Privacy", "link-privacy", "Privacy policy"),
                TermOfServiceButton = AddLink(links, "Terms", "link-terms", "Terms of use"),
                BrandIntroductionButton = AddLink(links, "Maker", "link-maker", "Who makes it"),
                NewsLetterButton = AddLink(links, "Newsletter", "link-newsletter", "Newsletter"),
                WriteReviewButton = AddLink(links, "Review", "link-review", "Write a review"),
            }
        );
        AddVersionPopup(page.Screen);
        return page.Screen;
    }

    private static TavMyCenterUIButton AddLink(
        SceneObject links,
        string name,
        string drawing,
        string caption
    )
    {
        // The children are counted before this row joins them, so the first row lies at 0, the
        // second at -124 and the fifth at -496. Nothing but rows may be put into "links", or the
        // following ones slip down.
        var row = Controls.Element(
            links,
            name,
            new(new(0.5f, 1), new(0, -RowHeight * links.Children.Count), new(620, RowHeight + 4))
        );
        // What is seen hangs on the face and not on the row. The button can then move the face by
        // its travel while the row, which marks the link's place, stays still.
        var face = Controls.Plate(row, "Face", RectTransform.Filling());
        Controls.Picture(face, "Picture", drawing, new(new(0, 0.5f), new(34, 6), new(80)));
        Controls.Picture(
            face,
            "Arrow",
            "icon-next",
            new(new(1, 0.5f), new(-22, 2), new(80, 88)),
            "#D9B884"
        );
        Controls
            .Write(face, caption, 34, RectTransform.Filling(134, 30, 96, 18))
            .Localized<TavMyCenterLanguageTextSnippet>()
            .Alignment = new(0, 0.5f);
        row.Add<CanvasGroup>();
        row.Add(new Button { Face = face.Get<RectTransform>(), Travel = 5 });
        return row.Clicking().Styled<TavMyCenterUIButton>();
    }

    /// <summary>
    /// The popup fills the screen with a dimmed layer below the plate. It is built switched off and
    /// has to be activated to be seen.
    /// </summary>
    private static void AddVersionPopup(SceneObject screen)
    {
        var popup = Controls.Element(screen, "Versions", RectTransform.Filling());
        popup.SetActive(false);
        FrameworkScreens.Dim(popup).Add<Button>();
        var plate = Controls.Plate(popup, "Plate", new(Middle, Vector2.Zero, new(760, 720)));
        ParentsControls.CloseButton(plate).At(Vector2.One, new(-72, -70));
        popup.Add(
            new AboutUsVersionInfoPopup
            {
                Title = ParentsControls.Heading(
                    plate,
                    "",
                    new(new(0.5f, 1), new(0, -40), new(400, 64))
                ),
                // The text's own size marks are absolute; all of it shrinks together.
                Content = Controls
                    .Element(plate, "Content", RectTransform.Filling(48, 24, 48, 130))
                    .Add(
                        new Text("", 52)
                        {
                            IsRichText = true,
                            ShrinksToFit = true,
                            Wraps = false,
                        }
                    ),
                Indicator = ParentsControls.Field(
                    plate,
                    "Indicator",
                    new(new(0, 1), new(56, -54), new(36)),
                    Color.Hex("E3D3B8")
                ),
                BackendDataReceivedColor = Color.Hex("7CC548"),
            }
        );
    }
}

/// <summary>The icon stands beside the links in a wide window, and above them in a tall one.</summary>
internal sealed class AboutLayout : Behaviour
{
    /// <summary>
    /// Its size, 340 wide, counts towards the width at which the arrangement changes.
    /// </summary>
    [Persistent]
    public RectTransform Badge { get; set; } = null!;

    /// <summary>
    /// The column of links, 620 wide. Like the badge it must be set before the behaviour is
    /// enabled, because Arrange reads it at once.
    /// </summary>
    [Persistent]
    public RectTransform Links { get; set; } = null!;

    /// <summary>
    /// Subscribes once. OnEnable arranges as well, so the first placement does not have to wait for
    /// a change of size.
    /// </summary>
    protected override void OnStartUp() => Get<RectTransform>()!.Resized += Arrange;

    protected override void OnEnable() => Arrange();

    /// <summary>
    /// Wide begins at 340 + 620 + 40 = 1000. The smaller scale of the tall arrangement does not
    /// enter into this, as it changes the transform and not the size, so the limit is the same in
    /// both directions and the layout cannot flicker between the two.
    /// </summary>
    private void Arrange()
    {
        var isWide = Get<RectTransform>()!.Size.X >= Badge.Size.X + Links.Size.X + 40;
        // Side by side, the badge reaches from -495 to -155 and the links from -140 to 480, which
        // fits into 1000.
        Badge.AnchoredPosition = isWide ? new(-325, 30) : new(0, 326);
        // In a tall window the badge shrinks to 272 and reaches down to 190, just above the links,
        // whose upper edge is at 176.
        Badge.Transform.LocalScale = new(isWide ? 1 : 0.8f);
        Links.AnchoredPosition = isWide ? new(170, 8) : new(0, -134);
    }
}
