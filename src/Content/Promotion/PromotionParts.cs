using Saucepan.Content.Parents;
using Saucepan.Content.Ui;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Tav.Base.Caching;
using Tav.Base.Language;

namespace Saucepan.Content.Promotion;

/// <summary>What news, other games and poster are all built of.</summary>
internal static class PromotionParts
{
    /// <summary>Belongs to the title's picture: it lets touches through, and nothing of it reaches into the bars.</summary>
    public static SceneObject TitleCanvas(string name, ScreenLayer layer)
    {
        var screen = new SceneObject(name);
        screen.Add<RectTransform>();
        screen.Add(new CanvasScaler { MatchWidthOrHeight = 1 });
        screen.Add(new Canvas { Layer = layer });
        screen.Add<RectMask>();
        return screen;
    }

    /// <summary>The place of a picture from the server; empty until that has come.</summary>
    public static DownloadedImage ServerPicture(
        SceneObject parent,
        RectTransform rect,
        float cornerRadius
    )
    {
        var picture = Controls.Element(parent, "Picture", rect);
        picture.Add(new Image { RaycastTarget = false, Enabled = false });
        return picture.Add(new DownloadedImage { CornerRadius = cornerRadius });
    }

    /// <summary>A button that keeps its colours while it pops in, and sinks a little under the finger.</summary>
    /// <returns>Its face, for whatever it shows.</returns>
    public static SceneObject FramedButton(SceneObject button, string frame)
    {
        var face = Controls.Element(button, "Face", RectTransform.Filling());
        face.Add(new Image { Artwork = Drawings.Get(frame) });
        button.Add(new Button { Face = face.Get<RectTransform>(), GreysOut = false });
        button.Clicking();
        return face;
    }

    public static Button CloseButton(SceneObject parent, float scale, Vector2 corner, Vector2 place)
    {
        var button = ParentsControls
            .RoundButton(parent, "Close", "close", scale)
            .At(corner, place)
            .Get<Button>()!;
        button.GreysOut = false;
        return button;
    }

    /// <summary>Says for whom it is. It is 164 wide and 54 high.</summary>
    public static void ParentsSign(SceneObject parent, Vector2 anchor, Vector2 place)
    {
        var sign = Controls.Picture(
            parent,
            "Sign",
            "pill",
            new(anchor, place, new(164, 54), new(0.5f))
        );
        Controls
            .Write(sign, "For parents", 22, RectTransform.Filling(14, 11, 14, 4))
            .Localized<TavCrossPromotion3LanguageTextSnippet>();
    }
}
