using Saucepan.Engine.Objects;
using Saucepan.Engine.Tweens;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Heat;

/// <summary>How greasy a food shines, from 0 to 1.</summary>
public sealed class GlossyComponent : ComponentBehaviour
{
    [Persistent]
    public readonly ReactiveValue<float> glossy = new();

    public float Glossy
    {
        get => glossy.Value;
        set => glossy.Value = value;
    }

    internal ValueTween RaiseToFull(float seconds) =>
        ValueTween.Of(Glossy, 1, seconds, gloss => Glossy = gloss).EndingWith(this);
}
