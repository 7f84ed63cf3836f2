using Saucepan.Engine.Drawing;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Cutting.Bread;

/// <summary>A level stroke of the bread knife through the middle of a bun's front swaps the bun for its two prepared halves.</summary>
public sealed class CutBreadSystem : SystemBehaviour
{
    private const double CrumbSeconds = 1.5;

    private Group breads = null!;
    private Camera mainCamera = null!;

    [Inject]
    public CameraEntities CameraEntities { get; set; } = null!;

    protected override void OnInitialize() =>
        breads = CreateGroup(typeof(ViewComponent), typeof(BreadComponent));

    protected override void OnEnable() =>
        BeginWithFirst(
            CameraEntities,
            camera =>
            {
                mainCamera = camera.Require<Camera>();
                ForEach(breads, SetUpBun);
            }
        );

    private void SetUpBun(IEntity entity)
    {
        var bread = entity.Require<BreadComponent>();
        if (bread.FullBread?.Get<MeshRenderer>() is not { } whole)
            return;
        (Edge Top, Edge Bottom)? front = null;
        EventSystem
            .OnEvent<SliceData>()
            // A stroke's plane has no end, and would also go through the breads on display.
            .Where(stroke => stroke.KnifeType == KnifeType.BreadKnife && bread.IsSelected.Value)
            .Subscribe(stroke =>
            {
                front ??= (FrontEdge(whole, 1), FrontEdge(whole, -1));
                HandleStroke(
                    bread,
                    stroke,
                    front.Value.Top,
                    front.Value.Bottom,
                    whole.LocalBounds.Extents.Y
                );
            })
            .AddTo(Disposer, entity.Require<ViewComponent>());
    }

    /// <param name="side">1 for the top of the bun's box, −1 for its bottom.</param>
    private Edge FrontEdge(MeshRenderer whole, int side)
    {
        var box = whole.LocalBounds;
        Vector3[] signs = [new(1, side, 1), new(1, side, -1), new(-1, side, 1), new(-1, side, -1)];
        var corners = signs
            .Select(sign => whole.Transform.TransformPoint(box.Center + box.Extents * sign))
            .OrderBy(corner => Vector3.Distance(corner, mainCamera.Transform.Position))
            .ToArray();
        return new(corners[0], corners[1]);
    }

    private void HandleStroke(
        BreadComponent bread,
        SliceData stroke,
        Edge topEdge,
        Edge bottomEdge,
        float halfHeight
    )
    {
        var (top, bottom) = (
            topEdge.DistancesTo(stroke.Plane),
            bottomEdge.DistancesTo(stroke.Plane)
        );
        var separates =
            top.X > 0 == top.Y > 0 && bottom.X > 0 == bottom.Y > 0 && top.X > 0 != bottom.X > 0;
        if (!separates || bread.IsCut)
        {
            EventSystem.Publish(new LineExitEvent(bread.SceneObject));
            return;
        }
        var (toTop, toBottom) = ((top.X + top.Y) / 2, (bottom.X + bottom.Y) / 2);
        var isNearMiddle = MathF.Abs(toTop + toBottom) < halfHeight;
        var isLevel = MathF.Abs(top.X - top.Y) < MathF.Abs(toTop);
        if (isNearMiddle && isLevel && stroke.Release)
            Cut(bread);
        else
            EventSystem.Publish(new LineEnterEvent(bread.SceneObject, isNearMiddle && isLevel));
    }

    private void Cut(BreadComponent bread)
    {
        var upper = bread.UpperHalfBread!;
        bread.FullBread!.SetActive(false);
        upper.SetActive(true);
        bread.LowerHalfBread!.SetActive(true);
        if (bread.CutBreadParticleTemplate is { } template)
        {
            var crumbs = TemplateFactory.Instantiate(template, upper);
            crumbs.Transform.Position =
                bread.FullBread.Transform.Position
                + Vector3.UnitY * crumbs.Transform.LocalPosition.Y;
            crumbs.Destroy(CrumbSeconds);
        }
        upper.Transform.JumpTo(upper.Transform.Position, height: 0.005f, jumps: 1, seconds: 0.05);
        EventSystem.Publish(new BreadSlicedEvent());
    }

    private readonly record struct Edge(Vector3 From, Vector3 To)
    {
        /// <summary>Signed, one for each end.</summary>
        public Vector2 DistancesTo(Plane plane) =>
            new(Plane.DotCoordinate(plane, From), Plane.DotCoordinate(plane, To));
    }
}
