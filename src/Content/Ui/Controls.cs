using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;

namespace Saucepan.Content.Ui;

/// <summary>Buttons, plates and texts in the game's look.</summary>
public static class Controls
{
    /// <summary>A round button, the drawing's 160 by 176 units times the scale.</summary>
    public static SceneObject RoundButton(
        SceneObject parent,
        string name,
        string icon,
        Paint paint,
        float scale = 0.6f
    )
    {
        var size = new Vector2(160, 176) * scale;
        var button = Element(parent, name, new(new(0.5f), Vector2.Zero, size));
        button.Add(new Image { Artwork = Drawings.Get("round-base", paint.Lip) });
        var face = Element(button, "Face", RectTransform.Filling());
        face.Add(
            new Image
            {
                Artwork = Drawings.Get("round-face", paint.Face).With(Drawings.Get("icon-" + icon)),
                RaycastTarget = false,
            }
        );
        button.Add(new Button { Face = face.Get<RectTransform>(), Travel = 7 * scale });
        return button;
    }

    /// <summary>A wide button with writing on it.</summary>
    public static SceneObject BarButton(
        SceneObject parent,
        string name,
        string text,
        Paint paint,
        Vector2 size
    )
    {
        var button = Element(parent, name, new(new(0.5f), Vector2.Zero, size));
        button.Add(new Image { Artwork = Drawings.Get("bar-base", paint.Lip, 34) });
        var face = Element(button, "Face", RectTransform.Filling());
        face.Add(
            new Image { Artwork = Drawings.Get("bar-face", paint.Face, 34), RaycastTarget = false }
        );
        var writing = Element(face, "Text", RectTransform.Filling(22, 16, 22, 6));
        writing.Add(
            new Text(text, size.Y * 0.4f)
            {
                Color = Engine.Drawing.Color.White,
                ShrinksToFit = true,
            }
        );
        button.Add(new Button { Face = face.Get<RectTransform>(), Travel = 5 });
        return button;
    }

    /// <summary>A cream plate to put things on.</summary>
    public static SceneObject Plate(SceneObject parent, string name, RectTransform rect)
    {
        var plate = Element(parent, name, rect);
        plate.Add(new Image { Artwork = Drawings.Get("panel", border: 60) });
        return plate;
    }

    public static SceneObject Element(SceneObject parent, string name, RectTransform rect)
    {
        var element = new SceneObject(name, parent);
        element.Add(rect);
        return element;
    }
}
