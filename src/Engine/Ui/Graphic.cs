using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Ui;

/// <summary>Something that is seen in an element's rectangle.</summary>
public abstract class Graphic : Component
{
    [Persistent]
    public Color Color { get; set; } = Color.White;

    /// <summary>Whether the pointer hits it; then it also hides what lies behind it from the pointer.</summary>
    [Persistent]
    public bool RaycastTarget { get; set; } = true;

    internal abstract void Draw(CanvasPainter painter, Area rect);
}
