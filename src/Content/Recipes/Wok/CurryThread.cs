using Orrin.Scene;
using R3;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Physics;
using Saucepan.Game.Dish;
using Saucepan.Game.Fluids.Sauces;
using Saucepan.Game.Foundation.Layering;

namespace Saucepan.Content.Recipes.Wok;

/// <summary>A blob's thread thins as it is drawn out, snaps, and springs back to a drip.</summary>
internal sealed class CurryThread : ComponentBehaviour, ILateUpdated
{
    /// <summary>In metres.</summary>
    private const float SnapLength = .26f;

    private static readonly Vector3 Drip = new(0, -.05f, 0);

    private bool isSnapped;

    public void OnLateUpdate()
    {
        var blob = Get<SauceMushComponent>()!;
        // Served, its quarter of the pool is a handle for the portion. Before, it would hide food from the finger.
        if (
            SceneObject.Layer != LayerUtilities.DefaultLayer
            && SceneObject.Parent?.Get<DishPartComponent>() != null
        )
            SceneObject.Layer = LayerUtilities.DefaultLayer;
        if (blob.BottomJoint.OrNull() is not { } bottom)
            return;
        var (top, isLifted) = (blob.TopJoint!, blob.IsSelected.Value);
        var length = Vector3.Distance(top.Position, bottom.Position);
        isSnapped = isLifted && (isSnapped || length > SnapLength);
        if (isSnapped)
            bottom.Position = Vector3.Lerp(bottom.Position, top.Position + Drip, .55f);
        else if (!isLifted)
            bottom.LocalPosition = Vector3.Zero;
        var width = float.Lerp(1.3f, .6f, Shape.Share(length / SnapLength));
        top.LocalScale = new(width, 1, width);
        bottom.LocalScale = isSnapped ? new(.15f, 1, .15f) : top.LocalScale;
    }

    protected override void OnStart() =>
        Get<SauceMushComponent>()!
            .IsSelected.Where(static isLifted => isLifted)
            .Take(1)
            .Subscribe(_ => TakeSeasoning())
            .AddTo(Disposer);

    /// <summary>What was sprinkled on its quarter would hang above the gap. It gathers on the dab instead.</summary>
    private void TakeSeasoning()
    {
        var (quarter, dab) = (Get<BoxCollider>()!.Bounds, SceneObject.Find(CurryBlob.Dab)!);
        var dots = World
            .Scenes.All<CurryPool>()
            .SelectMany(static pool => pool.SceneObject.Children)
            .Where(dot =>
                dot.Get<ParticleSystem>() is { MaxParticles: 1 }
                && quarter.Contains(dot.Transform.Position with { Y = quarter.Center.Y })
            );
        foreach (var dot in dots.ToArray())
        {
            var place = (dot.Transform.Position - Transform.Position) * .5f;
            dot.SetParent(dab, keepWorldPose: false);
            dot.Transform.LocalPosition = place with { Y = .016f - .2f * Shape.Radius(place) };
        }
    }
}
