using Orrin;
using Orrin.Scene;
using R3;
using Saucepan.Content.Condiments;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Dish.Condiments;
using Saucepan.Game.Fluids.Dots;
using Saucepan.Game.Fluids.Liquids;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Content.Recipes.Smoothie;

/// <summary>
/// Whatever is carried over the glass hovers where it will land in sight. For a sweet that is the nearest free place, and
/// it leans as the cream does there. The places keep clear of each other, of the sticks and of the wall.
/// </summary>
internal sealed class GlassPlacesSystem : SystemBehaviour
{
    private const float PlaceRadius = .003f;

    /// <summary>From the glass's foot. Cream and sticks hide what lies behind them, so these are in three tiers at the front.</summary>
    private static readonly Vector3[] OnCream =

        [
            new(0, 0, .024f),
            new(-.016f, 0, .04f),
            new(.016f, 0, .04f),
            new(-.03f, 0, .013f),
            new(.03f, 0, .013f),
        ],
        OnDrink =
        [new(0, 0, 0), new(-.037f, 0, 0), new(.037f, 0, 0), new(0, 0, .037f), new(0, 0, -.037f)];

    private Group creams = null!;
    private Group sweets = null!;
    private Group bottles = null!;

    protected override void OnInitialize()
    {
        creams = CreateGroup(typeof(CreamComponent));
        sweets = CreateGroup(
            typeof(DragComponent),
            typeof(DragCondimentComponent),
            typeof(HoversOverGlass)
        );
        bottles = CreateGroup(
            typeof(DragComponent),
            typeof(SauceParticleComponent),
            typeof(HoversOverGlass)
        );
    }

    protected override void OnEnable()
    {
        ForEach(sweets, sweet => WatchDrags(sweet, AimSweet));
        ForEach(bottles, bottle => WatchDrags(bottle, AimSauce));
    }

    private void WatchDrags(IEntity source, Action<DragComponent> aim)
    {
        var drag = source.Require<DragComponent>();
        // After the tool drag, which puts things where the finger is.
        drag.IsReady.Where(static isReady => isReady)
            .Take(1)
            .SelectMany(_ => drag.OnDrag)
            .Subscribe(_ => aim(drag))
            .AddTo(Disposer, drag);
    }

    private void AimSweet(DragComponent drag)
    {
        if (drag is not { Dragging.Value: true, Target.Value.Transform: { } sweet })
            return;
        sweet.Rotation = drag.Transform.Rotation;
        if (!drag.Release || creams.Entities is not [var entity, ..])
            return;
        var cream = entity.Require<CreamComponent>();
        var glass = cream.Transform.Parent!;
        var others = glass
            .SceneObject.Children.Where(static child => child.Get<CondimentComponent>() != null)
            .Concat(OverGlassBesides(drag))
            .Select(other => glass.InverseTransformPoint(other.Transform.Position) with { Y = 0 });
        var hasCream = cream.Percent.Value > 0;
        var finger = glass.InverseTransformPoint(sweet.Position);
        var place = (hasCream ? OnCream : OnDrink).MinBy(place =>
            (
                others.Any(other => Vector3.Distance(other, place) < 2 * PlaceRadius),
                MathF.Abs(place.X - finger.X)
            )
        );
        if (hasCream)
        {
            var swirl = cream.Get<SkinnedMeshRenderer>()!;
            var size = swirl.LocalBounds.Max;
            sweet.Rotation = Quaternion.CreateFromAxisAngle(
                Vector3.Normalize(Vector3.Cross(Vector3.UnitY, place)),
                MathF.Atan2(size.Y, size.X)
            );
            place = HighestNear(place, swirl.Baked!);
        }
        sweet.Position = glass.TransformPoint(
            place with
            {
                Y = drag.Get<HoversOverGlass>()!.Height,
            }
        );
    }

    /// <summary>The rim hides the front of a bare drink. So the higher the finger, the farther back the sauce falls.</summary>
    private void AimSauce(DragComponent drag)
    {
        if (
            drag is not { Release: true, Dragging.Value: true, Target.Value.Transform: { } bottle }
            || creams.Entities is not [var entity, ..]
            || entity.Require<CreamComponent>() is not { Percent.Value: 0 } cream
        )
            return;
        var glass = cream.Transform.Parent!;
        var place = glass.InverseTransformPoint(bottle.Position);
        var finger = place.Y - drag.ReleaseOffset.Y;
        // From the glass's middle nearly to the foam.
        place.Z = Math.Clamp(.004f - .14f * finger, -.028f, -.002f);
        bottle.Position = glass.TransformPoint(place);
    }

    /// <summary>Under the other fingers: they will land where they hover.</summary>
    private IEnumerable<SceneObject> OverGlassBesides(DragComponent own) =>
        sweets
            .Entities.Select(static source => source.Require<DragComponent>())
            .Where(drag => drag != own && drag.Release)
            .Select(static drag => drag.Target.Value)
            .OfType<SceneObject>();

    /// <summary>A sweet lands on the vertex right below it, and would vanish in a groove.</summary>
    private static Vector3 HighestNear(Vector3 place, Mesh cream) =>
        cream
            .Vertices.Where(vertex => Vector3.Distance(vertex with { Y = 0 }, place) < PlaceRadius)
            .Append(place)
            .MaxBy(static vertex => vertex.Y);
}
