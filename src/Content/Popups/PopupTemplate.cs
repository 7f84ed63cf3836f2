/*
 * Builds the general popup in its scalable and fixed forms, from a dimmed screen, a card, a
 * message, two buttons, a watermark and a set of header pictures. Make gathers these into a
 * TavGenericPopupUI, with texts empty and header pictures hidden. Header and HeaderPicture are
 * also used by ConsentTemplate for its second card.
 */
using Saucepan.Content.Ui;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Tav.Base.GenericPopup.Core;
using static Saucepan.Content.Popups.PopupScreens;
using static Saucepan.Content.Ui.Anchors;

namespace Saucepan.Content.Popups;

/// <summary>The popup: a cream card over whose edge Moku and Kibo peep.</summary>
internal static class PopupTemplate
{
    private const float Width = 680;

    // The plate's drawing begins this far below its rectangle's top.
    private const float PlateInset = 12;

    // The header drawings' last 30 units, where the paws are, lie on the card.
    private const float Overlap = 30;

    /// <summary>
    /// Used for the header and for its pictures. A picture's foot lies 12 + 30 = 42 below the
    /// card's top, so its head rises 240 - 42 = 198 above it.
    /// </summary>
    private static readonly Vector2 HeaderSize = new(400, 240);

    /// <summary>
    /// The flag decides the card's place, its height and FitsMessage. The scalable card's top is
    /// 580 / 2 - 95 = 195 above the middle, and with 198 of header that makes 393, just inside the
    /// 400 that half the reference height allows.
    /// </summary>
    public static SceneObject Make(bool isScalable)
    {
        var screen = SquareCanvas("Popup", ScreenLayer.Popup);
        // Kept because its present colour is read below as the default to which the popup can
        // return.
        var ground = FrameworkScreens.Dim(screen).Get<Image>()!;
        // The fixed card hides the loading overlay's, which may stand behind it.
        var card = Controls.Plate(
            screen,
            "Card",
            new(Middle, new(0, isScalable ? -95 : -50), new(Width, isScalable ? 580 : 410))
        );
        var message = Message(card, RectTransform.Filling(56, 172, 56, 70), 32);
        var (left, right) = Buttons(card, "", "");
        var watermark = Controls.Write(
            card,
            "",
            16,
            new(new(1, 0), new(-52, 31), new(300, 22)),
            Color.Hex("BFA27C")
        );
        // Written with an empty text, so it is given a telling name here.
        watermark.SceneObject.Name = "Watermark";
        (watermark.Alignment, watermark.TruncatesAtSize) = (new(1, 0.5f), 13);
        var header = Header(card);
        // Enum.GetValues sorts by value, so Skip(1) leaves out the lowest icon, which gets no
        // picture. Each of the others needs a drawing under the name that HeaderPicture forms.
        screen.Add(
            new TavGenericPopupUI
            {
                Card = card.Get<RectTransform>()!,
                FitsMessage = isScalable,
                Header = header,
                HeaderIconConfigs =
                [
                    .. Enum.GetValues<HeaderIcons>().Skip(1).Select(icon => Entry(header, icon)),
                ],
                Background = ground,
                DefaultBackgroundColor = ground.Color,
                TransparentBackgroundColor = Color.Clear,
                Message = message,
                Watermark = watermark,
                LeftButton = left,
                RightButton = right,
            }
        );
        return screen;
    }

    /// <summary>Stands on the card's upper edge.</summary>
    public static SceneObject Header(SceneObject card) =>
        Controls.Element(card, "Header", new(Top, new(0, -PlateInset), HeaderSize, new(0.5f, 0)));

    /// <summary>
    /// The drawing's name comes from the enum member: Moku_Smile becomes "header-moku-smile".
    /// Renaming a member therefore means renaming its drawing. The picture is returned visible.
    /// </summary>
    public static SceneObject HeaderPicture(SceneObject header, HeaderIcons icon) =>
        Controls.Picture(
            header,
            icon.ToString(),
            "header-" + icon.ToString().ToLowerInvariant().Replace('_', '-'),
            new(new(0.5f, 0), new(0, -Overlap), HeaderSize)
        );

    /// <summary>
    /// Hides the picture, so that the header starts empty although all its pictures already lie in
    /// it.
    /// </summary>
    private static HeaderIconConfig Entry(SceneObject header, HeaderIcons icon)
    {
        var picture = HeaderPicture(header, icon);
        picture.SetActive(false);
        return new() { IconType = icon, TargetSceneObject = picture };
    }
}
