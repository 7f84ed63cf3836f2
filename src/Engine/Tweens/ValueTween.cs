using Saucepan.Engine.Drawing;

namespace Saucepan.Engine.Tweens;

/// <summary>A tween with one moving value.</summary>
public abstract class ValueTween(double seconds) : Tween
{
    public override double Duration => seconds;

    internal Ease Ease { get; set; } = Ease.OutQuad;

    public static ValueTween Of(float from, float to, double seconds, Action<float> set) =>
        Of(() => from, to, seconds, set);

    /// <summary>From whatever the value is at the start.</summary>
    public static ValueTween Of(Func<float> from, float to, double seconds, Action<float> set) =>
        new Change<float>(from, to, seconds, set, float.Lerp);

    public static ValueTween Of(Vector3 from, Vector3 to, double seconds, Action<Vector3> set) =>
        new Change<Vector3>(() => from, to, seconds, set, Vector3.Lerp);

    public static ValueTween Of(Color from, Color to, double seconds, Action<Color> set) =>
        new Change<Color>(() => from, to, seconds, set, Color.Lerp);

    /// <summary>Plays it from its start, also if it is over. Not for a step of a sequence.</summary>
    public void Restart()
    {
        Rewind();
        Play();
    }

    private protected override double Run(double time)
    {
        Show(Ease.At(time >= seconds - Slack ? 1 : (float)(time / seconds)));
        return time;
    }

    /// <summary>Puts the value where it belongs at this share of the way.</summary>
    private protected abstract void Show(float share);
}

/// <summary>From whatever the value is at the start to a fixed one.</summary>
internal sealed class Change<T>(
    Func<T> from,
    T to,
    double seconds,
    Action<T> set,
    Func<T, T, float, T> mix
) : ValueTween(seconds)
{
    private T start = default!;

    private protected override void Begin() => start = from();

    private protected override void Show(float share) => set(mix(start, to, share));
}
