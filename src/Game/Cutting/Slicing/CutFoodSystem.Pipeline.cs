using System.Collections;
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Foundation;

namespace Saucepan.Game.Cutting.Slicing;

// From an accepted stroke to the finished pieces, a step in each tick. Every cut ends with its completion, whatever
// happens to its food meanwhile, and even if it fails: the roller, the next strokes and the table wait for it.
public sealed partial class CutFoodSystem
{
    /// <summary>The roller needs this long for its way.</summary>
    private const double PizzaKnifeDelaySeconds = 0.6;

    private IEnumerator CarryOut(CuttableFood food, SliceData stroke)
    {
        // A stroke through a heap leaves so much behind that it would be collected in the middle of the cuts. The first cut
        // is still a few ticks away. Measured through seven pieces: the longest tick takes 11 ms, and 14 without this.
        if (!Occupied)
            GC.Collect(0);
        cutsUnderWay++;
        var targets = new List<SceneObject>();
        var isAsked = false;
        try
        {
            yield return OnPreSlice(food, stroke, targets);
            isAsked = true;
        }
        finally
        {
            // After an exception, the kit was never asked and won't answer. The toppings go back onto their food.
            if (!isAsked)
            {
                ReadyToCutFoodList.RemoveAll(targets.Contains);
                food.NoMeshChilds.AddRange(targets);
                food.Stroke = stroke;
                food.Handle.Sliced.Publish([]);
            }
        }
    }

    /// <param name="targets">Empty. Gets the children that are cut along.</param>
    private IEnumerator OnPreSlice(CuttableFood food, SliceData stroke, List<SceneObject> targets)
    {
        var view = food.View;
        var toLocalAtStroke = view.Transform.WorldToLocal;
        ReadyToCutFoodList.Add(view);
        foreach (var particles in view.GetAllInChildren<ParticleSystem>())
            Loosen(food, particles.SceneObject);
        yield return null;

        foreach (
            var child in view.GetAllInChildren<Transform>()
                .Skip(1)
                .Select(static t => t.SceneObject)
        )
            if (child.Get<MeshRenderer>() != null && child.Get<Sliceable>() == null)
            {
                child.SetParent(view.Parent);
                targets.Add(child);
            }
            else if (child.Get<BoxCollider>() == null)
                Loosen(food, child);
        yield return null;

        food.Stroke = stroke;
        ReadyToCutFoodList.AddRange(targets);
        foreach (var target in targets)
            StartRoutine(DestroyUtilities.Destroy(target.Children.ToList(), 0));
        yield return null;

        yield return AsyncSliceByLine(food, targets, stroke, toLocalAtStroke);
    }

    private static void Loosen(CuttableFood food, SceneObject child)
    {
        for (var above = child.Parent; above != null; above = above.Parent)
            if (above == food.View)
            {
                child.SetParent(food.View.Parent);
                food.NoMeshChilds.Add(child);
                return;
            }
    }

    private IEnumerator AsyncSliceByLine(
        CuttableFood food,
        List<SceneObject> targets,
        SliceData stroke,
        Matrix4x4 toLocalAtStroke
    )
    {
        EventSystem.Publish(new SliceProgressEvent(null, 0, stroke));
        var isPizzaKnife = stroke.KnifeType == KnifeType.PizzaKnife;
        if (isPizzaKnife)
            yield return Wait.ForSeconds(PizzaKnifeDelaySeconds);
        // Food that has rolled on since the stroke is still cut where the blade met it.
        var sinceStroke = toLocalAtStroke * food.View.Transform.LocalToWorld;
        var triangle = isPizzaKnife
            ? UprightTriangle(stroke, food.View.Transform.Position)
            : Array.ConvertAll(stroke.Vertices, point => Vector3.Transform(point, sinceStroke));

        food.UprightPlane = isPizzaKnife
            ? Plane.CreateFromVertices(triangle[0], triangle[1], triangle[2])
            : null;
        for (var i = 0; i < targets.Count; i++)
            if (targets[i].IsAlive())
                yield return SliceSubMesh(
                    food,
                    targets[i],
                    triangle,
                    (i + 1f) / (targets.Count + 1)
                );
        ReadyToCutFoodList.RemoveAll(targets.Contains);
        SlicingKit.SliceByTriangle(food.Handle, triangle, destroy: false, stroke.Swipe);
    }

    /// <summary>Stands on the stroke's trace at the pizza's height, so that the cut goes straight down.</summary>
    private static Vector3[] UprightTriangle(SliceData stroke, Vector3 pizza) =>
        stroke.Camera.OrNull() is { } camera
        && camera.ScreenRay(stroke.Start.AsVector2()).Meet(pizza, Vector3.UnitY) is { } start
        && camera.ScreenRay(stroke.End.AsVector2()).Meet(pizza, Vector3.UnitY) is { } end
            ? [start, start + Vector3.UnitY, end]
            : stroke.Vertices;

    private IEnumerator SliceSubMesh(
        CuttableFood food,
        SceneObject target,
        Vector3[] triangle,
        float progress
    )
    {
        var handle = new Sliceable();
        handle.Initialize(EventSystem);
        target.Add(handle);
        EntityOf(target)?.AddComponent(handle);
        var isAnswered = false;
        using var listening = handle.Sliced.Subscribe(parts =>
        {
            isAnswered = true;
            food.SubMeshes.Add(parts.Count > 0 ? parts : [target]);
            foreach (var piece in parts.Select(EntityOf).OfType<IEntity>())
                EventSystem.Publish(new IngredientSliced(piece));
            EventSystem.Publish(new SliceProgressEvent(food.View.Transform, progress, food.Stroke));
        });
        SlicingKit.SliceByTriangle(handle, triangle, destroy: true);
        yield return Wait.Until(() => isAnswered);
    }

