/*
 * Builds the test mode's bar: a strip with toggle, tier, region and close buttons, and a red strip
 * that tells of forced test mode. Every button goes through one helper that places it by column
 * and row, row 0 being the bar and higher rows the fan beneath. The two selectors get their
 * options from the colour tables, in table order. Make hands the finished parts to
 * TavBaseTestModeControls, which receives the toggle's two looks as settings.
 */
using Saucepan.Content.Parents;
using Saucepan.Content.Ui;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Tav.Base;
using static Saucepan.Content.Testers.TesterTools;
using static Saucepan.Content.Ui.Anchors;
using Region = Tav.Base.TavBaseTestModeForcedRegion;
using Tier = Tav.Base.TavBaseTestModeTierType;

namespace Saucepan.Content.Testers;

/// <summary>The tester's four buttons, the fans below two of them, and the red strip.</summary>
internal static class ControlBarTemplate
{
    private const float Height = 68;
    private const float FanHeight = 58;
    private const float RedBarHeight = 30;

    // The widths add up to 450, which just fits on a side edge below the console.
    private static readonly Column Toggle = new(-170, 110);
    /// <summary>
    /// X is the column's middle, counted from the strip's middle. This one covers -115 to 13, where
    /// Regions begins, so a new width means moving the neighbours as well.
    /// </summary>
    private static readonly Column Tiers = new(-51, 128);
    private static readonly Column Regions = new(83, 140);
    private static readonly Column Close = new(189, 72);

    private static readonly Color Green = Color.Hex("23A05A");

    /// <summary>
    /// The first entry lies nearest the bar. A further entry adds a button to the fan without any
    /// other change here.
    /// </summary>
    private static readonly (Tier Tier, Color Color)[] TierColors =
    [
        (Tier.Production, Color.Hex("2F7DE1")),
        (Tier.Preview, Color.Hex("E8850C")),
        (Tier.Staging, Color.Hex("9B4DDB")),
    ];

    /// <summary>
    /// None is an option like the others and has a flag too. A further region needs a drawing named
    /// "flag-" and its name in small letters.
    /// </summary>
    private static readonly (Region Region, Color Color)[] RegionColors =
    [
        (Region.None, Slate),
        (Region.CN, Color.Hex("A8323E")),
        (Region.US, Color.Hex("2B5CA8")),
        (Region.GB, Color.Hex("12857F")),
        (Region.DE, Color.Hex("A8780A")),
    ];

    public static SceneObject Make()
    {
        var screen = Screen(nameof(TavBaseTestModeControls), ScreenLayer.TestBar);
        var redBar = MakeRedBar(screen);
        var area = Controls.Element(screen, "Area", RectTransform.Filling(pivot: Top));
        // Its middle lies on the screen's upper edge, so half of its height of 136 is above the
        // screen. The bar's buttons fill the lower half, from -68 to 0.
        var strip = Controls.Element(
            area,
            "Strip",
            new(Top, Vector2.Zero, new(450, 2 * Height), Middle)
        );
        strip.Add<TopBar>();
        var close = Button(strip, "Close", "", Red, Close);
        Controls.Picture(
            close.SceneObject,
            "Icon",
            "icon-close",
            new(Middle, new(0, -1), new(72, 79))
        );
        // The toggle starts blank and grey; its writing and colour for on and off are in
        // ModeToggleSettings.
        screen.Add(
            new TavBaseTestModeControls
            {
                ModeToggleSettings = new(new("Test mode\nON", Green), new("Test mode\nOFF", Slate)),
                ModeToggle = Button(strip, "Toggle", "", Slate, Toggle),
                TierSelector = MakeTierSelector(strip),
                ForcedRegionSelector = MakeRegionSelector(strip),
                CloseButton = close,
                Strip = strip.Add<TavBaseTestModeStrip>(),
                RedBarTransform = redBar,
            }
        );
        return screen;
    }

    private static RectTransform MakeRedBar(SceneObject screen)
    {
        var rect = new RectTransform(Top, Vector2.Zero, new(0, RedBarHeight))
        {
            AnchorMin = new(0, 1),
            AnchorMax = Vector2.One,
        };
        var bar = Controls.Element(screen, "RedBar", rect);
        // Touches pass through the red strip to what lies beneath it.
        bar.Add(new Image { Color = Red, RaycastTarget = false });
        bar.Add<TopBar>();
        Controls
            .Write(
                bar,
                "TEST MODE IS FORCED ON",
                16,
                RectTransform.Filling(left: Height + 10),
                Color.White
            )
            .Alignment = new(0, 0.5f);
        return rect;
    }

    private static TavBaseTestModeTierSelector MakeTierSelector(SceneObject strip)
    {
        // Fills the strip, so that the columns still count from the strip's middle.
        var home = Controls.Element(strip, "Tiers", RectTransform.Filling());
        var selector = home.Add(
            new TavBaseTestModeTierSelector
            {
                SelectorButton = Button(home, "Selector", "", Slate, Tiers),
            }
        );
        // Rows start at 1, because row 0 is the selector's own button.
        foreach (var (index, (tier, color)) in TierColors.Index())
            selector.Options.Add(
                new()
                {
                    Choice = tier,
                    Button = Button(home, $"{tier}", $"{tier}", color, Tiers, index + 1),
                }
            );
        return selector;
    }

    private static TavBaseTestModeForcedRegionSelector MakeRegionSelector(SceneObject strip)
    {
        var home = Controls.Element(strip, "Regions", RectTransform.Filling());
        // Made before the options, since each of them also puts a flag on it.
        var own = Button(home, "Selector", "", Slate, Regions);
        var selector = home.Add(new TavBaseTestModeForcedRegionSelector { SelectorButton = own });
        // Every region gets two flags, one on its option and one on the selector's button.
        // CountryFlag is the latter; there the five flags lie on the same spot.
        foreach (var (index, (region, color)) in RegionColors.Index())
        {
            var button = Button(home, $"{region}", $"{region}", color, Regions, index + 1);
            AddFlag(button, region);
            selector.Options.Add(
                new()
                {
                    Choice = region,
                    Button = button,
                    CountryFlag = AddFlag(own, region),
                }
            );
        }
        return selector;
    }

    /// <summary>On the left; the writing moves aside.</summary>
    private static SceneObject AddFlag(TavBaseTestModeButton button, Region region)
    {
        // The flag covers 13 to 61 from the left, so the writing starts at 62. On the selector's
        // button this is set once per region, to the same value.
        button.SceneObject.Label().Get<RectTransform>()!.OffsetMin = new(62, 9);
        var drawing = "flag-" + region.ToString().ToLowerInvariant();
        return Controls.Picture(
            button.SceneObject,
            $"Flag{region}",
            drawing,
            new(new(0, 0.5f), new(13, 2), new(48, 34))
        );
    }

    /// <param name="row">0 is the bar itself, the others its fan.</param>
    private static TavBaseTestModeButton Button(
        SceneObject parent,
        string name,
        string label,
        Color color,
        Column column,
        int row = 0
    )
    {
        var height = row == 0 ? Height : FanHeight;
        // Rows join without a gap. Row 0 reaches from -68 to 0, row 1 from -126 to -68 with its
        // middle at -97, and row 2 from -184 to -126.
        var bottom = -Height - row * FanHeight;
        var key = Key(
            parent,
            name,
            label,
            color,
            new(Middle, new(column.X, bottom + height / 2), new(column.Width, height))
        );
        key.Add<CanvasGroup>();
        return key.Add<TavBaseTestModeButton>();
    }

    private readonly record struct Column(float X, float Width);
}
