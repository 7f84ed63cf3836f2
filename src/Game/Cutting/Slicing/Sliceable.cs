using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Foundation.Layering;

namespace Saucepan.Game.Cutting.Slicing;

/// <summary>The handle by which the <see cref="SlicingKit"/> cuts an object.</summary>
[NonSerializableData]
public sealed class Sliceable : ComponentBehaviour
{
    /// <summary>
    /// Answers every request once, with the parts. There are none if nothing was cut. Slicer and grater get no answer when
    /// their cut fails.
    /// </summary>
    public Signal<IReadOnlyList<SceneObject>> Sliced { get; } = new();

    /// <summary>Of a part: the plane of the face that its cut has opened, in its own space and facing outwards.</summary>
    public Plane? NewFace { get; set; }

    /// <summary>The <see cref="SliceData.Swipe"/> that made this part.</summary>
    internal object? Swipe { get; set; }

    /// <summary>False for food that was destroyed or stored, flies to its tray, or is carried out of it.</summary>
    public bool IsWithinReach =>
        !IsGone
        && SceneObject.ActiveInHierarchy
        && SceneObject.Layer != LayerUtilities.IgnorePhysicsLayer
        && Get<SliceComponent>() is not { IsTweening: true };

    internal bool WasMadeBy(object? swipe) => swipe != null && swipe == Swipe;
}
