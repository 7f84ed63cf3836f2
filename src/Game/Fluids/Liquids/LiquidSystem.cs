using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Game.Presentation.Effects;

namespace Saucepan.Game.Fluids.Liquids;

/// <summary>Lets a drink glide to its level, hides it when it is empty, and shows its colours.</summary>
public sealed class LiquidSystem : SystemBehaviour
{
    private const double GlideSeconds = 3;

    private Group liquids = null!;

    protected override void OnInitialize() =>
        liquids = CreateGroup(
            typeof(LiquidComponent),
            typeof(Animator),
            typeof(ViewComponent),
            typeof(ColorComponent)
        );

    protected override void OnEnable() => ForEach(liquids, SetUpLiquid);

    private void SetUpLiquid(IEntity entity)
    {
        var liquid = entity.Require<LiquidComponent>();
        var colors = entity.Require<ColorComponent>();
        var glide = new LevelGlide(entity.Require<Animator>(), GlideSeconds).AddTo(
            Disposer,
            liquid
        );

        liquid.Percent.Subscribe(GoToLevel).AddTo(Disposer, liquid);
        colors.BaseColor.Subscribe(ShowColors).AddTo(Disposer, liquid);

        void GoToLevel(float percent)
        {
            if (percent == 0)
                glide.Empty();
            else
                glide.GoTo(percent);
            entity.OwnObject()?.SetActive(percent != 0);
        }

        // A drink is never cooked: its overlay colours hold its first three fruits.
        void ShowColors(Color main)
        {
            if (liquid.Renderer is { } renderer)
                LiquidColorSystem.SetLiquidColors(
                    renderer,
                    main,
                    colors.BoiledOverlayColor,
                    colors.BurntOverlayColor,
                    colors.FriedOverlayColor
                );
        }
    }
}
