/*
 * Builds the privacy card and the page behind it, and registers a factory for each. The page's
 * body holds three plates in one place: the offer to stop, the wait and the confirmation. All of
 * them start inactive, and nothing here switches them on; MakePage hands them, with the stop and
 * close buttons, to the TavAnalyticsPrivacyOverlay on the screen.
 */
using Saucepan.Content.Ui;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;
using Tav.Analytics.Core;
using Tav.Analytics.Core.UI;
using Tav.Analytics.Core.UI.Utilities;
using Tav.Base.Language;
using static Saucepan.Content.Ui.Anchors;

namespace Saucepan.Content.Parents;

/// <summary>The privacy card, and the three screens on which a parent ends the counting.</summary>
internal static class PrivacyTemplates
{
    private static readonly Color Blue = Color.Hex("4E9BCD");

    /// <summary>
    /// One row each on the opt-out plate. The English wording is also what gets translated, so a
    /// changed sentence needs its entry in the catalogue changed too.
    /// </summary>
    private static readonly string[] Sentences =
    [
        "The game counts the recipes and tools chosen.",
        "It also counts taps on news, other games and parents’ pages, and connection times.",
        "The counts carry a random number, never a name.",
        "They stay on this computer. You can stop for good.",
    ];

    public static void Register(Resources resources)
    {
        resources.Register(TavAnalyticsPrivacyController.PrivacyButtonContentName, MakeCardContent);
        // The resource's name is the class's name, so renaming the class renames the resource.
        resources.Register(nameof(TavAnalyticsPrivacyOverlay), MakePage);
    }

    /// <summary>
    /// Fixes the snippet type for this class, as it can't be inferred from the text. It returns the
    /// same text, which is why calls can go on to set the alignment.
    /// </summary>
    private static Text Localized(this Text text) =>
        text.Localized<TavAnalyticsLanguageTextSnippet>();

    private static SceneObject MakeCardContent()
    {
        var content = ParentsControls.CardContent("PrivacyCard", "card-privacy", "Privacy");
        content.Label().Localized();
        return content;
    }

    private static SceneObject MakePage()
    {
        var page = ParentsControls.Page("Privacy", ScreenLayer.Service, "Privacy");
        page.Heading.Localized();
        var optOut = OptOutScreen(page.Body);
        // The opt-out plate is already inactive here, so the search for its button must include
        // inactive objects. The initializers run from top to bottom, which puts the processing
        // cover into the body after the opt-out plate and before the success plate.
        page.Screen.Add(
            new TavAnalyticsPrivacyOverlay
            {
                OptOutScreen = optOut,
                OptOutButton = optOut.GetInChildren<Button>(includeInactive: true)!,
                ProcessingOverlay = ProcessingScreen(page.Body),
                OptOutSuccessfulScreen = SuccessScreen(page.Body),
                CloseButton = page.Close.Styled<TavAnalyticsUIButton>(),
            }
        );
        return page.Screen;
    }

    /// <summary>All three are the same size, so that only what is on the plate changes.</summary>
    private static SceneObject HiddenPlate(SceneObject body, string name)
    {
        var plate = Controls.Plate(body, name, new(Middle, new(0, 6), new(780, 640)));
        // The plates lie on the same spot, so one left active would show together with the next.
        plate.SetActive(false);
        return plate;
    }

    private static SceneObject OptOutScreen(SceneObject body)
    {
        var plate = HiddenPlate(body, "OptOut");
        Controls.Picture(plate, "Shield", "card-privacy", new(TopLeft, new(52, -36), new(124)));
        ParentsControls
            .Heading(plate, "What is counted", new(TopLeft, new(198, -66), new(520, 64)))
            .Localized()
            .Alignment = new(0, 0.5f);
        for (var i = 0; i < Sentences.Length; i++)
        {
            // Rows are 70 apart, at -170, -240, -310 and -380. A fifth would start at -450 and run
            // into the policy link at -454, so another sentence means moving the link and the
            // button too.
            var row = Controls.Element(
                plate,
                "Sentence",
                new(Top, new(0, -170 - 70 * i), new(650, 66))
            );
            ParentsControls.Field(row, "Dot", new(new(0, 0.5f), new(4, 0), new(16)), Blue);
            ParentsControls
                .Paragraph(row, Sentences[i], RectTransform.Filling(38, 0, 0, 0), 24)
                .Localized()
                .Alignment = new(0, 0.5f);
        }
        AddPolicyLink(plate, -454);
        ParentsControls
            .BarButton(plate, "Stop", "Stop counting", new(380, 88), isMain: true)
            .At(Top, new(0, -550))
            .Label()
            .Localized();
        return plate;
    }

    private static SceneObject ProcessingScreen(SceneObject body)
    {
        // Position and size repeat those of HiddenPlate by hand; change both together, or the
        // plate jumps when the wait begins.
        var cover = Controls.Element(body, "Processing", new(Middle, new(0, 6), new(780, 640)));
        cover.SetActive(false);
        // The panel takes the taps that land on it, so that they don't reach a button lying
        // beneath.
        cover.Add(new Image { Artwork = Drawings.Get("panel"), RaycastTarget = true });
        var ring = Controls.Element(cover, "Ring", new(Middle, new(0, 60), new(300)));
        Controls.Picture(ring, "Shield", "card-privacy", new(Middle, Vector2.Zero, new(180)));
        // Dots 30 wide on a radius of 130 reach from 115 to 145 out of the middle: clear of the
        // picture, which ends at 90, and inside the ring's half width of 150.
        ParentsControls.TurningDots<TavAnalyticsLoadingCircle>(ring, 130, Blue);
        ParentsControls
            .Heading(cover, "One moment, please", new(Middle, new(0, -160), new(640, 64)))
            .Localized();
        return cover;
    }

    private static SceneObject SuccessScreen(SceneObject body)
    {
        var plate = HiddenPlate(body, "Success");
        // Counted from the top, the picture ends at 296, the heading at 382, the message at 506
        // and the link at 568, within the plate's 640. A taller part pushes into the next, as no
        // layout moves them.
        Controls.Picture(plate, "Shield", "privacy-done", new(Top, new(0, -56), new(384, 240)));
        ParentsControls
            .Heading(plate, "Counting has stopped", new(Top, new(0, -318), new(640, 64)))
            .Localized();
        ParentsControls
            .Paragraph(
                plate,
                "Nothing more is counted on this computer. Everything else stays as it is. Happy cooking!",
                new(Top, new(0, -386), new(600, 120))
            )
            .Localized();
        AddPolicyLink(plate, -524);
        return plate;
    }

    /// <summary>
    /// Not made by Paragraph, because that creates a plain Text; size and colour therefore repeat
    /// those of the sentences. The link's tag is part of the text to translate, so a translation
    /// has to keep it.
    /// </summary>
    private static void AddPolicyLink(SceneObject plate, float y) =>
        Controls
            .Element(plate, "Policy", new(Top, new(0, y), new(650, 44)))
            .Add(
                new UIClickableText
                {
                    text = "Read more in the <a href=privacy>privacy policy</a>.",
                    FontSize = 24,
                    Color = Color.Hex("8C6242"),
                    hyperlinkColor = ParentsControls.Link,
                    boldHyperlinks = true,
                }
            )
            .Localized();
}
