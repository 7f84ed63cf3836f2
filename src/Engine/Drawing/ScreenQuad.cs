namespace Saucepan.Engine.Drawing;

/// <summary>
/// One piece of the screen's controls and texts, drawn in the order of the list. Corners go round from the lower left;
/// on the screen they are logical points, in the world (<see cref="InWorld"/>) metres.
/// </summary>
public struct ScreenQuad
{
    /// <summary>None: plain colour.</summary>
    public Texture? Texture;

    public Vector3 LowerLeft;
    public Vector3 LowerRight;
    public Vector3 UpperRight;
    public Vector3 UpperLeft;

    /// <summary>The part of the texture shown, from 0 to 1, measured from its lower left corner.</summary>
    public Area Uv;

    public Color Color;

    /// <summary>Nothing shows outside this part of the logical screen. Empty: no limit.</summary>
    public Area Clip;

    /// <summary>Belongs to the scene: drawn there, behind what stands before it.</summary>
    public bool InWorld;

    /// <summary>In greys, for what can't be used yet.</summary>
    public bool IsDesaturated;

    /// <summary>Whose quad it is. Between two ticks the window moves it from its owner's last place to the new one.</summary>
    public object? Owner;

    /// <summary>For a quad on the screen: whether the box round it reaches into the window and into its clip.</summary>
    public readonly bool ShowsIn(Area window)
    {
        var low = Vector3.Min(
            Vector3.Min(LowerLeft, LowerRight),
            Vector3.Min(UpperLeft, UpperRight)
        );
        var high = Vector3.Max(
            Vector3.Max(LowerLeft, LowerRight),
            Vector3.Max(UpperLeft, UpperRight)
        );
        var box = new Area(low.X, low.Y, high.X - low.X, high.Y - low.Y);
        return !box.Cut(Clip == default ? window : Clip.Cut(window)).IsEmpty;
    }
}
