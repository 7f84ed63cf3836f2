/*
 * Builds the two screens about permissions: Request asks about one permission, and Settings lists
 * them in rows that can be tapped. Both start from Card, which gives a dimmed dialog screen with a
 * plate in the middle, and both draw on the Permissions table. Each ends by adding the component
 * that runs the screen and giving it the parts it works with. PopupScreens.Register names both
 * methods as factories.
 */
using Saucepan.Content.Parents;
using Saucepan.Content.Ui;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Tav.Base;
using static Saucepan.Content.Popups.PopupScreens;
using static Saucepan.Content.Ui.Anchors;

namespace Saucepan.Content.Popups;

/// <summary>What stands in for a device's question about a permission, and for its settings.</summary>
internal static class PermissionTemplates
{
    /// <summary>
    /// Type names the scene object in both screens, and Name is the text of a row in Settings. The
    /// order here is the order of the rows. The two storage entries share a drawing but keep their
    /// own type and name.
    /// </summary>
    private static readonly (string Type, string Drawing, string Name)[] Permissions =
    [
        (TavPermissionType.Camera, "permission-camera", "Camera"),
        (TavPermissionType.Microphone, "permission-microphone", "Microphone"),
        (TavPermissionType.AndroidWriteExternalStorage, "permission-storage", "SaveFiles"),
        (TavPermissionType.AndroidReadExternalStorage, "permission-storage", "ReadFiles"),
    ];

    public static SceneObject Request()
    {
        var (screen, card) = Card("PermissionRequest", 480);
        // The icons lie on top of one another, all hidden and each named after its permission
        // type, so that one can be picked out and shown.
        var icons = Controls.Element(card, "Icons", new(Top, new(0, -44), new(140)));
        foreach (var (type, drawing, _) in Permissions)
            Controls.Picture(icons, type, drawing, RectTransform.Filling()).SetActive(false);
        Controls
            .Write(card, "AllowQuestion", 34, new(Top, new(0, -202), new(560, 50)))
            .Localized<TavPermissionTextSnippet>();
        // Left empty and without a text snippet, because the popup component receives it as
        // Permission.
        var permission = ParentsControls.Paragraph(card, "", new(Top, new(0, -258), new(560, 40)));
        // The left button is the quiet one, so refusal goes there. Buttons writes its texts as
        // given, which is why both labels are localized separately below.
        var (deny, allow) = Buttons(card, "NotAllow", "Allow");
        deny.SceneObject.Label().Localized<TavPermissionTextSnippet>();
        allow.SceneObject.Label().Localized<TavPermissionTextSnippet>();
        screen.Add(
            new TavPermissionEditorRequestPopUp
            {
                Permission = permission,
                Icons = icons,
                AllowButton = allow,
                DenyButton = deny,
            }
        );
        return screen;
    }

    public static SceneObject Settings()
    {
        // Fits four rows: the last begins 128 + 3 * 108 = 452 below the card's top and is 96 high,
        // so it ends at 548. A fifth would end at 656, past the 610 of the card.
        var (screen, card) = Card("AppSettings", 610);
        ParentsControls
            .Heading(card, "Permissions", new(Top, new(0, -48), new(420, 56)))
            .Localized<TavPermissionTextSnippet>();
        screen.Add(
            new TavPermissionEditorAppSettingsPopUp
            {
                Rows =
                [
                    .. Enumerable.Range(0, Permissions.Length).Select(index => Row(card, index)),
                ],
                CloseButton = ParentsControls
                    .CloseButton(card)
                    .At(Vector2.One, new(-40, -38))
                    .Get<Button>()!,
            }
        );
        return screen;
    }

    private static (SceneObject Screen, SceneObject Card) Card(string name, float height)
    {
        var screen = FrameworkScreens.Canvas(name, ScreenLayer.Dialog);
        FrameworkScreens.Dim(screen);
        return (
            screen,
            Controls.Plate(screen, "Card", new(Middle, Vector2.Zero, new(680, height)))
        );
    }

    /// <summary>
    /// The index must lie within Permissions and also sets the height: index 2 stands 128 + 2 * 108
    /// = 344 below the card's top.
    /// </summary>
    private static Button Row(SceneObject card, int index)
    {
        var (type, drawing, name) = Permissions[index];
        var row = ParentsControls
            .Field(
                card,
                type,
                new(Top, new(0, -128 - index * 108), new(570, 96)),
                Color.Hex("FBEBCD")
            )
            .SceneObject;
        Controls.Picture(row, "Icon", drawing, new(new(0, 0.5f), new(14, 0), new(76)));
        Controls
            .Write(row, name, 30, RectTransform.Filling(110, 0, 100, 0))
            .Localized<TavPermissionTextSnippet>()
            .Alignment = new(0, 0.5f);
        ParentsControls.Field(row, "Box", Box(), Color.Hex("E3C9A0"));
        // Lies exactly over the box, which remains when the mark is hidden. No reference to the
        // mark is handed over, so its name has to be the popup's own constant.
        var check = ParentsControls.Field(
            row,
            TavPermissionEditorAppSettingsPopUp.CheckMark,
            Box(),
            Color.Hex(ButtonColor.DeepGreen.Face)
        );
        // A child of the mark, so it comes and goes with it. It is larger than the 60 wide box and
        // hangs over its edges.
        Controls.Picture(
            check.SceneObject,
            "Tick",
            "icon-accept",
            new(Middle, new(0, -5), new(90, 99))
        );
        var button = row.Add<Button>();
        row.Clicking();
        return button;

        // Makes a new one at each call, since a RectTransform is a component and the box and the
        // mark each need their own.
        static RectTransform Box() => new(new(1, 0.5f), new(-20, 0), new(60));
    }
}
