/*
 * Builds the display of other games in two forms, an open shelf and a drawer that slides up from
 * the bottom, and the icon that fills either. MakeShelf and MakeDrawer each make a cabinet and
 * call AddShelves for its boards and icon grid. The IconShelves it returns then rearranges the
 * grid whenever the number of active icons changes. The panel components receive the grid's object
 * as IconContainer.
 */
using Saucepan.Content.Parents;
using Saucepan.Content.Ui;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;
using Tav.Base;
using Tav.Base.Language;
using Tav.CrossPromotion3;
using static Saucepan.Content.Promotion.PromotionParts;
using static Saucepan.Content.Ui.Anchors;

namespace Saucepan.Content.Promotion;

/// <summary>The makers' other games, on a shelf or in a drawer. Both are narrow enough to stay left of the logo at 4:3.</summary>
internal static class PromotionTemplates
{
    /// <summary>
    /// Shared by shelf and drawer. Two icons and the gap between them take 94 + 4 + 94 = 192 of it.
    /// </summary>
    private const float Width = 244;
    private const float IconSize = 94;

    /// <summary>
    /// The icon is registered twice, since shelf and drawer look it up under different keys.
    /// </summary>
    public static void Register(Resources resources)
    {
        resources.Register(nameof(CP3Panel), MakeShelf);
        resources.Register(nameof(CP3GooglePanel), MakeDrawer);
        resources.Register(nameof(CP3PanelIcon), MakeIcon);
        resources.Register(CP3GooglePanel.IconTemplate, MakeIcon);
    }

    private static SceneObject MakeShelf()
    {
        const float head = 40;
        var screen = TitleCanvas("OtherGames", ScreenLayer.CrossPromotion);
        // The pivot is at the top, so the shelf grows downwards when its height changes. The x of
        // 10 + 122 leaves 10 free at the left. The square size lasts only until IconShelves first
        // sets the height.
        var shelf = Controls.Element(
            screen,
            "Shelf",
            new(new(0, 1), new(10 + Width / 2, -26), new(Width), Top)
        );
        shelf.Add(new Image { Artwork = Drawings.Get("cabinet", "#E9B67A") });
        // With Cabinet set, IconShelves makes the shelf as high as its rows need. Six icons give
        // three rows and 64 + 3 * 108 = 388. Ten give four rows of three at two thirds of the
        // size, and 64 + 4 * 72 = 352.
        var icons = AddShelves(shelf, head, Color.Hex("D79A5B"));
        (icons.Cabinet, icons.Rim) = (shelf.Get<RectTransform>(), head + 24);
        ParentsSign(shelf, Top, new(0, -10));
        shelf.Add(new CP3Panel { IconContainer = icons.SceneObject });
        return screen;
    }

