/*
 * Builds the message box as a tree of objects: a dimmed canvas, and on it a card with title, rule,
 * message and a row of two buttons. FrameworkScreens registers Make as the maker for the
 * DialogBox's path, and each call gives a fresh tree. The parts come first, because the DialogBox
 * added last is handed references to them.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Tav.Base;
using Tav.Base.Utilities;

namespace Saucepan.Content.Ui;

/// <summary>The look of the message box and the yes/no dialog.</summary>
internal static class DialogTemplate
{
    private const float Width = 740;
    /// <summary>
    /// Kept free on both sides of the title: 740 - 2 * 62 leaves it 616 units.
    /// </summary>
    private const float Side = 62;

    private static readonly Vector2 ButtonSize = new(280, 88);

    public static SceneObject Make()
    {
        var screen = FrameworkScreens.Canvas("Dialog", ScreenLayer.Dialog);
        FrameworkScreens.Dim(screen);
        var card = Controls.Plate(screen, "Card", new(new(0.5f), Vector2.Zero, new(Width, 760)));
        var title = Controls.Write(
            card,
            "",
            38,
            new(new(0.5f, 1), new(0, -46), new(Width - 2 * Side, 56))
        );
        Controls
            .Element(card, "Rule", new(new(0.5f, 1), new(0, -114), new(96, 12)))
            .Add(new Image { Artwork = Drawings.Get("bar-face", ButtonColor.Yellow.Face) });
        // The insets leave 760 - 170 - 146 = 444 units of height, and longer text shrinks to fit
        // them.
        var message = Controls
            .Element(card, "Message", RectTransform.Filling(Side - 10, 170, Side - 10, 146))
            .Add(new Text("", 28) { ShrinksToFit = true });
        var buttons = Controls.Element(
            card,
            "Buttons",
            new(new(0.5f, 0), new(0, 50), new(Width, ButtonSize.Y))
        );
        // Two cells and their gap take 280 + 24 + 280 = 584 of the row's 740 units.
        buttons.Add(
            new TavCustomGridLayoutGroup
            {
                CellSize = ButtonSize,
                Spacing = new(24, 0),
                ChildAlignment = new(0.5f),
            }
        );
        screen.Add(
            new DialogBox
            {
                Card = card.Get<RectTransform>()!,
                Title = title,
                Message = message,
                NoButton = Button(buttons, "No", ButtonColor.DeepCoral),
                YesButton = Button(buttons, "Yes", ButtonColor.DeepGreen),
                ClickSound = "uiClick",
            }
        );
        return screen;
    }

    /// <summary>
    /// The name is also the button's first writing. BarButton puts the Button on the object it
    /// returns, so Get finds it.
    /// </summary>
    private static Button Button(SceneObject row, string name, ButtonColor color) =>
        Controls.BarButton(row, name, name, color, ButtonSize).Get<Button>()!;
}
