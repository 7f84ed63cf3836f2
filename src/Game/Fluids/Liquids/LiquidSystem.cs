using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Presentation.Animation;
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
        var animator = entity.Require<Animator>();
        var colors = entity.Require<ColorComponent>();
        var glide = new SerialDisposable().AddTo(Disposer).AddTo(liquid);
        var shown = 0f;

        liquid.Percent.Subscribe(GoToLevel).AddTo(Disposer).AddTo(liquid);
        colors.BaseColor.Subscribe(ShowColors).AddTo(Disposer).AddTo(liquid);

        void GoToLevel(float percent)
        {
            glide.Disposable =
                percent == 0 ? null : ValueTween.Of(shown, percent, GlideSeconds, ShowLevel);
            if (percent == 0)
                ShowLevel(0);
            entity.OwnObject()?.SetActive(percent != 0);
        }

        void ShowLevel(float level) => animator.SetFloat(AnimatorParameters.Percent, shown = level);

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
