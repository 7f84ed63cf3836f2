using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;

namespace Saucepan.Content.Models.Cookware;

/// <summary>
/// The inside of a vessel as food feels it: a flat floor and a wall that may lean outwards, in the vessel's own space.
/// </summary>
/// <param name="Floor">Half the floor's size along x and z; for a round vessel both are its radius.</param>
/// <param name="Rim">The same at the upper end of the wall.</param>
public sealed record Hollow(Vector2 Floor, float FloorHeight, Vector2 Rim, float RimHeight)
{
    /// <summary>Thick enough that nothing slips through.</summary>
    private const float Thickness = .005f;

    public bool IsRound { get; private init; }

    public static Hollow Round(
        float floorRadius,
        float floorHeight,
        float rimRadius,
        float rimHeight
    ) => new(new(floorRadius), floorHeight, new(rimRadius), rimHeight) { IsRound = true };

    public static Hollow Box(float width, float depth, float floorHeight, float rimHeight) =>
        new(new Vector2(width, depth) / 2, floorHeight, new Vector2(width, depth) / 2, rimHeight);

    /// <summary>The floor and a ring of boxes round it.</summary>
    public IEnumerable<HollowBox> Boxes(int sides = 24) => Bottom().Concat(Wall(sides));

    public IEnumerable<HollowBox> Bottom()
    {
        // A round floor is four crossed strips, which together make an octagon.
        var strips = IsRound ? 4 : 1;
        var share = IsRound ? MathF.Tan(MathF.PI / 8) : 1;
        for (var i = 0; i < strips; i++)
            yield return new(
                new(0, FloorHeight - Thickness / 2, 0),
                Turn.Euler(0, 180f / strips * i, 0),
                new(2 * Floor.X, Thickness, 2 * Floor.Y * share)
            );
    }

    /// <param name="sides">Boxes in a round wall.</param>
    public IEnumerable<HollowBox> Wall(int sides = 24)
    {
        if (RimHeight == FloorHeight)
            yield break;
        var count = IsRound ? sides : 4;
        for (var i = 0; i < count; i++)
        {
            var turn = 360f / count * i;
            // The box looks outwards along z; on a rectangle every second one stands on the long side.
            var isSide = !IsRound && i % 2 == 1;
            var low = isSide ? Floor.X : Floor.Y;
            var high = isSide ? Rim.X : Rim.Y;
            var width = IsRound
                ? 2 * (MathF.Max(low, high) + Thickness) * MathF.Tan(MathF.PI / count)
                : 2 * (isSide ? Rim.Y : Rim.X) + 2 * Thickness;
            var wall = new Vector3(0, RimHeight - FloorHeight, high - low);
            var lean = float.RadiansToDegrees(MathF.Atan2(wall.Z, wall.Y));
            var tilted = Turn.Euler(0, turn, 0) * Turn.Euler(lean, 0, 0);
            var middle = Vector3.Transform(
                new(0, (FloorHeight + RimHeight) / 2, (low + high) / 2),
                Turn.Euler(0, turn, 0)
            );
            var outwards = Vector3.Transform(Vector3.UnitZ, tilted);
            yield return new(
                middle + outwards * (Thickness / 2),
                tilted,
                new(width, wall.Length(), Thickness)
            );
        }
    }
}

/// <summary>One solid piece of a vessel.</summary>
public readonly record struct HollowBox(Vector3 Center, Quaternion Rotation, Vector3 Size)
{
    public BoxCollider ToCollider() =>
        new()
        {
            Center = Center,
            Rotation = Rotation,
            Size = Size,
        };
}
