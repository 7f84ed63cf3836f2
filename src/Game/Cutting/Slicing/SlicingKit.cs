using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Drawing.Cutting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Cutting.Pieces;

namespace Saucepan.Game.Cutting.Slicing;

/// <summary>
/// Cuts objects into parts, which are copies of the whole with other meshes, in the same place. One request is answered
/// in a tick: a lone one at once, others in their turn.
/// </summary>
public sealed class SlicingKit : SystemBehaviour, IUpdated
{
    /// <summary>As a share of the rest: what a cut takes off a topping, and is too little to keep.</summary>
    private const float LargestDropped = .1f;

    /// <summary>In metres. On a coarser grid a melon's seeds are blots.</summary>
    private const float FaceCell = 0.0027f;

    private readonly Queue<Request> waiting = [];
    private long lastAnswer = -1;

    /// <summary>A request is waiting for its answer.</summary>
    public bool IsBusy => waiting.Count > 0;

    /// <summary>Cuts along the whole plane of a world triangle. Separate lumps become separate parts.</summary>
    /// <param name="swipe">See <see cref="SliceData.Swipe"/>: what it has made, it doesn't cut again.</param>
    public void SliceByTriangle(
        Sliceable handle,
        Vector3[] triangle,
        bool destroy,
        object? swipe = null
    )
    {
        var toLocal = handle.Transform.WorldToLocal;
        var local = Array.ConvertAll(triangle, point => Vector3.Transform(point, toLocal));
        var normal = Vector3.Normalize(Vector3.Cross(local[1] - local[0], local[2] - local[0]));
        Ask(new(handle, new(normal, -Vector3.Dot(normal, local[0])), destroy, IsFree: true, swipe));
    }

    /// <summary>Cuts by a plane in the object's own space, into one part on each side, however thin.</summary>
    /// <param name="onFault">Is called in place of an answer when an exception stops the cut.</param>
    public void SliceByPlane(Sliceable handle, Plane plane, bool destroy, Action onFault) =>
        Ask(new(handle, plane, destroy, IsFree: false, null, onFault));

    public void OnUpdate()
    {
        // If a collection is nearly due, now is better than along with the next cut. Measured with the slicer: the longest
        // tick takes 7 ms, and 8 without this.
        if (lastAnswer == World.Clock.Frame - 2 && !IsBusy)
            GC.Collect(0, GCCollectionMode.Optimized);
        if (lastAnswer == World.Clock.Frame || !waiting.TryDequeue(out var request))
            return;
        lastAnswer = World.Clock.Frame;
        List<SceneObject> parts = [];
        try
        {
            parts = MakeParts(request);
        }
        catch (Exception fault)
        {
            Log.Fault(this, fault);
            // A knife's cut waits for its answer. Slicer and grater don't, and would take uncut food for its last slice.
            if (request.OnFault is { } tell)
            {
                tell();
                return;
            }
        }
        if (parts.Count > 0 && request.Destroy)
        {
            request.Handle.SceneObject.SetActive(false);
            request.Handle.SceneObject.Destroy();
        }
        request.Handle.Sliced.Publish(parts);
    }

    private void Ask(Request request)
    {
        waiting.Enqueue(request);
        OnUpdate();
    }

    private List<SceneObject> MakeParts(Request request)
    {
        var (handle, plane, whole) = (request.Handle, request.Plane, request.Handle.SceneObject);
        if (
            !handle.IsWithinReach
            || handle.WasMadeBy(request.Swipe)
            || MeshToCut(whole) is not { } mesh
            || MeshCutter.Halve(mesh, plane, request.IsFree ? FaceCell : float.MaxValue)
                is not var (front, back)
        )
            return [];
        var scale = Vector3.Abs(whole.Transform.LossyScale);
        var crumb =
            (whole.Get<SliceComponent>()?.SmallestPart ?? SliceComponent.Crumb)
            / ShapeSystem.CubicCentimetres
            / (scale.X * scale.Y * scale.Z);
        var (inFront, behind) = (ShapeSystem.VolumeOfMesh(front), ShapeSystem.VolumeOfMesh(back));
        var isSolid = request.IsFree && !MeshCutter.IsSheet(mesh);
        if (isSolid && !request.Destroy && MathF.Min(inFront, behind) < crumb)
            return [];
        List<SceneObject> parts =
        [
            .. IsDropped(inFront, behind) ? [] : PartsOf(front, new(-plane.Normal, -plane.D)),
            .. IsDropped(behind, inFront) ? [] : PartsOf(back, plane),
        ];
        // Not one by one: if the second can't be made, the first must not lie beside the whole.
        foreach (var part in parts)
            if (whole.Parent != null)
                part.SetParent(whole.Parent, keepWorldPose: false);
            else
                part.MoveToScene(whole.Scene);
        return parts;

        // Toppings are cut exactly, or bits of them would hang over a slice of pizza that isn't theirs.
        bool IsDropped(float part, float rest) =>
            isSolid && part < MathF.Min(crumb, rest * LargestDropped);

        IEnumerable<SceneObject> PartsOf(Mesh half, Plane face) =>
            (request.IsFree ? MeshCutter.Separate(half, crumb) : [half]).Select(lump =>
                MakePart(whole, lump, face, request.Swipe)
            );
    }

    /// <summary>What bones have bent is cut as it is seen, and filled from the solid of its mesh at rest.</summary>
    private static Mesh? MeshToCut(SceneObject whole)
    {
        if (whole.Get<SkinnedMeshRenderer>() is not { Baked: { } bent } skin)
            return whole.ShapeOrNull();
        var mesh = bent.Copy();
        mesh.Solid = skin.SharedMesh!.Solid;
        return mesh;
    }

    /// <summary>The copy is changed while it is dormant, so that no rule ever sees it with the mesh of the whole.</summary>
    private SceneObject MakePart(SceneObject whole, Mesh mesh, Plane face, object? swipe)
    {
        var part = whole.Copy();
        if (part.Get<SkinnedMeshRenderer>() is { } skin)
        {
            var renderer = part.Add(new MeshRenderer { SharedMaterial = skin.SharedMaterial });
            renderer.Values.CopyFrom(skin.Values);
            skin.DestroyNow();
        }
        part.Get<MeshRenderer>()!.SharedMesh = mesh;
        PieceColliders.UseHull(part, mesh);
        var handle = part.Get<Sliceable>()!;
        (handle.NewFace, handle.Swipe) = (face, swipe);
        TemplateFactory.Inject(part);
        return part;
    }

    private readonly record struct Request(
        Sliceable Handle,
        Plane Plane,
        bool Destroy,
        bool IsFree,
        object? Swipe,
        Action? OnFault = null
    );
}
