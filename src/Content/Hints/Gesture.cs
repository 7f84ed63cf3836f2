namespace Saucepan.Content.Hints;

public enum GestureKind
{
    Tap,

    /// <summary>Straight from one place to the other.</summary>
    Drag,

    /// <summary>A drag, then up and down where it ends.</summary>
    Shake,

    /// <summary>A drag, then round and round where it ends.</summary>
    Stir,
}

/// <summary>What a hand shows, in pixels of the screen. It is null wherever one of its places is.</summary>
public readonly record struct Gesture(GestureKind Kind, Vector2 From, Vector2 To)
{
    /// <summary>Of a stir.</summary>
    public float Radius { get; init; }

    public static Gesture? Tap(Vector2? at) => Of(GestureKind.Tap, at, at);

    public static Gesture? Drag(Vector2? from, Vector2? to) => Of(GestureKind.Drag, from, to);

    public static Gesture? Shake(Vector2? from, Vector2? to) => Of(GestureKind.Shake, from, to);

    public static Gesture? Stir(Vector2? from, Vector2? to, float radius = 60) =>
        Of(GestureKind.Stir, from, to) is { } stir ? stir with { Radius = radius } : null;

    /// <summary>A drag with that place as its middle.</summary>
    public static Gesture? Through(Vector2? middle, Vector2 way) =>
        Drag(middle - way / 2, middle + way / 2);

    private static Gesture? Of(GestureKind kind, Vector2? from, Vector2? to) =>
        from is { } start && to is { } end ? new(kind, start, end) : null;
}
