/*
 * Builds the news tile with its sticker and speech bubble and hands the parts to a NewsPageUI on
 * the screen. Tile and bubble hang under one parent that carries the animation manager, so they
 * move together. The pictures come from PromotionParts.ServerPicture and stay blank until they
 * have been downloaded.
 */
using Saucepan.Content.Parents;
using Saucepan.Content.Ui;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;
using Tav.Base.Language;
using Tav.MyCenter.Core.NewsPage;
using static Saucepan.Content.Promotion.PromotionParts;

namespace Saucepan.Content.Promotion;

/// <summary>The news tile, between the logo and the parents' button, with its bubble below both.</summary>
internal static class NewsTemplate
{
    public static void Register(Resources resources) =>
        resources.Register(NewsPageUI.ClassName, Make);

    private static SceneObject Make()
    {
        // Below the center, which covers it when it opens.
        var screen = TitleCanvas("News", ScreenLayer.CrossPromotion);
        // The drawer in PromotionTemplates has order 2 on this same layer, so it lies above the
        // tile.
        screen.Get<Canvas>()!.Order = 1;
        var news = Controls.Element(
            screen,
            "Growing",
            new(Vector2.One, new(-250, -88), new(148), new(0.5f))
        );
        news.Add<NewsPageAnimationManager>();
        var tile = Controls.Element(news, "NewsTile", RectTransform.Filling());
        // Also puts the Button on the tile, which is what the Get<Button> further down finds. Icon
        // and sticker go on the returned face, so they sink with it when pressed.
        var face = FramedButton(tile, "picture-frame");
        var icon = ServerPicture(face, RectTransform.Filling(14, 19, 14, 9), 24);

        var sticker = Controls.Element(
            face,
            "Sticker",
            new(new(0, 1), new(8, -26), new(76), new(0.5f))
        );
        sticker.Transform.LocalEulerAngles = new(0, 0, 14);
        var stickerIcon = ServerPicture(sticker, RectTransform.Filling(), 12);
        var title = Controls.Write(sticker, "New", 21, RectTransform.Filling(12, 20, 12, 20));
        title.TruncatesAtSize = 11;

        // Hangs 10 below the tile. Its middle is 104 to the right of the tile's, which is 250 from
        // the screen's edge, so its right side ends 250 - 104 - 140 = 6 inside the screen.
        var bubble = Controls.Plate(
            news,
            "Bubble",
            new(new(0.5f, 0), new(104, -10), new(280, 140), new(0.5f, 1))
        );
        // Its foot lies 14 inside the bubble, so 12 of its 26 stand out at the top, enough to
        // bridge the gap of 10 to the tile.
        Controls.Picture(
            bubble,
            "Tail",
            "bubble-tail",
            new(new(0, 1), new(62, -14), new(44, 26), new(0.5f, 0))
        );
        // The margin of 54 on the right leaves room for the close button.
        var text = ParentsControls.Paragraph(bubble, "", RectTransform.Filling(30, 34, 54, 20), 22);
        text.TruncatesAtSize = 15;

        screen.Add(
            new NewsPageUI
            {
                NewsPageButton = tile.Get<Button>()!,
                Icon = icon,
                Sticker = sticker,
                StickerIcon = stickerIcon,
                StickerText = title.Localized<TavMyCenterLanguageTextSnippet>(),
                SpeechBubble = bubble,
                SpeechBubbleText = text,
                SpeechBubbleCloseButton = CloseButton(bubble, 0.34f, Vector2.One, new(-26, -24)),
            }
        );
        return screen;
    }
}
