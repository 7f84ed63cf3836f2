/*
 * Registers the factories for the framework's popups and holds the parts that their templates
 * share. Register ties each resource key to a method that builds the object on demand. The
 * templates in turn call back here: SquareCanvas for the screen, Buttons for the pair at the foot,
 * and Message for text with links.
 */
using Saucepan.Content.Parents;
using Saucepan.Content.Ui;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;
using Tav.Base;
using Tav.Base.GenericPopup;
using Tav.Base.LegalAgreement.PrivacyPolicy;
using Tav.Base.Utilities;
using static Saucepan.Content.Ui.Anchors;

namespace Saucepan.Content.Popups;

/// <summary>The boxes in which the framework speaks to the family, and the parts that they share.</summary>
internal static class PopupScreens
{
    /// <summary>
    /// Two of these and the gap of 20 make 290 + 20 + 290 = 600, the width of the row in Buttons;
    /// change them together.
    /// </summary>
    private static readonly Vector2 ButtonSize = new(290, 84);

    public static void Register(Resources resources)
    {
        // Both keys lead to the same builder and differ only in whether the card fits its message.
        resources.Register(
            TavGenericPopupManager.ScalableTemplate,
            () => PopupTemplate.Make(isScalable: true)
        );
        resources.Register(
            TavGenericPopupManager.FixedSizeTemplate,
            () => PopupTemplate.Make(isScalable: false)
        );
        // The keys made with nameof follow the class names, so renaming a class also changes the
        // key under which it is registered.
        resources.Register(nameof(TavPrivacyPolicyPopupUI), ConsentTemplate.Make);
        resources.Register(nameof(TavPermissionEditorRequestPopUp), PermissionTemplates.Request);
        resources.Register(
            nameof(TavPermissionEditorAppSettingsPopUp),
            PermissionTemplates.Settings
        );
        // The one entry here that yields a plain settings object and not a scene built by a
        // template.
        resources.Register(
            nameof(TavPermissionAndroidSettings),
            () => new TavPermissionAndroidSettings()
        );
        resources.Register(TavNativeActionSheetEditorStub.ResourcePath, ActionSheetTemplate.Make);
    }

    /// <summary>For a screen whose code chooses between matching the window's width and its height.</summary>
    public static SceneObject SquareCanvas(string name, ScreenLayer layer)
    {
        var screen = FrameworkScreens.Canvas(name, layer);
        // Relies on FrameworkScreens.Canvas having put a CanvasScaler on the screen.
        // FitsEitherShape is switched off so that the scaler leaves the choice to the screen's own
        // code.
        var scaler = screen.Get<CanvasScaler>()!;
        (scaler.Reference, scaler.FitsEitherShape) = (new(800, 800), false);
        return screen;
    }

    /// <summary>A quiet and a green button at the card's foot. One alone stands in the middle.</summary>
    public static (Button Left, Button Right) Buttons(SceneObject card, string left, string right)
    {
        var row = Controls.Element(
            card,
            "Buttons",
            new(new(0.5f, 0), new(0, 58), new(600, ButtonSize.Y))
        );
        // The grid places the buttons, so Bar gives them a size but no position.
        row.Add(
            new TavCustomGridLayoutGroup
            {
                CellSize = ButtonSize,
                Spacing = new(20, 0),
                ChildAlignment = Middle,
            }
        );
        // Tuple elements are evaluated from left to right, so the left button becomes the row's
        // first child and the grid puts it first.
        return (Bar("Left", left, isMain: false), Bar("Right", right, isMain: true));

        Button Bar(string name, string text, bool isMain)
        {
            var button = ParentsControls.BarButton(row, name, text, ButtonSize, isMain);
            (button.Label().FontSize, button.Label().TruncatesAtSize) = (32, 16);
            return button.Get<Button>()!;
        }
    }

    /// <summary>
    /// Sets the look but no text: ConsentTemplate fills that in at once, while PopupTemplate passes
    /// the empty message on to its popup.
    /// </summary>
    public static UIClickableText Message(SceneObject card, RectTransform rect, float fontSize) =>
        Controls
            .Element(card, "Message", rect)
            .Add(
                new UIClickableText
                {
                    FontSize = fontSize,
                    ShrinksToFit = true,
                    TruncatesAtSize = 16,
                    hyperlinkColor = ParentsControls.Link,
                }
            );
}