    /// <summary>Slicer and grater enter here, by asking the kit themselves.</summary>
    private IEnumerator OnPostSliced(CuttableFood food, IReadOnlyList<SceneObject> parts)
    {
        var stroke = food.Stroke;
        food.Stroke = null;
        IEntity[] pieces = [];
        try
        {
            var isCut = parts.Count > 0;
            if (!isCut && food.View.IsAlive())
                parts = [food.View];
            // Even if a listener fails, the pieces get their toppings and can be cut again.
            if (isCut)
                Guard(() => EventSystem.Publish(new DestroyIngredientEvent(food.View)));
            if (isCut || food.Handle.IsWithinReach)
                Guard(() => pieces = AnnouncePieces(food, parts));
            // Another cut meanwhile would miss the toppings that are still to come, and then copy them with their piece.
            var incomplete = food.SubMeshes.Count + food.NoMeshChilds.Count > 0 ? parts : [];
            ReadyToCutFoodList.AddRange(incomplete);
            yield return null;

            foreach (var subParts in food.SubMeshes)
            {
                for (var i = 0; i < subParts.Count; i++)
                {
                    MoveUnder(
                        food,
                        subParts[i],
                        subParts.Count == parts.Count ? [parts[i]] : parts
                    );
                    RemoveHandle(subParts[i]);
                }
                yield return null;
            }
            foreach (var child in food.NoMeshChilds)
                MoveUnder(food, child, parts);
            food.SubMeshes.Clear();
            food.NoMeshChilds.Clear();
            yield return null;

            ReadyToCutFoodList.Remove(food.View);
            foreach (var part in incomplete)
                ReadyToCutFoodList.Remove(part);
            yield return null;
        }
        finally
        {
            if (stroke != null)
                cutsUnderWay--;
            EventSystem.Publish(new SliceProgressEvent(food.View.Transform, 1, stroke));
            EventSystem.Publish(new SliceCompletedEvent(pieces));
            while (!Occupied && waitingStrokes.TryDequeue(out var next))
                TestStroke(next);
        }
    }

    private void Guard(Action announce)
    {
        try
        {
            announce();
        }
        catch (Exception fault)
        {
            Log.Fault(this, fault);
        }
    }

    private IEntity[] AnnouncePieces(CuttableFood food, IReadOnlyList<SceneObject> parts)
    {
        IEntity[] pieces = [.. parts.Select(EntityOf).OfType<IEntity>()];
        var slice = MarkSlice(pieces);
        ReplaceInContainer(food, pieces);
        if (slice != null)
            EventSystem.Publish(new FixedSliceStart([slice]));
        foreach (var piece in pieces)
            EventSystem.Publish(new IngredientSliced(piece));
        return pieces;
    }

    /// <summary>Of the parts that slicer or grater made, the slice is the one farthest along the cut's direction.</summary>
    private IEntity? MarkSlice(IEntity[] pieces)
    {
        if (!isFixedSlicer || pieces.Length == 0 || !Array.TrueForAll(pieces, IsFixedCut))
            return null;
        var slice = pieces.MaxBy(static piece =>
        {
            var cut = piece.Require<FixedSliceableComponent>();
            return Vector3.Dot(
                cut.SceneObject.Middle() - cut.Transform.Position,
                cut.CurrentCutDirection
            );
        })!;
        pieces[^1].Require<FixedSliceableComponent>().IsSlice = false;
        slice.Require<FixedSliceableComponent>().IsSlice = true;
        return slice;
    }

    private void ReplaceInContainer(CuttableFood food, IEntity[] pieces)
    {
        if (ingredientEntities.ContainerOf(food.Entity) is not { } container)
            return;
        container.Pieces.Remove(food.Entity);
        foreach (var piece in pieces)
            if (
                IsFixedCut(piece)
                && piece.Require<FixedSliceableComponent>()
                    is { IsSlice: false, RemainingCut: <= 0 }
            )
                EventSystem.Publish(new DestroyIngredientEvent(piece.OwnObject()));
            else
            {
                piece.Require<SliceComponent>().particleIndex = food.Slice.particleIndex;
                container.Pieces.Add(piece);
            }
    }

    private static bool IsFixedCut(IEntity piece) =>
        piece.GetComponent<FixedSliceableComponent>()?.CutKnife
            is KnifeType.Slicer
                or KnifeType.Grater;

    private static void MoveUnder(
        CuttableFood food,
        SceneObject child,
        IEnumerable<SceneObject> parts
    )
    {
        // At the edge of a large slice, the middle of the small one across the cut is nearer.
        var nearest = parts
            .Where(static part => part.IsAlive())
            .MinBy(part =>
                (
                    IsAcross: food.UprightPlane is { } cut
                        && part.LiesBefore(cut) != child.LiesBefore(cut),
                    Vector3.DistanceSquared(part.Middle(), child.Middle())
                )
            );
        if (nearest != null)
            child.OrNull()?.SetParent(nearest);
    }

    /// <summary>Without a handle of its own, a child is cut along with its part the next time.</summary>
    private static void RemoveHandle(SceneObject subPart)
    {
        if (subPart.OrNull()?.Get<Sliceable>() is not { } handle)
            return;
        EntityOf(subPart)?.RemoveComponent(handle);
        handle.Destroy();
    }

    private static IEntity? EntityOf(SceneObject thing) => thing.Get<EntityBehaviour>()?.Entity;
}