    private static SceneObject MakeDrawer()
    {
        const float head = 112;
        // Comes to 112 + 4 * 108 + 10 = 554, the height of the drawer that shows when it is open.
        const float open = head + IconShelves.MostRows * IconShelves.RowHeight + 10;
        var screen = TitleCanvas("OtherGames", ScreenLayer.CrossPromotion);
        // Its mask also dims the news tile and the parents' button.
        screen.Get<Canvas>()!.Order = 2;
        var mask = FrameworkScreens.Dim(screen);
        // Has no height and lies on the screen's lower edge. The drawer hangs from it by its top,
        // so the drawer's y is the height that shows, and at zero it is out of sight.
        var rail = Controls.Element(screen, "Rail", new(Vector2.Zero, new(10, 0), new(Width, 0)));
        // Longer than it opens, because it swings past its place.
        var drawer = Controls.Element(
            rail,
            "Drawer",
            new(new(0.5f, 0), Vector2.Zero, new(Width, open + 140), Top)
        );
        drawer.Add(new Image { Artwork = Drawings.Get("cabinet", ButtonColor.Teal.Face) });
        // Cabinet stays null here, so the drawer keeps its height and only grid, scale and boards
        // adapt to the number of icons.
        var icons = AddShelves(drawer, head, Color.Hex("62C3B0"));

        var handle = Controls.Element(
            drawer,
            "Handle",
            new(Top, Vector2.Zero, new(Width, head - 6))
        );
        handle.Add(new Image { Artwork = Drawings.Get("drawer-handle") });
        Controls
            .Write(handle, "More games", 24, RectTransform.Filling(24, 16, 84, 36), Color.White)
            .Localized<TavCrossPromotion3LanguageTextSnippet>();
        ParentsSign(handle, Top, new(0, -6));
        // It grows over the handle's arrow.
        var close = CloseButton(drawer, 0.42f, Vector2.One, new(-50, -62));

        // The animator is added to the screen before the panel, because the initializer runs
        // first. Its two positions show 102, which is little more than the handle, and the full
        // 554. Mask and close button both serve to close.
        screen.Add(
            new CP3GooglePanel
            {
                IconContainer = icons.SceneObject,
                OpenButton = handle.Add<Button>(),
                CloseButtons = [close, mask.Add<Button>()],
                AnimatorController = screen.Add(
                    new CP3GoolePanelAnimatorController
                    {
                        CloseButton = close,
                        Mask = mask,
                        PanelRectTransform = drawer.Get<RectTransform>()!,
                        PanelShowPosition = new(0, head - 10),
                        PanelShowIconPosition = new(0, open),
                    }
                ),
            }
        );
        // The handle gets its Button only in the initializer above, so this has to wait until
        // then.
        handle.Clicking();
        return screen;
    }

    /// <summary>
    /// The head is the space kept free above the first row. Boards are made before the icons, one
    /// for each possible row, and IconShelves hides those it does not need.
    /// </summary>
    private static IconShelves AddShelves(SceneObject cabinet, float head, Color boardColor)
    {
        // A board begins 8 above the foot of its icons: with a head of 40, the second row's icons
        // reach from 148 to 242 and their board begins at 234. ToList makes the boards here and
        // once, where a lazy query would make new ones at each pass.
        var boards = Enumerable
            .Range(0, IconShelves.MostRows)
            .Select(row => new RectTransform(
                Top,
                new(0, -head - row * IconShelves.RowHeight - IconSize + 8),
                new(Width - 28, 14)
            ))
            .Select(rect => ParentsControls.Field(cabinet, "Board", rect, boardColor).SceneObject)
            .ToList();
        // Without size and hung from the top, so that scaling by IconShelves keeps the icons
        // centred under the head.
        var icons = Controls.Element(cabinet, "Icons", new(Top, new(0, -head), Vector2.Zero));
        // Cell and gap add up to RowHeight, which keeps the icons in step with the boards. The
        // grid must be on the same object as IconShelves, which looks for it there and overwrites
        // Columns.
        icons.Add(
            new TavCustomGridLayoutGroup
            {
                CellSize = new(IconSize),
                Spacing = new(4, IconShelves.RowHeight - IconSize),
                ChildAlignment = Top,
                Columns = 2,
            }
        );
        return icons.Add(new IconShelves { Boards = boards });
    }

    private static SceneObject MakeIcon()
    {
        var icon = new SceneObject("GameIcon");
        icon.Add(new RectTransform { SizeDelta = new(IconSize) });
        var face = FramedButton(icon, "picture-frame");
        ServerPicture(face, RectTransform.Filling(7, 10, 7, 4), 17);
        // Centred 9 above the face's lower edge and 30 high, so it hangs 6 below it.
        var ribbon = Controls.Picture(
            face,
            "Ribbon",
            "ribbon",
            new(new(0.5f, 0), new(0, 9), new(90, 30), new(0.5f))
        );
        var label = Controls.Write(
            ribbon,
            "",
            18,
            RectTransform.Filling(14, 5, 14, 0),
            Color.White
        );
        label.TruncatesAtSize = 10;
        // The ribbon and its empty label go to the component as badge, so the icon's text is set
        // from there.
        icon.Add(
            new CP3PanelIcon
            {
                BadgeTransform = ribbon.Transform,
                BadgeText = label,
                DefaultTextSize = 19,
                UpdateTextSize = 16,
            }
        );
        return icon;
    }
}
