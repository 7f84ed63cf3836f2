using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ticks;

namespace Saucepan.Engine.Ui;

/// <summary>
/// Lets a finger push its content about. Released in motion it coasts on; at the content's ends it gives way like a
/// rubber band.
/// </summary>
public sealed class ScrollView
    : Component,
        IPointerBeginDrag,
        IPointerDrag,
        IPointerEndDrag,
        IWheel,
        ILateUpdated
{
    // What is left of the speed after a second of coasting, and of a stretched rubber band after a tick.
    private const float Coasting = 0.135f;
    private const float Springing = 0.65f;

    private const float WheelStep = 70;

    private Vector2 grip;
    private Vector2 contentAtGrip;
    private Vector2 before;
    private bool isHeld;

    [Persistent]
    public RectTransform? Content { get; set; }

    /// <summary>The window onto the content. None: the view's own rectangle.</summary>
    [Persistent]
    public RectTransform? Viewport { get; set; }

    [Persistent]
    public bool Horizontal { get; set; }

    [Persistent]
    public bool Vertical { get; set; } = true;

    /// <summary>The content has no ends, because somebody keeps adding to them.</summary>
    [Persistent]
    public bool IsEndless { get; set; }

    /// <summary>Of the content, in units a second.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>How far it is scrolled: 0 at the content's left end, 1 at its right end.</summary>
    public float HorizontalNormalizedPosition
    {
        get => Hidden.X > 0 ? (Window.Rect.X - ContentArea.X) / Hidden.X : 0;
        set => Jump(new(Window.Rect.X - ContentArea.X - value * Hidden.X, 0));
    }

    /// <summary>1 at the content's top, 0 at its bottom.</summary>
    public float VerticalNormalizedPosition
    {
        get => Hidden.Y > 0 ? 1 - (ContentArea.Top - Window.Rect.Top) / Hidden.Y : 1;
        set => Jump(new(0, Window.Rect.Top - ContentArea.Top + (1 - value) * Hidden.Y));
    }

    /// <summary>How much larger the content is than the window.</summary>
    private Vector2 Hidden =>
        Vector2.Max(Vector2.Zero, new Vector2(ContentArea.Width, ContentArea.Height) - Window.Size);

    /// <summary>In the window's space.</summary>
    private Area ContentArea
    {
        get
        {
            if (Content is not { } content)
                return Window.Rect;
            var low = InWindow(content, content.Rect.X, content.Rect.Y);
            var high = InWindow(content, content.Rect.Right, content.Rect.Top);
            return new(low.X, low.Y, high.X - low.X, high.Y - low.Y);
        }
    }

    private RectTransform Window => Viewport ?? Get<RectTransform>()!;

    public void OnPointerBeginDrag(PointerEvent pointer)
    {
        if (!Content.IsAlive())
            return;
        isHeld = true;
        Velocity = Vector2.Zero;
        grip = Window.PointUnder(pointer);
        before = contentAtGrip = Content.AnchoredPosition;
    }

    public void OnPointerDrag(PointerEvent pointer)
    {
        if (!isHeld || !Content.IsAlive())
            return;
        var way = (Window.PointUnder(pointer) - grip) * Directions;
        Content.AnchoredPosition = contentAtGrip + way;
        var over = Overshoot();
        Content.AnchoredPosition += Stretch(over) - over;
    }

    public void OnPointerEndDrag(PointerEvent pointer) => isHeld = false;

    void IWheel.OnWheel(float notches)
    {
        if (isHeld)
            return;
        Jump(WheelStep * (Vertical ? new Vector2(0, -notches) : new(notches, 0)));
        Jump(-Overshoot());
    }

    void ILateUpdated.OnLateUpdate()
    {
        if (!Content.IsAlive())
            return;
        if (isHeld)
        {
            var speed = (Content.AnchoredPosition - before) / Clock.Delta;
            Velocity = Vector2.Lerp(Velocity, speed, 1f / 3);
        }
        else
            Coast(Content);
        before = Content.AnchoredPosition;
    }

    protected override void OnDisable()
    {
        isHeld = false;
        Velocity = Vector2.Zero;
    }

    private Vector2 Directions => new(Horizontal ? 1 : 0, Vertical ? 1 : 0);

    private Vector3 InWindow(RectTransform content, float x, float y) =>
        Window.Transform.InverseTransformPoint(content.Transform.TransformPoint(new(x, y, 0)));

    private void Jump(Vector2 way)
    {
        Velocity = Vector2.Zero;
        if (Content.IsAlive())
            Content.AnchoredPosition += way * Directions;
    }

    private void Coast(RectTransform content)
    {
        var over = Overshoot();
        if (over != Vector2.Zero)
        {
            Velocity = Vector2.Zero;
            content.AnchoredPosition -= over.Length() < 0.5f ? over : over * (1 - Springing);
            return;
        }
        if (Velocity == Vector2.Zero)
            return;
        Velocity *= MathF.Pow(Coasting, Clock.Delta);
        if (Velocity.LengthSquared() < 1)
            Velocity = Vector2.Zero;
        content.AnchoredPosition += Velocity * Clock.Delta;
    }

    /// <summary>How far the content has left its ends behind; short content rests at the upper left.</summary>
    private Vector2 Overshoot()
    {
        if (IsEndless)
            return Vector2.Zero;
        var (shown, room) = (ContentArea, Window.Rect);
        var (low, high) = (new Vector2(shown.X, shown.Y), new Vector2(shown.Right, shown.Top));
        var over = new Vector2(
            low.X > room.X ? low.X - room.X
                : high.X < room.Right ? MathF.Max(high.X - room.Right, low.X - room.X)
                : 0,
            high.Y < room.Top ? high.Y - room.Top
                : low.Y > room.Y ? MathF.Min(low.Y - room.Y, high.Y - room.Top)
                : 0
        );
        return over * Directions;
    }

    /// <summary>The further it is pulled, the less it gives.</summary>
    private Vector2 Stretch(Vector2 over)
    {
        var room = Window.Size;
        return new(Stretch(over.X, room.X), Stretch(over.Y, room.Y));
    }

    private static float Stretch(float over, float room) =>
        room <= 0 ? 0 : MathF.CopySign((1 - 1 / (MathF.Abs(over) * 0.55f / room + 1)) * room, over);
}
