using Saucepan.Content.Ui;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Tav.Base;
using Tav.Base.Language;
using static Saucepan.Content.Ui.Anchors;

namespace Saucepan.Content.Parents;

/// <summary>The parts of a full page: the body is what heading and close button leave free.</summary>
public sealed record ParentsPage(
    SceneObject Screen,
    Text Heading,
    SceneObject Close,
    SceneObject Body
);

/// <summary>
/// Pages, headings and buttons of all parents' screens: the game's look, but quieter. Sizes are units of
/// <see cref="FrameworkScreens.Canvas"/>; what is at most 780 wide and high fits every window. Plates are
/// <see cref="Controls.Plate"/>.
/// </summary>
public static class ParentsControls
{
    public const float HeadingSize = 40;
    public const float TextSize = 26;

    /// <summary>Sand with brown writing: everything but a screen's one main button.</summary>
    public static readonly ButtonColor Quiet = new("#F7E2BC", "#D9B884");

    /// <summary>Links in texts on a cream plate.</summary>
    public static readonly Color Link = Color.Hex("1F7396");

    private const string Ink = "#7A4A2B";
    private const float HeadHeight = 140;

    /// <summary>Fills the window: the patterned backdrop, a heading and a close button.</summary>
    public static ParentsPage Page(
        string name,
        ScreenLayer layer,
        string heading,
        SceneObject? parent = null
    )
    {
        var screen = FrameworkScreens.Canvas(name, layer, parent);
        FrameworkScreens.Backdrop(screen);
        // The backdrop's middle is as pale as the plates, which would vanish in it.
        Controls
            .Element(screen, "Tint", RectTransform.Filling())
            .Add(new Image { Color = Color.Hex("F7BC7A55") });
        var body = Controls.Element(screen, "Body", RectTransform.Filling(top: HeadHeight));
        var sign = Controls.Element(screen, "Sign", new(Top, Vector2.Zero, new(500, 112)));
        sign.Add(new Image { Artwork = Drawings.Get("pill"), RaycastTarget = false });
        sign.Add<PageSign>();
        var title = Heading(sign, heading, RectTransform.Filling(48, 22, 48, 12));
        return new(screen, title, CloseButton(screen).At(Vector2.One, new(-76, -72)), body);
    }

    /// <summary>One line.</summary>
    public static Text Heading(SceneObject parent, string text, RectTransform rect) =>
        Controls
            .Element(parent, "Heading", rect)
            .Add(new Text(text, HeadingSize) { Wraps = false, ShrinksToFit = true });

    /// <summary>Running text. Give it room enough: it only shrinks so that nothing is ever lost.</summary>
    public static Text Paragraph(
        SceneObject parent,
        string text,
        RectTransform rect,
        float size = TextSize
    ) =>
        Controls
            .Element(parent, "Paragraph", rect)
            .Add(new Text(text, size) { ShrinksToFit = true, Color = Color.Hex("8C6242") });

    /// <summary>Translates the English text by that module's catalogue in Content/Texts.</summary>
    public static Text Localized<TSnippet>(this Text text)
        where TSnippet : TavBaseLanguageTextSnippet, new()
    {
        text.SceneObject.Add<TSnippet>();
        return text;
    }

    /// <summary>The writing on a button, or the caption of a card.</summary>
    public static Text Label(this SceneObject element) =>
        element.GetInChildren<Text>(includeInactive: true)!;

    /// <summary>A wide button: green for a screen's main action, otherwise quiet.</summary>
    public static SceneObject BarButton(
        SceneObject parent,
        string name,
        string text,
        Vector2 size,
        bool isMain = false
    )
    {
        var button = Controls.BarButton(
            parent,
            name,
            text,
            isMain ? ButtonColor.DeepGreen : Quiet,
            size
        );
        if (!isMain)
            button.Label().Color = Text.Writing;
        return button.Clicking();
    }

    /// <summary>A quiet round button with one of the "icon-" drawings, 96 wide at the usual scale.</summary>
    public static SceneObject RoundButton(
        SceneObject parent,
        string name,
        string icon,
        float scale = 0.6f
    )
    {
        var button = Controls.RoundButton(parent, name, icon, Quiet, scale);
        button.Find("Face/Icon")!.Get<Image>()!.Artwork = Drawings.Get("icon-" + icon, Ink);
        return button.Clicking();
    }

    public static SceneObject CloseButton(SceneObject parent) =>
        RoundButton(parent, "Close", "close", 0.62f);

    /// <summary>A flat box with round corners, for slots, wells and halves of a switch.</summary>
    public static Image Field(SceneObject parent, string name, RectTransform rect, Color color) =>
        Controls
            .Element(parent, name, rect)
            .Add(new Image { Artwork = Drawings.Get("field"), Color = color });

    /// <summary>A ring for waiting: clockwise from the top, each dot is a little stronger than the one before.</summary>
    public static void TurningDots<TCircle>(SceneObject parent, float radius, Color color)
        where TCircle : LoadingCircle, new()
    {
        const int dots = 12;
        var circle = new TCircle { Color = color };
        for (var i = 0; i < dots; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / dots);
            var rect = new RectTransform(new(0.5f), new Vector2(sin, cos) * radius, new(30));
            circle.Images.Add(Field(parent, "Dot", rect, color.WithAlpha((i + 1f) / dots)));
        }
        parent.Add(circle);
    }

    /// <summary>What a service hands to the center for its card: a square drawing above a caption.</summary>
    public static SceneObject CardContent(string name, string drawing, string caption)
    {
        var content = new SceneObject(name);
        content.Add(RectTransform.Filling());
        var above = RectTransform.Filling(32, 0, 32, 34);
        above.AnchorMin = new(0, 0.36f);
        Controls.Picture(content, "Picture", drawing, above).Get<Image>()!.PreserveAspect = true;
        var below = RectTransform.Filling(24, 34, 24, 0);
        below.AnchorMax = new(1, 0.36f);
        Controls
            .Element(content, "Caption", below)
            .Add(new Text(caption, 30) { ShrinksToFit = true });
        return content;
    }

    /// <summary>Fills its parent and scrolls by finger and wheel; it grows with the rows that it is given.</summary>
    /// <returns>The parent of the rows.</returns>
    public static SceneObject ScrollingList(SceneObject parent, float width)
    {
        var view = Controls.Element(parent, "List", RectTransform.Filling());
        view.Add(new Image { Color = Color.Clear });
        view.Add<RectMask>();
        var rows = Controls.Element(view, "Rows", new(Top, Vector2.Zero, new(width, 0)));
        rows.Add(new ListLayout { Margin = 12, SpareAbove = 0.36f });
        view.Add(new ScrollView { Content = rows.Get<RectTransform>() });
        return rows;
    }

    /// <summary>Gives a button its module's style: its face darkens under the finger.</summary>
    public static TButton Styled<TButton>(this SceneObject button)
        where TButton : PressedColorButton, new()
    {
        var face = (button.Find("Face") ?? button).Get<Image>()!;
        return button.Add(
            new TButton
            {
                PressedEffects =
                [
                    new() { TargetGraphic = face, PressedColor = Color.Hex("F0E4D4") },
                ],
            }
        );
    }

    /// <summary>Lets a button click, as long as the sound is switched on.</summary>
    public static SceneObject Clicking(this SceneObject button)
    {
        button.Add(new ButtonSound { Sound = "uiClick" });
        return button;
    }
}
