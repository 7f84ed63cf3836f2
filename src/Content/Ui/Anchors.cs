namespace Saucepan.Content.Ui;

/// <summary>Points of a parent's rectangle on which screen elements hang.</summary>
internal static class Anchors
{
    public static readonly Vector2 Middle = new(0.5f);
    public static readonly Vector2 Top = new(0.5f, 1);
    public static readonly Vector2 Bottom = new(0.5f, 0);
    public static readonly Vector2 Left = new(0, 0.5f);
    public static readonly Vector2 TopLeft = new(0, 1);
}
