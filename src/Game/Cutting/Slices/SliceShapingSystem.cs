using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Foundation.DeviceTiers;
using Saucepan.Game.Inventory;
using Saucepan.Game.Presentation.Ui.Toggles;
using Saucepan.Game.Recipes.Pizza;

namespace Saucepan.Game.Cutting.Slices;

/// <summary>
/// Measures food for slicer and grater, and gives what they cut off the shape of a slice or of shreds. It runs without the
/// board too, because a slice is shaped again wherever it comes back into play.
/// </summary>
public sealed class SliceShapingSystem : SystemBehaviour
{
    /// <summary>Cubic centimetres. By the whole food's limit, not even a slice of a melon could be cut with a knife.</summary>
    private const float LargeSlice = 12;

    private Group fixedSliceables = null!;
    private Group containers = null!;

    [Inject]
    public QualitySettingsSystem QualitySettingsSystem { get; set; } = null!;

    [Inject]
    public CachedIngredientsSystem CachedIngredientsSystem { get; set; } = null!;

    protected override void OnInitialize()
    {
        fixedSliceables = CreateGroup(
            typeof(FixedSliceableComponent),
            typeof(ShapeComponent),
            typeof(TransformDataComponent),
            typeof(ViewComponent)
        );
        containers = CreateGroup(typeof(OutsideFoodComponent));
    }

    protected override void OnEnable()
    {
        QualitySettingsSystem.Performance.Subscribe(FoodTemplates.Current.SetTier).AddTo(Disposer);
        ForEach(fixedSliceables, SetUpFood);
        OnEvent<FixedSliceStart>(e => Array.ForEach(e.Entities, ShapeNew));
        OnEvent<DragOutsideStart>(e => ShapeAgain(e.Entity));
        OnEvent<UndoPizzaIngredient>(e => ShapeAgain(e.Entity));
        OnEvent<UndoIngredientEvent>(e => ShapeAgain(e.Entity));
        OnEvent<RecoverIngredientEvent>(e => ShapeAgain(e.Entity));
    }

    private void SetUpFood(IEntity entity)
    {
        var food = entity.Require<FixedSliceableComponent>();
        if (food.Get<MeshRenderer>()?.SharedMesh is not { } mesh)
            return;
        // Only the whole food is measured: its parts keep its pivot, and these with it.
        if (food.StartPoint == Vector3.Zero || food.Length == 0)
        {
            food.Length = MathF.Abs(Vector3.Dot(mesh.Bounds.Size, food.CutLocalDirection));
            food.StartPoint = mesh.Bounds.Center + mesh.Bounds.Extents * food.CutLocalDirection;
        }
        if (
            food is { RemainingCut: > 0, CutKnife: not (KnifeType.Slicer or KnifeType.Grater) }
            && entity.GetComponent<SliceComponent>() is { } slice
        )
            ShareCutsByVolume(food, slice);
    }

    /// <summary>What a knife has cut off keeps its share of the slices.</summary>
    private void ShareCutsByVolume(FixedSliceableComponent food, SliceComponent slice)
    {
        // A whole food must not lose a slice to rounding.
        const float tolerance = 1e-3f;
        var inherited = food.RemainingCut;
        slice
            .Volume.DistinctUntilChanged()
            .TakeWhile(_ => food.RemainingCut == inherited)
            .Where(volume => volume > 0 && slice.StartingVolume > 0)
            .Subscribe(volume =>
            {
                var share = (int)(volume / slice.StartingVolume * food.TotalCut + tolerance);
                food.RemainingCut = Math.Clamp(Math.Min(share, inherited), 0, food.TotalCut);
            })
            .AddTo(Disposer, food);
    }

    private void ShapeNew(IEntity piece)
    {
        if (
            piece.GetComponent<FixedSliceableComponent>() is not { IsSlice: true } cut
            || cut is { CutKnife: KnifeType.Grater, ShredNum: < 1 }
        )
            return;
        // The mesh is centred and lies flat, so the object takes the place and the turn that it had in the food.
        cut.Transform.Position = cut.Transform.TransformPoint(cut.CutPoint);
        cut.Transform.Rotation *= Quaternion.Inverse(cut.Direction.ToSlice());
        Shape(piece, cut);
        piece.GetComponent<SliceComponent>()?.minSize = LargeSlice;
        if (cut.CutKnife == KnifeType.Grater)
            Multiply(piece, cut);
        EventSystem.Publish(new FixedSliceCompleted(piece));
    }

    /// <summary>It stays where it is. What a knife has cut off a slice doesn't grow into a whole one again.</summary>
    private void ShapeAgain(IEntity? piece)
    {
        if (
            piece?.GetComponent<FixedSliceableComponent>()
                is not { IsSlice: true, CutKnife: KnifeType.Slicer, SliceMesh: { } whole } cut
            || cut.SceneObject.ShapeOrNull()?.Vertices.Length != whole.Vertices.Length
        )
            return;
        Shape(piece, cut);
        EventSystem.Publish(new FixedSliceCompleted(piece));
    }

    private void Shape(IEntity piece, FixedSliceableComponent cut)
    {
        var paint = cut.SceneObject.ShapeOrNull()!.Paint;
        var sum = Vector4.Zero;
        foreach (var color in paint)
            sum += color;
        piece.Require<ShapeComponent>().ShapeMesh = new(
            cut.MeshFor(cut.CutKnife)!,
            Color.From(sum / Math.Max(1, paint.Length))
        );
        var curve = cut.CutKnife == KnifeType.Slicer ? cut.SliceScaleCurve : cut.GrateScaleCurve;
        var scale = curve.At(cut.DepthOf(cut.CutPoint) / cut.Length);
        Resize(piece, scale with { X = scale.X * Draw(.95f, 1.1f) });
    }

    private void Multiply(IEntity shred, FixedSliceableComponent cut)
    {
        var (count, original) = (cut.ShredNum, cut.SceneObject);
        cut.ShredNum = 0;
        // Without a container, copies would belong to nobody.
        if (containers.ContainerOf(shred) is not { } container)
            return;
        for (var i = 1; i < count; i++)
        {
            var made = CopyOf(original);
            var copy = made.Get<EntityBehaviour>()!.Entity;
            made.Transform.Position = original.Transform.Position;
            Resize(copy, original.Transform.LocalScale * Draw(.96f, 1.08f));
            copy.Require<ShapeComponent>().ShapeMesh = new(
                shred.Require<ShapeComponent>().ShapeMesh
            );
            container.Pieces.Add(copy);
            // ShapeSystem replaces the mesh and the hull that the object had before.
            EventSystem.Publish(new FixedSliceCompleted(copy));
        }
    }

    private SceneObject CopyOf(SceneObject shred)
    {
        if (CachedIngredientsSystem.Instantiate(shred, shred.Parent?.Transform) is not { } reused)
            return TemplateFactory.Instantiate(shred, shred.Parent);
        // It may have been put by while it was carried, or lay still in a vessel.
        reused.Layer = shred.Layer;
        if (reused.Get<Body>() is { } body)
            (body.IsKinematic, body.Drag, body.FrozenAxes) = (false, 0, FrozenAxes.None);
        return reused;
    }

    private static void Resize(IEntity piece, Vector3 scale)
    {
        var pose = piece.Require<TransformDataComponent>();
        pose.Transform.LocalScale = pose.LocalScale = scale;
    }

    private float Draw(float from, float to) => float.Lerp(from, to, World.Chance.NextSingle());
}
