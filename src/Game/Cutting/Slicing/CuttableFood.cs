using Saucepan.Engine.Objects;
using Saucepan.Game.Cutting.Pieces;

namespace Saucepan.Game.Cutting.Slicing;

/// <summary>What <see cref="CutFoodSystem"/> keeps for one food, and for the cut that it is going through.</summary>
internal sealed class CuttableFood(IEntity entity, SceneObject view)
{
    public IEntity Entity => entity;

    public SceneObject View => view;

    public SliceComponent Slice { get; } = entity.Require<SliceComponent>();

    public Sliceable Handle { get; } = entity.Require<Sliceable>();

    /// <summary>Made once, because every stroke tells every food one of the three.</summary>
    public LineExitEvent Missed { get; } = new(view);

    public LineEnterEvent Refused { get; } = new(view, CanSlice: false);

    public LineEnterEvent Accepted { get; } = new(view, CanSlice: true);

    /// <summary>The subscription to the kit's answers.</summary>
    public IDisposable? Listening { get; set; }

    /// <summary>Null between cuts, and for slicer and grater.</summary>
    public SliceData? Stroke { get; set; }

    /// <summary>In the world: where the pizza knife cuts. Null for other knives, whose parts don't stay in place.</summary>
    public Plane? UprightPlane { get; set; }

    /// <summary>For each child with a mesh, such as sauce, the parts that it was cut into.</summary>
    public List<IReadOnlyList<SceneObject>> SubMeshes { get; } = [];

    /// <summary>Children that are not cut, and go with the nearest part.</summary>
    public List<SceneObject> NoMeshChilds { get; } = [];
}
