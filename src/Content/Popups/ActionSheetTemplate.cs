/*
 * Builds the action sheet: a dimmed screen with a card whose layout stacks heading, action list
 * and cancel button in the order they are added. Cancel is a child of the card, not of the list,
 * so it stays put while the actions scroll. Texts start empty and the single action is an inactive
 * template; the TavNativeActionSheetEditorStub on the screen receives the references to all of
 * them.
 */
using Saucepan.Content.Parents;
using Saucepan.Content.Ui;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Tav.Base.Utilities;
using static Saucepan.Content.Ui.Anchors;

namespace Saucepan.Content.Popups;

/// <summary>A card as high as its heading, its list of actions and its cancel button; a long list scrolls.</summary>
internal static class ActionSheetTemplate
{
    private const float Width = 540;

    public static SceneObject Make()
    {
        var screen = FrameworkScreens.Canvas("ActionSheet", ScreenLayer.Dialog);
        FrameworkScreens.Dim(screen);
        // The height of 0 is only a start, as the layout added next sets it from the content. The
        // extra 110 leaves 55 on either side.
        var card = Controls.Plate(screen, "Card", new(Middle, Vector2.Zero, new(Width + 110, 0)));
        card.Add(new ListLayout { Margin = 52, Spacing = 16 });

        var heading = Controls.Element(card, "Heading", new(Top, Vector2.Zero, new(Width, 112)));
        // Of the heading's 112, the title keeps the upper 52 and the message the lower 58, with 2
        // between them.
        var title = ParentsControls.Heading(heading, "", RectTransform.Filling(bottom: 60));
        var message = ParentsControls.Paragraph(heading, "", RectTransform.Filling(top: 54));
        title.TruncatesAtSize = message.TruncatesAtSize = 18;

        // At 410 high, five rows of 70 with gaps of 6 take 374, and 30 of a sixth still show.
        var list = Controls.Element(card, "Actions", new(Top, Vector2.Zero, new(Width, 410)));
        var rows = ParentsControls.ScrollingList(list, Width);
        // Replaces the margin of 12 and the spare space above that ScrollingList sets; the card
        // has its own margin.
        var layout = rows.Get<ListLayout>()!;
        (layout.Margin, layout.Spacing, layout.SpareAbove) = (0, 6, null);
        var option = Option(rows, "Option");
        option.SceneObject.SetActive(false);
        var cancel = Option(card, "Cancel", ButtonColor.DeepCoral);
        screen.Add(
            new TavNativeActionSheetEditorStub
            {
                TitleMessageContainer = heading,
                TitleText = title,
                MessageText = message,
                CancelOption = cancel,
                OptionTemplate = option,
                OptionsContainer = layout,
                OptionsArea = list.Get<RectTransform>()!,
            }
        );
        return screen;
    }

    private static TavNativeActionSheetEditorOption Option(
        SceneObject parent,
        string name,
        ButtonColor? color = null
    )
    {
        var size = new Vector2(Width, 70);
        // The parents' BarButton offers only green or quiet and clicks by itself. Another colour
        // needs the general one, where the click has to be added.
        var button =
            color == null
                ? ParentsControls.BarButton(parent, name, "", size)
                : Controls.BarButton(parent, name, "", color.Value, size).Clicking();
        button.Label().TruncatesAtSize = 18;
        return button.Add(new TavNativeActionSheetEditorOption { optionText = button.Label() });
    }
}
