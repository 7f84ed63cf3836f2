using Saucepan.Engine.Objects;

namespace Saucepan.Game.Cutting.Pieces;

/// <summary>From which end of a food slicer and grater work.</summary>
public enum SliceDirection
{
    Up,
    Down,
    Left,
    Right,
    Forward,
    Backward,
}

public static class SliceDirections
{
    public static Vector3 AsVector(this SliceDirection direction) =>
        direction switch
        {
            SliceDirection.Up => Vector3.UnitY,
            SliceDirection.Down => -Vector3.UnitY,
            SliceDirection.Left => -Vector3.UnitX,
            SliceDirection.Right => Vector3.UnitX,
            SliceDirection.Forward => Vector3.UnitZ,
            SliceDirection.Backward => -Vector3.UnitZ,
            _ => Vector3.Zero,
        };

    /// <summary>From a food's axes to those of its slices, which lie flat: so they land face up wherever they are dropped.</summary>
    public static Quaternion ToSlice(this SliceDirection direction) =>
        direction switch
        {
            SliceDirection.Left or SliceDirection.Right => Turn.About(Vector3.UnitZ, 90),
            SliceDirection.Forward or SliceDirection.Backward => Turn.About(Vector3.UnitX, -90),
            _ => Quaternion.Identity,
        };
}
