/*
 * Builds a one-line text field from nested elements: a coloured plate, a masked view inset in it,
 * and in that the line with its caret. The InputField sits on the plate and is handed the text and
 * the caret.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;

namespace Saucepan.Content.Ui;

public static class InputFields
{
    /// <summary>A sand-coloured line to type in.</summary>
    public static InputField Make(
        SceneObject parent,
        string name,
        RectTransform rect,
        string text,
        float fontSize = 24
    )
    {
        var field = Controls.Element(parent, name, rect);
        field.Add(new Image { Artwork = Drawings.Get("field"), Color = Color.Hex("F7E7C8") });
        var view = Controls.Element(field, "View", RectTransform.Filling(left: 16, right: 16));
        // The line doesn't wrap, so without the mask long text would run out over the plate's
        // edge.
        view.Add<RectMask>();
        var line = Controls.Element(view, "Line", RectTransform.Filling());
        // As a child of the line it moves along with it. Its height follows the letters: 26.4 at
        // size 24.
        var caret = Controls.Element(
            line,
            "Caret",
            new(new(0, 0.5f), Vector2.Zero, new(2, fontSize * 1.1f))
        );
        return field.Add(
            new InputField
            {
                Label = line.Add(
                    new Text(text, fontSize) { Wraps = false, Alignment = new(0, 0.5f) }
                ),
                Caret = caret.Add(new Image { Color = Text.Writing, RaycastTarget = false }),
            }
        );
    }
}
