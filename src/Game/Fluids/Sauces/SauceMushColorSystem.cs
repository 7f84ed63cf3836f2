using Saucepan.Engine.Drawing;
using Saucepan.Game.Dish.Condiments;
using Saucepan.Game.Presentation.Effects;

namespace Saucepan.Game.Fluids.Sauces;

/// <summary>Blobs take the colour of the sauce that was poured last.</summary>
public sealed class SauceMushColorSystem : SystemBehaviour
{
    private Group blobs = null!;
    private Group surfaces = null!;

    protected override void OnInitialize()
    {
        blobs = CreateGroup(
            typeof(SauceMushComponent),
            typeof(ColorComponent),
            typeof(SkinnedMeshRenderer)
        );
        surfaces = CreateGroup(typeof(DeformableSauceComponent));
    }

    protected override void OnEnable() => ForEach(blobs, SetUpBlob);

    private void SetUpBlob(IEntity entity)
    {
        var blob = entity.Require<SauceMushComponent>();
        var color = entity.Require<ColorComponent>().BaseColor;
        var material = entity.Require<SkinnedMeshRenderer>().Material!;
        color.Subscribe(tint => material.Color = tint).AddTo(Disposer, blob);
        ForEach(surfaces, FollowSurface).AddTo(blob);

        void FollowSurface(IEntity surface)
        {
            if (surface.HasComponent<CondimentComponent>())
                return;
            var sauce = surface.Require<DeformableSauceComponent>();
            sauce.MushColor.Subscribe(poured => color.Value = poured).AddTo(Disposer, blob, sauce);
        }
    }
}
