using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Dish.Condiments;
using Saucepan.Game.Fluids.Dots;
using Saucepan.Game.Fluids.Liquids;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Recipes.Smoothie;

/// <summary>Sweets that are dropped on a full glass settle on its cream or its drink, and sink and shrink as it is drunk.</summary>
public sealed class SmoothieDecorationPlacementSystem : SystemBehaviour
{
    private const float SameHeight = .0001f;

    /// <summary>For each metre that the landing place lies above the floor.</summary>
    private const float GlideSeconds = .2f;

    /// <summary>A scale of 0 has no inverse.</summary>
    private const float SmallestScale = .0001f;

    private Group creams = null!;
    private Group draggableCondiments = null!;

    protected override void OnInitialize()
    {
        creams = CreateGroup(typeof(CreamComponent), typeof(SkinnedMeshRenderer));
        draggableCondiments = CreateGroup(typeof(DragComponent), typeof(DragCondimentComponent));
    }

    protected override void OnEnable()
    {
        ForEach(draggableCondiments, WatchDrops);
        OnEvent<SauceAdded>(sauce => CoverSweets(sauce.Target.Transform.Position));
    }

    /// <summary>A sweet on which sauce lands is below it from now on. No drop hits it, for want of a collider.</summary>
    private void CoverSweets(Vector3 sauce)
    {
        foreach (var cream in creams.Entities)
        foreach (var sweet in cream.Require<CreamComponent>().SceneObject.Parent!.Children)
            if (
                sweet.Get<CondimentComponent>() != null
                && sweet.Get<MeshRenderer>() is { } look
                && look.Bounds.Contains(sauce)
            )
                look.SortingOrder = 0;
    }

    private void WatchDrops(IEntity source)
    {
        var drag = source.Require<DragComponent>();
        drag.Target.Pairwise()
            .Where(static target => target.Current == null)
            .Subscribe(target =>
            {
                if (target.Previous.OrNull() is { ActiveSelf: true } piece)
                    Drop(piece);
            })
            .AddTo(Disposer, drag);
    }

    private void Drop(SceneObject piece)
    {
        var cream = creams
            .Entities.Select(static entity => entity.Require<CreamComponent>())
            .FirstOrDefault(static cream =>
                cream.Liquid is { Percent.Value: 1, SceneObject.ActiveInHierarchy: true }
            );
        if (cream?.Liquid is not { } drink || piece.Get<Body>() is not { } body)
            return;
        body.IsKinematic = true;
        // It bumps into nothing any more, and its collider would be rebuilt at every sip.
        piece.Get<Collider>()?.Enabled = false;
        piece.SetParent(drink.SceneObject.Parent);

        // The mesh at rest is the full glass; the pose that is shown may still be rising.
        var full = InWorld(drink.Renderer!.SharedMesh!, drink.Renderer.Transform);
        var top = full.Max(static point => point.Y);
        var above = piece.Transform.Position;
        var landing = SurfaceOf(cream)
            .Concat(full.Where(point => top - point.Y < SameHeight))
            .MinBy(point => (((point - above) with { Y = 0 }).Length(), (point - above).Length()));
        var bottom = above with { Y = full.Min(static point => point.Y) };
        var lowest = piece.Transform.Parent!.InverseTransformPoint(bottom);
        // Within the glass, so that it stays with a glass that is served meanwhile.
        var start = piece.Transform.LocalPosition;
        var highest = start + Vector3.UnitY * (landing.Y - above.Y);
        ValueTween
            .Of(
                start,
                highest,
                GlideSeconds * landing.Y,
                at => piece.OrNull()?.Transform.LocalPosition = at
            )
            .OnComplete(() => FollowLevel(piece, drink, lowest, highest))
            .AddTo(Disposer, drink);
    }

    /// <summary>All but its underside.</summary>
    private static IEnumerable<Vector3> SurfaceOf(CreamComponent cream)
    {
        if (cream.Percent.Value <= 0)
            return [];
        var points = InWorld(cream.Get<SkinnedMeshRenderer>()!.Baked!, cream.Transform);
        var underside = points.Min(static point => point.Y);
        return points.Where(point => point.Y - underside > SameHeight);
    }

    private static Vector3[] InWorld(Mesh mesh, Transform owner) =>
        Array.ConvertAll(mesh.Vertices, vertex => owner.TransformPoint(vertex));

    private void FollowLevel(
        SceneObject piece,
        LiquidComponent drink,
        Vector3 lowest,
        Vector3 highest
    ) =>
        drink
            .Percent.TakeWhile(_ => piece.IsAlive() && piece.ActiveSelf)
            .Subscribe(level =>
            {
                piece.Transform.LocalPosition = Vector3.Lerp(
                    lowest,
                    highest,
                    Math.Clamp(level, 0, 1)
                );
                piece.Transform.LocalScale = new(MathF.Max(level, SmallestScale));
            })
            .AddTo(Disposer, drink);
}
