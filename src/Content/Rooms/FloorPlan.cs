namespace Saucepan.Content.Rooms;

/// <summary>
/// Where everything stands, seen from above in metres. The house is open towards +z like a doll's house, so that the
/// camera can glide in front of it from room to room and always looks at the back wall, with the light behind it.
/// <code>
///   x −10.2                  −4.2 −3.0                                            3.0
///      ┌─ garden path ─ ─ ─ ─ ─ ─ ─ ─ ─ ─ ─ ─ ─ ─ ─ ─ ─ ─ ─ ─ ─ ─ ─ ─ ─ ─ ─ ─ ─ ─┐
///      ├─ door ── window ────────┬┬─ fridge  sink  board  stove  oven  barbecue ──┤ z −1.5
///      │                         ││                                               │
///      │     seat  table  seat   ││   juice bar        island          bin        │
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
    public static readonly Vector3 Fridge = new(-2.03f, 0, BackWall),
        Sink = new(-1.19f, 0, BackWall),
        CuttingBoard = new(-.32f, 0, BackWall),
        Stove = new(.58f, 0, BackWall),
        Oven = new(1.37f, 0, BackWall),
        Barbecue = new(2.22f, 0, BackWall + .12f);

    /// <summary>In the kitchen's middle.</summary>
    public static readonly Vector3 JuiceBar = new(-1.14f, 0, .12f),
        Island = new(.22f, 0, .6f),
        Bin = new(1.5f, 0, .45f);

    /// <summary>In the dining room.</summary>
    public static readonly Vector3 Table = new(-7.2f, 0, .2f),
        Door = new(-9.12f, 0, BackWall),
        Window = new(-7.2f, .64f, BackWall),
        Clock = new(-8.3f, 1.55f, BackWall),
        AwardSpot = new(-5.2f, .07f, -.85f);
}
