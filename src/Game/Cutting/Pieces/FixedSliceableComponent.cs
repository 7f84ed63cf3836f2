using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Foundation.Movement;

namespace Saucepan.Game.Cutting.Pieces;

/// <summary>Food for slicer and grater, which take off slices of one thickness. Lengths are in the mesh's own units.</summary>
public sealed class FixedSliceableComponent : ComponentBehaviour
{
    /// <summary>A finished slice or shred, which is never cut again.</summary>
    [Persistent]
    public bool IsSlice;

    /// <summary>How many slices strong devices make of a whole one.</summary>
    [Persistent]
    public int DefaultCuts;

    [Persistent]
    public int TotalCut;

    /// <summary>Shreds of one grating.</summary>
    [Persistent]
    public int ShredNum;

    [Persistent]
    public int RemainingCut;

    [Persistent]
    public float DefaultThickness;

    [Persistent]
    public float Thickness;

    [Persistent]
    public Mesh? SliceMesh;

    [Persistent]
    public Mesh? GrateMesh;

    /// <summary>0 until it is measured.</summary>
    [Persistent]
    public float Length;

    /// <summary>Where the length begins.</summary>
    [Persistent]
    public Vector3 StartPoint;

    /// <summary>The middle of the latest slice.</summary>
    [Persistent]
    public Vector3 CutPoint;

    [Persistent]
    public KnifeType CutKnife;

    [Persistent]
    public SliceDirection Direction;

    /// <summary>A slice's size along the length, from 0 to 1.</summary>
    [Persistent]
    public Vector3Curve SliceScaleCurve = new();

    [Persistent]
    public Vector3Curve GrateScaleCurve = new();

    /// <summary>In the world, from the latest cut towards its slice.</summary>
    [Persistent]
    public Vector3 CurrentCutDirection;

    public Vector3 CutLocalDirection => Direction.AsVector();

    /// <summary>How far a point lies behind the face at which the length begins.</summary>
    public float DepthOf(Vector3 point) => Vector3.Dot(StartPoint - point, CutLocalDirection);

    public Vector3 PointAt(float depth) => StartPoint - CutLocalDirection * depth;

    /// <summary>It lies flat round its origin. Null: this tool leaves the food alone.</summary>
    public Mesh? MeshFor(KnifeType tool) => tool == KnifeType.Grater ? GrateMesh : SliceMesh;
}
