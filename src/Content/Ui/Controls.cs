using Orrin.Scene;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Ui.Buttons;

namespace Saucepan.Content.Ui;

/// <summary>Buttons, plates and texts in the game's look. Who wants a button to sound makes it an entity.</summary>
public static class Controls
{
    // The round drawings' size, and where in them the face has its middle: there a button is placed and turned.
    private static readonly Vector2 Round = new(160, 176);
    private static readonly Vector2 FaceMiddle = new(0.5f, 1 - 79f / 176);

    /// <summary>A canvas that fills the screen.</summary>
    public static SceneObject Screen(
        string name,
        ScreenLayer layer = ScreenLayer.Game,
        int order = 0
    )
    {
        var screen = new SceneObject(name);
        screen.Add<EntityBehaviour>();
        screen.Add<RectTransform>();
        screen.Add(new CanvasScaler { MatchWidthOrHeight = 1 });
        screen.Add(new Canvas { Layer = layer, Order = order });
        return screen;
    }

    /// <summary>A round button, 96 wide at the usual scale. Its place is the middle of its face.</summary>
    public static SceneObject RoundButton(
        SceneObject parent,
        string name,
        string icon,
        ButtonColor color,
        float scale = 0.6f
    )
    {
        var button = Element(parent, name, new(new(0.5f), Vector2.Zero, Round * scale, FaceMiddle));
        button.Add(new Image { Artwork = Drawings.Get("round-base", color.Lip) });
        var face = Face(button, "Face", Drawings.Get("round-face", color.Face), icon, color);
        button.Add(new Button { Face = face.Get<RectTransform>(), Travel = 7 * scale });
        return button;
    }

    /// <summary>A wide button with writing on it.</summary>
    public static SceneObject BarButton(
        SceneObject parent,
        string name,
        string text,
        ButtonColor color,
        Vector2 size
    )
    {
        var button = Element(parent, name, new(new(0.5f), Vector2.Zero, size));
        button.Add(new Image { Artwork = Drawings.Get("bar-base", color.Lip) });
        var face = Element(button, "Face", RectTransform.Filling());
        face.Add(
            new Image { Artwork = Drawings.Get("bar-face", color.Face), RaycastTarget = false }
        );
        var edge = size.Y / 4;
        Write(
            face,
            text,
            size.Y * 0.42f,
            RectTransform.Filling(edge, edge * 0.8f, edge, edge * 0.3f),
            Color.White
        );
        button.Add(new Button { Face = face.Get<RectTransform>(), Travel = size.Y * 0.07f });
        return button;
    }

    /// <summary>Hangs an element on a corner of its parent, or on any other point of it.</summary>
    public static SceneObject At(this SceneObject element, Vector2 corner, Vector2 place)
    {
        var rect = element.Get<RectTransform>()!;
        rect.AnchorMin = rect.AnchorMax = corner;
        rect.AnchoredPosition = place;
        return element;
    }

    /// <summary>The round button acts at its second tap.</summary>
    public static ConfirmableButtonComponent AskTwice(SceneObject button, SecondTap second)
    {
        // It brings its own lip, which covers the button's.
        var disc = Drawings
            .Get("round-lip", second.Color.Lip)
            .With(Drawings.Get("round-face", second.Color.Face));
        Face(button.Find("Face")!, "Sure", disc, second.Icon, second.Color);
        Move(button);
        var confirmed = new SceneObject("Confirmed", button).Add(new StageToggle());
        return button.Add(
            new ConfirmableButtonComponent
            {
                ConfirmableToggle = confirmed,
                AskSound = second.AskSound,
                ActSound = second.ActSound,
            }
        );
    }

    /// <summary>Lets a button beckon when the child taps elsewhere.</summary>
    public static void Beckon(SceneObject button)
    {
        Move(button);
        button.Add<HintableComponent>();
    }

    private static void Move(SceneObject button)
    {
        if (button.Get<Animator>() == null)
            button.Add(new Animator { Controller = ButtonMovements.Controller });
    }

    /// <summary>A cream plate to put things on.</summary>
    public static SceneObject Plate(SceneObject parent, string name, RectTransform rect)
    {
        var plate = Element(parent, name, rect);
        plate.Add(new Image { Artwork = Drawings.Get("panel") });
        return plate;
    }

    /// <summary>One line that never leaves its rectangle, whatever the language.</summary>
    public static Text Write(
        SceneObject parent,
        string text,
        float size,
        RectTransform rect,
        Color? color = null
    ) =>
        Element(parent, "Text", rect)
            .Add(
                new Text(text, size)
                {
                    Wraps = false,
                    ShrinksToFit = true,
                    Color = color ?? Text.Writing,
                }
            );

    public static SceneObject Picture(
        SceneObject parent,
        string name,
        string drawing,
        RectTransform rect,
        string color = ButtonColor.Icon
    )
    {
        var picture = Element(parent, name, rect);
        picture.Add(new Image { Artwork = Drawings.Get(drawing, color), RaycastTarget = false });
        return picture;
    }

    /// <summary>A purse.</summary>
    public static Text Coins(SceneObject screen, string count)
    {
        var purse = Element(
            screen,
            "Coins",
            new(ScreenPlan.Purse.Anchor, ScreenPlan.Purse.Offset, new(190, 84), new(1))
        );
        purse.Add(new Image { Artwork = Drawings.Get("pill") });
        Picture(purse, "Coin", "coin", new(new(0, 0.5f), new(-22, 3), new(86)));
        var text = Write(purse, count, 37, RectTransform.Filling(66, 14, 26, 8));
        text.Alignment = new(1, 0.5f);
        return text;
    }

    /// <summary>A bar that is partly full. Its share is the full part's right anchor.</summary>
    public static RectTransform Bar(
        SceneObject parent,
        string name,
        RectTransform rect,
        float share
    )
    {
        var bar = Element(parent, name, rect);
        bar.Add(new Image { Artwork = Drawings.Get("bar-empty") });
        var full = Element(bar, "Full", RectTransform.Filling());
        full.Add(new Image { Artwork = Drawings.Get("bar-full") });
        var filling = full.Get<RectTransform>()!;
        filling.AnchorMax = new(share, 1);
        return filling;
    }

    public static SceneObject Element(SceneObject parent, string name, RectTransform rect)
    {
        var element = new SceneObject(name, parent);
        element.Add(rect);
        return element;
    }

    private static SceneObject Face(
        SceneObject parent,
        string name,
        Artwork disc,
        string icon,
        ButtonColor color
    )
    {
        var face = Element(parent, name, RectTransform.Filling(pivot: FaceMiddle));
        face.Add(new Image { Artwork = disc, RaycastTarget = false });
        Element(face, "Icon", RectTransform.Filling(pivot: FaceMiddle))
            .Add(new Image { Artwork = Drawings.Sign(icon, color), RaycastTarget = false });
        return face;
    }
}
