/*
 * Builds the console's screen and hands its parts to ConsoleWindow, which runs it. The open button
 * lies on the screen itself, while log, details, input line and foot buttons lie on a sheet that
 * starts hidden. Log and details are two scroll views made by the same helper over the same area,
 * with the details on top. The log view gets a hidden row as its template.
 */
using Saucepan.Content.Ui;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Tav.Base;
using static Saucepan.Content.Testers.TesterTools;

namespace Saucepan.Content.Testers;

/// <summary>The console: a dark sheet with the log above, and below it the line for typing and two buttons.</summary>
internal static class ConsoleTemplate
{
    /// <summary>
    /// Both scroll views end at this height, and the input line and the two buttons have to fit
    /// below it.
    /// </summary>
    private const float FootHeight = 56;
    private const float Margin = 12;
    private const float TextSize = 16;

    private static readonly Color Dark = Color.Hex("161B24");
    private static readonly Color Raised = Color.Hex("272F3D");
    private static readonly Color Writing = Color.Hex("DDE3EC");

    public static SceneObject Make()
    {
        var screen = Screen("Console", ScreenLayer.Console);
        var open = Key(
            screen,
            "OpenConsole",
            "Open Console",
            Slate,
            new(Vector2.Zero, Vector2.Zero, new(140, 38))
        );
        var sheet = Controls.Element(screen, "Sheet", RectTransform.Filling());
        sheet.Add(new Image { Color = Dark.WithAlpha(0.97f) });
        sheet.SetActive(false);

        var lines = Scrolling(sheet, "Log", Color.Clear);
        lines.Add(new Image { Color = Color.Clear });
        var row = Controls.Element(
            lines,
            "Row",
            new(new(0, 1), Vector2.Zero, new(0, ConsoleLogView.RowHeight))
        );
        // Without wrapping an entry stays on one line, which suits rows of the fixed RowHeight.
        row.Add(
            new Text("", TextSize)
            {
                Color = Writing,
                Alignment = new(0, 0.5f),
                Wraps = false,
                IsRichText = true,
            }
        );
        // It serves as a pattern only and must not show as an empty row itself.
        row.SetActive(false);
        // Made after the log, so it is drawn over it, and its ground is opaque. Scrolling returns
        // the content, so the view as a whole is details.Parent, and that is what the window gets.
        var details = Scrolling(sheet, "Details", Raised);
        // On a child of the scroll view, so that scrolling is no tap.
        var closer = Controls.Element(details.Parent!, "Back", RectTransform.Filling());
        closer.Add(new Image { Color = Color.Clear });

        screen.Add(
            new ConsoleWindow
            {
                OpenButton = open.Add<Button>(),
                MaximizeButton = FootButton(sheet, "Maximise", Slate, -104),
                CloseButton = FootButton(sheet, "Close", Red, -6),
                Sheet = sheet.Get<RectTransform>()!,
                LogView = lines.Add(new ConsoleLogView { RowTemplate = row }),
                Details = details.Parent!,
                DetailsButton = closer.Add<Button>(),
                DetailsText = details.Add(
                    new Text("", TextSize) { Color = Writing, Alignment = new(0, 1) }
                ),
                Input = MakeInput(sheet),
            }
        );
        return screen;
    }

    /// <returns>The content, which hangs on the view's upper edge.</returns>
    private static SceneObject Scrolling(SceneObject sheet, string name, Color ground)
    {
        var view = Controls.Element(sheet, name, RectTransform.Filling(bottom: FootHeight, top: 6));
        view.Add(new Image { Color = ground });
        view.Add<RectMask>();
        // Stretches across the view, 2 * 12 = 24 narrower, and starts with no height. The scroll
        // view and the content object must share this one rect, or scrolling would move nothing.
        var rect = new RectTransform(new(0.5f, 1), Vector2.Zero, new(-2 * Margin, 0))
        {
            AnchorMin = new(0, 1),
            AnchorMax = Vector2.One,
        };
        view.Add(new ScrollView { Content = rect });
        return Controls.Element(view, "Content", rect);
    }

    /// <summary>
    /// x is the button's right edge, counted from the sheet's right. Close covers -104 to -6 and
    /// Maximise -202 to -104, so they touch.
    /// </summary>
    private static Button FootButton(SceneObject sheet, string name, Color color, float x) =>
        Key(sheet, name, name, color, new(new(1, 0), new(x, 5), new(98, 44))).Add<Button>();

    private static InputField MakeInput(SceneObject sheet)
    {
        // With its upper anchor moved to the bottom edge, the field reaches from 8 to 48 above it.
        // The 210 on the right leaves a gap of 8 beside Maximise, which starts at 202.
        var rect = RectTransform.Filling(8, 8, 210, -(FootHeight - 8));
        rect.AnchorMax = new(1, 0);
        var input = InputFields.Make(sheet, "Command", rect, "", 19);
        input.Get<Image>()!.Color = Color.Hex("343E50");
        input.Label.Color = input.Caret.Color = Color.White;
        return input;
    }
}
