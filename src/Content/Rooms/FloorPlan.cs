namespace Saucepan.Content.Rooms;

/// <summary>
/// Where everything stands, seen from above in metres. The house is open towards +z like a doll's house, so that the
/// camera can glide in front of it from room to room and always looks at the back wall, with the light behind it.
/// <code>
///   x  −9.2                  −3.2 −3.0                                            3.0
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
    public const float DiningLeft = -9.2f;
    public const float DiningRight = -3.2f;

    /// <summary>Along the kitchen's back wall.</summary>
    public static readonly Vector3 Fridge = new(-2.04f, 0, BackWall),
        Sink = new(-1.2f, 0, BackWall),
        CuttingBoard = new(-.32f, 0, BackWall),
        Stove = new(.6f, 0, BackWall),
        Oven = new(1.39f, 0, BackWall),
        Barbecue = new(2.22f, 0, BackWall);

    /// <summary>In the kitchen's middle.</summary>
    public static readonly Vector3 JuiceBar = new(-1.45f, 0, .15f),
        Island = new(.1f, 0, .55f),
        Bin = new(1.45f, 0, .45f);

    /// <summary>In the dining room.</summary>
    public static readonly Vector3 Table = new(-6.2f, 0, .2f),
        Door = new(-8.1f, 0, BackWall),
        Window = new(-6.2f, .78f, BackWall),
        Clock = new(-7.25f, 1.72f, BackWall),
        AwardSpot = new(-4.2f, 0, -.6f);
}
