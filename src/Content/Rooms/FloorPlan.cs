namespace Saucepan.Content.Rooms;

/// <summary>
/// Where everything stands, seen from above in metres. The house is open towards +z like a doll's house, so that the
/// camera can glide in front of it from room to room and always looks at the back wall, with the light behind it.
/// <code>
///   x −10.2                  −4.2 −3.0                                            3.0
///      ┌─ garden path ─ ─ ─ ─ ─ ─ ─ ─ ─ ─ ─ ─ ─ ─ ─ ─ ─ ─ ─ ─ ─ ─ ─ ─ ─ ─ ─ ─ ─ ─┐
///      ├─ door ── window ────────┬┬─ fridge  sink  board  stove  oven  juice bar ─┤ z −1.5
///      │                         ││                                               │
///      │     seat  table  seat   ││       bin          island       barbecue      │
///      │                         ││                                               │
///      └                         ┘└                                               ┘ z  1.9
/// </code>
/// </summary>
internal static class FloorPlan
{
    public const float BackWall = -1.5f;
    public const float Front = 1.9f;
    public const float WallHeight = 3.1f;

    public const float KitchenLeft = -3;
    public const float KitchenRight = 3;
    public const float DiningLeft = -10.2f;
    public const float DiningRight = -4.2f;

    /// <summary>Along the kitchen's back wall.</summary>
    public static readonly Vector3 Fridge = new(-2.02f, 0, BackWall),
        Sink = new(-1.18f, 0, BackWall),
        CuttingBoard = new(-.39f, 0, BackWall),
        Stove = new(.43f, 0, BackWall),
        Oven = new(1.21f, 0, BackWall),
        JuiceBar = new(2.03f, 0, BackWall);

    /// <summary>In the kitchen's middle: low things, which hide nothing behind them from the overview.</summary>
    public static readonly Vector3 Bin = new(-1.36f, 0, .52f),
        Island = new(-.06f, 0, -.04f),
        Barbecue = new(1.32f, 0, .3f);

    /// <summary>In the dining room.</summary>
    public static readonly Vector3 Table = new(-7.2f, 0, .2f),
        Door = new(-8.73f, 0, BackWall),
        Window = new(-7.2f, .42f, BackWall),
        Clock = new(-8.73f, 1.86f, BackWall),
        AwardSpot = new(-5.37f, .07f, -.85f),
        StarSign = new(AwardSpot.X, 1.74f, BackWall);
}
