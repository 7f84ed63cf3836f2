namespace Saucepan.Game.Cutting.Knives;

/// <summary>
/// The way of a swiping finger. A slow finger moves a pixel or two in a tick, which gives no direction, so its heading is
/// taken over a longer stretch.
/// </summary>
internal sealed class SwipePath(Vector2 start)
{
    private const float HeadingPixels = 24;

    /// <summary>The cosine of the turn that ends a straight swipe: 45 degrees.</summary>
    private const float Straight = 0.707f;

    private readonly List<Vector2> places = [start];
    private Vector2 straightFrom = start;

    /// <summary>The latest place that lies a stretch behind the finger, or else the first.</summary>
    public Vector2 Behind => places[0];

    /// <summary>Another object after every turn.</summary>
    public object Swipe { get; private set; } = new();

    public void MoveTo(Vector2 place)
    {
        var behind = places.FindLastIndex(at => Vector2.Distance(at, place) >= HeadingPixels);
        places.RemoveRange(0, Math.Max(0, behind));
        places.Add(place);
        var (heading, soFar) = (place - Behind, Behind - straightFrom);
        if (
            soFar.Length() < HeadingPixels
            || Vector2.Dot(heading, soFar) >= Straight * heading.Length() * soFar.Length()
        )
            return;
        (straightFrom, Swipe) = (Behind, new());
    }
}
