using Saucepan.Engine.Objects;
using Saucepan.Engine.Tweens;

namespace Saucepan.Content.Ui;

/// <summary>Its object swells into place whenever it appears, so that a child notices one button replacing another.</summary>
internal sealed class PopsIn : Behaviour
{
    private const float StartScale = .3f;

    private Tween? swelling;

    protected override void OnEnable()
    {
        Scale(StartScale);
        swelling = ValueTween.Of(StartScale, 1, .3, Scale).Eased(Ease.OutBack).EndingWith(this);
    }

    protected override void OnDisable() => swelling?.Kill();

    private void Scale(float scale) => Transform.LocalScale = new(scale, scale, 1);
}
