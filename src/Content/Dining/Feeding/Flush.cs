using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Tweens;
using static Saucepan.Content.Animators.Rhythm;

namespace Saucepan.Content.Dining.Feeding;

/// <summary>Lets a clip turn its character red, green or pale. The event's text is the colour, its number the seconds.</summary>
internal sealed class Flush : Component, IClipListener
{
    public const string Function = nameof(Flush);

    /// <summary>A tint alone would only darken.</summary>
    private static readonly Color Glow = new(1.1f, 1.1f, 1.1f);

    private Tween? running;

    void IClipListener.OnClipEvent(ClipEvent called)
    {
        if (called.Function == Function)
            Show(called);
    }

    // Apart, or its closure would be allocated at every clip event.
    private void Show(ClipEvent called)
    {
        var (skin, tint) = (Get<JointedRenderer>()!.Values, Color.Hex(called.Text) * Glow);
        running?.Kill();
        running = ValueTween
            .Of(
                0,
                1,
                called.Number,
                share =>
                    skin.Set(
                        ShaderValue.Color,
                        Color.Lerp(Color.White, tint, Hold(share, 0, 1, .22f))
                    )
            )
            .Eased(Ease.Linear)
            .EndingWith(this);
    }
}
